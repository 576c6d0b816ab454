// What the nation's war has cost the player while he was at sea. Once the list is read, or there is none, the
// arrival goes on with the greeting.
#pragma once
#include "ui/screens/city/status_panel.h"

namespace wire {
struct ReduceInNationWarResult;
}

class WarLosses : public CityPart {
public:
    WarLosses(CityVisit& visit, StatusPanel& status) : CityPart(visit), status(status) { use(replies); }

private:
    static const ReplyTable<WarLosses> replies;

    StatusPanel& status;

    void told(const wire::ReduceInNationWarResult& reply);
    void read();
};
