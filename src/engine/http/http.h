// HTTP and HTTPS requests. One worker thread carries them all side by side, so a silent host holds up nobody
// else's; each answer arrives on the main thread, in a later frame. 10 s to connect, 30 s in all;
// certificates are checked. Call it from the main thread only.
#pragma once
#include <functional>
#include <memory>
#include <string>

class Object;

struct HttpRequest {
    enum class Method { get, post };

    std::string address;
    Method method = Method::get;
    std::string body;
    std::string tag;
};

struct HttpResponse {
    static constexpr int NO_ANSWER = -1;

    int code = NO_ANSWER;
    std::string body;
    std::string error;  // why there is no answer
    std::string tag;    // the request's
};

class Http {
public:
    using Handle = int;  // never 0
    using Answered = std::function<void(const HttpResponse&)>;
    using Responder = std::function<HttpResponse(const HttpRequest&)>;

    Http();
    ~Http();

    Handle send(HttpRequest request, Answered answered = {});
    Handle send(Object& owner, HttpRequest request, Answered answered);  // skipped when the owner is gone
    void cancel(Handle handle);                                          // `answered` never runs
    void cancelAll();

    // For tests and for practice: a request to any host but this machine fails without leaving it.
    void allowLoopbackOnly(bool on);

    // For tests: answers in place of the network, for the next frame. Null ends that.
    void answerWith(Responder responder);

private:
    struct State;
    std::unique_ptr<State> state;
};

Http& http();
