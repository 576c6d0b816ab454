// Where every login begins. The window fetches the list of servers and shows the selected one. Start checks
// that server and the client's version, opens the link, and offers the kinds of account. The choice of a
// server and that of an account are panels over it.
#include "core/doors/login.h"
#include "core/doors/reconnection.h"
#include "core/doors/session.h"
#include "core/doors/settings.h"
#include "core/global_state.h"
#include "core/platform/utils.h"
#include "data/data_utils.h"
#include "data/models/hero.h"
#include "data/static/language.h"
#include "engine/input/keys.h"
#include "engine/ui/theme.h"
#include "net/account_helper.h"
#include "net/chat/strip.h"
#include "net/login_handler.h"
#include "net/protocol.h"
#include "net/requests/account.h"
#include "net/worker.h"
#include "ui/framework/layout.h"
#include "ui/framework/pause.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/login/server_display.h"
#include "ui/screens/login/shared.h"
#include "ui/screens/login/windows.h"

namespace {

constexpr const char* SERVER_PANEL = "panel_customize_charactor";
constexpr const char* ACCOUNT_PANEL = "panel_account_types";
constexpr const char* BACKUP_MARK = "[beta]";
constexpr int TOUCH_EVENTS_FOR_BACKUP = 9;  // on the version; a press and a release are two

// Once, to those who play in a language that the community has translated.
void offerLanguageNotice() {
    constexpr const char* KEY = "button_s_yes";
    constexpr int SEEN = 1, NOT_SEEN = 2;
    if (!hasTextsOfItsOwn(Utils::getLanguage())) return;
    // A missing key reads as NOT_SEEN. SEEN is stored before the notice opens, so showing this
    // window again does not repeat it.
    if (DataUtils::GetIntForKey(KEY, NOT_SEEN, Scope::player) != NOT_SEEN) return;
    DataUtils::SetIntForKey(KEY, SEEN, Scope::player);
    doors::tellOfTranslation(std::nullopt);
}

void UpdateGame() {
    UIManager::PushUI(_UI_UPDATE_GAME);
}

// True when the client must be updated, which the player is told. A new version's change log is shown after
// the next login.
bool CheckClinetVersion() {
    // Two separate comparisons: the required version against the highest one this device has
    // noted, and against the running client. With 120 noted and 130 required, the change log is
    // flagged and 130 noted whatever the client is; a client of 130 then gets false, one of 120
    // gets the notice and true. On the next call 130 is no longer new, so the flag is not set
    // again.
    constexpr const char* SEEN_KEY = "LOCAL_VERSION";
    const int required = ServerManager::getClientVersion();
    if (required > DataUtils::GetIntForKey(SEEN_KEY, 0, Scope::device)) {
        DataUtils::SetBoolForKey("CHANG_LOG", true, Scope::device);
        DataUtils::SetIntForKey(SEEN_KEY, required, Scope::device);
    }
    if (required <= Utils::getIntVersionCode()) return false;
    UIManager::ShowTipsOneBtn("TIP_LOGIN_UPDATE_CLIENT", UpdateGame);
    return true;
}

void keyReleased(Key key) {
    if (key == Key::back) ui::openGamePauseLayer();
}

class UILoginStart : public IUIBase {
    static const ButtonTable<UILoginStart> buttons;
    static const EventTable<UILoginStart> events;

    std::optional<int> m_chosenServer;  // in the open panel, by its place in the list
    int m_versionTapCount = 0;
    // True exactly while the loading sign opened by OnSelectedServer is up. OnSelectedServer and
    // endWaiting change it only by exchange, which keeps each opening paired with one closing.
    bool m_waitingForServer = false;

    void OnShow() override {
        offerLanguageNotice();
        globalState().setLoginState(E_G_LOGIN_STATE::loggedOut);
        use(buttons, events);
        listenKeys(*this, keyReleased);

        addVersion();
        ui::show(m_mainWidget, "panel_start");
        ui::show(m_mainWidget, "button_language");
        ui::hide(m_mainWidget, SERVER_PANEL);
        ui::hide(m_mainWidget, ACCOUNT_PANEL);
        login::driftBackground(m_mainWidget);
        // The server known so far is drawn at once; the reply to the request below arrives as
        // EVT_SERVER_LIST_RECEIVED and draws it again.
        showSelectedServer();
        ServerManager::getInstance().RequestServerList();
    }

    void OnUpdate() override {
        // No event ends the waiting: each update asks whether the network worker has settled, be
        // it with a link or without one.
        if (m_waitingForServer && netWorker().isSettled()) endWaiting();
    }

    // The loading sign is not part of this window and would otherwise outlast it.
    void OnHide() override { endWaiting(); }

    void addVersion();
    void switchBackup(Button& version);

    void showSelectedServer();
    void UpdateCurServer();
    void OnSelectedServer();
    void endWaiting();

    Widget* serverRow(int index) const;
    void OpenSelectServer();
    void chooseServer(Widget& row);
    void confirmServer();

