/*
 * Turns json into protobuf-c records and back by walking the fields that a descriptor lists. On
 * the way in, make() looks up each field's member by name, and the label decides how it is laid
 * into raw memory at the descriptor's offsets. On the way out, valuesOf() gathers the places a
 * field fills and valueAt() reads each by its type. Nested messages go through the same two
 * functions again. Both switches must agree on the C type behind a protobuf type, or memory is
 * misread.
 */
#include "host/practice/records.h"

#include <cstdlib>
#include <cstring>

#include "core/crypt.h"
#include "engine/core/log.h"
#include "net/proto/fields.h"

namespace practice {

namespace {

using json::Value;
using wire::read;

char* fieldAt(void* record, unsigned offset) {
    return static_cast<char*>(record) + offset;
}

// The type of the value decides how many bytes are written, so callers name it where a plain
// literal would have the wrong width.
template <class T>
void put(void* place, T value) {
    memcpy(place, &value, sizeof value);
}

// On the heap of C, where the message's end looks for it.
char* copyText(const Value& value) {
    // An object is written out as json text. What is neither object nor string gives an empty
    // text, not null.
    return strdup(value.IsObject() ? json::write(value).c_str() : value.IsString() ? value.GetString() : "");
}

ProtobufCBinaryData copyBytes(const Value& value) {
    const Bytes bytes = base64_decode(value.IsString() ? value.GetString() : "").value_or(Bytes());
    // The extra byte avoids malloc(0), which may return null. The length given back leaves it out.
    auto* copy = static_cast<uint8_t*>(malloc(bytes.size() + 1));
    std::ranges::copy(bytes, copy);
    return {bytes.size(), copy};
}

int defaultOf(const ProtobufCFieldDescriptor& field) {
    return field.default_value ? *static_cast<const int*>(field.default_value) : 0;
}

void putValue(const ProtobufCFieldDescriptor& field, void* place, const Value& value) {
    const auto* part = static_cast<const ProtobufCMessageDescriptor*>(field.descriptor);
    switch (field.type) {
        case PROTOBUF_C_TYPE_INT64: return put<int64_t>(place, value.IsInt64() ? value.GetInt64() : 0);
        case PROTOBUF_C_TYPE_FLOAT: return put<float>(place, value.IsNumber() ? value.GetFloat() : 0);
        case PROTOBUF_C_TYPE_STRING: return put(place, copyText(value));
        case PROTOBUF_C_TYPE_BYTES: return put(place, copyBytes(value));
        // release() hands the nested record over to the outer one, which holds it by a bare
        // pointer.
        case PROTOBUF_C_TYPE_MESSAGE: return put(place, make(*part, value).release());
        default: {  // the tables write some whole numbers as 100.0
            // What is no number takes the schema's default. The clamp precedes the cast, which is
            // undefined out of range: 3000000000 becomes 2147483647, while 2.9 becomes 2.
            const double number = value.IsNumber() ? value.GetDouble() : defaultOf(field);
            return put(place, int32_t(std::clamp<double>(number, INT32_MIN, INT32_MAX)));
        }
    }
}

void putList(const ProtobufCFieldDescriptor& field, void* record, const Value& list) {
    // Count and pointer then stay as the init in make() left them.
    if (!list.IsArray() || list.Empty()) return;
    const size_t size = wire::sizeOf(field.type);
    char* items = static_cast<char*>(calloc(list.Size(), size));
    for (unsigned i = 0; i < list.Size(); ++i) putValue(field, items + i * size, list[i]);
    // Widened because protobuf-c reads a size_t here, while json counts in 32 bits.
    put(fieldAt(record, field.quantifier_offset), size_t{list.Size()});
    put(fieldAt(record, field.offset), items);
}

void putOptional(const ProtobufCFieldDescriptor& field, void* record, const Value& value) {
    if (value.IsNull()) return;
    putValue(field, fieldAt(record, field.offset), value);
    // Optional numbers and bytes have a flag for their presence. Texts and messages have none, so
    // the offset is 0 and a pointer other than null marks them as present.
    if (field.quantifier_offset) put<protobuf_c_boolean>(fieldAt(record, field.quantifier_offset), 1);
}

void reportUnknown(const ProtobufCMessageDescriptor& descriptor, const Value& values) {
    if (!values.IsObject()) return;
    for (const auto& given : values.GetObject())
        if (!protobuf_c_message_descriptor_get_field_by_name(&descriptor, given.name.GetString()))
            logOnce("practice: %s has no field %s", descriptor.name, given.name.GetString());
}

Value valueAt(const char* place, ProtobufCType type, Allocator& allocator) {
    switch (type) {
        case PROTOBUF_C_TYPE_INT64: return Value(read<int64_t>(place));
        case PROTOBUF_C_TYPE_FLOAT: return Value(read<float>(place));
        case PROTOBUF_C_TYPE_STRING: return Value(read<const char*>(place), allocator);
        case PROTOBUF_C_TYPE_MESSAGE: return valuesOf(*read<const ProtobufCMessage*>(place), allocator);
        case PROTOBUF_C_TYPE_BYTES: {
            const auto bytes = read<ProtobufCBinaryData>(place);
            return Value(base64_encode({bytes.data, bytes.len}).c_str(), allocator);
        }
        default: return Value(read<int32_t>(place));
    }
}

}  // namespace

wire::AnyMessage make(const ProtobufCMessageDescriptor& descriptor, const Value& values) {
    void* record = malloc(descriptor.sizeof_message);
    protobuf_c_message_init(&descriptor, record);
    for (const auto& field : wire::fieldsOf(descriptor)) {
        const Value& value = json::member(values, field.name);
        if (field.label == PROTOBUF_C_LABEL_REPEATED) putList(field, record, value);
        if (field.label == PROTOBUF_C_LABEL_OPTIONAL) putOptional(field, record, value);
        if (field.label == PROTOBUF_C_LABEL_REQUIRED) putValue(field, fieldAt(record, field.offset), value);
    }
    reportUnknown(descriptor, values);
    return wire::AnyMessage(static_cast<ProtobufCMessage*>(record));
}

Value valuesOf(const ProtobufCMessage& message, Allocator& allocator) {
    Value values(rapidjson::kObjectType);
    for (const auto& field : wire::fieldsOf(*message.descriptor)) {
        Value list(rapidjson::kArrayType);
        for (const char* place : wire::placesOf(message, field))
            list.PushBack(valueAt(place, field.type, allocator), allocator);
        // An absent field and an empty list both leave no member.
        if (list.Empty()) continue;
        Value& value = field.label == PROTOBUF_C_LABEL_REPEATED ? list : list[0];
        // The name is not copied, since it lives in the descriptor. AddMember moves the value out
        // of the list.
        values.AddMember(rapidjson::StringRef(field.name), value, allocator);
    }
    return values;
}

}  // namespace practice
