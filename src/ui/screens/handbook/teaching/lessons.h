// The lessons of SDTeachingCenter: their categories, the search in them, and the row that lists one.
#pragma once
#include <string>
#include <vector>

#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_TEACHING_CENTER_RESULT{230};

class Widget;
struct SDTeachingCenter;

namespace teaching {

struct Classification {
    int m_nType = 0;
    std::string m_strTypeTitle;  // a text key, that of its first lesson
    std::vector<int> m_vecTeachingIds;
};

std::vector<Classification> PaeseTypeData();  // in the order of their first lessons

// Those whose title or summary holds the text, to the letter.
std::vector<int> GetSearchVector(const std::string& text);

bool GetCurCourseStatus(const SDTeachingCenter& lesson);  // true while it is locked for the hero
std::string unlockText(const SDTeachingCenter& lesson);

// Copies of the view's "image_bg_1", whose button and lock bear the lesson's id. Unknown ids are left out.
void listLessons(Widget* view, const char* list, std::vector<int> ids);
void openLesson(const Widget& button);
void showSearchResult(const std::vector<int>& ids);

}  // namespace teaching
