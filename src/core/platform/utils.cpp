/*
 * Answers the game's questions about the app and the device, largely by calling Java methods by
 * name and signature. Static methods are called directly, those of the activity through
 * callActivity, which also logs whether the method was found; a missing answer turns into a
 * default value. What has to last between calls lives in Kept, a lazy singleton, so after
 * DestroyLazy it starts over.
 */
#include "core/platform/utils.h"

#include <malloc.h>

#include <algorithm>
#include <fstream>
#include <optional>
#include <sstream>

#include "core/deployment.h"
#include "core/singleton.h"
#include "engine/core/log.h"
#include "engine/core/wall_clock.h"
#include "engine/device/device.h"
#include "engine/files/settings.h"
#include "engine/http/http.h"
#include "engine/java/java.h"
#include "engine/text/markup.h"

namespace {

// JNI signatures: the parameters stand in the brackets, and V means no result. Java finds a method
// by name and signature together, so both must match its declaration.
constexpr const char* TAKES_TEXT = "(Ljava/lang/String;)V";
constexpr const char* TAKES_TWO_TEXTS = "(Ljava/lang/String;Ljava/lang/String;)V";

// What is kept from one call to the next.
struct Kept : SingletonPtr2<Kept> {
    // Means that nothing is settled yet. getLanguage also passes it as the default of the setting,
    // to tell a missing choice from 0, which is English.
    static constexpr int NO_LANGUAGE = -1;

    int language = NO_LANGUAGE;
    std::string deviceHash, deviceInfo = "pc device info", network = "PC";
    int traceCount = 0;
    int64_t firstTraceSecond = 0;
};

std::string askText(const char* method, const std::string& fallback = "") {
    // The fallback steps in only when the call yields nothing; an empty text that Java does return
    // counts as an answer.
    return java().callStatic<std::string>(method, "()Ljava/lang/String;").value_or(fallback);
}

std::string refresh(std::string& kept, const char* method) {
    // The kept value is its own fallback: a call without an answer writes it back unchanged, and
    // an answer replaces it for later calls.
    return kept = askText(method, kept);
}

// The signature must agree with the arguments, in their order, and with Result:
// "(Ljava/lang/String;I)V" goes with a text, an int and JavaVoid. The compiler cannot check this,
// since the signature is only a text.
template <class Result = JavaVoid, class... Arguments>
Result callActivity(const char* method, const char* signature, const Arguments&... arguments) {
    const std::optional<Result> result = java().callActivity<Result>(method, signature, arguments...);
    if (!result)
        logOnce("no such jni method %s", method);
    else if (java().isConnected())
        logOnce("find jni method %s", method);
    return result.value_or(Result());
}

}  // namespace

int Utils::getLanguage() {
    // A reference, so that the assignments below write into Kept. Once a language is found there,
    // later calls ask neither the settings nor the device.
    int& language = Kept::getInstance().language;
    if (language == Kept::NO_LANGUAGE) language = settings().getInt(LANGUAGE_KEY, Kept::NO_LANGUAGE);
    if (language == Kept::NO_LANGUAGE) language = device::language();
    return language;
}

int64_t Utils::gettime() {
    // Whole milliseconds, with the rest cut off: 1,999,999 nanoseconds give 1.
    return getnanotime() / 1'000'000;
}

int64_t Utils::getnanotime() {
    return wallClock::nanoseconds();
}

Utils::HeapFigures Utils::FetchMemSize() {
    // A float, so that the divisions keep their fractions: 1,572,864 bytes give 1.5. The larger of
    // the two counts is taken as the peak, which therefore never lies below the figure in use.
    constexpr float MEBIBYTE = 1 << 20;
    const struct mallinfo2 heap = mallinfo2();
    // Not every allocator keeps its peak.
    return {heap.uordblks / MEBIBYTE, std::max(heap.usmblks, heap.uordblks) / MEBIBYTE};
}

bool Utils::shouldUseBackServer() {
    // Peeking meets the end of the file both when it is missing and when it is empty, so one test
    // covers both.
    return std::ifstream("/sdcard/useback").peek() != std::ifstream::traits_type::eof();
}

std::string Utils::to_string(float number) {
    // The stream drops trailing zeros and uses an exponent for large numbers: 0.5 gives "0.5" and
    // 1234567 gives "1.23457e+06", where std::to_string would give "0.500000" for the first.
    return (std::ostringstream() << number).str();
}

std::string Utils::makeTextWithFontSizeAndColor(const std::string& text, int size, const std::string& color) {
    // Only the text is escaped, because it is plain; the colour goes between the quotes as given.
    return "<font size='" + std::to_string(size) + "' color='" + color + "'>" + markup::escape(text) +
           "</font>";
}

std::string Utils::GetCountryCode() {
    return "";
}

