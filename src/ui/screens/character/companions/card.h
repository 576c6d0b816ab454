// The card of one companion or captain: skills, wage and equipment. Here the player dresses them, and pays
// for their rebirth. After either it asks for the list again, in its screen's name.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/character/companions/wardrobe.h"

namespace wire {
struct CompanyDefine;
struct GetEquipableItemsResult;
}  // namespace wire

class CompanionCard : public ScreenPart {
public:
    explicit CompanionCard(UIBasicLayer& screen);

    bool isOpen() const { return view() != nullptr; }

    void openCompanionDetails(const wire::CompanyDefine& companion);  // also afresh; unsaved changes go
    void close();

private:
    static const ButtonTable<CompanionCard> buttons;
    static const ReplyTable<CompanionCard> replies;

    wire::Owned<wire::CompanyDefine> m_companion;
    Wardrobe m_wardrobe;
    int m_gender = 0;

    Widget* view() const;

    void showSkills();
    void updataEquipDetails();
    void enlargePortrait();

    void openSlot(const EquipSlot& slot);
    void candidatesTold(const wire::GetEquipableItemsResult& reply);
    void flushEquipView(const EquipSlot& slot);
    void endChange(const char* toast);
    void saveAndClose();
    void askForList();

    void offerRebirth(Widget& button);
    void reborn();
};
