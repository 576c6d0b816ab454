#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "engine/audio/mixer.h"
#include "engine/device/device.h"
#include "engine/device/script.h"
#include "engine/http/http.h"
#include "engine/java/java.h"
#include "support/engine_test.h"

namespace {

using PlatformTest = EngineTest;

// Answers one request that ends in "end" with the request itself.
class EchoServer {
public:
    EchoServer() {
        sockaddr_in place = {AF_INET, 0, {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof place;
        auto* general = reinterpret_cast<sockaddr*>(&place);
        EXPECT_EQ(
            bind(listener, general, size) | ::listen(listener, 1) | getsockname(listener, general, &size), 0);
        address = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port));
        thread = std::thread([this] { answer(accept(listener, nullptr, nullptr)); });
    }

    ~EchoServer() {
        shutdown(listener, SHUT_RDWR);
        thread.join();
        close(listener);
    }

    std::string address;

private:
    static void answer(int client) {
        std::string text = "HTTP/1.0 404 Not Found\r\n\r\n";
        for (char byte; !text.ends_with("end") && read(client, &byte, 1) == 1;) text += byte;
        send(client, text.data(), text.size(), MSG_NOSIGNAL);
        close(client);
    }

    int listener = socket(AF_INET, SOCK_STREAM, 0);
    std::thread thread;
};

TEST_F(PlatformTest, HttpAnswersInOrderOnTheMainThread) {
    const EchoServer server;
    std::vector<HttpResponse> responses;
    const auto keep = [&, main = std::this_thread::get_id()](const HttpResponse& response) {
        EXPECT_EQ(std::this_thread::get_id(), main);
        responses.push_back(response);
    };
    http().send({server.address + "/trace?a=1", HttpRequest::Method::post, "the end", "first"}, keep);
    http().cancel(http().send({"cancelled"}, keep));
    http().send(*make<Object>(), {"ownerless"}, keep);
    for (const char* address :
        {"http://127.0.0.1@host.invalid/", "http://127.0.0.1.invalid/", "file://localhost/etc/hostname"})
        http().send({address}, keep);

    ASSERT_TRUE(eventually([&] { return responses.size() == 4; }));
    EXPECT_EQ(responses[0].code, 404);
    EXPECT_EQ(responses[0].tag, "first");
    EXPECT_TRUE(
        responses[0].body.starts_with("POST /trace?a=1 ") && responses[0].body.ends_with("\r\nthe end"));
    EXPECT_EQ(responses[1].error, "Only this machine may be reached");
    EXPECT_EQ(responses[2].error, responses[1].error);
    EXPECT_EQ(responses[3].code, HttpResponse::NO_ANSWER);
}

TEST_F(PlatformTest, JavaCallsAreEmptyUnlessSomebodyAnswersWithTheRightType) {
    EXPECT_FALSE(java().callActivity("submitEvent", "(I)V", 3));
    JavaArguments passed;
    java().answer("OpenURL", [&](const JavaArguments& arguments) {
        passed = arguments;
        return JavaVoid();
    });
    EXPECT_FALSE(java().callStatic<int>("OpenURL", "(Ljava/lang/String;ZI)I", "text", true, 1));
    EXPECT_EQ(passed, (JavaArguments{std::string("text"), true, 1}));

    device::openAddress("https://example.org");
    device::openAddress("file:///etc/hostname");
    EXPECT_EQ(passed, JavaArguments{std::string("https://example.org")});
}

TEST_F(PlatformTest, LocalesBecomeLanguageNumbers) {
    const std::pair<const char*, int> cases[] = {{"de_DE.UTF-8", 4}, {"th", 22}, {"zh_CN", 1}, {"zh_TW", 19},
        {"zh-Hant", 19}, {"zh_HK_#Hans", 1}, {"nb_NO", 13}, {"C", 0}, {"", 0}};
    for (const auto& [locale, number] : cases) EXPECT_EQ(device::languageOf(locale), number) << locale;
}

TEST_F(PlatformTest, AScriptCallsWhatIsDefinedAndNothingElse) {
    Script state;
    state.define("twice", [](const std::vector<ScriptValue>& arguments) -> std::optional<std::string> {
        if (arguments.size() < 2 || !arguments[0].text) return std::nullopt;
        return *arguments[0].text + std::to_string(int(arguments[1].number * 2));
    });
    EXPECT_TRUE(state.run(
        writeFile("good.lua", "print(twice('n', 21), twice({}, 1), os, io, dofile, ('a'):upper())")));
    EXPECT_EQ(logged("n42\tnil\tnil\tnil\tnil\tA"), 1);
    EXPECT_FALSE(state.run(writeFile("failing.lua", "error({})")));
    EXPECT_FALSE(state.run(writeFile("broken.lua", "if")));
    EXPECT_FALSE(state.run("missing.lua"));
    EXPECT_EQ(logged("Script "), 3);
}

TEST_F(PlatformTest, SoundsPlayAndBadFilesAreSilence) {
    using namespace std::string_literals;
    const std::string header =
        "RIFF\x64\x1F\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1F\0\0\x40\x1F\0\0\1\0\x08\0data\x40\x1F\0\0"s;
    const std::string sound = writeFile("second.wav", header + std::string(8000, '\x80'));
    const std::string broken = writeFile("broken.wav", "RIFF");
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    mixer().open();

    mixer().play(sound, true);
    mixer().pause();
    EXPECT_FALSE(mixer().playing());
    mixer().resume();
    EXPECT_TRUE(mixer().playing());
    mixer().stop();
    mixer().resume();
    EXPECT_FALSE(mixer().playing());

    EXPECT_NE(mixer().effect(sound), mixer().effect(sound));
    mixer().unloadEffect(sound);
    for (const std::string& path : {broken, broken, "missing.mp3"s}) {
        mixer().effect(path);
        mixer().play(path, false);
    }
    EXPECT_EQ(logged("Sound "), 2);
}

}  // namespace
