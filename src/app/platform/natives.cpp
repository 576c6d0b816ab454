// The native methods of the Java activity. They arrive on its threads, some before the launch: whatever
// touches the game's state is posted to the main thread.
#include <jni.h>

#include <fstream>

#include "app/platform/activity.h"
#include "app/platform/crash_dump.h"
#include "app/platform/gpgs_manager.h"
#include "app/platform/local_games_service.h"
#include "app/platform/push_payload.h"
#include "engine/core/app.h"
#include "engine/core/log.h"
#include "engine/java/java.h"
#include "net/protocol.h"

#define NATIVE(Result, name) extern "C" JNIEXPORT Result JNICALL Java_com_qelgames_navrel_AppActivity_##name

namespace {

using enum GamesService::ActivityEvent;

void tellGamesService(GamesService::ActivityEvent event) {
    if (const auto service = GPGSManager::GetGameServices()) service->OnActivity(event);
}

}  // namespace

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* machine, void*) {
    java().connect(machine, ACTIVITY_CLASS);
    return JNI_VERSION_1_6;
}

NATIVE(void, nativeInitGPGS)(JNIEnv*, jobject, jobject /*activity*/) {
    GPGSManager::InitServices(
        [](GamesService::Setup setup) { return std::make_shared<LocalGamesService>(setup); });
}

NATIVE(void, nativeOnActivityResult)(JNIEnv*, jobject, jobject /*activity*/, jint, jint, jobject /*data*/) {
    tellGamesService(result);
}

NATIVE(void, nativeOnActivityCreated)(JNIEnv*, jobject, jobject /*activity*/, jobject /*state*/) {
    tellGamesService(created);
}

NATIVE(void, nativeOnActivityStarted)(JNIEnv*, jobject, jobject /*activity*/) {
    tellGamesService(started);
}

NATIVE(void, nativeOnActivityResumed)(JNIEnv*, jobject, jobject /*activity*/) {
    tellGamesService(resumed);
}

NATIVE(void, nativeOnActivityPaused)(JNIEnv*, jobject, jobject /*activity*/) {
    tellGamesService(paused);
}

NATIVE(void, nativeOnActivityStopped)(JNIEnv*, jobject, jobject /*activity*/) {
    tellGamesService(stopped);
}

NATIVE(void, nativeOnActivitySaveInstanceState)(JNIEnv*, jobject, jobject /*activity*/, jobject /*state*/) {
    tellGamesService(savesState);
}

NATIVE(void, nativeOnActivityDestroyed)(JNIEnv*, jobject, jobject /*activity*/) {
    tellGamesService(destroyed);
}

// The activity expects the method; the links find out by themselves when the network goes.
NATIVE(void, networkStatusChanged)(JNIEnv*, jobject, jboolean /*connected*/) {}

NATIVE(void, setGoogleEmailAndToken)(JNIEnv* environment, jobject, jstring email, jstring token) {
    app().post([email = fromJava(environment, email), token = fromJava(environment, token)] {
        protocol().setGoogleAccountAndToken(email, token);
    });
}

NATIVE(void, notifyGoogleLoginResult)(JNIEnv*, jobject, jint code) {
    app().post([code] { protocol().notifyGoogleLoginResult(code); });
}

NATIVE(jboolean, hasValidEmailAndPassword)(JNIEnv*, jobject) {
    return ProtocolThread::hasValidEmailAndPassword();
}

// The activity expects the method; nothing waits for the check.
NATIVE(void, setGoogleAccountIsChecking)(JNIEnv*, jobject, jboolean /*checking*/) {}

NATIVE(void, setUpBreakpad)(JNIEnv* environment, jobject, jstring folder) {
    setUpCrashDumps(fromJava(environment, folder));
}

NATIVE(jboolean, isProduction)(JNIEnv*, jobject) {
    return JNI_TRUE;
}

NATIVE(jint, TestFileReading)(JNIEnv* environment, jobject, jstring path) {
    return std::ifstream(fromJava(environment, path)).is_open() ? 0 : -1;
}

NATIVE(void, ParseGCM)(JNIEnv* environment, jobject, jint type, jstring payload) {
    logLine("ParseGCM");
    app().post([type, payload = fromJava(environment, payload)] { Utils::ParseGCM(type, payload); });
}
