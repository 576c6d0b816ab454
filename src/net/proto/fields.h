// Reading the fields of any message, from its descriptor alone.
#pragma once
#include <protobuf-c/protobuf-c.h>

#include <cstring>
#include <span>
#include <vector>

namespace wire {

inline std::span<const ProtobufCFieldDescriptor> fieldsOf(const ProtobufCMessageDescriptor& descriptor) {
    return {descriptor.fields, descriptor.n_fields};
}

// Of one value, in a record or in a list.
inline size_t sizeOf(ProtobufCType type) {
    switch (type) {
        case PROTOBUF_C_TYPE_INT64: return sizeof(int64_t);
        case PROTOBUF_C_TYPE_BYTES: return sizeof(ProtobufCBinaryData);
        case PROTOBUF_C_TYPE_STRING:
        case PROTOBUF_C_TYPE_MESSAGE: return sizeof(void*);
        default: return sizeof(int32_t);
    }
}

template <class T>
T read(const char* place) {
    T value;
    memcpy(&value, place, sizeof value);
    return value;
}

// Where the values of a field lie: those of a list, the single one, or none when it is absent.
inline std::vector<const char*> placesOf(
    const ProtobufCMessage& message, const ProtobufCFieldDescriptor& field) {
    const char* record = reinterpret_cast<const char*>(&message);
    const char* place = record + field.offset;
    std::vector<const char*> places;
    if (field.label == PROTOBUF_C_LABEL_REPEATED) {
        for (size_t i = 0; i < read<size_t>(record + field.quantifier_offset); ++i)
            places.push_back(read<const char*>(place) + i * sizeOf(field.type));
        return places;
    }
    const bool isPointer = field.type == PROTOBUF_C_TYPE_STRING || field.type == PROTOBUF_C_TYPE_MESSAGE;
    if (isPointer && !read<const void*>(place)) return {};
    if (field.quantifier_offset && !read<protobuf_c_boolean>(record + field.quantifier_offset)) return {};
    return {place};
}

}  // namespace wire
