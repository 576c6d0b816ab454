/*
 * Checks how packets are sealed, cut out of a stream and enciphered. packet() builds a sealed
 * packet, and feed() plays the receiving side: it copies bytes into the reader's room(), reports
 * them with received() and takes whole packets with next() until there are none. The reader keeps
 * one buffer and a broken state that lasts until reset(). Its cipher is shared with the test,
 * which may change the key between two packets.
 */
#include "net/frame.h"

#include <gtest/gtest.h>

#include "net/link_cipher.h"

namespace {

Bytes packet(int type, int serial, size_t payloadSize) {
    // Header and trailer are filled with 'x' as well, and sealPacket has to overwrite them.
    Bytes bytes(HEADER_SIZE + payloadSize + TRAILER_SIZE, 'x');
    sealPacket(bytes, type, serial);
    return bytes;
}

// The serials of the packets that are whole after these bytes.
std::vector<int> feed(PacketReader& reader, std::span<const uint8_t> bytes) {
    std::vector<int> serials;
    while (!bytes.empty()) {
        const std::span<uint8_t> room = reader.room();
        // The room may be smaller than what is left, so the bytes go in by portions. Taking out
        // the whole packets after each portion makes room for the next.
        const size_t count = std::min(room.size(), bytes.size());
        std::ranges::copy(bytes.first(count), room.begin());
        reader.received(count);
        bytes = bytes.subspan(count);
        while (const auto whole = reader.next()) serials.push_back(whole->serial);
    }
    return serials;
}

Bytes operator+(Bytes first, const Bytes& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

}  // namespace

TEST(Frame, HasTheLayoutThatServersRead) {
    // Both 327 and 258 need more than one byte, so a wrong byte order would show.
    const Bytes expected = {0x0D, 0x00, 0xC0, 0x51, 0x02, 0x01, 0x00, 0x00, 0x78, 0x9A, 0x01, 0x2A, 0x08};
    EXPECT_EQ(packet(327, 258, 1), expected);
    EXPECT_EQ(serialAfter(0), 1);
    // The serial wraps at the top of its range and goes on at 127, not at 0.
    EXPECT_EQ(serialAfter(0x6FFFFFFF), 127);
}

TEST(Frame, ADamagedPacketEndsTheStreamUntilItIsReset) {
    Bytes wrongSum = packet(7, 2, 5);
    wrongSum.back() ^= 1;
    // Three kinds of damage: a wrong last byte, a packet without payload, and eight zero bytes.
    // The sound packet 3 behind them is lost too, and the reset drops what is left of it.
    for (const Bytes& damaged : {wrongSum, packet(7, 2, 0), Bytes(8, 0)}) {
        PacketReader reader;
        EXPECT_EQ(feed(reader, packet(7, 1, 3) + damaged + packet(7, 3, 3)), std::vector{1});
        EXPECT_TRUE(reader.isBroken());
        reader.reset();
        EXPECT_EQ(feed(reader, packet(7, 4, 3)), std::vector{4});
    }
}

TEST(Frame, TheLargestPacketsPassThroughTheOneBuffer) {
    PacketReader reader;
    const uint8_t* buffer = reader.room().data();
    const Bytes largest = packet(7, 2, MAX_PACKET_SIZE - HEADER_SIZE - TRAILER_SIZE);
    // The largest packet comes twice with the same serial, and both are given out: the reader
    // doesn't judge serials.
    EXPECT_EQ(
        feed(reader, packet(7, 1, 150000) + largest + largest + packet(7, 3, 1)), (std::vector{1, 2, 2, 3}));
    EXPECT_EQ(reader.room().data(), buffer);
}

TEST(Frame, TheKeyMayChangeBetweenPacketsThatArriveTogether) {
    LinkCipher server, client;
    Bytes first = packet(7, 1, 9), second = packet(7, 2, 9);
    server.InitRC4("old");
    server.encipher(first);
    server.InitRC4("new");
    server.encipher(second);

    client.InitRC4("old");
    PacketReader reader(&client);
    // Both packets are in the buffer before the first is taken, so the reader must decipher no
    // further than the packet it gives out. Deciphering ahead would use the old key on the second.
    std::ranges::copy(first + second, reader.room().begin());
    reader.received(first.size() + second.size());
    EXPECT_EQ(reader.next().value().serial, 1);
    client.InitRC4("new");
    EXPECT_EQ(reader.next().value().serial, 2);
}

TEST(Frame, TheCipherIsRC4) {
    LinkCipher cipher;
    cipher.InitRC4("Key");
    Bytes text = {'P', 'l', 'a', 'i', 'n'};
    cipher.encipher(text);
    // These are the bytes of plain RC4, so InitRC4 has to use the key as given and skip nothing of
    // the key stream.
    EXPECT_EQ(text, (Bytes{0xBB, 0xF3, 0x16, 0xE8, 0xD9}));
}
