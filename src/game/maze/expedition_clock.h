// The time that a team has spent in its maze. It eats as that goes by, and reports to the server.
#pragma once

class ExpeditionClock {
public:
    struct Tick {
        bool isNewSecond = false, eats = false, reports = false;
    };

    int seconds() const { return elapsed; }

    // At most one second a frame; the rest of a long frame is made up for in the next ones.
    Tick tick(float frameTime, int secondsASupply) {
        constexpr int SECONDS_A_REPORT = 5;
        if ((gathered += frameTime) <= 1) return {};
        --gathered;
        ++elapsed;
        return {true, secondsASupply >= 1 && elapsed % secondsASupply == 0, elapsed % SECONDS_A_REPORT == 0};
    }

private:
    float gathered = 0;
    int elapsed = 0;
};
