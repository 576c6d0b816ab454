// Logging in, registering and the account.
#include "data/models/account.h"

#include "core/doors/handbook.h"
#include "core/doors/login.h"
#include "core/global_state.h"
#include "core/platform/utils.h"
#include "core/server_list.h"
#include "core/shared_context.h"
#include "data/data_utils.h"
#include "data/global_config.h"
#include "data/models/hero.h"
#include "data/pushed_files.h"
#include "engine/files/settings.h"
#include "net/account_helper.h"
#include "net/login_handler.h"
#include "net/protocol.h"
#include "net/receivers/receiver.h"
#include "net/reply.h"
#include "net/requests/city.h"
#include "net/requests/hero.h"
#include "net/requests/players.h"
#include "net/requests/service.h"
#include "net/requests/skills.h"
#include "net/requests/tasks.h"
#include "net/requests/union.h"
#include "net/worker.h"
#include "wire/account.h"
#include "wire/hero.h"
#include "wire/login.h"
#include "wire/service.h"

namespace {

struct Verdict {
    int code;
    const char* text;
};

constexpr Verdict LOGIN_REFUSALS[] = {
    {1, "TIP_LOGIN_NOT_USER_OR_PASSWD"},
    {2, "TIP_LOGIN_UPDATE_CLIENT"},
    {3, "TIP_LOGIN_ACCOUNT_DISABLED"},
    {4, "TIP_LOGIN_WRONG_PASSWORD"},
    {5, "TIP_LOGIN_NOT_EXIST_USER"},
    {6, "TIP_LOGIN_NOT_EXIST_USER"},
    {9, "TIP_LOGIN_GET_CHARACTER_ERROR"},
    {10, "TIP_LOGIN_GET_CAEGO_ERROR"},
    {11, "TIP_LOGIN_GET_SHIP_ERROR"},
    {12, "TIP_LOGIN_KICKED_OUT"},
    {13, "TIP_LOGIN_GET_CITY_DATA_ERROR"},
};

constexpr Verdict REGISTRATION_REFUSALS[] = {
    {1, "TIP_EMAIL_VAID"},
    {2, "TIP_EMAIL_REGISTED"},
    {5, "TIP_LOGIN_UPDATE_CLIENT"},
    {10, "TIP_LOGIN_REGOSTER_USER"},
};

// What came of an address that the player wants verified, and of his claim for having done so.
constexpr Verdict ADDRESS_VERDICTS[] = {
    {0, "TIP_VERIFY_ACCOUNT_SUCEESS"},
    {1, "TIP_VERIFY_ACCOUNT_FAIL"},
    {2, "TIP_VERIFY_ACCOUNT_FORMAT_WRONG"},
    {3, "TIP_VERIFY_ACCOUNT_HAVE_VERTIFIED"},
    {4, "TIP_VERIFY_ACCOUNT_OTHER_HAVE_SIGN"},
};
constexpr Verdict CLAIM_VERDICTS[] = {
    {0, "TIP_VERTIFY_ACCOUNT_TO_GETREWARD"},
    {2, "TIP_VERTIFY_ACCOUNT_HAVE_GETREWARD"},
};

AccountData& account() {
    return AccountData::getInstance();
}

const char* textFor(int code, std::span<const Verdict> verdicts, const char* otherwise) {
    const auto verdict = std::ranges::find(verdicts, code, &Verdict::code);
    return verdict == verdicts.end() ? otherwise : verdict->text;
}

// The credentials are forgotten, so that the next start does not try them again.
void refuse(int code, std::span<const Verdict> refusals, const char* otherwise) {
    AccountHelper::ClearEmailAndPasswd();
    ProtocolThread::setHasValidEmailAndPassword(false);
    UIManager::ShowTipsOneBtn(textFor(code, refusals, otherwise));
}

// The trace goes to a third party, so it does not name the address.
void noteAnswer(const std::string& action, int code, int userId) {
    ServerManager::getInstance().lostLinkServerName.clear();
    if (NRLoginHandler::getInstance().loginMethod != LoginMethod::google) return;
    Utils::TrackKeyValues("google", "action",
        action + " result failed=" + std::to_string(code) + " userId:" + std::to_string(userId));
}

void askForFirstData() {
    const Asker nobody = insistently(nullptr);
    request::SendFetchGlobalConfig(nobody);
    request::getPersonalInfo(nobody);
    request::SendGetMyMoney();
    request::getHeroEquip(0, nobody);
    request::SendGetUnionScores(nobody);
    request::SendGetTitles(std::nullopt, nobody);
    request::GetPlayerSkillProficiencyResult(nobody);
    request::SendGetWantedStatus(0, nobody);
    request::getUserTasks(nobody);
    request::getBlackList(nobody);
}

// Who is playing, for crash reports and for the customer service, which reads it from the settings.
void rememberForSupport(const wire::EmailLoginResult& login) {
    const ServerInfo* selected = ServerManager::CurSelectedServer();
    const std::string server = selected ? selected->name : "";
    Utils::setConnectedZoneName(server);

    const struct {
        const char *reportKey, *settingKey;
        std::string value;
    } facts[] = {
        {"level", "yet_another_character_level", std::to_string(hero().expLevel())},
        {"nation", "yet_another_character_nation", std::to_string(login.nation)},
        {"character", "yet_another_character_name", DataUtils::SafeString(login.heroName)},
        {"uid", "yet_another_uid", std::to_string(login.userId)},
        {"server", "yet_another_server", server},
    };

    for (const auto& fact : facts) {
        Utils::addCustomMetadata(fact.reportKey, fact.value);
        DataUtils::SetStringForKey(fact.settingKey, fact.value, Scope::device);
    }
}

// Also answers a token login, and the creation of a character.
void loginAnswered(const wire::EmailLoginResult& login, const Reply& reply) {
    noteAnswer("login", login.failed, login.userId);
    if (!isAccepted(login)) return refuse(login.failed, LOGIN_REFUSALS, "TIP_LOGIN_WARNING_1");

    AccountHelper::ConfirmUserAndPwd();
    account().ParseAccountDataByLoginResult(login);
    netContext().session = {login.userId, login.sessionId, login.cid};
    // A new character on an account that is logged in goes on under the running key.
    const bool keyRuns = globalState().isLoggedIn() && wire::as<wire::CreateCharacter>(reply.request);
    if (!keyRuns) netWorker().keyLink(account().linkPassword);
    rememberForSupport(login);
    globalState().setLoginState(E_G_LOGIN_STATE::loggedIn);
    askForFirstData();

    if (settings().getBool("CHANG_LOG"))  // the app has been updated: its news come first
        doors::tellNews(_UI_MANAGEROLE);
    else
        UIManager::PushUI(_UI_MANAGEROLE);
}

void ParseAccountByRegisterResult(const wire::RegisterUserResult& reply) {
    netWorker().keyLink(account().linkPassword);
    netContext().session = {reply.userId, reply.sessionId, 0};
}

void registrationAnswered(const wire::RegisterUserResult& reply) {
    noteAnswer("register", reply.reason, reply.userId);
    if (!isAccepted(reply)) return refuse(reply.reason, REGISTRATION_REFUSALS, "TIP_REGISTED_FAIL");

    AccountHelper::ConfirmUserAndPwd();
    globalState().setLoginState(E_G_LOGIN_STATE::loggedIn);
    ParseAccountByRegisterResult(reply);
    UIManager::PushUI(_UI_CREATEROLE_CHARACTOR);
}

// For the next login: the one that the player has typed, whatever form the reply gives it.
void passwordChanged(const wire::ChangePasswordResult&, const Reply& reply) {
    const auto* asked = wire::as<wire::ChangePassword>(reply.request);
    if (!asked) return;
    AccountHelper::SetPendingPassword(asked->password);
    AccountHelper::ConfirmUserAndPwd();
}

// Whoever has asked has closed by now, so these two are told here.
void addressChecked(const wire::AuthenticateAccountResult& reply) {
    if (reply.forSecurity == 1) return;
    if (const char* text = textFor(reply.failed, ADDRESS_VERDICTS, nullptr)) UIManager::ShowTipsOneBtn(text);
}

void verificationRewarded(const wire::GetEmailVerifiedRewardResult& reply) {
    UIManager::ShowTipsOneBtn(textFor(reply.failed, CLAIM_VERDICTS, "TIP_CENTER_OPERATE_FAIL"));
    request::getCurrentCityData(nullptr);  // with them the city's offer goes
}

void characterDeleted() {
    account().needCreateCharacter = true;
}

}  // namespace

NRNetRecver receivers::NRAccountRecver() {
    return {
        on<wire::EmailLoginResult>(loginAnswered),
        on<wire::RegisterUserResult>(registrationAnswered),
        on<wire::GetGlobalConfResult>(&NRGlobalConfig::ParseGlobalConfigs),
        on<wire::GetChangeLogResult>(&AccountData::ParseGetChangeLogResult),
        onAgreed<wire::ChangePasswordResult>(passwordChanged),
        on<wire::AuthenticateAccountResult>(addressChecked),
        on<wire::GetEmailVerifiedRewardResult>(verificationRewarded),

        on<wire::CreateCharacterFailed>([] { UIManager::ShowTipsOneBtn("TIP_CREATE_CHARACTER_FAILED"); }),
        onAgreed<wire::DeleteUserResult>(characterDeleted),

        on<wire::EquipHeroResult>(&AccountData::ParseEquipHeroResult),
    };
}

// A refused login brings them too.
NRNetRecver receivers::NRJsonRecver() {
    return {on<wire::EmailLoginResult>(installPushedFiles)};
}
