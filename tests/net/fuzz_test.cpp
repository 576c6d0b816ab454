// Damaged messages and streams for the packet reader, the unpacker and the receivers; the sanitizers are the
// judge. The rounds are the same in every run. For a long search: FUZZ_ROUNDS=5000000 ./test '*Fuzz*'
#include <gtest/gtest.h>

#include <random>

#include "net/frame.h"
#include "net/proto/fields.h"
#include "net/protocol.h"
#include "net/receivers/manager.h"
#include "support/game_test.h"
#include "wire/service.h"

namespace {

// Makes all its choices with one generator that starts from its default seed, which is why runs
// are alike. One more or one less draw changes everything after it.
class Fuzzer {
public:
    // Gives 0 to limit - 1, and 0 for a limit of 0, which would otherwise be a division by zero.
    size_t below(size_t limit) { return limit ? random() % limit : 0; }

    // A sound message in which every field may be there, also more than once.
    Bytes payloadOf(const ProtobufCMessageDescriptor& descriptor) {
        Bytes bytes;
        for (const auto& field : wire::fieldsOf(descriptor)) {
            const bool isRequired = field.label == PROTOBUF_C_LABEL_REQUIRED;
            // A required field comes once, and twice in one of 20 cases. Others come 0, 1 or 2
            // times.
            for (size_t count = isRequired ? 1 + (below(20) == 0) : below(3); count > 0; --count)
                putField(bytes, field);
        }
        return bytes;
    }

    void damage(Bytes& bytes) {
        for (size_t count = below(4); count > 0 && !bytes.empty(); --count) {
            const auto place = bytes.begin() + below(bytes.size());
            // A copy, because appending a range of the vector to itself would read through
            // iterators that the insertion may invalidate.
            const Bytes piece(place, place + below(bytes.end() - place));
            switch (below(5)) {
                case 0: *place = random(); break;
                case 1: *place ^= 1 << below(8); break;
                case 2: bytes.erase(place, place + piece.size()); break;
                // In 0xFF the bit that continues a number is set, so a run of them makes numbers
                // and lengths that don't end where they should.
                case 3: bytes.insert(place, 1 + below(10), 0xFF); break;
                default: bytes.insert(bytes.end(), piece.begin(), piece.end());
            }
        }
    }

private:
    std::mt19937_64 random;

    uint64_t anyNumber() {
        constexpr int64_t EDGES[] = {-1, INT32_MIN, INT32_MAX, INT64_MIN, INT64_MAX};
        // Half of the numbers are 0 to 7, a quarter are limits of the integer types, and the rest
        // are shifted by a random amount, so that every magnitude turns up.
        if (below(2)) return below(8);
        return below(2) ? EDGES[below(std::size(EDGES))] : random() >> below(64);
    }

    static void putNumber(Bytes& bytes, uint64_t number) {
        // Seven bits at a time, the lowest first, with the top bit set on all but the last byte:
        // 300 becomes AC 02.
        for (; number >= 0x80; number >>= 7) bytes.push_back(number | 0x80);
        bytes.push_back(number);
    }

    static void putBlock(Bytes& bytes, unsigned id, const Bytes& block) {
        putNumber(bytes, id << 3 | PROTOBUF_C_WIRE_TYPE_LENGTH_PREFIXED);
        putNumber(bytes, block.size());
        bytes.insert(bytes.end(), block.begin(), block.end());
    }

    void putField(Bytes& bytes, const ProtobufCFieldDescriptor& field) {
        switch (field.type) {
            case PROTOBUF_C_TYPE_MESSAGE:
                return putBlock(bytes, field.id,
                    payloadOf(*static_cast<const ProtobufCMessageDescriptor*>(field.descriptor)));
            case PROTOBUF_C_TYPE_STRING:
            // Up to five equal bytes of any value, so strings may also hold zeros or broken text.
            case PROTOBUF_C_TYPE_BYTES: return putBlock(bytes, field.id, Bytes(below(6), random()));
            case PROTOBUF_C_TYPE_FLOAT:
                putNumber(bytes, field.id << 3 | PROTOBUF_C_WIRE_TYPE_32BIT);
                bytes.insert(bytes.end(), sizeof(float), random());
                return;
            // All other types are written as variable-length numbers, so a further fixed-width
            // type would need its own case.
            default:
                putNumber(bytes, field.id << 3);
                // Just one message in five is a failure, so that most get past the receivers'
                // check for it.
                putNumber(bytes, field.name == std::string_view("failed") ? below(5) / 4 : anyNumber());
        }
    }
};

// Does with the bytes what the client does. Gives the number of messages.
int receive(PacketReader& reader, wire::Link link, std::span<const uint8_t> bytes) {
    int messages = 0;
    // There is no check against the room, so the caller may pass no more bytes than fit.
    std::ranges::copy(bytes, reader.room().begin());
    reader.received(bytes.size());
    while (const std::optional<Packet> packet = reader.next()) {
        // In a block of its own size, a read past its end shows.
        const Bytes payload(packet->payload.begin(), packet->payload.end());
        const wire::AnyMessage message = wire::protobuf_internal_get_message(link, packet->type, payload);
        if (!message) continue;
        ++messages;
        wire::failedOf(*message);
        // The copy must read the same as the original, which also makes toText walk through every
        // field of both.
        const wire::AnyMessage copy(wire::ProtoCopyImpl(message.get()));
        EXPECT_TRUE(copy && wire::toText(*copy) == wire::toText(*message))
            << packet->type << " " << base64_encode(payload);
    }
    return messages;
}

long roundsOr(long usual) {
    // A value that isn't a number counts as 0 rounds, and then the test below fails for want of
    // messages.
    return getenv("FUZZ_ROUNDS") ? atol(getenv("FUZZ_ROUNDS")) : usual;
}

using ClientFuzz = GameTest;

}  // namespace

