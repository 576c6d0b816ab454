/*
 * Collects the skills that bear on a trade's price or tax and shows them as a row of icons. Each
 * collecting function picks the hero's or the officers' skills from a server reply and leaves it
 * to withSpecialty to add the captain's specialty at the end. The order of the resulting list is
 * the order of the icons, which showSkills lays out from right to left.
 */
#include "ui/screens/market/trade_skills.h"

#include "ui/common/looks/skill_icons.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "wire/market.h"
#include "wire/shared.h"

namespace market {

namespace {

constexpr int TAX_PROTOCOL = 19, EXPERT_SELLER = 20, EXPERT_BUYER = 24;  // the hero's
constexpr int CAPTAIN_EXPERT_SELLER = 8, CAPTAIN_GOOD_REPUTATION = 10;

// An officer type of 1 is a captain; any other value counts as a companion.
SKILL_DEFINE officersSkill(int id, int level, int officerType, int officerId) {
    return {id, level, officerType == 1 ? SkillKind::captain : SkillKind::companion, officerId};
}

// Works on any reply that has these three fields, and adds nothing unless the level is above 0.
Skills withSpecialty(Skills skills, const auto& reply) {
    if (const int level = reply.captain_special_skill_about_decrease_tax_level; level > 0) {
        skills.push_back({reply.captain_special_skill_about_decrease_tax_id, level, SkillKind::specialty,
            reply.captain_special_skill_about_decrease_tax_captain_id});
    }
    return skills;
}

Skills taxSkillsOf(const auto& reply) {
    // Stops at the first matching skill. Without one, the list holds the specialty or nothing.
    for (const wire::SkillDefine& skill : wire::list(reply.skills, reply.n_skills))
        if (skill.id == TAX_PROTOCOL) return withSpecialty({heroSkill(skill.id, skill.level)}, reply);
    return withSpecialty({}, reply);
}

}  // namespace

Skills taxSkills(const wire::GetPriceDataResult& prices) {
    return taxSkillsOf(prices);
}

Skills taxSkills(const wire::GetOrderListResult& orders) {
    return taxSkillsOf(orders);
}

Skills skillsForBuyingGoods(const wire::GetPriceDataResult& prices) {
    Skills skills;
    // Keeps the order in which the reply lists them.
    for (const wire::SkillDefine& skill : wire::list(prices.skills, prices.n_skills))
        if ((skill.id == TAX_PROTOCOL || skill.id == EXPERT_BUYER) && skill.level > 0)
            skills.push_back(heroSkill(skill.id, skill.level));
    return withSpecialty(skills, prices);
}

Skills skillsForPopularGoods(const wire::GetPriceDataResult& prices) {
    Skills skills = {heroSkill(TAX_PROTOCOL, prices.skill_tax_protocol),
        heroSkill(EXPERT_SELLER, prices.skill_expert_sellor),
        officersSkill(CAPTAIN_EXPERT_SELLER, prices.captain_skill_expert_sellor,
            prices.captain_skill_expert_sellor_captain_type, prices.captain_skill_expert_sellor_captain_id),
        officersSkill(CAPTAIN_GOOD_REPUTATION, prices.caption_skill_good_reputation,
            prices.captain_skill_good_reputation_captain_type,
            prices.caption_skill_good_reputation_captain_id)};
    // The list starts with all four, so those that nobody has, with a level below 1, must go
    // before the icons are made.
    std::erase_if(skills, [](const SKILL_DEFINE& skill) { return skill.level < 1; });
    return withSpecialty(skills, prices);
}

// Meant for a fresh view: the clones stay in it, so a second call would add more.
void showSkills(UIBasicLayer& screen, Widget* view, const Skills& skills) {
    constexpr float WIDTHS_APART = 1.1;
    Widget* first = ui::find(view, "image_skill_bg");
    if (!first) return;
    first->setVisible(!skills.empty());
    for (int place = 0; place < std::ssize(skills); ++place) {
        const SKILL_DEFINE& skill = skills[place];
        // The layout has one icon, which serves the first skill; the others get clones of it
        // beside it.
        const RefPtr<Widget> icon = place == 0 ? RefPtr<Widget>(first) : first->clone();
        if (place > 0) first->parent()->add(icon);
        // Each icon lies 1.1 widths to the left of the one before: with the first at 300 and 50
        // wide, the third stands at 300 - 1.1 * 2 * 50 = 190.
        icon->setX(first->position().x - WIDTHS_APART * place * first->bounds().width);
        ui::showSkill(icon, skill);
        ui::explainSkill(screen, icon, skill);
    }
}

}  // namespace market
