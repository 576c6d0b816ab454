// One lesson: its blocks of SDTeachingContent, some with a picture.
#include "data/static/records/guides.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/screens/handbook/article.h"
#include "ui/screens/handbook/teaching/lessons.h"

namespace {

// Goes through the whole of SDTeachingContent and appends a row for each block whose center_id is
// this lesson, in the order the table gives them. A lesson without blocks shows just its title.
class UITeachingDetail : public IUIBase {
public:
    explicit UITeachingDetail(int lessonId = 0) : m_nTeachingId(lessonId) {}

private:
    static const ButtonTable<UITeachingDetail> buttons;

    const int m_nTeachingId;

    void OnShow() override {
        use(buttons);
        ui::setPhrase(m_mainWidget, "label_title", SDTeachingCenter::row(m_nTeachingId).teaching_title);
        for (const SDTeachingContent& block : SDTeachingContent::GetIntTable())
            if (block.center_id == m_nTeachingId) append(block);
        ui::addListViewBar(m_mainWidget, "listview_content");
    }

    void append(const SDTeachingContent& block) {
        // Both an empty field and the text "0" stand for no picture.
        const bool hasPicture = !block.image.empty() && block.image != "0";
        // The two templates name their body label differently: panel_cont_1 has label_content
        // beside image_pic, and panel_cont_2 has label_content_2. The choice here and the one for
        // setArticleBody() below must therefore change together.
        Widget* item = ui::appendRow(ui::find<List>(m_mainWidget, "listview_content"),
            ui::find(
                m_mainWidget, hasPicture ? "panel_templates/panel_cont_1" : "panel_templates/panel_cont_2"));
        ui::setPhrase(item, "label_name", block.title);
        if (hasPicture) ui::setIcon(item, "image_pic", block.image);
        handbook::setArticleBody(
            item, hasPicture ? "label_content" : "label_content_2", ui::phrase(block.desc));
    }
};

const ButtonTable<UITeachingDetail> UITeachingDetail::buttons = {
    {"button_close", &UITeachingDetail::CloseMe}};

constexpr _E_WINDOWS _UI_TEACHING_CENTER_DETAIL{231};
const Window<UITeachingDetail> lessonWindow(_UI_TEACHING_CENTER_DETAIL);

}  // namespace

// The button must carry the lesson's id as its tag, since both the title and the blocks are looked
// up by it.
void teaching::openLesson(const Widget& button) {
    UIManager::OpenUI(_UI_TEACHING_CENTER_DETAIL, make<UITeachingDetail>(button.tag()));
}
