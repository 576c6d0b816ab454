// What the dialogs for upgrading a ship and a piece of equipment share: the scene file, the bill and the
// button. Their parameter begins with the id of the player's own ship or piece. The list has asked for the
// requirements; the dialog fills itself when the ship model has them, and is closed before the answer comes.
#pragma once
#include "ui/framework/tables.h"
#include "ui/framework/window.h"

class UpgradeDialog : public IUIBase {
protected:
    struct Kind {
        const char *title, *card;
        void (*send)(int uniqueId);
    };

    explicit UpgradeDialog(const Kind& kind) : m_kind(kind) {}

    int m_uniqueId = 0;

    void OnShow() override;
    virtual bool showCard(Widget* card) = 0;  // false when the tables do not know what it becomes
    virtual const char* warning() const = 0;  // why the hero could not use the result, or null

    static void showRequiredLevel(Widget* card, int level);

private:
    static const ButtonTable<UpgradeDialog> buttons;
    static const EventTable<UpgradeDialog> events;

    const Kind m_kind;
    bool m_canUpgrade = false;

    void OnParam(const std::string& parameter) override;
    void FlushViewWithData();
    void upgrade();
};
