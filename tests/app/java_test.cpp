// Both directions of the bridge against a real Java machine, which runs AppActivity.java. A process can have
// only one, and never again none, so it lives in a child process.
#include "engine/java/java.h"

#include <dlfcn.h>
#include <jni.h>
#include <sys/mman.h>

#include <csignal>
#include <sstream>
#include <thread>

#include "app/platform/activity.h"
#include "app/platform/gpgs_manager.h"
#include "core/doors/session.h"
#include "core/platform/utils.h"
#include "engine/files/files.h"
#include "engine/files/settings.h"
#include "net/chat/item_links.h"
#include "net/protocol.h"
#include "support/game_test.h"

namespace {

// Starts the machine and returns the environment of the calling thread, which is valid on that
// thread only. If the library or the start fails, the process ends with status 1.
JNIEnv* startJava() {
    void* library = dlopen(JVM_LIBRARY, RTLD_NOW);
    const auto create = reinterpret_cast<decltype(&JNI_CreateJavaVM)>(dlsym(library, "JNI_CreateJavaVM"));
    // The options point into these strings, so the array has to stay alive and unchanged until the
    // machine is created. The last two flags keep the machine's own error report and core dump out
    // of a crash.
    std::string texts[] = {"-Djava.class.path=" CLASSES, "-Xint", "-Xmx32m", "-XX:+UseSerialGC",
        "-XX:-UsePerfData", "-XX:+SuppressFatalErrorMessage", "-XX:-CreateCoredumpOnCrash"};
    std::vector<JavaVMOption> options;
    for (std::string& text : texts) options.push_back({text.data()});
    JavaVMInitArgs arguments = {JNI_VERSION_1_8, int(options.size()), options.data()};
    JavaVM* machine = nullptr;
    void* environment = nullptr;
    if (!create || create(&machine, &environment, &arguments) != JNI_OK) _exit(1);
    return static_cast<JNIEnv*>(environment);
}

void startActivity(JNIEnv* environment) {
    const jclass activity = environment->FindClass(ACTIVITY_CLASS);
    environment->CallStaticVoidMethod(activity,
        environment->GetStaticMethodID(activity, "start", "(Ljava/lang/String;Ljava/lang/String;)V"),
        environment->NewStringUTF(GAME_LIBRARY), environment->NewStringUTF(files().writableFolder().c_str()));
    // Prints an exception that start may have left pending and clears it. Most JNI calls are not
    // allowed while one is pending.
    environment->ExceptionDescribe();
}

// Joins the answers in a fixed order that two expectations spell out, one with Java and one
// without. A question that is added or moved here changes both.
std::string askEverything() {
    using namespace Utils;
    std::ostringstream answers;
    answers << getVersionName() << ',' << getVersionCode() << ',' << getIntVersionCode() << ','
            << GetFaceBookRefcode() << ',' << GetDeviceHash() << ',' << GetDeviceInfo() << ','
            << GetNetWorkString() << ',' << GetGCMToken() << ',' << StartGoogleLogin() << ','
            << getUnreadServiceMsg() << ',' << HasGoogleLoginNeededPermission();
    return answers.str();
}

// Java notes these calls in the order in which they arrive, so the expected lines follow the order
// here.
void tellEverything() {
    using namespace Utils;
    openGoogleMarketById();
    OpenURL("https://localhost");
    SignOut();
    // The name is not ASCII, so it shows whether text survives the way from UTF-8 into a Java
    // string.
    showCustomerService("a", "郑和");
    ShowFreshDesk("b", "c");
    ShowFacebookInviteDialog("X1");
    sendNewPlayerTrackingStep("start_game", 2);
    SubmitEvent(3);
    SendStaticsEvent(4);
    // An empty hash must not get through: the notes hold a single email line, the one for the
    // second call.
    TrackEmailMd5("");
    TrackEmailMd5("hash");
    clearCache();
    // A thread that Java did not start has no environment until it is attached to the machine, so
    // this call tests the bridge away from the main thread.
    std::thread(PushNotification, "title", "text").join();
    setConnectedZoneName("East");
    addCustomMetadata("level", "5");
    RequestGoogleLoginNeededPermission();
    SaveBoolSetting("mail", true);
}

class JavaSide : public GameTest {
protected:
    // Runs in the child and returns all it saw as text: what Java told the game, what it answered,
    // and last the notes it took. An expectation that fails in the child would not fail the
    // parent, so the comparison is left to the parent.
    std::string meetTheActivity() {
        std::ostringstream report;
        protocol().registerGoogleLoginCallback([&](int code) { report << "google result " << code << '\n'; });
        startActivity(startJava());
        // The activity has given its login result by now, but the event may be pushed only by a
        // frame. The count is therefore 0 here and 1 after frames().
        report << "before the frame " << pushed(EVT_GOOGLE_LOGIN) << '\n';
        GPGSManager::BeginUserInitiatedSignIn();
        frames();
        report << "google " << pushed(EVT_GOOGLE_LOGIN) << ' ' << protocol().googleAccount << ' '
               << protocol().googleToken << '\n';
        report << "signed in " << GPGSManager::getInstance().isSignedIn << '\n';
        for (const ChatItemData& link : ChatItemDataMgr::getInstance().GetItemList())
            report << "link " << link.name << ' ' << link.id << '\n';
        report << askEverything() << '\n';
        tellEverything();
        return report.str() + java().callStatic<std::string>("notes", "()Ljava/lang/String;").value_or("");
    }
};

TEST_F(JavaSide, EveryCallGetsThroughInBothDirections) {
    writeFile("readable", "x");
    settings().setInt("have_valid_email_password", 1);
    const auto child = [&] {
        // Parent and child share no variables after the split, so the report travels through the
        // writable folder.
        writeFile("report", meetTheActivity());
        // Ends the child at once, without the destructors and exit handlers that belong to the
        // parent's test run.
        _exit(0);
    };
    ASSERT_EXIT(child(), testing::ExitedWithCode(0), "");
    EXPECT_EQ(files().readText(files().writableFolder() + "report"), R"(before the frame 0
google result 4
google 1 zoë@example.org token
signed in 1
link Anne 6
1.2,c34,34,ref,id,phone,PC,push,5,3,1
stumbled
told true true 0 -1
market
open https://localhost
signOut
service a 郑和
desk b c
invite X1
step start_game 2
event 3
tutorial 4
email hash
info com.android.vending
notify title text
zone East
meta level 5
permission
switch mail true
)");
}

TEST_F(JavaSide, TheMachinesOwnFaultsLeaveNoDumpAndARealOneStillDoes) {
    const auto dumps = [] {
        return std::ranges::count_if(files().list(files().writableFolder()),
            [](const FolderEntry& file) { return file.name.ends_with(".dmp"); });
    };
    const auto child = [&] {
        std::signal(SIGSEGV, SIG_DFL);  // in place of the sanitizer's handler
        startActivity(startJava());
        // Should the machine's own signals have left a dump by now, the child ends with 0, which
        // the parent does not accept.
        if (dumps() > 0) _exit(0);
        *static_cast<volatile char*>(mmap(nullptr, 1, PROT_NONE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0)) = 1;
    };
    // The page is mapped without any access, so the write to it must fault, and volatile keeps the
    // compiler from dropping the write. The parent wants a status other than 0, the words "Dump
    // path" on the error stream and, below, exactly one dump.
    ASSERT_EXIT(
        child(), [](int status) { return status != 0; }, "Dump path");
    EXPECT_EQ(dumps(), 1);
}

TEST_F(JavaSide, WithoutItEveryCallGivesItsDefaultOrItsLastAnswer) {
    // There is no machine in this process, so these calls must simply return.
    tellEverything();
    EXPECT_EQ(askEverything(), ",,0,,,pc device info,PC,,0,0,0");

    // The answer is given once and then taken away. That WIFI still comes back, and not the
    // default PC, shows that the last network string is remembered.
    java().answer("getNetworkString", [](const JavaArguments&) { return std::string("WIFI"); });
    Utils::GetNetWorkString();
    java().forgetAnswers();
    EXPECT_EQ(Utils::GetNetWorkString(), "WIFI");
}

}  // namespace
