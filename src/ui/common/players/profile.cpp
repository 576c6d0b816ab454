/*
 * Fills a view's labels and pictures from a profile, then hands the guild part to a helper that
 * picks one of two panels.
 */
#include "ui/common/players/profile.h"

#include "ui/framework/clocks.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/layout.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"

namespace {

// Only guildIcon decides between the panels: at 0 the one without a guild shows, and no icon path
// is asked for.
void showGuildOf(Widget* view, const PlayerProfile& player) {
    Widget *guild = ui::find(view, "panel_guild_right"), *none = ui::find(view, "panel_guild_no");
    ui::show(guild, "", player.guildIcon != 0);
    ui::show(none, "", player.guildIcon == 0);
    if (player.guildIcon != 0) ui::setIcon(guild, "image_guild_icon", getGuildIconPath(player.guildIcon));
    ui::setOneLine(guild, "label_guild_name", player.guildName);
    ui::placeBefore(guild, "image_guild_icon", "label_guild_name");

    Widget *invite = ui::find(none, "button_invite"), *label = ui::find(none, "label_guild_name");
    ui::show(invite, "", player.canInvite);
    // The hidden button still has its bounds, and its right edge becomes the label's new x.
    if (!player.canInvite && invite && label) label->setX(invite->bounds().right());
}

}  // namespace

void PlayerProfile::show(Widget* view) const {
    ui::setPortrait(view, "image_head", icon);
    ui::setNumber(view, "label_lv", level);
    ui::setNumber(view, "label_r_lv", fame);
    ui::setOneLine(view, "label_player_name", name);
    ui::setText(view, "label_bio_content",
        bio.empty() ? ui::phrase("IDS_PLAYER_CONTENT") : ui::literally(ui::withoutBreaks(bio)));
    // Has to follow the text, since the height to shrink to depends on what was just set.
    ui::shrinkToHeight(view, "label_bio_content");
    ui::setText(view, "label_played_time", ui::formatHourMinuteSecond(onlineSecs));
    showGuildOf(view, *this);
}
