// The city's trade licence, without which the player neither buys nor sells nor orders. It is offered on the
// spot.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"

namespace wire {
struct GetLicenseInfoResult;
}

namespace market {

class Licence : public ScreenPart {
public:
    explicit Licence(UIBasicLayer& market);

    bool allowsTrade();  // or else offers it, or says why not

private:
    static const ReplyTable<Licence> replies;

    void offer(const wire::GetLicenseInfoResult& terms);
};

}  // namespace market
