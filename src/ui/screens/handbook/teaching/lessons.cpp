/*
 * Reads the static lesson table to group lessons by category, to match them against a search text
 * and to tell whether the hero's level still bars one. Grouping and searching give lesson ids, and
 * listLessons turns such ids into rows, asking GetCurCourseStatus and unlockText about the lock of
 * a row. Nothing is kept between calls, so the hero's level is read afresh whenever a list is
 * filled.
 */
#include "ui/screens/handbook/teaching/lessons.h"

#include <algorithm>

#include "core/util/strings.h"
#include "data/models/hero.h"
#include "data/static/records/guides.h"
#include "ui/framework/lists.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"

namespace teaching {

std::vector<Classification> PaeseTypeData() {
    std::vector<Classification> categories;
    for (const SDTeachingCenter& lesson : SDTeachingCenter::GetIntTable()) {
        auto category = std::ranges::find(categories, lesson.type, &Classification::m_nType);
        // insert may move the vector's storage, so the iterator it returns must replace the old
        // one before the id is added. Lesson types 2, 1, 2 give two categories, 2 first, and the
        // third lesson joins the first.
        if (category == categories.end())
            category = categories.insert(category, {lesson.type, lesson.type_title, {}});
        category->m_vecTeachingIds.push_back(lesson.teaching_id);
    }
    return categories;
}

std::vector<int> GetSearchVector(const std::string& text) {
    // The comparison is with the phrase, not with its key. A text that is empty after trimming is
    // found at position 0 of any phrase and so yields every lesson.
    const auto holdsText = [wanted = StrUtils::trim(text)](const std::string& key) {
        return ui::phrase(key).find(wanted) != std::string::npos;
    };
    std::vector<int> ids;
    for (const SDTeachingCenter& lesson : SDTeachingCenter::GetIntTable())
        if (holdsText(lesson.teaching_title) || holdsText(lesson.teaching_desc))
            ids.push_back(lesson.teaching_id);
    return ids;
}

bool GetCurCourseStatus(const SDTeachingCenter& lesson) {
    // The required level itself is enough: with 10 asked for, a hero of level 9 is barred and one
    // of level 10 is not.
    return hero().expLevel() < lesson.unlocked_lv;
}

std::string unlockText(const SDTeachingCenter& lesson) {
    return ui::fill(ui::phrase("IDS_TEACHING_UNLOCK"), {{"[level]", lesson.unlocked_lv}});
}

void listLessons(Widget* view, const char* list, std::vector<int> ids) {
    // Must come before the rows are filled, since they look their lesson up by id. The list is a
    // copy, so the caller's stays whole.
    std::erase_if(ids, [](int id) { return !SDTeachingCenter::GetElementByIntId(id); });
    ui::fillList(view, list, "image_bg_1", ids, [](Widget* row, int id) {
        const SDTeachingCenter& lesson = SDTeachingCenter::row(id);
        ui::setPhrase(row, "label_repair_walls", lesson.teaching_title);
        ui::setPhrase(row, "label_recovery", lesson.teaching_desc);
        ui::setText(row, "Text_locklv", unlockText(lesson));
        ui::show(row, "Panel_lock", GetCurCourseStatus(lesson));
        // Click handlers learn the lesson from this tag alone.
        ui::setTag(row, "Panel_lock", id);
        ui::setTag(row, "button_detail", id);
    });
    ui::addListViewBar(view, list);
}

}  // namespace teaching
