// What a place tells that can't be had or left before the server agrees. The notice's button asks again. From
// the third refusal on another leads to the login, so that nobody is shut in. The place keeps one of these,
// and needs none any more once it has its answer.
#pragma once
#include <functional>
#include <string>

class Node;

class Impasse {
public:
    void tell(Node& owner, const std::string& text, std::function<void()> askAgain);

private:
    int refusals = 0;
};
