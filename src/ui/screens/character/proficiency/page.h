// The page of the proficiencies of one kind, and the view in which the player reads books to raise one.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/character/proficiency/rules.h"

namespace wire {
struct GetProficiencyBook;
struct GetProficiencyBookResult;
struct GetProficiencyValuesResult;
}  // namespace wire

class ProficiencyPage : public UIBasicLayer {
public:
    explicit ProficiencyPage(ProficiencyKind kind) : m_proficiencyType(kind) {}

    void onEnter() override;

private:
    struct PROFICIENCY {
        int id = 0, value = 0;
    };

    static const ButtonTable<ProficiencyPage> buttons;
    static const ReplyTable<ProficiencyPage> replies;

    const ProficiencyKind m_proficiencyType;
    std::vector<PROFICIENCY> m_rows;
    PROFICIENCY m_curProficiency;  // in the learn view
    int m_learnCount = 0, m_maxLearnCount = 0;

    void getProficiencyInfo(const wire::GetProficiencyValuesResult& reply);
    void flushProficiencyView();
    void showRow(Widget* row, const PROFICIENCY& entry) const;
    void askForBooks(Widget& button);

    void flushLearnProficiencyView(
        const wire::GetProficiencyBookResult& books, const wire::GetProficiencyBook& asked);
    void updateForNumber(int number);
    void learn();
    void learnt();
    void closeLearnView();
    void explainBooks();
    void showBook();
};
