/*
 * Runs three listening sockets on one libuv loop with its own thread and answers what arrives
 * there. A request is unpacked, put to Answers, and its reply sent back under the same serial,
 * spoilt if a mishap is planned for its type; pushes go to all connections of their link, at once
 * or when a timer finds them due. Server is the front for other threads: it posts calls to the
 * loop through Core::run() and waits for them. A client without sockets takes another way, through
 * answerDirectly(), but shares the same Answers and mishaps.
 */
#include "host/practice/server.h"

#include <future>
#include <list>
#include <utility>

#include "core/deployment.h"
#include "engine/core/wall_clock.h"
#include "engine/files/files.h"
#include "engine/files/settings.h"
#include "engine/http/http.h"
#include "host/practice/connection.h"
#include "host/practice/direct_links.h"
#include "net/link_machine.h"
#include "net/worker.h"

namespace practice {

namespace {

using wire::Link;

constexpr const char* LOOPBACK = "127.0.0.1";
constexpr int WAITING_CONNECTIONS = 16;
// The second is how often waiting pushes are looked at, so one may go out about a tenth of a
// second late.
constexpr uint64_t FLUSH_MILLISECONDS = 1, PUSH_MILLISECONDS = 100;
constexpr int PUSH_SERIAL = 0;

Bytes packetOf(const Said& said, int serial) {
    return protobuf_get_package_buffer(*said.message, said.type.id, serial);
}

}  // namespace

// All of it is touched on the server's thread only.
class Server::Core {
public:
    // The handle's data points back at its door, through which the plain C callback finds the
    // core. A door must therefore keep its address while the loop runs.
    struct Door {
        Core* core;
        Link link;  // none: the status page
        int port = 0;
        uv_tcp_t handle{};
    };

    Door status{this, Link::none}, game{this, Link::game}, chat{this, Link::chat};
    std::string serverList;
    Answers answers;
    std::map<const ProtobufCMessageDescriptor*, Mishap> mishaps;
    std::vector<std::string> heard;
    std::vector<Link> directCuts;  // for the next frame of a client without sockets; on that client's thread

    // Port 5000 gives 5000, 5001 and 5002 in this order; 0 stays 0 for each. The list of zones
    // comes last because it quotes the ports just opened. As run() waits, the ports and the list
    // are settled when the constructor returns.
    explicit Core(int port) {
        run([&] {
            int next = port;
            for (Door* door : {&status, &game, &chat}) listen(*door, port ? next++ : 0);
            serverList = listOfZones();
        });
    }

    ~Core() {
        loop.stop([this] {
            connections.clear();
            stopListening();
        });
    }

    // From another thread: runs the call on the server's and returns its result.
    template <class Call>
    std::invoke_result_t<Call> run(Call call) {
        // A packaged_task cannot be copied, so a shared pointer carries it into the loop. The
        // caller is blocked until the result is there, which is why calls may capture its locals
        // by reference. Called on the server's own thread, this would wait forever for itself.
        const auto task = std::make_shared<std::packaged_task<std::invoke_result_t<Call>()>>(std::move(call));
        auto result = task->get_future();
        loop.post([task] { (*task)(); });
        return result.get();
    }

    void forEach(Link link, const std::function<void(Connection&)>& call) {
        for (Connection& connection : connections)
            if (connection.link == link) call(connection);
    }

    // Whatever else is asked for is the server list.
    std::string page(std::string_view address) const {
        // The path may stand anywhere in the address, so a query after it does no harm.
        const auto asksFor = [address](std::string_view path) { return address.find(path) != address.npos; };
        if (asksFor("/battle.php")) return "ok";  // the upload of a battle's log
        if (asksFor("/eula.php")) return files().readText("practice/terms.html");
        if (asksFor("/updatehelp.php")) return files().readText("practice/update_help.html");
        return serverList;
    }

    // Without sockets a reply is whole or missing. The client's thread waits meanwhile.
    Answer answerDirectly(const wire::Type& type, const ProtobufCMessage& request) {
        Answer answer = answers.answer(type, request);
        // extract() takes the plan out, so it strikes one reply only. A cutAfter of 0 counts as
        // well, since the test is whether a number is set. The cut itself waits in directCuts for
        // the client's next tick.
        const auto planned = mishaps.extract(answer.reply.type.descriptor);
        if (planned && planned.mapped().cutAfter) directCuts.push_back(type.link);
        return planned && (planned.mapped().cutAfter || planned.mapped().isLost) ? Answer()
                                                                                 : std::move(answer);
    }

