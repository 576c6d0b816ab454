#pragma once
#include <string>

class Node;

namespace ui {

// The explanation behind an information button. Title and text are keys of the description table. With a job
// it tells of that job's cabin instead.
void flushInfoBtnView(Node& owner, const std::string& title, const std::string& text, int jobId = -1);

}  // namespace ui
