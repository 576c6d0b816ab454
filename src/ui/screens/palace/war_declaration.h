// The mayor of a capital picks the nation to make war on, and hears that it is declared.
#pragma once
#include "ui/screens/palace/page.h"

namespace wire {
struct ApplyStateWarResult;
struct EnemyNation;
struct GetEnemyNationResult;
}  // namespace wire

namespace palace {

class WarDeclaration : public ScreenPart {
public:
    explicit WarDeclaration(UIBasicLayer& palace);

    void begin();

private:
    static const ReplyTable<WarDeclaration> replies;

    WeakPtr<Widget> m_selectedWarNation;  // its row

    void showStartWar(const wire::GetEnemyNationResult& enemies);
    void fillRow(Widget* row, const wire::EnemyNation& enemy);
    void choose(Widget* row);
    void declared(const wire::ApplyStateWarResult& war);
    void refused(int code);
};

}  // namespace palace
