// The zones that a player can play in, as the status page lists them, and the one that is selected: the
// player's earlier choice, else the page's default. The links connect to it, and its host gives the
// per-server settings their prefix. Main thread only.
#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/singleton.h"
#include "engine/core/object.h"

enum class ServerStatus { closed, ok, maintain };

struct ServerInfo {
    int position = -1;  // in the list, from 1
    std::string name;
    std::string host;  // of the game server
    int port = 0;
    std::string chat;
    int chat_port = 0;
    std::string api;
    ServerStatus status = ServerStatus::closed;
    std::string maintain_end;        // in local time, as "2024/12/31 23:59"
    int64_t maintainEndSeconds = 0;  // the same, since 1970
};

class ServerManager : public SingletonPtr2<ServerManager> {
public:
    // The zone whose lost link the player is being told of; empty otherwise.
    std::string lostLinkServerName;

    static const ServerInfo* CurSelectedServer();  // null when none is selected
    static int getClientVersion();                 // the lowest version code that may log in
    static int getServerUrlHash();                 // of the selected host, 0 when none is selected

    const std::vector<ServerInfo>& servers() const { return list; }

    const ServerInfo* GetServerByName(std::string_view name) const;

    // For zones that the page does not list. They leave the selection and the remembered choice alone.
    void AddServer(ServerInfo server);
    void RemoveServerByName(std::string_view name);
    void ClearServer();
    static void setSelectedServer(const ServerInfo* server);  // or null; nothing is remembered or pushed

    // Shows the loading window until the page answers, then pushes EVT_SERVER_LIST_RECEIVED. Without an
    // answer the dialog of the lost link opens.
    void RequestServerList(bool backup = false);
    // The way of that request in China: the usual page if the probe host can be reached, else the CN page.
    void TestGoogle(bool backup);
    void OnServerListResponse(int code, std::string_view body);

    // They remember the choice and push EVT_SERVER_SELECTED.
    void SelectServerBySettings();
    void SelectServerByName(const std::string& name);  // an unknown name selects none
    void SelectServerByIndex(int index);               // from 0
    static std::string getServerLocalSaveStrIndex();   // the remembered name
    static int getServerLocalSaveIndex();              // the remembered position, -1 for none

private:
    std::vector<ServerInfo> list;
    std::optional<ServerInfo> selected;  // a copy: it outlives the list that it came from
    std::string defaultZoneName;
    int clientVersion = 0;
    RefPtr<Object> asker = make<Object>();  // an answer that comes after its end is dropped

    void RequestNormalServerList(bool backup);
    void RequestCNServerList(bool backup);
    void fetchList(const std::string& address, const char* tag);
    bool takeList(std::string_view body);
};
