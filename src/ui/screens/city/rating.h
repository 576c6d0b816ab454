// Asks the player for stars, and then leads to the app's store page or to the customer service.
#pragma once

class UIBasicLayer;

class RatingPrompt {
public:
    explicit RatingPrompt(UIBasicLayer& screen) : screen(screen) {}  // its views open there

    void askIfDue();  // once, until a new level allows it again; and only when nothing else is open

private:
    UIBasicLayer& screen;
    int m_evaluationStars = 0;

    bool isCityClear() const;
    void openEvaluationView();
    void openEvaluationThankView(int stars);
    void confirm();
    void goBack();
};
