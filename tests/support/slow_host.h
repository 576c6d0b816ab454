// While it lives, looking its name up takes until it ends, as when the name server cannot be reached.
#pragma once

class SlowHost {
public:
    static constexpr const char* NAME = "slow.invalid";

    ~SlowHost();

    static bool isAskedFor();  // somebody waits for its address
};
