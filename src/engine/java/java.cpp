#include "engine/java/java.h"

#include <jni.h>

#include <atomic>
#include <cstring>
#include <map>
#include <mutex>

namespace {

// Room asked for in each frame. A text argument makes four references: the String class, the
// bytes, the charset's name and the text itself, so two of them take eight.
constexpr int LOCAL_REFERENCES = 16;

// A thread that Java does not know is attached until it ends.
JNIEnv* environmentOf(JavaVM& machine) {
    // Detaches when the thread ends, as a thread must not exit while attached. The machine is set
    // only after an attachment made here, so threads that Java started or others attached are left
    // alone.
    struct Attachment {
        JavaVM* machine = nullptr;

        ~Attachment() {
            if (machine) machine->DetachCurrentThread();
        }
    };

    thread_local Attachment attachment;

    void* environment = nullptr;
    if (machine.GetEnv(&environment, JNI_VERSION_1_6) == JNI_OK) return static_cast<JNIEnv*>(environment);
    if (machine.AttachCurrentThread(&environment, nullptr) != JNI_OK) return nullptr;
    attachment.machine = &machine;
    return static_cast<JNIEnv*>(environment);
}

// Calls of one thread. The references that they make end with it, and so does any exception.
class Calls {
public:
    // An attached thread has no Java caller whose return would free its local references, so
    // without a frame they would pile up until it detaches. If the push fails, the destructor must
    // not pop, or it would take a frame that belongs to somebody else.
    explicit Calls(JNIEnv& environment)
        : jni(environment), hasFrame(jni.PushLocalFrame(LOCAL_REFERENCES) == 0) {}

    ~Calls() {
        failed();
        if (hasFrame) jni.PopLocalFrame(nullptr);
    }

    jclass classNamed(const char* name) {
        const jclass type = jni.FindClass(name);
        return failed() ? nullptr : type;
    }

    // Accepts a null type, so the result of classNamed() can be passed on unchecked. Gives null
    // for a missing method, an exception and a null result alike.
    jobject staticObject(jclass type, const char* method, const char* signature) {
        const jmethodID id = type ? jni.GetStaticMethodID(type, method, signature) : nullptr;
        if (failed() || !id) return nullptr;
        const jobject object = jni.CallStaticObjectMethodA(type, id, nullptr);
        return failed() ? nullptr : object;
    }

    // A static method when there is no object.
    std::optional<JavaValue> call(jclass type, jobject object, const char* method, const char* signature,
        const JavaArguments& arguments) {
        // The character after the parenthesis tells the kind of result: "(Ljava/lang/String;)V"
        // gives V and "()I" gives I. It selects the JNI function in invoke(), so it has to match
        // the real method.
        const char* closing = std::strchr(signature, ')');
        const jmethodID id = object ? jni.GetMethodID(type, method, signature)
                                    : jni.GetStaticMethodID(type, method, signature);
        if (failed() || !id || !closing) return std::nullopt;

        std::vector<jvalue> values;
        // Texts become local references here, which last until this Calls ends and so outlive the
        // invocation.
        for (const JavaValue& argument : arguments) values.push_back(passed(argument));
        const JavaValue result = invoke(type, object, id, closing[1], values.data());
        return failed() ? std::nullopt : std::optional(result);
    }

    // Both ways go through bytes: the interface's own "UTF" is not UTF-8 beyond 16 bits, and broken text is
    // fatal.
    std::string read(jstring text) {
        // With an exception pending, hardly any JNI function may be called. The null text comes
        // first, as there is nothing to convert.
        if (!text || jni.ExceptionCheck()) return "";
        const jmethodID getBytes =
            jni.GetMethodID(jni.GetObjectClass(text), "getBytes", "(Ljava/lang/String;)[B");
        const auto bytes =
            static_cast<jbyteArray>(jni.CallObjectMethod(text, getBytes, jni.NewStringUTF("UTF-8")));
        if (failed() || !bytes) return "";
        // Sized by the array's length and not by a terminator, so zero bytes inside the text
        // survive.
        std::string result(jni.GetArrayLength(bytes), '\0');
        jni.GetByteArrayRegion(bytes, 0, jsize(result.size()), reinterpret_cast<jbyte*>(result.data()));
        return result;
    }

private:
    jobject newText(const std::string& text) {
        const jclass type = classNamed("java/lang/String");
        const jbyteArray bytes = jni.NewByteArray(jsize(text.size()));
        if (failed() || !type) return nullptr;
        jni.SetByteArrayRegion(bytes, 0, jsize(text.size()), reinterpret_cast<const jbyte*>(text.data()));
        const jobject made = jni.NewObject(type, jni.GetMethodID(type, "<init>", "([BLjava/lang/String;)V"),
            bytes, jni.NewStringUTF("UTF-8"));
        return failed() ? nullptr : made;
    }

    jvalue passed(const JavaValue& argument) {
        if (const bool* on = std::get_if<bool>(&argument)) return {.z = *on};
        if (const int* number = std::get_if<int>(&argument)) return {.i = *number};
        const std::string* text = std::get_if<std::string>(&argument);
        // What is neither bool, int nor text is a JavaVoid and goes over as a null object.
        return {.l = text ? newText(*text) : nullptr};
    }

