/*
 * Checks the parts that reach outside the engine: HTTP, calls to Java, the device, scripts and
 * sound. For HTTP a small server on a thread of its own serves one connection with a function
 * given by the test, while answers come back on the main thread. Sound runs on SDL's dummy driver,
 * so the tests need no audio device, and fades are followed by letting frames pass. What should
 * fail is checked by an empty result or by the number of logged lines.
 */
#include <netinet/in.h>
#include <SDL_mixer.h>
#include <sys/socket.h>
#include <unistd.h>

// clang-format off
#include <wolfssl/options.h>
#include <wolfssl/ssl.h>
#include <wolfssl/wolfcrypt/asn_public.h>
#include <wolfssl/wolfcrypt/ecc.h>
// clang-format on

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <thread>

#include "engine/audio/mixer.h"
#include "engine/device/device.h"
#include "engine/device/script.h"
#include "engine/http/http.h"
#include "engine/java/java.h"
#include "support/engine_test.h"

namespace {

using PlatformTest = EngineTest;

// Serves one connection to a free port of this machine.
class OneCallServer {
public:
    explicit OneCallServer(void (*serve)(int client)) {
        // Port 0 lets the system choose a free one, which getsockname then reads back for the
        // address.
        sockaddr_in place = {AF_INET, 0, {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof place;
        auto* general = reinterpret_cast<sockaddr*>(&place);
        // Joined by | and not ||, so all three calls run in this order; the sum is 0 only if each
        // of them succeeded.
        EXPECT_EQ(
            bind(listener, general, size) | ::listen(listener, 1) | getsockname(listener, general, &size), 0);
        address = "127.0.0.1:" + std::to_string(ntohs(place.sin_port));
        // Started last, when the socket already listens, so a caller can connect before accept is
        // reached.
        thread = std::thread([this, serve] {
            const int client = accept(listener, nullptr, nullptr);
            serve(client);
            close(client);
        });
    }

    ~OneCallServer() {
        // Wakes an accept that nobody has called, which would keep join waiting. The socket is
        // closed after the join, so that the thread never uses a number given to something else. A
        // serve function already at work has to return by itself.
        shutdown(listener, SHUT_RDWR);
        thread.join();
        close(listener);
    }

    std::string address;

private:
    int listener = socket(AF_INET, SOCK_STREAM, 0);
    std::thread thread;
};

// Answers a request that ends in "end" with the request itself.
void echo(int client) {
    std::string text = "HTTP/1.0 404 Not Found\r\n\r\n";
    // The end is looked at before the next read, which would otherwise wait for a byte that does
    // not come. A request must therefore finish with "end", as the body "the end" does.
    for (char byte; !text.ends_with("end") && read(client, &byte, 1) == 1;) text += byte;
    // The flag keeps a caller who has already gone from ending the whole test with SIGPIPE.
    send(client, text.data(), text.size(), MSG_NOSIGNAL);
}

// Until the caller gives up.
void listenOnly(int client) {
    // Read gives 0 when the caller closes the connection, and that ends the loop.
    for (char byte; read(client, &byte, 1) == 1;) continue;
}

// In date and for the right name: all that is wrong with it is who signed it.
void useSelfSignedCertificate(WOLFSSL_CTX* context) {
    WC_RNG random;
    wc_InitRng(&random);
    ecc_key key;
    wc_ecc_init(&key);
    wc_ecc_make_key(&random, 32, &key);

    Cert certificate;
    wc_InitCert(&certificate);
    certificate.sigType = CTC_SHA256wECDSA;
    // The name the client connects to, so a wrong name cannot be the reason for the refusal.
    std::strcpy(certificate.subject.commonName, "127.0.0.1");
    byte bytes[2048];
    wc_MakeCert(&certificate, bytes, sizeof bytes, nullptr, &key, &random);
    // Signs with the key that is also in the certificate, and in the same buffer: the body written
    // above becomes the full certificate, whose size is returned.
    int size =
        wc_SignCert(certificate.bodySz, certificate.sigType, bytes, sizeof bytes, nullptr, &key, &random);
    EXPECT_EQ(
        wolfSSL_CTX_use_certificate_buffer(context, bytes, size, WOLFSSL_FILETYPE_ASN1), WOLFSSL_SUCCESS);
    // The buffer is used again, now for the private key that belongs to the certificate.
    size = wc_EccKeyToDer(&key, bytes, sizeof bytes);
    EXPECT_EQ(
        wolfSSL_CTX_use_PrivateKey_buffer(context, bytes, size, WOLFSSL_FILETYPE_ASN1), WOLFSSL_SUCCESS);

    wc_ecc_free(&key);
    wc_FreeRng(&random);
}

void answerAsImpostor(int client) {
    WOLFSSL_CTX* context = wolfSSL_CTX_new(wolfTLSv1_2_server_method());
    useSelfSignedCertificate(context);
    WOLFSSL* link = wolfSSL_new(context);
    wolfSSL_set_fd(link, client);
    wolfSSL_SetIOWriteFlags(link, MSG_NOSIGNAL);
    constexpr std::string_view ANSWER = "HTTP/1.0 200 OK\r\nContent-Length: 0\r\n\r\n";
    char request[512];
    // The first read also does the handshake. A client that refuses the certificate gets no
    // answer, while one that accepts it would get a 200 and fail the test.
    if (wolfSSL_read(link, request, sizeof request) > 0) wolfSSL_write(link, ANSWER.data(), ANSWER.size());
    wolfSSL_free(link);
    wolfSSL_CTX_free(context);
    wolfSSL_Cleanup();
}

TEST_F(PlatformTest, HttpsRefusesASelfSignedCertificate) {
    const OneCallServer server(answerAsImpostor);
    std::optional<HttpResponse> response;
    http().send({"https://" + server.address}, [&](const HttpResponse& answer) { response = answer; });
    ASSERT_TRUE(eventually([&] { return response.has_value(); }));
    EXPECT_EQ(response->code, HttpResponse::NO_ANSWER);
    // The reason is checked as well, since a connection that failed for something else would give
    // the same code.
    EXPECT_NE(response->error.find("peer certificate"), std::string::npos) << response->error;
}

TEST_F(PlatformTest, HttpAnswersOnTheMainThread) {
    const OneCallServer server(echo);
    std::vector<HttpResponse> responses;
    // Takes the thread of the test as the main one and checks it with each answer.
    const auto keep = [&, main = std::this_thread::get_id()](const HttpResponse& response) {
        EXPECT_EQ(std::this_thread::get_id(), main);
        responses.push_back(response);
    };
    // The body ends in "end", which makes the echo server stop reading and send the request back.
    http().send(
        {"http://" + server.address + "/trace?a=1", HttpRequest::Method::post, "the end", "first"}, keep);
    // Neither this request nor the next may answer. This one is cancelled at once, and the owner
    // of the next is gone at the end of its statement.
    http().cancel(http().send({"cancelled"}, keep));
    http().send(*make<Object>(), {"ownerless"}, keep);
    for (const char* address :
        {"http://127.0.0.1@host.invalid/", "http://127.0.0.1.invalid/", "file://localhost/etc/hostname"})
        http().send({address}, keep);

    // One answer from the server and three refusals.
    ASSERT_TRUE(eventually([&] { return responses.size() == 4; }));
    // Answers may come in any order. Sorted by falling code the 404 is first, as NO_ANSWER is
    // lower, and equal codes keep the order in which they came.
    std::ranges::stable_sort(responses, std::greater(), &HttpResponse::code);
    EXPECT_EQ(responses[0].code, 404);
    EXPECT_EQ(responses[0].tag, "first");
    EXPECT_TRUE(
        responses[0].body.starts_with("POST /trace?a=1 ") && responses[0].body.ends_with("\r\nthe end"));
    EXPECT_EQ(responses[1].error, "Only this machine may be reached");
    EXPECT_EQ(responses[2].error, responses[1].error);
    EXPECT_EQ(responses[3].code, HttpResponse::NO_ANSWER);
}

TEST_F(PlatformTest, ASilentHostHoldsUpNoOtherRequest) {
    const OneCallServer silent(listenOnly), server(echo);
    std::vector<std::string> answered;
    const auto keep = [&](const HttpResponse& response) { answered.push_back(response.tag); };
    // The handle is kept to cancel the request at the end. The silent server reads until its
    // caller closes, so without that its destructor would wait.
    const Http::Handle unanswered =
        http().send({.address = "http://" + silent.address, .tag = "silent"}, keep);
    http().send({"http://" + server.address, HttpRequest::Method::post, "the end", "quick"}, keep);
    EXPECT_TRUE(eventually([&] { return !answered.empty(); }));
    EXPECT_EQ(answered, std::vector<std::string>{"quick"});
    http().cancel(unanswered);  // which ends the call
}

TEST_F(PlatformTest, JavaCallsAreEmptyUnlessSomebodyAnswersWithTheRightType) {
    // Nobody has offered to answer this name yet.
    EXPECT_FALSE(java().callActivity("submitEvent", "(I)V", 3));
    JavaArguments passed;
    java().answer("OpenURL", [&](const JavaArguments& arguments) {
        passed = arguments;
        return JavaVoid();
    });
    // The handler runs and sees the arguments, but gives back a JavaVoid where an int was asked
    // for, so the result is empty.
    EXPECT_FALSE(java().callStatic<int>("OpenURL", "(Ljava/lang/String;ZI)I", "text", true, 1));
    EXPECT_EQ(passed, (JavaArguments{std::string("text"), true, 1}));

    device::openAddress("https://example.org");
    device::openAddress("file:///etc/hostname");
    // Still the first address: the one of a file was not passed on.
    EXPECT_EQ(passed, JavaArguments{std::string("https://example.org")});
}

TEST_F(PlatformTest, LocalesBecomeLanguageNumbers) {
    // What follows the language, such as an encoding, does not matter except for Chinese, where
    // Taiwan or Hant gives 19 and China or Hans gives 1, even with HK before it. Locales without a
    // known language give 0.
    const std::pair<const char*, int> cases[] = {{"de_DE.UTF-8", 4}, {"th", 22}, {"zh_CN", 1}, {"zh_TW", 19},
        {"zh-Hant", 19}, {"zh_HK_#Hans", 1}, {"nb_NO", 13}, {"C", 0}, {"", 0}};
    for (const auto& [locale, number] : cases) EXPECT_EQ(device::languageOf(locale), number) << locale;
}

TEST_F(PlatformTest, AScriptCallsWhatIsDefinedAndNothingElse) {
    Script state;
    state.define("twice", [](const std::vector<ScriptValue>& arguments) -> std::optional<std::string> {
        // text is empty for what is no string, such as the table in the second call. An empty
        // result reaches the script as nil.
        if (arguments.size() < 2 || !arguments[0].text) return std::nullopt;
        return *arguments[0].text + std::to_string(int(arguments[1].number * 2));
    });
    EXPECT_TRUE(state.run(
        writeFile("good.lua", "print(twice('n', 21), twice({}, 1), os, io, dofile, ('a'):upper())")));
    // 21 * 2 behind the "n" gives n42. The nils are the refused call and then os, io and dofile,
    // which the script does not have; the string functions are there, so upper() works.
    EXPECT_EQ(logged("n42\tnil\tnil\tnil\tnil\tA"), 1);
    // The error value is a table and not a text, and still has to be logged.
    EXPECT_FALSE(state.run(writeFile("failing.lua", "error({})")));
    EXPECT_FALSE(state.run(writeFile("broken.lua", "if")));
    EXPECT_FALSE(state.run("missing.lua"));
    // One line each for the error, the broken syntax and the missing file, and none for the good
    // script.
    EXPECT_EQ(logged("Script "), 3);
}

// Twenty seconds of silence, which also a slow machine does not hear to their end.
std::string silentWave() {
    using namespace std::string_literals;
    // The suffix s keeps the zero bytes of the header, where a plain C string would end.
    return "RIFF\x64\x1F\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x90\1\0\0\x90\1\0\0\1\0\x08\0data\x40\x1F\0\0"s +
           std::string(8000, '\x80');
}

TEST_F(PlatformTest, SoundsPlayAndBadFilesAreSilence) {
    using namespace std::literals;
    const std::string sound = writeFile("second.wav", silentWave());
    const std::string broken = writeFile("broken.wav", "RIFF");
    // SDL reads this when the audio is opened, so it has to be set before.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    mixer().open();

    mixer().play(sound, true);
    mixer().pause();
    EXPECT_FALSE(mixer().playing());
    mixer().resume();
    EXPECT_TRUE(mixer().playing());
    mixer().stop();
    // After a stop there is nothing left to resume.
    mixer().resume();
    EXPECT_FALSE(mixer().playing());

    // The same sound twice at once gets two different numbers, so each can be told apart.
    EXPECT_NE(mixer().effect(sound), mixer().effect(sound));
    mixer().stopEffects();
    // Waits two seconds at most. The sound lasts twenty, so channels that are free by then were
    // stopped and did not just run out.
    for (int tenths = 0; tenths < 20 && Mix_Playing(-1) > 0; ++tenths) std::this_thread::sleep_for(100ms);
    EXPECT_EQ(Mix_Playing(-1), 0) << "a channel that is only paused is never free again";
    mixer().unloadEffect(sound);
    for (const std::string& path : {broken, broken, "missing.mp3"s}) {
        mixer().effect(path);
        mixer().play(path, false);
    }
    // Two bad files, two lines: trying the same one again, as an effect or as music, logs nothing
    // more.
    EXPECT_EQ(logged("Sound "), 2);
}

TEST_F(PlatformTest, AnEffectThatWasReadAheadNeedsItsFileNoLonger) {
    const std::string bell = writeFile("bell.wav", silentWave());
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    mixer().open();
    mixer().preloadEffects({bell});
    mixer().preloadEffects({});  // waits for the first
    frames();
    // With the file gone, playing it from disk would log a line.
    std::filesystem::remove(bell);
    mixer().effect(bell);
    EXPECT_EQ(logged("Sound "), 0);
}

TEST_F(PlatformTest, MusicComesAndGoesSoftlyAndTheBackgroundLeavesItAsItWas) {
    const std::string port = writeFile("port.wav", silentWave()), sea = writeFile("sea.wav", silentWave());
    // A volume of -1 asks SDL for the present value without changing it.
    const auto volume = [] { return Mix_VolumeMusic(-1); };
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    mixer().open();

    mixer().play(port, true);
    frames(2);
    const int first = volume();
    frames(10);
    const int full = volume();
    // The music starts quietly and rises. The value after twelve frames is taken as the full one
    // for the rest of the test.
    EXPECT_TRUE(first > 0 && first < full);
    // A mark in the port's music: coming back to it later at 1 or more shows that it did not start
    // again from the beginning.
    Mix_SetMusicPosition(1);

    mixer().play(sea, true);
    // Five frames are too few to finish the change, forty more are enough.
    frames(5);
    EXPECT_TRUE(volume() > 0 && volume() < full) << "the port fades";
    frames(40);
    EXPECT_EQ(volume(), full) << "the sea is heard";

    mixer().play(port, true);
    frames(40);
    EXPECT_GE(Mix_GetMusicPosition(nullptr), 1) << "the port goes on where it was left";

    mixer().pause();
    frames(2);
    // A pause fades first, so SDL is told to pause only some frames later.
    EXPECT_FALSE(Mix_PausedMusic());
    frames(40);
    EXPECT_TRUE(Mix_PausedMusic());
    // Waking must not start music that was already paused before the sleep.
    mixer().sleep();
    mixer().wake();
    frames(2);
    EXPECT_TRUE(Mix_PausedMusic()) << "what was silent before the background is so after it";
    EXPECT_FALSE(mixer().playing());

    mixer().resume();
    // A stop fades as well, so it takes the frames that follow until nothing plays.
    mixer().stop();
    frames(40);
    EXPECT_FALSE(Mix_PlayingMusic());
}

}  // namespace
