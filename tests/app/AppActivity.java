package com.qelgames.navrel;

/** Plays the app's activity for java_test.cpp: calls every native method, and notes every call that comes back. */
public class AppActivity {
    private static final AppActivity instance = new AppActivity();
    private static final StringBuffer notes = new StringBuffer();

    public static AppActivity getInstance() { return instance; }

    private static void note(Object... words) {
        for (int i = 0; i < words.length; ++i) notes.append(words[i]).append(i + 1 < words.length ? " " : "\n");
    }

    public static String notes() { return notes.toString(); }

    public static void start(String library, String folder) throws InterruptedException {
        System.load(library);
        Thread uiThread = new Thread(() -> instance.live(folder));
        uiThread.start();
        uiThread.join();
    }

    /** The machine finds the null reference by a fault of the processor. */
    private static void stumble(int[] nothing) {
        try {
            note(nothing.length);
        } catch (NullPointerException expected) {
            note("stumbled");
        }
    }

    private void live(String folder) {
        setUpBreakpad(folder);
        stumble(null);
        nativeOnActivityCreated(this, null);
        nativeInitGPGS(this);
        nativeOnActivityStarted(this);
        setGoogleAccountIsChecking(true);
        nativeOnActivityResult(this, 1, 2, null);
        setGoogleEmailAndToken("zo\u00eb@example.org", "token");
        notifyGoogleLoginResult(4);
        networkStatusChanged(false);
        ParseGCM(9, "{\"name\": \"Anne\", \"ship_id\": 6}");
        ParseGCM(9, null);
        setGoogleAccountIsChecking(true);
        nativeOnActivityPaused(this);
        nativeOnActivitySaveInstanceState(this, null);
        nativeOnActivityStopped(this);
        nativeOnActivityResumed(this);
        nativeOnActivityDestroyed(this);
        note("told", isProduction(), hasValidEmailAndPassword(), TestFileReading(folder + "readable"),
            TestFileReading(folder + "missing"));
    }

    native void nativeInitGPGS(Object activity);
    native void nativeOnActivityResult(Object activity, int request, int result, Object data);
    native void nativeOnActivityCreated(Object activity, Object state);
    native void nativeOnActivityStarted(Object activity);
    native void nativeOnActivityResumed(Object activity);
    native void nativeOnActivityPaused(Object activity);
    native void nativeOnActivityStopped(Object activity);
    native void nativeOnActivitySaveInstanceState(Object activity, Object state);
    native void nativeOnActivityDestroyed(Object activity);
    static native void networkStatusChanged(boolean connected);
    static native void setGoogleEmailAndToken(String email, String token);
    static native void notifyGoogleLoginResult(int code);
    static native boolean hasValidEmailAndPassword();
    static native void setGoogleAccountIsChecking(boolean checking);
    static native void setUpBreakpad(String folder);
    static native boolean isProduction();
    static native int TestFileReading(String path);
    static native void ParseGCM(int type, String json);

    public static String getVersionName() { return "1.2"; }
    public static String getVersionCode() { return "c34"; }
    public static int GetVersionCode() { return 34; }
    public static String getFacebookRefCode() { return "ref"; }
    public static String getUniqueId() { return "id"; }
    public static String getCustomServiceString() { return "phone"; }
    public static String getNetworkString() { return null; }
    public static String GetGCMToken() { return "push"; }
    public static int StartGoogleLogin() { return 5; }
    public static void openGoogleMarketById() { note("market"); }
    public static void OpenURL(String address) { note("open", address); }
    public static void SignOut() { note("signOut"); }

    public int getUnreadServiceMsg() { return 3; }
    public boolean HasContactPermission() { return true; }
    public void showCustomerService(String account, String name) { note("service", account, name); }
    public void showFreshDesk(String account, String name) { note("desk", account, name); }
    public void showFBInviteDialog(String code) { note("invite", code); }
    public void sendNewPlayerTrackingStep(String step, int value) { note("step", step, value); }
    public void submitEvent(int action) { note("event", action); }
    public void TutorialEvent(int id) { note("tutorial", id); }
    public void trackUserEmail(String text) { note("email", text); }
    public void showApplicationInfo(String app) { note("info", app); }
    public void PushNotification(String title, String text) { note("notify", title, text); }
    public void setConnectedZoneName(String name) { note("zone", name); }
    public void addMetaData(String key, String value) { note("meta", key, value); }
    public void RequestGoogleLoginNeededPermission() { note("permission"); }
    public void SaveBoolSetting(String key, boolean on) { note("switch", key, on); }
}
