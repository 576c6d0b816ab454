/*
 * A declaration is a chain of answers: begin() asks for the possible enemies, their answer opens
 * the list, the chosen row sends the application, and its success replaces the list with a notice.
 * The choice is held as a row and not as a number, since the row's tag carries the nation's id to
 * the request. A refusal leaves the list open, so that another nation can be picked.
 */
#include "ui/screens/palace/war_declaration.h"

#include "data/legacy/shop_data.h"
#include "net/requests/nationwar.h"
#include "ui/common/notices/help.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/thing_cells.h"
#include "wire/nationwar.h"

namespace palace {

namespace {

constexpr const char* ENEMIES_VIEW = "palace/navrelUI_palace_war_launchwar.csb";
constexpr const char* DECLARED_VIEW = "palace/navrelUI_palace_war_launchwar_result.csb";

}  // namespace

const ReplyTable<WarDeclaration> WarDeclaration::replies = {
    on<wire::GetEnemyNationResult>(&WarDeclaration::showStartWar),
    onDone<wire::ApplyStateWarResult>(&WarDeclaration::declared, &WarDeclaration::refused),
};

WarDeclaration::WarDeclaration(UIBasicLayer& palace) : ScreenPart(palace) {
    use(replies);
}

void WarDeclaration::begin() {
    request::getEnemyNation(&screen);
}

void WarDeclaration::showStartWar(const wire::GetEnemyNationResult& enemies) {
    Widget* view = screen.openView(ENEMIES_VIEW);
    ui::fillList(view, "listview_content", "panel_content", wire::list(enemies.nations, enemies.n_nations),
        [this](Widget* row, const wire::EnemyNation& enemy) { fillRow(row, enemy); });
    ui::addListViewBar(view, "listview_content");
    ui::onTap(view, "button_no", [this] { screen.closeView(ENEMIES_VIEW); });
    ui::onTap(view, "button_yes", [this] {
        // The row is held weakly and can vanish with its list, so it is tested here although the
        // button is active only with a choice.
        if (m_selectedWarNation) request::applyStateWar(m_selectedWarNation->tag(), &screen);
    });
    ui::onTap(view, "button_info", [this] {
        ui::flushInfoBtnView(screen, "TIP_PALACE_WAR_LAUNCHWAR_TITLE", "TIP_PALACE_WAR_LAUNCHWAR_CONTENT");
    });
    // Nothing is chosen in a new list. This comes after openView(), because choose() looks for the
    // button in the open view.
    choose(nullptr);
}

void WarDeclaration::fillRow(Widget* row, const wire::EnemyNation& enemy) {
    ui::setTag(row, "", enemy.nations_id);
    ui::setFlag(row, "image_country", enemy.nations_id);
    ui::setText(row, "label_trade", tables().m_forces[enemy.nations_id].name);
    ui::setNumber(row, "label_silver_num", enemy.can_robbed_coins);
    ui::placeBefore(row, "image_silver", "label_silver_num");
    ui::onTap(row, "", [this, row] { choose(row); });
}

void WarDeclaration::choose(Widget* row) {
    // The old mark is taken off before the new one is set, so a second tap on the same row leaves
    // it marked.
    ui::hide(m_selectedWarNation, "image_press");
    m_selectedWarNation = row;
    ui::show(row, "image_press");
    ui::setActive(screen.getViewRoot(ENEMIES_VIEW), "button_yes", row != nullptr);
}

void WarDeclaration::declared(const wire::ApplyStateWarResult& war) {
    screen.closeView(ENEMIES_VIEW);
    Widget* view = screen.openView(DECLARED_VIEW);
    ui::setText(view, "label_content_0",
        tables().m_forces[war.my_nation_id].name + " VS " + tables().m_forces[war.enemy_nation_id].name);
    ui::setFlag(view, "image_country", war.my_nation_id);
    ui::setFlag(view, "image_country_0", war.enemy_nation_id);
    ui::onTap(view, "button_result_yes", [this] { screen.closeView(DECLARED_VIEW); });
    // The declaration changes the city's status. The war page listens for this answer and fills
    // its list, walls and buttons from it.
    request::getCityPrepareStatus(&screen);
}

// Two codes have words of their own; with any other code nothing is shown here.
void WarDeclaration::refused(int code) {
    constexpr int ENEMY_AT_WAR = 5, ENEMY_IN_ARMISTICE = 6;
    if (code == ENEMY_AT_WAR) UIInform::openConfirmYes(screen, "TIP_PALACE_COUNTRY_WAR_APPLY_FAIL");
    if (code == ENEMY_IN_ARMISTICE) UIInform::openConfirmYes(screen, "TIP_PALACE_COUNTRY_WAR_APPLY_FAIL2");
}

}  // namespace palace