    // The brackets make ":" and the number a string first; two bare character pointers could not
    // be added.
    std::string host() const { return LOOPBACK + (":" + std::to_string(status.port)); }

    void stopListening() {
        for (Door* door : {&status, &game, &chat}) {
            auto* handle = reinterpret_cast<uv_handle_t*>(&door->handle);
            // A test may have closed the doors before the destructor comes here, and libuv does
            // not allow closing a handle twice.
            if (!uv_is_closing(handle)) uv_close(handle, nullptr);
        }
    }

private:
    // A list, so that a connection keeps its address while others come and go.
    std::list<Connection> connections;
    std::vector<Said> waiting;  // pushes
    // Declared last, so it is made after the connections and pushes that flush() works on, and
    // ends before them.
    LibUVClientMgr loop{[this] { flush(); }};

    void listen(Door& door, int port) {
        uv_tcp_init(loop.GetUVLoop(), &door.handle);
        door.handle.data = &door;
        sockaddr_in address;
        auto* general = reinterpret_cast<sockaddr*>(&address);
        int size = sizeof address;
        const auto knocked = [](uv_stream_t* stream, int result) {
            const Door& door = *static_cast<Door*>(stream->data);
            if (result == 0) door.core->accept(stream, door.link);
        };
        // Each step runs only if the one before returned 0. After a failure the port stays 0,
        // which isListening() reports. The last step asks for the real port, needed when the
        // system chose it.
        if (uv_ip4_addr(LOOPBACK, port, &address) || uv_tcp_bind(&door.handle, general, 0) ||
            uv_listen(reinterpret_cast<uv_stream_t*>(&door.handle), WAITING_CONNECTIONS, knocked) ||
            uv_tcp_getsockname(&door.handle, general, &size))
            return;
        door.port = ntohs(address.sin_port);
    }

    // The zones of the file, all at this server.
    std::string listOfZones() const {
        json::Document list = json::parse(files().readText("practice/status.json"));
        if (json::getArray(list, "zones").empty()) return "{}";
        constexpr int MAINTENANCE_SECONDS = 2 * 60 * 60;
        // Reckoned once, at the start of the server: two hours from then, for zones that name no
        // end themselves.
        const std::string maintenanceEnd = std::to_string(wallClock::seconds() + MAINTENANCE_SECONDS);
        auto& allocator = list.GetAllocator();
        for (json::Value& zone : list["zones"].GetArray()) {
            if (!zone.IsObject()) continue;
            // AddMember does not look for duplicates, so the file's zones must not bring these
            // names, nor the ports and the api below. The constant address needs no copy, but the
            // texts made here do.
            for (const char* name : {"host", "chat"})
                zone.AddMember(rapidjson::StringRef(name), rapidjson::StringRef(LOOPBACK), allocator);
            zone.AddMember("port", game.port, allocator).AddMember("chat_port", chat.port, allocator);
            zone.AddMember("api", json::Value(("http://" + host()).c_str(), allocator), allocator);
            if (!zone.HasMember("maintain_end"))
                zone.AddMember("maintain_end", json::Value(maintenanceEnd.c_str(), allocator), allocator);
        }
        return json::write(list);
    }

    void accept(uv_stream_t* door, Link link) {
        const auto hear = [this](Connection& client, const Packet& packet) { answer(client, packet); };
        connections.emplace_back(loop, door, link, hear, std::bind_front(&Core::page, this));
    }

    void answer(Connection& client, const Packet& packet) {
        const wire::AnyMessage request =
            wire::protobuf_internal_get_message(client.link, packet.type, packet.payload);
        if (!request) return client.close();
        // Noted before the answer is sought, so requests that get no reply are listed too.
        heard.push_back(request->descriptor->name);
        Answer answer = answers.answer({client.link, packet.type, request->descriptor}, *request);
        if (!answer.reply.message) return;

        const auto planned = mishaps.extract(answer.reply.type.descriptor);
        client.send(packetOf(answer.reply, packet.serial), planned ? planned.mapped() : Mishap());
        // The key is set after the reply is handed over and before any push, so moving this line
        // changes which of them meet the new cipher.
        if (!answer.linkKey.empty()) client.cipher.InitRC4(answer.linkKey);
        pushToAll(takeDue(waiting, seconds(), std::move(answer.pushes)));
        if (!waiting.empty()) loop.StartTimer(PUSH_MILLISECONDS);
    }

