// Any wire message from json and back, from its descriptor alone. Members bear the names of the schema; a
// field of bytes is base64 text.
#pragma once
#include "engine/files/json.h"
#include "net/proto/message.h"

namespace practice {

using Allocator = json::Document::AllocatorType;

// Fills every required field, so that the record can be packed: texts empty, numbers 0. Then lays the members
// of `values` over it. Unknown names are logged.
wire::AnyMessage make(const ProtobufCMessageDescriptor& descriptor, const json::Value& values = {});

json::Value valuesOf(const ProtobufCMessage& message, Allocator& allocator);

}  // namespace practice
