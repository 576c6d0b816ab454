// Replies of any type that no sane server sends, made from their descriptors.
#pragma once
#include <random>

#include "host/practice/records.h"

// Zeros, empty texts and empty lists, with this code if the message has a field for one.
wire::AnyMessage plainMessage(const ProtobufCMessageDescriptor& descriptor, int failed);

// Empty and long lists, counts that lie, known and unknown ids, the extreme numbers, mark-up and broken
// UTF-8. A seed always gives the same sequence.
class WildMessages {
public:
    explicit WildMessages(unsigned long seed = std::mt19937::default_seed) : dice(seed) {}

    wire::AnyMessage success(const ProtobufCMessageDescriptor& descriptor);

private:
    std::mt19937 dice;
    int valuesLeft = 0;  // for the lists of this message

    template <class T>
    T oneOf(std::initializer_list<T> choices) {
        return choices.begin()[dice() % choices.size()];
    }

    json::Value record(
        const ProtobufCMessageDescriptor& descriptor, int depth, practice::Allocator& allocator);
    json::Value value(const ProtobufCFieldDescriptor& field, int depth, practice::Allocator& allocator);
};
