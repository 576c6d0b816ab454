/*
 * Fills the quest view with one guided task: a list of headings and entries on the left, and the
 * task's title, advice, rewards and story on the right. The rows of both lists are made from the
 * widgets under panel_2, and the texts of the task from its row in m_mainTasksGuide.
 * openTaskLayer() builds everything, after which showNotify() switches the reward's mark and
 * button. The frame of taskBlink() lies on the screen and not in the book, so it has to be taken
 * away separately.
 */
#include "ui/screens/tutorial/city/task_book.h"

#include "data/legacy/shop_data.h"
#include "data/static/localization.h"
#include "engine/actions/actions.h"
#include "engine/scenefile/timeline.h"
#include "ui/framework/lists.h"
#include "ui/framework/screen.h"
#include "ui/framework/views.h"
#include "ui/screens/quests/task_page.h"

namespace {

std::string replaceText(const std::string& text) {
    return ui::fill(text, {{"[aidename]", Localization::firstMateName()}});
}

}  // namespace

Widget* GuidedTaskBook::root() const {
    return screen.getViewRoot(VIEW);
}

void GuidedTaskBook::openTaskLayer(int taskId) {
    constexpr int FIRST_FRAME = 50, LAST_FRAME = 65;
    Widget* view = screen.openView(VIEW);
    if (!view) return;
    if (const RefPtr<Timeline> opening = Timeline::of(ui::scenePath(VIEW))) {
        opening->play(FIRST_FRAME, LAST_FRAME, false);
        opening->runOn(*view);
    }
    ui::hide(ui::find(view, "panel_1"), {"image_pulldown", "image_pulldown_left"});
    listTasks(taskId);
    taskShow(taskId);
    // This comes after listTasks(), since it addresses button_main_quest0, which exists only once
    // that list is filled. Both lists are cleared before they are filled, so a second call
    // replaces the task.
    showNotify(false);
}

void GuidedTaskBook::listTasks(int taskId) {
    constexpr const char* HEADINGS[] = {
        "TIP_TASK_BUTTON_TITLE1", "TIP_TASK_BUTTON_TITLE2", "TIP_TASK_BUTTON_TITLE3"};
    auto* list = ui::find<List>(root(), "listview_left");
    if (!list) return;
    list->clear();
    for (int row = 0; row < std::ssize(HEADINGS); ++row) {
        const auto append = [&](const std::string& name, const std::string& text) {
            Widget* entry = ui::appendRow(list, ui::find(root(), "panel_2/" + name));
            // The row number makes the names distinct: the task's own entry becomes
            // button_main_quest0, the name that showNotify() looks for.
            if (entry) entry->setName(name + std::to_string(row));
            ui::setText(entry, "label_quest_name", text);
            return entry;
        };
        const bool isTheTask = row == 0;
        ui::show(append("button_title_story", ui::phrase(HEADINGS[row])), "button_unfold", isTheTask);
        Widget* quest = append("button_main_quest",
            isTheTask ? tables().m_mainTasksGuide[taskId].name : ui::phrase("TIP_MAIN_NO_TASK_NAME_1"));
        // Row 0 loses its bright look and shows image_chosen instead; the other rows stay bright,
        // unchosen, and carry the phrase for having no task.
        ui::setBright(quest, "", !isTheTask);
        ui::show(quest, "image_chosen", isTheTask);
        ui::hide(quest, "image_notify_3");
    }
}

void GuidedTaskBook::taskShow(int taskId) {
    constexpr Colour ADVICE = {169, 86, 1};
    const MAINTASKGUIDEINFO& task = tables().m_mainTasksGuide[taskId];
    auto* page = ui::find<List>(root(), "listview_task_info");
    if (!page) return;
    page->clear();
    const auto append = [&](const char* name) {
        return ui::appendRow(page, ui::find(ui::find(root(), "panel_2"), name));
    };

    Widget* heading = append("panel_task_name");
    ui::setText(heading, "label_task_name", task.title);
    ui::hide(heading, "image_quest_ship");
    append("image_div_1");
    Widget* advice = append("label_task_content");
    ui::setText(advice, "", task.tip);
    ui::setColour(advice, "", ADVICE);

    showTaskRewards(append("panel_reward"), {.coins = task.rewards.coin,
                                                .golds = task.rewards.nticket,
                                                .exp = task.rewards.exp,
                                                .fame = task.rewards.reputation});
    append("image_div_1");
    // Of the task's texts only the story goes through replaceText(), so [aidename] would stay as
    // it is in a title or an advice.
    ui::setText(append("label_task_story"), "", replaceText(task.desc));
}

void GuidedTaskBook::showNotify(bool rewardWaits) {
    ui::show(root(), "button_main_quest0/image_notify_3", rewardWaits);
    ui::show(root(), "button_get_reward", rewardWaits);
}

// A frame round the title and what there is to do.
void GuidedTaskBook::taskBlink() {
    constexpr int FRAMED_ITEMS = 3;
    constexpr Point OFFSET = {-60, 15};
    removeBlink();
    auto* page = ui::find<List>(root(), "listview_task_info");
    // The three items are the heading, the divider and the advice, in the order in which
    // taskShow() appends them. An old frame is already gone when this returns early.
    if (!page || page->count() < FRAMED_ITEMS) return;
    float y = page->size().height;
    // The height is counted down from that of the page: with a page of 500 and items of 60, 10 and
    // 120, y is 310, and OFFSET lifts the frame's lower left corner to 325.
    for (int item = 0; item < FRAMED_ITEMS; ++item) y -= page->item(item)->size().height;

    const auto frame = make<Image>("login_ui/start_720/select.png");
    frame->setName("image_task_blink");
    frame->setFit(false);
    frame->setSize({862, 195});
    frame->setAnchor({0, 0});
    frame->setPosition(Point{page->worldPosition().x, y} + OFFSET);
    frame->setOpacity(0);
    // It ends on a fade-in, so after 1.5 s the frame stays visible until removeBlink() is called.
    frame->run(act::sequence(act::fadeIn(0.5), act::fadeOut(0.5), act::fadeIn(0.5)));
    screen.add(frame);
    // The screen owns the frame and this pointer is weak, so removeBlink() may also be called when
    // there is no frame, or when it has gone with the screen's other nodes.
    m_blinkNode = frame.get();
}

void GuidedTaskBook::removeBlink() {
    if (m_blinkNode) m_blinkNode->remove();
}

void GuidedTaskBook::close() {
    removeBlink();
    screen.closeView(VIEW);
}
