// What a screen or a window tells or asks the player, as a dialog over itself (dialog.h). Texts are given by
// key; finished texts pass through. A second one of the same kind takes the place of the first.
#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "engine/scene/node.h"

struct Question {
    std::string title, text;
    std::string player = "";  // stands for [player] in the text
    bool isLiteral = false;   // the text is not looked up, even if it is a key
};

struct Toast {
    double seconds = 2;
    int64_t addScore = -1;                   // stands for [addScore] unless it is negative
    std::string timeText = "", player = "";  // stand for [numtime] and [player]
};

class UIInform {
public:
    using Answer = std::function<void()>;

    // A notice with one button. A long text gets a smaller font.
    static void openConfirmYes(Node& owner, const std::string& text, Answer then = nullptr);
    static void openConfirmYesOrNO(Node& owner, const Question& question, Answer yes, Answer no = nullptr);
    // The same with a red yes: it fights, or gives something up.
    static void askBeforeLoss(Node& owner, const Question& question, Answer yes, Answer no = nullptr);

    static void openGoldNotEnoughYesOrNo(Node& owner, int64_t cost, Answer yes, Answer no = nullptr);
    static void openSilverNotEnoughYesOrNo(const std::string& text = "");  // yes leads to the store

    // A notice that goes by itself.
    static void openViewAutoClose(Node& owner, const std::string& text, const Toast& toast = {});

    // Take away the toast, the notice and the question. No answer runs.
    static void closeAutoInform(Node& owner);
    static void closeOneButtonInform(Node& owner);
    static void closeTwoButtonInform(Node& owner);
};
