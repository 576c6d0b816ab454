/*
 * Builds outgoing packets and cuts received bytes into packets. A reader is driven in a loop:
 * room(), a read into it, received() with the count, then next() until it gives nothing. next()
 * deciphers the header to learn the length and the rest only when the packet is whole. The cipher
 * is a running stream, so each byte has to be deciphered once and in order.
 */
#include "net/frame.h"

#include <zlib.h>

#include <bit>
#include <cstring>
#include <utility>

#include "net/link_cipher.h"

namespace {

static_assert(std::endian::native == std::endian::little);

constexpr int LENGTH_BITS = 22;
constexpr size_t SERIAL_OFFSET = 4;
constexpr size_t MIN_PACKET_SIZE = HEADER_SIZE + 1 + TRAILER_SIZE;
constexpr int LAST_SERIAL = 0x6FFFFFFF, SERIAL_AFTER_WRAP = 127;

// The system gives the buffer's pages only as they are written to, so its size costs nothing until it is
// needed.
constexpr size_t READ_SIZE = 204800;
constexpr size_t BUFFER_SIZE = MAX_PACKET_SIZE + READ_SIZE;

uint32_t wordAt(const uint8_t* place) {
    uint32_t word;
    memcpy(&word, place, sizeof word);
    return word;
}

void putWord(uint8_t* place, uint32_t word) {
    memcpy(place, &word, sizeof word);
}

uint32_t checksumOf(std::span<const uint8_t> packet) {
    return adler32(1, packet.data(), packet.size() - TRAILER_SIZE);
}

}  // namespace

// 5 gives 6, and 0x6FFFFFFF gives 127, so the count never runs into negative numbers.
int serialAfter(int serial) {
    return serial == LAST_SERIAL ? SERIAL_AFTER_WRAP : serial + 1;
}

Bytes protobuf_get_package_buffer(const ProtobufCMessage& message, int type, int serial) {
    const size_t length = HEADER_SIZE + protobuf_c_message_get_packed_size(&message) + TRAILER_SIZE;
    if (length > MAX_PACKET_SIZE) return {};
    Bytes packet(length);
    protobuf_c_message_pack(&message, packet.data() + HEADER_SIZE);
    sealPacket(packet, type, serial);
    return packet;
}

void sealPacket(std::span<uint8_t> packet, int type, int serial) {
    // The length fills the low 22 bits, the type those above: type 3 with 20 bytes gives 3 *
    // 4194304 + 20 = 12582932. A longer packet would spill into the type.
    putWord(packet.data(), packet.size() | static_cast<uint32_t>(type) << LENGTH_BITS);
    putWord(packet.data() + SERIAL_OFFSET, serial);
    // Written last, because the checksum covers the header too.
    putWord(packet.last(TRAILER_SIZE).data(), checksumOf(packet));
}

std::span<const uint8_t> payloadOf(std::span<const uint8_t> packet) {
    return packet.subspan(HEADER_SIZE, packet.size() - HEADER_SIZE - TRAILER_SIZE);
}

PacketReader::PacketReader(LinkCipher* cipher) : cipher(cipher) {}

std::span<uint8_t> PacketReader::room() {
    if (!buffer) buffer = std::make_unique_for_overwrite<uint8_t[]>(BUFFER_SIZE);
    // Moves the unread rest to the front when the tail is short. An unfinished packet is smaller
    // than MAX_PACKET_SIZE, so READ_SIZE bytes fit behind it afterwards. The move overwrites
    // payloads handed out earlier.
    if (readPos == writePos || BUFFER_SIZE - writePos < READ_SIZE) {
        memmove(buffer.get(), buffer.get() + readPos, writePos - readPos);
        writePos -= std::exchange(readPos, 0);
    }
    return {buffer.get() + writePos, std::min(READ_SIZE, BUFFER_SIZE - writePos)};
}

void PacketReader::received(size_t count) {
    writePos += count;
}

std::optional<Packet> PacketReader::next() {
    if (broken || !readHeader() || writePos - readPos < length) return {};
    // Setting the length to 0 makes the next call read a new header.
    const std::span packet(buffer.get() + readPos, std::exchange(length, 0));
    decipher(packet.subspan(HEADER_SIZE));
    broken = wordAt(packet.last(TRAILER_SIZE).data()) != checksumOf(packet);
    if (broken) return {};
    readPos += packet.size();
    const int type = wordAt(packet.data()) >> LENGTH_BITS;
    return Packet{type, static_cast<int>(wordAt(packet.data() + SERIAL_OFFSET)), payloadOf(packet)};
}

void PacketReader::reset() {
    readPos = writePos = length = 0;
    broken = false;
}

bool PacketReader::readHeader() {
    // A known length means that this header is deciphered already; doing it twice would garble it
    // and put the keystream out of step.
    if (length) return true;
    if (writePos - readPos < HEADER_SIZE) return false;
    decipher({buffer.get() + readPos, HEADER_SIZE});
    // The largest size is also the mask of the low 22 bits: 12582932 gives back 20. Anything below
    // 8 + 1 + 4 = 13 bytes breaks the reader.
    length = wordAt(buffer.get() + readPos) & MAX_PACKET_SIZE;
    broken = length < MIN_PACKET_SIZE;
    return !broken;
}

void PacketReader::decipher(std::span<uint8_t> bytes) {
    if (cipher) cipher->decipher(bytes);
}
