// Calls into the Java activity, from any thread:
//
//     java().callStatic<int>("GetVersionCode", "()I").value_or(0);
//     java().callActivity("SaveBoolSetting", "(Ljava/lang/String;Z)V", key, true);
//
// The result is empty when there is no Java, no activity or no such method, which is normal. Tests and the
// desktop host stand in for methods with answer(). Calls from Java arrive on foreign threads: they post.
#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <variant>
#include <vector>

struct JavaVM_;
struct JNIEnv_;
class _jstring;

using JavaVoid = std::monostate;  // also a null text
using JavaValue = std::variant<JavaVoid, bool, int, std::string>;
using JavaArguments = std::vector<JavaValue>;

class Java {
public:
    using Answer = std::function<JavaValue(const JavaArguments&)>;

    Java();
    ~Java();

    // From JNI_OnLoad: only that thread finds the app's classes. The activity's class ("a/b/Name") has a
    // static getInstance().
    void connect(JavaVM_* machine, const std::string& activityClass);
    bool isConnected() const;  // never on a desktop

    void answer(const std::string& method, Answer answer);  // comes before the activity's own method
    void forgetAnswers();

    template <class T = JavaVoid, class... Arguments>
    std::optional<T> callStatic(const char* method, const char* signature, const Arguments&... arguments) {
        return only<T>(call(Target::activityClass, method, signature, {JavaValue(arguments)...}));
    }

    template <class T = JavaVoid, class... Arguments>
    std::optional<T> callActivity(const char* method, const char* signature, const Arguments&... arguments) {
        return only<T>(call(Target::activity, method, signature, {JavaValue(arguments)...}));
    }

    std::optional<std::string> locale();  // such as "pt_BR"

private:
    enum class Target { activityClass, activity };

    std::optional<JavaValue> call(
        Target target, const char* method, const char* signature, const JavaArguments&);

    template <class T>
    static std::optional<T> only(const std::optional<JavaValue>& result) {
        if (result && std::holds_alternative<T>(*result)) return std::get<T>(*result);
        return std::nullopt;
    }

    struct State;
    std::unique_ptr<State> state;
};

Java& java();

// A text that Java passed to a native method, as UTF-8. "" for null.
std::string fromJava(JNIEnv_* environment, _jstring* text);
