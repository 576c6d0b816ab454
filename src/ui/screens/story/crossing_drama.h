// Out of reach: nobody makes one. One person with one speech over a darkened screen, without a script. Its
// owner sets picture, name and text, and asks whether the text stands. A tap on a text that has been read
// hides it.
#pragma once
#include "ui/common/story/stage_pieces.h"

class UICrossingDrama : public Node {
public:
    void SetRolePic(const std::string& path) { portraitPath = path; }  // for the next roleShow

    void SetTitleText(const std::string& name) { titleText = name; }

    void SetText(const std::string& text);

    bool getFinish() const { return dialogShown && !box->isTyping(); }  // a page is full, or the text whole

    void roleShow();  // over the running scene, unless it has a parent
    void roleHide();

private:
    std::string portraitPath = "cities_resources/bargirl/bargirl_1.png", titleText, fullText;
    RefPtr<Portrait> portrait;
    RefPtr<SpeechBox> box;
    bool dialogShown = false;

    bool init() override;
    void OnBGClickEvent();
};
