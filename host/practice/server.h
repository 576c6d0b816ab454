// The practice server on the loopback address: a status page, a game link and a chat link that speak the real
// protocol, on a thread of its own. What it says comes from answers.h. To play against it in this program,
// once the asset folder is set and the settings are loaded:
//
//     practice::Server server;
//     server.serveThisClient();
#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/crypt.h"
#include "net/proto/message.h"

namespace practice {

// What goes wrong with a reply, for tests.
struct Mishap {
    bool isLost = false;
    int delayMilliseconds = 0;
    bool inSingleBytes = false;
    std::optional<size_t> cutAfter;  // so many bytes are written, then the link is closed
    std::optional<Bytes> instead;    // these bytes go in its place
};

class Server {
public:
    // The status page gets this port, the game and the chat link the next two. With 0 the system chooses.
    explicit Server(int port = 0);
    ~Server();

    bool isListening() const;  // false when a port is taken
    std::string statusHost() const;
    std::string serverList() const;  // what the status page says

    void serveThisClient() const;  // puts the status host and the keys into the settings

    // For a client that has started: its links and web requests reach this server without sockets, and each
    // is answered in the next frame. What it gives is to be called before every frame, while that client
    // lives. Of the means for tests below, cut() reaches it, and a reply that is lost or cut off.
    std::function<void()> answerDirectly();

    // Its memory, for whoever wants the character back in the next run.
    std::string remembered() const;
    void recall(const std::string& json);
    bool remember(const std::string& name, const std::string& value);  // see Answers
    std::string lookUp(const std::string& reference);                  // likewise

    // For tests. Each returns when it is in force.
    void answers(const wire::Type& reply, const std::string& json);
    void mistreats(const wire::Type& reply, Mishap mishap);  // the next reply of that type
    void push(const wire::Type& type, const std::string& json);
    void sendBytes(wire::Link link, Bytes bytes);  // enciphered where the link is
    void cut(wire::Link link);
    void stopListening();              // connections are refused from now on
    std::vector<std::string> heard();  // the names of all requests so far

private:
    class Core;
    std::unique_ptr<Core> core;
};

}  // namespace practice
