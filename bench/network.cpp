// The way of a message from one side to the other, beside the calls of the libraries alone. The aim: at
// most 1.3 times their time. The argument picks a small, a middling and a large message.
#include <benchmark/benchmark.h>
// wolfSSL's options come before its other headers.
#include <wolfssl/options.h>
// The cipher and the checksum.
#include <wolfssl/wolfcrypt/arc4.h>
#include <zlib.h>

#include "host/practice/answers.h"
#include "net/frame.h"
#include "net/link_cipher.h"
#include "wire/city.h"
#include "wire/hero.h"
#include "wire/service.h"

namespace {

constexpr std::string_view KEY = "open sesame";

practice::Said sample(int size) {
    if (size == 0) return practice::Answers::say(wire::type<wire::GetMyMoneyResult>, R"({"coins": 50000})");
    if (size == 1)
        return practice::Answers::say(
            wire::type<wire::GetCurrentCityDataResult>, R"({"data": {"lastCity": {}}})");
    std::string rows = R"({"key": "first"})";
    for (int i = 0; i < 1000; ++i) rows += R"(, {"key": "max_player_level", "value": 60})";
    return practice::Answers::say(wire::type<wire::GetGlobalConfResult>, R"({"configs": [)" + rows + "]}");
}

void MessageThroughTheLibraries(benchmark::State& state) {
    const practice::Said said = sample(state.range(0));
    Arc4 sender{}, receiver{};
    for (Arc4* side : {&sender, &receiver})
        wc_Arc4SetKey(side, reinterpret_cast<const byte*>(KEY.data()), KEY.size());
    Bytes buffer(MAX_PACKET_SIZE);
    for ([[maybe_unused]] auto round : state) {
        const size_t size = protobuf_c_message_get_packed_size(said.message.get());
        const size_t length = HEADER_SIZE + size + TRAILER_SIZE;
        protobuf_c_message_pack(said.message.get(), buffer.data() + HEADER_SIZE);
        benchmark::DoNotOptimize(adler32(1, buffer.data(), length - TRAILER_SIZE));
        wc_Arc4Process(&sender, buffer.data(), buffer.data(), length);
        wc_Arc4Process(&receiver, buffer.data(), buffer.data(), length);
        benchmark::DoNotOptimize(adler32(1, buffer.data(), length - TRAILER_SIZE));
        auto* message =
            protobuf_c_message_unpack(said.type.descriptor, nullptr, size, buffer.data() + HEADER_SIZE);
        protobuf_c_message_free_unpacked(message, nullptr);
    }
}

// The copy into the reader stands for the socket.
void MessageThroughTheTransport(benchmark::State& state) {
    const practice::Said said = sample(state.range(0));
    LinkCipher cipher;
    cipher.InitRC4(KEY);
    PacketReader reader(&cipher);
    for ([[maybe_unused]] auto round : state) {
        Bytes packet = protobuf_get_package_buffer(*said.message, said.type.id, 1);
        cipher.encipher(packet);
        std::ranges::copy(packet, reader.room().begin());
        reader.received(packet.size());
        const Packet whole = reader.next().value();
        const wire::AnyMessage message =
            wire::protobuf_internal_get_message(said.type.link, whole.type, whole.payload);
        benchmark::DoNotOptimize(wire::failedOf(*message));
    }
}

}  // namespace

BENCHMARK(MessageThroughTheLibraries)->DenseRange(0, 2);
BENCHMARK(MessageThroughTheTransport)->DenseRange(0, 2);