TEST(Fuzz, NoBytesHarmTheReaderOrTheUnpacker) {
    const long rounds = roundsOr(3000);
    Fuzzer fuzzer;
    PacketReader reader;
    long messages = 0;
    for (long round = 0; round < rounds; ++round) {
        const wire::Type& type = wire::allTypes()[round % wire::allTypes().size()];
        Bytes packet = fuzzer.payloadOf(*type.descriptor);
        fuzzer.damage(packet);
        packet.insert(packet.begin(), HEADER_SIZE, 0);
        packet.resize(packet.size() + TRAILER_SIZE);
        // Sealed after the first damage, so that the reader accepts the packet and the damage gets
        // to the unpacker. The damage that follows in one of ten rounds is meant for the reader
        // itself.
        sealPacket(packet, fuzzer.below(20) ? type.id : fuzzer.below(1024), round);
        if (fuzzer.below(10) == 0) fuzzer.damage(packet);

        // The packet arrives in two parts, so the reader also has to wait for the rest of one.
        const size_t split = fuzzer.below(packet.size());
        messages += receive(reader, type.link, std::span(packet).first(split));
        messages += receive(reader, type.link, std::span(packet).subspan(split));
        // A broken reader would give nothing more. One that isn't broken is reset in just a
        // quarter of the rounds, so that leftovers of one packet often run into the next.
        if (reader.isBroken() || fuzzer.below(4) == 0) reader.reset();
    }
    EXPECT_GT(messages, rounds / 10) << "too little gets through to the unpacker";
}

TEST(Fuzz, APaddedTagOfFieldZeroIsRefusedAtAnyDepth) {
    const auto unpacks = [](const Bytes& payload) {
        return !!wire::protobuf_internal_get_message(
            wire::Link::game, wire::type<wire::GetGlobalConfResult>.id, payload);
    };
    // The tag 80 01 is 128, which is field 16. The tag 80 00 below is 0 stretched to two bytes,
    // which must be refused inside a nested message as well as at the top.
    EXPECT_TRUE(unpacks({8, 0, 18, 7, 10, 0, 16, 0, 0x80, 1, 5})) << "another unknown field";
    EXPECT_FALSE(unpacks({8, 0, 18, 7, 10, 0, 16, 0, 0x80, 0, 5}));
    EXPECT_FALSE(unpacks({8, 0, 0x80, 0, 5}));
}

// Well-formed messages with wild values, each with a wild request of its own.
TEST_F(ClientFuzz, NoValuesHarmTheReceivers) {
    Fuzzer fuzzer;
    const auto wild = [&](const wire::Type& type) {
        return wire::protobuf_internal_get_message(type.link, type.id, fuzzer.payloadOf(*type.descriptor));
    };
    for (long round = 0; round < roundsOr(1500); ++round) {
        const wire::Type& asked = wire::allTypes()[round % wire::allTypes().size()];
        // A type that has a reply type is a request: its reply is what arrives, with the request
        // beside it. Any other type arrives by itself, without a request.
        const bool isRequest = wire::replyTypeOf(asked).descriptor;
        const wire::Type type = isRequest ? wire::replyTypeOf(asked) : asked;
        // These two own the messages and must outlive the reply, which holds plain pointers to
        // them.
        const wire::AnyMessage message = wild(type), request = isRequest ? wild(asked) : nullptr;
        if (!message) continue;
        const bool isChat = type.link == wire::Link::chat;
        const Reply reply = {.type = type.descriptor,
            .message = message.get(),
            .failed = isChat ? 0 : wire::failedOf(*message),
            .request = request.get(),
            .isChat = isChat};
        // The receivers come before the callbacks, and chat messages don't go to these callbacks
        // at all.
        NRNetRecverManager::getInstance().OnMsg(reply);
        if (!isChat) protocol().dispatchResponseCallbacks(reply);
        if (round % 50 == 0) frames();
    }
}
