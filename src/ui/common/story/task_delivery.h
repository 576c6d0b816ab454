// Handing in the goods of a side task, which the city, the tavern and the quest book all offer.
#pragma once
#include <string>

namespace wire {
struct HandleTaskResult;
struct TaskDefine;
}  // namespace wire

namespace delivery {

// The codes of HandleTaskResult that tell how it went.
inline constexpr int NO_GOODS_ABOARD = 200, ALL_DELIVERED = 201, SOME_DELIVERED = 202;

// Finished texts. The task may be null.
std::string question(const wire::TaskDefine* task);
std::string outcomeTitle(const wire::HandleTaskResult& reply);
// Of a reply that has delivered all or some. The second form is given the name of the goods.
std::string outcome(const wire::HandleTaskResult& reply, const wire::TaskDefine* task);
std::string outcome(
    const wire::HandleTaskResult& reply, const wire::TaskDefine* task, const std::string& goods);

}  // namespace delivery