    // The object decides between the instance and the static variant of each call. Kinds without a
    // case call nothing and give JavaVoid.
    JavaValue invoke(jclass type, jobject object, jmethodID id, char resultKind, const jvalue* values) {
        switch (resultKind) {
            case 'Z':
                return bool(object ? jni.CallBooleanMethodA(object, id, values)
                                   : jni.CallStaticBooleanMethodA(type, id, values));
            case 'I':
                return int(object ? jni.CallIntMethodA(object, id, values)
                                  : jni.CallStaticIntMethodA(type, id, values));
            // An object result is read as a String, so methods that return other classes do not
            // fit here. A null one becomes JavaVoid, which only<std::string>() turns into an empty
            // optional.
            case 'L': {
                const jobject text = object ? jni.CallObjectMethodA(object, id, values)
                                            : jni.CallStaticObjectMethodA(type, id, values);
                return text ? JavaValue(read(static_cast<jstring>(text))) : JavaVoid();
            }
            case 'V':
                object ? jni.CallVoidMethodA(object, id, values)
                       : jni.CallStaticVoidMethodA(type, id, values);
        }
        return JavaVoid();
    }

    // Clears the exception as well as reporting it, so a second call in a row says false. It has
    // to follow each step that may throw before the next JNI call is made.
    bool failed() {
        if (!jni.ExceptionCheck()) return false;
        jni.ExceptionClear();
        return true;
    }

    JNIEnv& jni;
    bool hasFrame;
};

}  // namespace

struct Java::State {
    std::mutex lock;
    std::map<std::string, Answer> answers;

    // The other two are set before the machine, and stay.
    std::atomic<JavaVM*> machine = nullptr;
    jclass activityClass = nullptr;
    std::string instanceSignature;

    // Hands out a copy, so the answer runs after the lock is released and may itself register
    // answers or make calls.
    Answer answerTo(const char* method) {
        const std::lock_guard locked(lock);
        const auto found = answers.find(method);
        return found == answers.end() ? nullptr : found->second;
    }

    JNIEnv* environment() const { return machine ? environmentOf(*machine) : nullptr; }
};

Java& java() {
    static Java& instance = *new Java;  // other threads call to the very end
    return instance;
}

Java::Java() : state(std::make_unique<State>()) {}

Java::~Java() = default;

void Java::connect(JavaVM* machine, const std::string& activityClass) {
    JNIEnv* environment = machine ? environmentOf(*machine) : nullptr;
    if (!environment) return;
    Calls calls(*environment);
    const jclass type = calls.classNamed(activityClass.c_str());
    // The local reference ends with this frame and is valid on this thread alone; the global one
    // serves every thread. If the class is not found, this stays null and call() gives nothing,
    // while locale() still works.
    state->activityClass = type ? static_cast<jclass>(environment->NewGlobalRef(type)) : nullptr;
    state->instanceSignature = "()L" + activityClass + ";";
    // Stored last: a thread that sees the machine through the atomic also sees the class and the
    // signature, which have no lock.
    state->machine = machine;
}

bool Java::isConnected() const {
    return state->machine != nullptr;
}

void Java::answer(const std::string& method, Answer answer) {
    const std::lock_guard locked(state->lock);
    state->answers[method] = std::move(answer);
}

void Java::forgetAnswers() {
    const std::lock_guard locked(state->lock);
    state->answers.clear();
}

std::optional<JavaValue> Java::call(
    Target target, const char* method, const char* signature, const JavaArguments& arguments) {
    // Looked up by name alone, whatever the target or signature, and even when no Java is
    // connected.
    if (const Answer answer = state->answerTo(method)) return answer(arguments);
    JNIEnv* environment = state->environment();
    if (!environment || !state->activityClass) return std::nullopt;

    Calls calls(*environment);
    jobject activity = nullptr;
    if (target == Target::activity) {
        activity = calls.staticObject(state->activityClass, "getInstance", state->instanceSignature.c_str());
        if (!activity) return std::nullopt;
    }
    return calls.call(state->activityClass, activity, method, signature, arguments);
}

std::optional<std::string> Java::locale() {
    JNIEnv* environment = state->environment();
    if (!environment) return std::nullopt;
    Calls calls(*environment);
    const jclass type = calls.classNamed("java/util/Locale");
    // Locale belongs to the Java platform, so this needs neither the activity nor its class.
    const jobject locale = calls.staticObject(type, "getDefault", "()Ljava/util/Locale;");
    if (!locale) return std::nullopt;
    return only<std::string>(calls.call(type, locale, "toString", "()Ljava/lang/String;", {}));
}

std::string fromJava(JNIEnv* environment, jstring text) {
    // The temporary Calls lives until the string is made. Its frame frees the helper references,
    // but not the caller's text, which was made outside it.
    return environment && text ? Calls(*environment).read(text) : "";
}
