// What the client itself asks and reports, and the player's letters to the support.
#pragma once
#include <string>
#include <vector>

#include "net/requests/asker.h"
#include "net/requests/ids.h"

namespace request {

void SendPing();  // needs no session
void SendFetchGlobalConfig(Asker asker = {});
void SendGetChangeLog(Asker asker = {});
void ReportNewPlayerAction(int action, const std::string& param);
void SlowNetWorkReport(int action, int average, int peak);

// Also without a session.
void sendCustomServiceInfo(int type, const std::string& info, const std::string& email, Asker asker);

// What the player chose when the server's data changed to this version.
struct Selection {
    int dataVersion = 0;
    Ids choices;
};

void updateDataVersion(const std::vector<Selection>& selections, Asker asker);
void funcForTest(Asker asker);

}  // namespace request