    double seconds() const { return double(loop.now()) / 1000; }

    void pushToAll(const std::vector<Said>& pushes) {
        for (const Said& push : pushes)
            forEach(push.type.link, [&](Connection& each) { each.send(packetOf(push, PUSH_SERIAL)); });
    }

    void flush() {
        pushToAll(takeDue(waiting, seconds()));
        if (!waiting.empty()) loop.StartTimer(PUSH_MILLISECONDS);
        // Connections with more to do ask for another turn in a millisecond. Closed ones are
        // dropped only after the loop, as erasing inside it would break the iteration.
        for (Connection& connection : connections)
            if (connection.flush()) loop.StartTimer(FLUSH_MILLISECONDS);
        connections.remove_if([](const Connection& connection) { return connection.isClosed(); });
    }
};

Server::Server(int port) : core(std::make_unique<Core>(port)) {}

// Defined here because the unique_ptr can delete Core only where it is a complete type.
Server::~Server() = default;

bool Server::isListening() const {
    // Reads the ports without run(), as they are not written after the constructor. Closing the
    // doors later leaves them as they are.
    return core->status.port && core->game.port && core->chat.port;
}

std::string Server::statusHost() const {
    return core->host();
}

std::string Server::serverList() const {
    return core->serverList;
}

void Server::serveThisClient() const {
    for (const std::string_view host : {deployment::STATUS_HOST, deployment::WEB_HOST})
        settings().setText(host, statusHost());
    giveKeysToClient();
}

std::function<void()> Server::answerDirectly() {
    http().answerWith([this](const HttpRequest& request) {
        constexpr int OK = 200;
        if (!request.address.starts_with("http://" + statusHost()))
            return HttpResponse{.error = "Only the practice server may be reached"};
        // Runs on the client's thread without run(); the server list it may return no longer
        // changes.
        return HttpResponse{.code = OK, .body = core->page(request.address)};
    });

    const auto answerer = [this](const wire::Type& type, const ProtobufCMessage& request) {
        return core->run([&] { return core->answerDirectly(type, request); });
    };
    LinkMachine& machine = netWorker().backend();
    auto links = std::make_unique<DirectLinks>(machine, answerer);
    // The reference stays good after the move below, which passes on the pointer and leaves the
    // object in place. It holds as long as the machine keeps these links.
    const auto tick = [this, &links = *links] {
        // The exchange empties the list first, so a cut added meanwhile waits for the next frame.
        for (const Link link : std::exchange(core->directCuts, {})) links.Disconnect(link);
        links.tick();
    };
    machine.useLinks(std::move(links));
    return tick;
}

std::string Server::remembered() const {
    return core->run([&] { return core->answers.remembered(); });
}

void Server::recall(const std::string& json) {
    core->run([&] { core->answers.recall(json); });
}

bool Server::remember(const std::string& name, const std::string& value) {
    return core->run([&] { return core->answers.remember(name, value); });
}

std::string Server::lookUp(const std::string& reference) {
    return core->run([&] { return core->answers.lookUp(reference); });
}

void Server::answers(const wire::Type& reply, const std::string& json) {
    core->run([&] { core->answers.set(reply, json); });
}

void Server::mistreats(const wire::Type& reply, Mishap mishap) {
    // A second plan for the same type replaces the first.
    core->run([&] { core->mishaps[reply.descriptor] = std::move(mishap); });
}

void Server::push(const wire::Type& type, const std::string& json) {
    // The packet is built on the caller's thread; only the sending is left to the server's.
    sendBytes(type.link, packetOf(Answers::say(type, json), PUSH_SERIAL));
}

void Server::sendBytes(Link link, Bytes bytes) {
    core->run([&] { core->forEach(link, [&](Connection& each) { each.send(bytes); }); });
}

void Server::cut(Link link) {
    core->run([&] { core->forEach(link, &Connection::close); });
    // Outside run() on purpose: this list belongs to the direct client's thread, so cut() must be
    // called there if such a client runs.
    core->directCuts.push_back(link);
}

void Server::stopListening() {
    core->run([&] { core->stopListening(); });
}

std::vector<std::string> Server::heard() {
    // The lambda returns a copy, so the caller holds nothing that the server's thread still
    // changes.
    return core->run([&] { return core->heard; });
}

}  // namespace practice
