// The player's captains and their dismissal, and over them the dialog with the captains for hire.
#pragma once
#include "ui/common/details/skill.h"
#include "ui/screens/tavern/page.h"

namespace wire {
struct FireCaptainResult;
struct GetBarInfoResult;
struct GetCaptainResult;
struct RefreshCaptainListResult;
}  // namespace wire

namespace tavern {

struct Captain {
    int id = 0;        // of name and portrait
    int uniqueId = 0;  // once hired
    int level = 0, salary = 0;
    int position = 0;  // of his ship in the fleet; below 1 he is idle
    std::vector<SKILL_DEFINE> skills;
};

class CaptainsPage : public Page {
public:
    CaptainsPage(UIBasicLayer& tavern, Visit& visit);

    void take(const wire::GetBarInfoResult& info);
    void open() override;
    void tick();  // once a second

private:
    static const ReplyTable<CaptainsPage> replies;

    std::vector<Captain> myCaptains, shopCaptains;
    std::optional<int> selected;  // among the second
    bool isOfferNew = false;      // renewed by time, and not shown yet
    Renewal renewal;

    void showSkills(Widget* row, const std::string& images, const Captain& captain);

    void flushMyCaptains();
    void openFireCaptainsConfirm(const Captain& captain);
    void deleteMyCaptain(const wire::FireCaptainResult& reply);

    Widget* hireDialog() const;
    void flushShopCaptains();
    void fillShopRow(Widget* row, int index);
    void select(std::optional<int> index);
    void addMyCaptains(const wire::GetCaptainResult& reply);
    void hiringRefused(int code);
    void renewed(const wire::RefreshCaptainListResult& reply);
    void renewalRefused(int code);
};

}  // namespace tavern
