// The layer of the story that a newcomer is told between the lessons, in 17 steps. It plays one step over
// whatever it was added to, leads on from there, and ends with the step:
//
//     1         to the guided city
//     2         names the ship, and puts the guided shipyard into the scene
//     3, 6      to the guided city
//     10        to the help picture
//     11        pushes EVT_GUIDE_BATTLE_STEP
//     12        to the same fight again
//     the rest  guide() of the guided screen that owns it
#pragma once
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class Dialogue;

class UINoviceStoryLine : public UIBasicLayer {
public:
    static RefPtr<UINoviceStoryLine> createNovice(Node& owner, int step);  // for the owner to add

    // The one that lies in a scene itself, for the steps that no screen owns.
    static UINoviceStoryLine& CreateInstance(Scene& scene);
    static UINoviceStoryLine* GetInstance();  // in the running scene, or null
    static void DestroyInstance();

    // A step that has no script or no sentences leads on at once.
    void onGuideTaskMessage(int step) {
        if (step > 0) stepGuideDialog(step);
    }

    void stopAllAction();       // takes the step away, and leads nowhere
    void createWarGuideHelp();  // in place of the step; its tap starts the battle that owns the layer

    Dialogue* dialogue() const;  // null while none is open

    void onEnter() override;

private:
    static const ButtonTable<UINoviceStoryLine> buttons;

    WeakPtr<Node> m_ownerLayer;
    int m_guideStep = 0;
    bool isShipNamed = false;

    Widget* controls() const;

    void stepGuideDialog(int step);
    void createButtonSkip();
    void buttonSkipEvent();

    void createNameBoat();
    void showNameBoat(bool shown);
    std::string shipName() const;
    void reportShipName();
    void buttonNameOkEvent();

    void removeGuideWidget();
};