std::string Utils::getVersionName() {
    return askText("getVersionName");
}

std::string Utils::getVersionCode() {
    return askText("getVersionCode");
}

int Utils::getIntVersionCode() {
    // Not the Java method that getVersionCode asks: the name differs in its first letter, and the
    // result is an int. statusPath puts this number into its query, even when it is 0.
    return java().callStatic<int>("GetVersionCode", "()I").value_or(0);
}

std::string Utils::GetFaceBookRefcode() {
    return askText("getFacebookRefCode");
}

std::string Utils::GetGCMToken() {
    return askText("GetGCMToken");
}

std::string Utils::GetDeviceHash() {
    return refresh(Kept::getInstance().deviceHash, "getUniqueId");
}

std::string Utils::GetDeviceInfo() {
    return refresh(Kept::getInstance().deviceInfo, "getCustomServiceString");
}

std::string Utils::GetNetWorkString() {
    return refresh(Kept::getInstance().network, "getNetworkString");
}

void Utils::showCustomerService(const std::string& account, const std::string& character) {
    callActivity("showCustomerService", TAKES_TWO_TEXTS, account, character);
}

void Utils::ShowFreshDesk(const std::string& account, const std::string& character) {
    callActivity("showFreshDesk", TAKES_TWO_TEXTS, account, character);
}

int Utils::getUnreadServiceMsg() {
    return callActivity<int>("getUnreadServiceMsg", "()I");
}

void Utils::ShowFacebookInviteDialog(const std::string& inviteCode) {
    callActivity("showFBInviteDialog", TAKES_TEXT, inviteCode);
}

void Utils::clearCache() {
    // Built as a std::string because a bare literal would be deduced as a character array, unlike
    // the texts that the other calls pass.
    callActivity("showApplicationInfo", TAKES_TEXT, std::string("com.android.vending"));
}

void Utils::openGoogleMarketById() {
    java().callStatic("openGoogleMarketById", "()V");
}

void Utils::OpenURL(const std::string& address) {
    device::openAddress(address);
}

bool Utils::HasGoogleLoginNeededPermission() {
    return callActivity<bool>("HasContactPermission", "()Z");
}

void Utils::RequestGoogleLoginNeededPermission() {
    callActivity("RequestGoogleLoginNeededPermission", "()V");
}

int Utils::StartGoogleLogin() {
    return java().callStatic<int>("StartGoogleLogin", "()I").value_or(0);
}

void Utils::SignOut() {
    java().callStatic("SignOut", "()V");
}

void Utils::PushNotification(const std::string& title, const std::string& text) {
    device::notify(title, text);
}

void Utils::SaveBoolSetting(const std::string& key, bool on) {
    callActivity("SaveBoolSetting", "(Ljava/lang/String;Z)V", key, on);
}

void Utils::sendNewPlayerTrackingStep(const std::string& step, int value) {
    callActivity("sendNewPlayerTrackingStep", "(Ljava/lang/String;I)V", step, value);
}

void Utils::SubmitEvent(int action) {
    callActivity("submitEvent", "(I)V", action);
}

void Utils::SendStaticsEvent(int id) {
    callActivity("TutorialEvent", "(I)V", id);
}

void Utils::TrackEmailMd5(const std::string& text) {
    // An empty text is not reported. Nothing is hashed here: the activity gets the text as given.
    if (!text.empty()) callActivity("trackUserEmail", TAKES_TEXT, text);
}

void Utils::setConnectedZoneName(const std::string& name) {
    callActivity("setConnectedZoneName", TAKES_TEXT, name);
}

void Utils::addCustomMetadata(const std::string& key, const std::string& value) {
    callActivity("addMetaData", TAKES_TWO_TEXTS, key, value);
}

void Utils::TrackKeyValues(const std::string& topic, const std::string& key, const std::string& value) {
    Kept& kept = Kept::getInstance();
    // The first call fixes the second that all later addresses carry, and the count tells them
    // apart. If that second is 5000, the file names end in _5000_1, _5000_2 and so on, whatever
    // the topic.
    if (++kept.traceCount == 1) kept.firstTraceSecond = gettime() / 1000;
    const std::string address = deployment::webAddress(deployment::TRACE_HOST,
        "/debug_info.php/debug_info.php.php?filename=trace_" + topic + "_" +
            std::to_string(kept.firstTraceSecond) + "_" + std::to_string(kept.traceCount));
    // Without an address nothing is sent, though the call has been counted.
    if (address.empty()) return;
    // No handler is passed, so the caller does not learn the outcome. The code 200 reported by
    // fetchList has the body "SPECIAL_LOOP-->status_-->200".
    http().send({address, HttpRequest::Method::post, topic + "-->" + key + "-->" + value, "debug_info"});
}
