// The explanation behind an information button: a title and a text that scrolls.
#include "data/legacy/shop_data.h"
#include "data/static/localization.h"
#include "ui/common/common.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"

namespace {

// The scene file gives the dialog its greatest height. A short text takes away what it leaves empty.
void fitHelpToText(Widget* view, float textHeight) {
    constexpr float LEAST_TEXT_HEIGHT = 84;
    const Widget* list = ui::find(view, "list_info");
    if (!list) return;
    const float spare = list->size().height - std::max(textHeight + 1, LEAST_TEXT_HEIGHT);
    if (spare <= 0) return;
    for (const char* name : {"panel_1", "list_info"})
        if (Widget* box = ui::find(view, name)) box->setSize({box->size().width, box->size().height - spare});
    for (const char* name : {"label_item_name", "button_close"})
        if (Widget* top = ui::find(view, name)) top->setY(top->position().y - spare);
}

}  // namespace

void UICommon::flushInfoBtnView(const std::string& title, const std::string& text, int jobId) {
    const bool isJob = jobId != -1;
    const JOB_POSITION_INFO& job = tables().m_flagshipJobs[jobId];
    Widget* view = showView("common/navrelUI_common_dialoghelp.csb");
    ui::setText(view, "label_item_name", isJob ? job.room : Localization::GetLocalDesc(title));
    fitHelpToText(
        view, ui::setParagraph(view, "label_info", isJob ? job.desc : Localization::GetLocalDesc(text)));
    ui::addListViewBar(view, "list_info");
}
