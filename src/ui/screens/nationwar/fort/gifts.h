// What the fort says when the server has answered a gift to one of its funds.
#pragma once
#include <cstdint>

class Node;

namespace nationwar {

void thankForGift(Node& fort, int64_t merit);
void tellGiftRefused(Node& fort, int code);

}  // namespace nationwar