    void GotoStart();
    void cancelAccountChoice();
    void GotoPlay();
    void chooseGoogle();
    void StartGoogleLogin();
    void GoogleLogined();
};

// The rows of the server panel are named panel_server_1, panel_server_2 and so on. The one entry
// with the bare prefix serves them all, and the handler is given the touched row.
const ButtonTable<UILoginStart> UILoginStart::buttons = {
    {"button_server", &UILoginStart::OpenSelectServer},
    {"button_start", &UILoginStart::GotoStart},
    {"panel_server_", &UILoginStart::chooseServer},
    {"button_ok", &UILoginStart::confirmServer},
    {"button_google", &UILoginStart::chooseGoogle},
    {"button_email", &UILoginStart::GotoPlay},
    {"button_cancle", &UILoginStart::cancelAccountChoice},
    {"button_language", [](UILoginStart&) { UIManager::PushUI(_UI_SETTING_LANGUAGE); }},
};

const EventTable<UILoginStart> UILoginStart::events = {
    {EVT_SERVER_LIST_RECEIVED, &UILoginStart::UpdateCurServer},
    {EVT_SERVER_SELECTED, &UILoginStart::OnSelectedServer},
    {EVT_GOOGLE_LOGIN, &UILoginStart::GoogleLogined},
};

// The version in the corner is also the hidden switch to the backup list of servers.
void UILoginStart::addVersion() {
    constexpr float FONT_SIZE = 20;
    const auto version = make<Button>();
    version->setName("button_version");
    version->setFill(theme::NONE);
    version->setTitle(Utils::getVersionName() + "(" + Utils::getVersionCode() + ")");
    version->titleLettering().setFontSize(FONT_SIZE);
    version->setSize({200, 44});
    version->titleLettering().setAlign(Align::left);
    version->setAnchor({0, 0});
    version->setPosition({5, 5});
    // The phase is ignored, so every touch event counts, not every tap.
    version->onTouch([this](Widget& touched, TouchPhase) { switchBackup(static_cast<Button&>(touched)); });
    m_mainWidget->add(version);
}

// Four taps of a press and a release make 8 events, so the press of the fifth is the ninth and
// switches. Comparing for equality makes it happen once: later touches only raise the count.
void UILoginStart::switchBackup(Button& version) {
    if (++m_versionTapCount != TOUCH_EVENTS_FOR_BACKUP) return;
    version.setTitle(version.title() + BACKUP_MARK);
    ServerManager::getInstance().RequestServerList(true);
}

void UILoginStart::showSelectedServer() {
    const ServerInfo* server = ServerManager::CurSelectedServer();
    // The pointer serves as the condition: with no server the icon is hidden and the name emptied.
    ui::show(m_mainWidget, "image_online", server);
    ui::setText(m_mainWidget, "text_server_1", server ? regionName(*server) : "");
    if (!server) return;
    ui::setIcon(m_mainWidget, "image_online", statusIcon(*server));
    ui::placeBefore(m_mainWidget, "image_online", "text_server_1");

    const Widget* name = ui::find(m_mainWidget, "text_server_1");
    Widget* underline = ui::find(m_mainWidget, "image_div");
    // The line under the name is only ever widened: at 100 with a name of 140 it becomes 140, and
    // a shorter name later leaves it so.
    if (name && underline && name->size().width > underline->size().width)
        underline->setSize({name->size().width, underline->size().height});
}

// Runs when a list arrives and after the server panel is confirmed. The result of the version
// check is not needed here, only its notice and what it stores; GotoStart asks again and does stop
// on it.
void UILoginStart::UpdateCurServer() {
    showSelectedServer();  // a new list may lack it
    if (ServerManager::CurSelectedServer()) CheckClinetVersion();
}

void UILoginStart::OnSelectedServer() {
    // exchange returns the old value, so a second event during the same wait opens no second
    // loading sign.
    if (!std::exchange(m_waitingForServer, true)) UIManager::OpenIGLoading();
}

// Does nothing when no wait is on, so OnUpdate and OnHide can both call it.
void UILoginStart::endWaiting() {
    if (std::exchange(m_waitingForServer, false)) UIManager::CloseIGLoading();
}

// Names count from 1 and indices from 0: index 0 is panel_server_1. Past the last row of the scene
// the result is null, which is what ends the loop in OpenSelectServer.
Widget* UILoginStart::serverRow(int index) const {
    return ui::find(m_mainWidget, "panel_server_" + std::to_string(index + 1));
}

void UILoginStart::OpenSelectServer() {
    ui::show(m_mainWidget, SERVER_PANEL);
    const std::vector<ServerInfo>& servers = ServerManager::getInstance().servers();
    const ServerInfo* selected = ServerManager::CurSelectedServer();
    // The scene sets the number of rows. With five rows and three servers the last two are hidden;
    // servers beyond the last row are not listed.
    for (int index = 0; Widget* row = serverRow(index); ++index) {
        row->setVisible(index < std::ssize(servers));
        if (!row->visible()) continue;
        const ServerInfo& server = servers[index];
        // The tag carries the place in the list to chooseServer, which is given only the widget.
        row->setTag(index);
        SetCallbackForWidget(row);
        ui::setText(row, "label_server", regionName(server));
        ui::setText(row, "label_server_1", statusText(server));
        ui::setIcon(row, "image_status", statusIcon(server));
        ui::hide(row, "checkbox_1");
        // The current server is ticked as if touched, so confirming without another touch selects
        // it again. This must follow the hiding of the row's tick.
        if (selected && selected->name == server.name) chooseServer(*row);
    }
}

// The old tick goes before the new one comes. The other way round, touching the chosen row again
// would leave it without a tick.
void UILoginStart::chooseServer(Widget& row) {
    if (m_chosenServer) ui::hide(serverRow(*m_chosenServer), "checkbox_1");
    m_chosenServer = row.tag();
    login::showMark(&row, "checkbox_1", true);
}

void UILoginStart::confirmServer() {
    ui::hide(m_mainWidget, SERVER_PANEL);
    // Taking the choice out leaves none for the next opening. Without a choice the selected server
    // stays as it is.
    if (const auto chosen = std::exchange(m_chosenServer, {}))
        ServerManager::getInstance().SelectServerByIndex(*chosen);
    UpdateCurServer();
}

// What is left of an earlier session is cleared first, even if a check then stops the start. The
// checks run from the general to the particular: a server at all, its maintenance, its being
// closed, the client's version. Only when all are passed does the account panel open.
void UILoginStart::GotoStart() {
    ChatData::getInstance().Reset();
    hero().clean();
    Utils::sendNewPlayerTrackingStep("start_game");

    const ServerInfo* server = ServerManager::CurSelectedServer();
    if (!server) {
        UIManager::PushUI(_UI_RECONNECT, "IDS_FETCH_SERVER_LIST_FAIL");
        return;
    }
    if (server->status == ServerStatus::maintain)
        return UIManager::ShowTipsOneBtn(maintenanceNotice(server->maintain_end));
    if (server->status == ServerStatus::closed) return UIManager::ShowTipsOneBtn("TIP_START_SERVER_CLOSE");
    if (CheckClinetVersion()) return;

    // Comes before the panel, because GotoPlay reads the stored address and password as soon as
    // e-mail is chosen.
    AccountHelper::ReLoad();
    ui::show(m_mainWidget, ACCOUNT_PANEL);
    // The connection is asked for already now, while the player is still choosing an account.
    NREventManager::PushEvent(EVT_CONNECT_SELECTED_SERVER);
}

void UILoginStart::cancelAccountChoice() {
    Utils::sendNewPlayerTrackingStep("cancle_choose_account");
    ui::hide(m_mainWidget, ACCOUNT_PANEL);
}

// By e-mail: with what the last login stored, or by way of the form.
void UILoginStart::GotoPlay() {
    login::report(login::Progress::emailChosen);
    Utils::sendNewPlayerTrackingStep("choose_email_account");
    ui::hide(m_mainWidget, ACCOUNT_PANEL);
    NRLoginHandler::getInstance().loginMethod = LoginMethod::email;

    const std::string email = AccountHelper::GetEmail(), password = AccountHelper::GetPassword();
    // Both are needed for a login without the form; if either is missing the player has to type
    // them.
    if (email.empty() || password.empty())
        UIManager::PushUI(_UI_LOGIN);
    else
        request::SendUserEmailLogin(email, password);
}

// Without the permission no sign-in starts here. The question has nothing to run for one answer
// and the request for the permission for the other. The login method stays as it was, since only
// StartGoogleLogin sets it.
void UILoginStart::chooseGoogle() {
    login::report(login::Progress::googleChosen);
    Utils::sendNewPlayerTrackingStep("choose_google_account");
    ui::hide(m_mainWidget, ACCOUNT_PANEL);
    if (Utils::HasGoogleLoginNeededPermission()) return StartGoogleLogin();
    UIManager::ShowTipsTwoBtn("IDS_ADDRESS_ACCREDIT", nullptr, Utils::RequestGoogleLoginNeededPermission);
}

void UILoginStart::StartGoogleLogin() {
    constexpr int SIGN_IN_RUNS = 1;
    NRLoginHandler::getInstance().loginMethod = LoginMethod::google;
    use(events);  // an earlier sign-in has used up its subscription
    Utils::TrackKeyValues("google", "action", "start google login");
    // Any other result means that no sign-in is under way and no event is to be expected from it,
    // so the player gets the form instead.
    if (Utils::StartGoogleLogin() != SIGN_IN_RUNS) UIManager::PushUI(_UI_LOGIN);
}

// One login for each sign-in, however often the activity reports it.
void UILoginStart::GoogleLogined() {
    NREventManager::UnRegEvent(EVT_GOOGLE_LOGIN, this);
    Utils::TrackKeyValues("google", "action", "GoogleLogined");
    // The event brings no data of its own: account and token must be in protocol() before it is
    // pushed.
    request::SendTokenLogin(protocol().googleAccount, protocol().googleToken);
    netWorker().OpenConnectLoading();
}

const Window<UILoginStart> window(_UI_START);

}  // namespace
