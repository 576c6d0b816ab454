/*
 * Builds replies straight from message descriptors: plainMessage fills in nothing but a failure
 * code, while success draws a random JSON tree and hands it to practice::make. record walks the
 * fields of one message and value chooses the content of one field; they call each other, so the
 * nesting follows the descriptors. The depth passed along and the shared valuesLeft keep a type
 * that contains itself from growing without end.
 */
#include "support/wild_messages.h"

#include "net/proto/fields.h"

wire::AnyMessage plainMessage(const ProtobufCMessageDescriptor& descriptor, int failed) {
    // For a type without this field the code given by the caller is dropped silently.
    if (!protobuf_c_message_descriptor_get_field_by_name(&descriptor, "failed"))
        return practice::make(descriptor);
    const json::Document values = json::parse("{\"failed\": " + std::to_string(failed) + "}");
    return practice::make(descriptor, values);
}

wire::AnyMessage WildMessages::success(const ProtobufCMessageDescriptor& descriptor) {
    constexpr int MOST_VALUES = 1500;
    // The budget starts afresh for each message, but the generator does not, so a second call with
    // the same descriptor goes on in the sequence.
    valuesLeft = MOST_VALUES;
    // Lends its allocator to the tree, so it has to live until make has read the values.
    json::Document document;
    const json::Value values = record(descriptor, 0, document.GetAllocator());
    return practice::make(descriptor, values);
}

json::Value WildMessages::record(
    const ProtobufCMessageDescriptor& descriptor, int depth, practice::Allocator& allocator) {
    constexpr int DEEPEST = 4, LONG_LIST = 40;
    json::Value members(rapidjson::kObjectType);
    // The top message has depth 0, so five levels are filled and a message at depth 5 stays an
    // empty object.
    if (depth > DEEPEST) return members;
    for (const ProtobufCFieldDescriptor& field : wire::fieldsOf(descriptor)) {
        // The dice are rolled for optional fields only; one in five of those is left out.
        const bool isLeftOut = field.label == PROTOBUF_C_LABEL_OPTIONAL && dice() % 5 == 0;
        if (isLeftOut || field.type == PROTOBUF_C_TYPE_BYTES || std::string_view(field.name) == "failed")
            continue;
        json::Value content(rapidjson::kArrayType);
        // The budget ends lists only. A single field still gets its value when nothing is left, so
        // the counter can fall below zero, which is why the loop tests for more than 0.
        if (field.label != PROTOBUF_C_LABEL_REPEATED)
            content = value(field, depth, allocator);
        else
            for (int left = oneOf({0, 1, 3, depth == 0 ? LONG_LIST : 2}); left > 0 && valuesLeft > 0; --left)
                content.PushBack(value(field, depth, allocator), allocator);
        // The name is referred to, not copied; it belongs to the descriptor, which must outlive
        // the tree.
        members.AddMember(rapidjson::StringRef(field.name), content, allocator);
    }
    return members;
}

json::Value WildMessages::value(
    const ProtobufCFieldDescriptor& field, int depth, practice::Allocator& allocator) {
    --valuesLeft;
    switch (field.type) {
        case PROTOBUF_C_TYPE_MESSAGE:
            return record(
                *static_cast<const ProtobufCMessageDescriptor*>(field.descriptor), depth + 1, allocator);
        case PROTOBUF_C_TYPE_STRING: {
            const std::string text = oneOf<std::string>({"", "Anne", "<html><u><font size=\"9999\">%s%n",
                "\xff\xc3(\xe2\x82", "1,2147483647,,-5-x", "{\"type\": [", std::string(300, 'W')});
            // The allocator makes this a copy, needed because text ends with this block.
            return json::Value(text.c_str(), allocator);
        }
        case PROTOBUF_C_TYPE_INT64:
            return json::Value(oneOf<int64_t>({0, 1, 2, 5000, -1, INT64_MAX, INT64_MIN}));
        case PROTOBUF_C_TYPE_FLOAT:
        case PROTOBUF_C_TYPE_DOUBLE: return json::Value(oneOf({0.0, 1.5, -1.0, 3e38, -3e38}));
        case PROTOBUF_C_TYPE_BOOL: return json::Value(oneOf({false, true}));
        // Takes the remaining number types and enums. 0 and 1 stand twice in the list to come up
        // twice as often.
        default: return json::Value(oneOf({0, 0, 1, 1, 2, 3, 5, 99999, -1, INT32_MAX, INT32_MIN}));
    }
}
