// The character tab: a list of seven page buttons, and the chosen page beside it. It is a child of the
// character centre or of its guided copy, which must be the scene's reference root. It starts on the
// statistics.
#pragma once
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class UICenterCharactor : public UIBasicLayer {
public:
    enum class Page { statistics, equipment, skills, shipProficiency, equipProficiency, training, titles };

    static RefPtr<UICenterCharactor> createCharactor();

    // Closes the pages that are windows, with the captain's model.
    static void closeWindowPages();

    void onEnter() override;

    UIBasicLayer* page() const { return m_page; }  // null while the page is a window

private:
    static const ButtonTable<UICenterCharactor> buttons;

    WeakPtr<UIBasicLayer> m_page;

    void openCenterCharactor();
    void scrollToView(Page page);
    void openPage(Page page);
    void showPage(const RefPtr<UIBasicLayer>& page);
    void chooseSkills(Widget& button);
    void chooseTraining();
    void JopToTitle();
};
