// What the game asks of the device and of the app's Java activity. Where there is no activity, or it lacks
// the method, nothing happens and the answer is 0, false or empty. The other direction is natives.cpp.
#pragma once
#include <cstdint>
#include <string>

// The languages that the tables have columns for; the others go by their number.
inline constexpr int LANGUAGE_ENGLISH = 0, LANGUAGE_SIMPLIFIED_CHINESE = 1, LANGUAGE_TRADITIONAL_CHINESE = 19;

namespace Utils {

inline constexpr const char* LANGUAGE_KEY = "language";

int getLanguage();  // the player's choice, else the device's; a change takes effect at the next start
int64_t gettime();  // the wall clock, in milliseconds
int64_t getnanotime();

constexpr int GetOSType() {
    return 1;
}

struct HeapFigures {
    float inUse = 0, peak = 0;  // in mebibytes
};

// For developers and testers.
HeapFigures FetchMemSize();
bool shouldUseBackServer();  // the device has a file "/sdcard/useback" with something in it

std::string to_string(float number);  // six significant digits
std::string makeTextWithFontSizeAndColor(
    const std::string& text, int size, const std::string& color);  // mark-up for a plain text

// The app and the device.
std::string GetCountryCode();  // empty: the activity does not tell it
std::string getVersionName();
std::string getVersionCode();
int getIntVersionCode();
std::string GetFaceBookRefcode();
std::string GetGCMToken();  // for push notifications
// These three keep their last answer when the activity gives none.
std::string GetDeviceHash();
std::string GetDeviceInfo();     // at first "pc device info"
std::string GetNetWorkString();  // at first "PC"

// Screens of the app and of the system.
void showCustomerService(const std::string& account, const std::string& character);
void ShowFreshDesk(const std::string& account, const std::string& character);
int getUnreadServiceMsg();
void ShowFacebookInviteDialog(const std::string& inviteCode);
void clearCache();  // shows the system's page of the store app, where the player can do that
void openGoogleMarketById();
void OpenURL(const std::string& address);

// The player's Google account.
bool HasGoogleLoginNeededPermission();
void RequestGoogleLoginNeededPermission();
int StartGoogleLogin();
void SignOut();

// Notifications.
void PushNotification(const std::string& title, const std::string& text);  // any thread
void SaveBoolSetting(const std::string& key, bool on);

// Tracking and crash reports.
void sendNewPlayerTrackingStep(const std::string& step, int value = 0);
void SubmitEvent(int action);
void SendStaticsEvent(int id);
void TrackEmailMd5(const std::string& text);
void setConnectedZoneName(const std::string& name);
void addCustomMetadata(const std::string& key, const std::string& value);
void TrackKeyValues(
    const std::string& topic, const std::string& key, const std::string& value);  // to the trace host

}  // namespace Utils
