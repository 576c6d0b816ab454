// The explanation behind an information button: a title and a text that scrolls.
#include "ui/common/notices/help.h"

#include "data/legacy/shop_data.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/widgets.h"

void ui::flushInfoBtnView(Node& owner, const std::string& title, const std::string& text, int jobId) {
    // The job's room and desc go on show as they stand, while title and text are looked up as keys
    // with ui::phrase. A caller who names a job may leave both strings empty, since neither is
    // used then.
    const bool isJob = jobId != -1;
    const JOB_POSITION_INFO& job = tables().m_flagshipJobs[jobId];
    Widget* view = UICommon::openCommonView(owner).showView("common/navrelUI_common_dialoghelp.csb");
    ui::setText(view, "label_item_name", isJob ? job.room : ui::phrase(title));
    ui::setParagraph(view, "label_info", isJob ? job.desc : ui::phrase(text));
    ui::addListViewBar(view, "list_info");
}
