// Asks the player for stars, and then leads to the app's store page or to the customer service.
#pragma once

class CityGuard;
class UIBasicLayer;

class RatingPrompt {
public:
    RatingPrompt(UIBasicLayer& screen, const CityGuard& guard) : screen(screen), guard(guard) {}

    void askIfDue();  // once, until a new level allows it again; and only when nothing else is open

private:
    UIBasicLayer& screen;  // its views open there
    const CityGuard& guard;
    int m_evaluationStars = 0;

    void openEvaluationView();
    void openEvaluationThankView(int stars);
    void confirm();
    void goBack();
};
