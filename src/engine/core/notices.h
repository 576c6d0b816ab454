// Named notices between objects that do not know each other. Main thread only.
#pragma once
#include <functional>
#include <string_view>
#include <vector>

#include "engine/core/object.h"

class Notices {
public:
    void observe(Object& owner, std::string_view name, std::function<void(Object* sender)> call);
    void post(std::string_view name, Object* sender = nullptr);  // calls the observers at once
    void forgetAll();

private:
    struct Observer;
    std::vector<std::shared_ptr<Observer>> observers;
};

Notices& notices();
