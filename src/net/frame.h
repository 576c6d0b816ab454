// A message as it travels, the same on both links. All words have 32 bits, little-endian:
//
//     length of the whole packet (22 bits), type id (10 bits) | serial | protobuf payload | Adler-32 of all
//     before
//
// A reply bears the serial of its request. On the game link the whole packet is enciphered after the login.
#pragma once
#include <memory>
#include <optional>
#include <span>

#include "core/crypt.h"
#include "net/proto/message.h"

class LinkCipher;

inline constexpr size_t HEADER_SIZE = 8, TRAILER_SIZE = 4;
inline constexpr size_t MAX_PACKET_SIZE = (1 << 22) - 1;

int serialAfter(int serial);

// The whole packet, not yet enciphered. Empty when the message is too large for one.
Bytes protobuf_get_package_buffer(const ProtobufCMessage& message, int type, int serial);

// Writes header and trailer around a payload that is in its place already.
void sealPacket(std::span<uint8_t> packet, int type, int serial);

std::span<const uint8_t> payloadOf(std::span<const uint8_t> packet);

struct Packet {
    int type = 0, serial = 0;
    std::span<const uint8_t> payload;  // inside the reader, until its next room()
};

// Cuts the bytes of one link into packets. The socket reads straight into its one buffer. A packet is
// deciphered only when its turn has come, so the key may change between two packets that arrived together.
class PacketReader {
public:
    explicit PacketReader(LinkCipher* cipher = nullptr);

    // Where the next bytes go, and how many have come. There is room as long as whole packets are taken out.
    std::span<uint8_t> room();
    void received(size_t count);

    std::optional<Packet> next();  // nothing until one is whole, and for good after a damaged one

    bool isBroken() const { return broken; }

    void reset();  // for a new connection

private:
    LinkCipher* cipher;
    std::unique_ptr<uint8_t[]> buffer;
    size_t readPos = 0, writePos = 0;
    size_t length = 0;  // of the packet at readPos, once its header is deciphered
    bool broken = false;

    bool readHeader();
    void decipher(std::span<uint8_t> bytes);
};
