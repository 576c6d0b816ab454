/*
 * Drives the mailbox and the letter composer by taps and typing, with the server's replies laid
 * down as JSON, and checks what the player is told, which request went out and what the hero owns
 * afterwards. A reply has to be set before the step that causes its request. The mail opens over a
 * scene in the city or at sea, because the place decides whether ships can be handed over. Tests
 * that set no list of their own rely on the mailbox that the test support provides, with its
 * notices 11 to 14.
 */
#include "core/doors/mail.h"

#include "core/doors/main_city.h"
#include "core/doors/sea.h"
#include "core/global_state.h"
#include "data/models/hero.h"
#include "engine/ui/table.h"
#include "net/requests/mail.h"
#include "support/plain_screen.h"
#include "support/screen_test.h"
#include "ui/framework/prompt.h"
#include "wire/battle.h"
#include "wire/mail.h"
#include "wire/pirates.h"
#include "wire/players.h"

namespace {

using Ids = std::vector<int>;

class MailScreen : public ScreenTest {
protected:
    // One label serves two kinds of message: a toast goes by itself, so tests wait 2.5 seconds
    // before they expect the next, while a notice has a button to press.
    static constexpr const char *TOAST = "label_dropitem_tiptext", *NOTICE = TOAST;
    static constexpr const char* SHIP_AND_SILVER = R"({"system": [
        {"mailId": 1, "title": "x", "attachType": 1, "attachId": 2, "attachAmount": 1, "canTakeAttachment": 1},
        {"mailId": 2, "title": "y", "coinNum": 50, "canTakeAttachment": 1}]})";

    void openMail(SCENE_TAG place = SCENE_TAG::city) {
        if (!screenOf(place)) PlainScreen::at(place);
        doors::openEmailView();
        settle();
    }

    void openLetters() {
        openMail();
        tap("button_inbox");
    }

    Ids marked(MailAction action) const {
        const auto* request = sent<wire::MarkMailStatus>();
        // An empty result stands for no request as well as for one with another action, so
        // comparing the ids checks the action too.
        if (!request || request->action != int(action)) return {};
        return {request->mailIds, request->mailIds + request->n_mailIds};
    }

    void write(const std::string& receiver, const std::string& subject) {
        type("editbox_player_name", receiver);
        type("editbox_subject", subject);
    }
};

TEST_F(MailScreen, ALetterIsReadItsAttachmentTakenAndItIsDeleted) {
    globalState().blockedIds = {22};
    openLetters();
    EXPECT_EQ(text("label_inbox"), "TIP_EMAIL_INBOX_BUTTON_TEXT(1)") << "the blocked player's letter counts";

    tap("listview_mail/table_rows/0/panel_player");
    EXPECT_EQ(marked(MailAction::read), Ids{1});
    EXPECT_TRUE(sent<wire::CheckMailBox>());
    EXPECT_EQ(text("label_inbox"), "TIP_EMAIL_INBOX_BUTTON_TEXT");
    press("panel_attach/button_takeall");
    EXPECT_EQ(marked(MailAction::fetchAttachments), Ids{1});
    EXPECT_EQ(text("panel_attach/button_takeall"), "TIP_EMAIL_TAKEED_ALL");
    EXPECT_EQ(hero().coins(), 52500);

    seconds(2.5);
    tap("button_delete");
    press("button_confirm_yes");
    EXPECT_EQ(marked(MailAction::erase), Ids{1});
    EXPECT_FALSE(sees("button_reply"));
    EXPECT_EQ(text("listview_mail/table_rows/0/label_subject"), "Thank you");
}

TEST_F(MailScreen, AYesHitsTheMailThatWasAskedAboutWhateverTheListHoldsByThen) {
    openMail();
    tap("listview_mail/table_rows/1/button_delete");
    // The list is exchanged while the question is open. Row 1 was mail 12 and is mail 2 now; a
    // question that kept the row instead of the id would erase the wrong one.
    answers<wire::GetMailListResult>(SHIP_AND_SILVER);
    request::getMailList(scene().child("email"));
    settle();
    press("button_confirm_yes");
    EXPECT_EQ(marked(MailAction::erase), Ids{12});
    EXPECT_EQ(text("listview_mail/table_rows/1/label_subject"), "y");
}

TEST_F(MailScreen, ShipsAreHandedOverOnlyInAFriendlyCity) {
    constexpr int CITY = 3, VILLAGE = 12;

    const struct {
        SCENE_TAG place;
        int city;
        bool isHostile;
        std::string where;
    } CASES[] = {{SCENE_TAG::city, VILLAGE, false, "VILLAGE"}, {SCENE_TAG::city, CITY, true, "ENEMY_CITY"},
        {SCENE_TAG::sea, CITY, false, "SEA"}};

    for (const auto& visit : CASES) {
        restart();
        answers<wire::GetMailListResult>(SHIP_AND_SILVER);
        hero().lastCityId = visit.city;
        hang(doors::isCityHostile, [&] { return visit.isHostile; });
        openMail(visit.place);

        tap("listview_mail/table_rows/0/button_take");
        EXPECT_EQ(text(TOAST), "TIP_EAMIL_TAKE_SHIP_FAILED_AT_" + visit.where);
        EXPECT_FALSE(sent<wire::MarkMailStatus>());
        seconds(2.5);
        // Taking everything leaves out mail 1, the ship, and asks for the silver alone. The second
        // time only the ship remains, so the toast reports a failure.
        tap("button_takeall");
        EXPECT_EQ(marked(MailAction::fetchAttachments), Ids{2});
        EXPECT_EQ(text(TOAST), "TIP_EAMIL_TAKEALL_ITEM_SUCCESS_WITHOUT_SHIP_AT_" + visit.where);
        seconds(2.5);
        tap("button_takeall");
        EXPECT_EQ(text(TOAST), "TIP_EAMIL_TAKEALL_ITEM_FAILED_WITHOUT_SHIP_AT_" + visit.where);
    }
}

TEST_F(MailScreen, AFullBagKeepsWhatWasTakenAndLeavesTheRest) {
    answers<wire::GetMailListResult>(SHIP_AND_SILVER);
    // The reply is failure and success at once: mail 2 was taken and the silver now stands at 77,
    // while mail 1 did not fit. Both parts must be applied, or row 1 would offer its silver again.
    answers<wire::MarkMailStatusResult>(R"({"failed": 104, "succRecvMailIds": [2], "userCoins": 77})");
    openMail();
    tap("button_takeall");
    EXPECT_EQ(text(NOTICE), "TIP_MAIL_DELETEALL_EXCREATE_BAG_FULL");
    EXPECT_EQ(hero().coins(), 77);
    press("button_error_yes");
    EXPECT_FALSE(widget("listview_mail/table_rows/1/button_take")->touchable());

    tap("listview_mail/table_rows/0/button_take");
    EXPECT_EQ(text(NOTICE), "TIP_EXCREATE_BAG_FULL");
    press("button_error_yes");
    tap("button_deleteall");
    EXPECT_EQ(text(NOTICE), "TIP_MAIL_DELETEALL_HAVE_SOMETHING_UNTAKEN");
}

TEST_F(MailScreen, APrizeShowsItsOwnAmountsAndAFourthSlotStaysWithItsMail) {
    // Mails 1 and 2 carry their prizes inside the message, so the window for mail 1 must show 30
    // coins and not the 99 of its neighbour. Mail 3 fills four slots, counted from 0, so its
    // goldNum of 4 stands in b_item_3; row 0 must show no slot.
    answers<wire::GetMailListResult>(R"({"system": [
        {"mailId": 1, "title": "14", "message": "{\"coins\": 30, \"golds\": 2}", "canTakeAttachment": 1},
        {"mailId": 2, "title": "14", "message": "{\"coins\": 99}", "canTakeAttachment": 1},
        {"mailId": 3, "attachId": 21, "attachType": 3, "fame": 1, "sailor_coin": 2, "goldNum": 4}]})");
    openMail();
    EXPECT_EQ(text("listview_mail/table_rows/2/b_item_3/text_item_num"), "4");
    EXPECT_FALSE(sees("listview_mail/table_rows/0/b_item_0"));
    tap("listview_mail/table_rows/0/button_take");
    EXPECT_EQ(text("image_items_bg_2"), "2");
    EXPECT_EQ(text("image_items_bg_3"), "30");
}

TEST_F(MailScreen, ALongNoticeHasTheRoomOfItsCardAndOpensWhole) {
    std::string words;
    for (int word = 0; word < 400; ++word) words += "word" + std::to_string(word) + " ";
    answers<wire::GetMailListResult>(
        R"({"system": [{"mailId": 1, "title": "News", "message": ")" + words + "\"}]}");
    openMail();
    shot("mail_long_notice");
    tap("listview_mail/table_rows/0/label_content");
    EXPECT_EQ(text("label_info"), words);
}

TEST_F(MailScreen, FameIsNotTakenForTheEscortThatHasItsNumber) {
    // The 15 is an amount of fame. The slot must keep its kind along with the number, or the
    // number would be looked up as an id.
    answers<wire::GetMailListResult>(R"({"system": [{"mailId": 1, "fame": 15}]})");
    openMail();
    tap("b_item_0");
    EXPECT_EQ(text("label_item_name"), "TIP_MAIL_FAME_TITLE");
}

TEST_F(MailScreen, AGiftIsReturnedToFriendsOnly) {
    // Both messages hold 22, but only the object with sender_cid leads to a friend; the bare list
    // is answered like a stranger's gift.
    answers<wire::GetMailListResult>(R"({"system": [{"mailId": 1, "title": "12", "message": "[22]"},
        {"mailId": 2, "title": "12", "message": "{\"sender_cid\": 22}"}]})");
    openMail();
    tap("listview_mail/table_rows/0/button_getgift_reply");
    EXPECT_EQ(text(TOAST), "TIP_NOT_FRIEND_CANNOT_SEND_GIFT");
    seconds(2.5);
    tap("listview_mail/table_rows/1/button_getgift_reply");
    ASSERT_EQ(sentCount<wire::SendActivitiesGift>(), 1);
    EXPECT_EQ(sent<wire::SendActivitiesGift>()->recipientsCid, 22);
    EXPECT_FALSE(widget("listview_mail/table_rows/1/button_getgift_reply")->bright());
}

TEST_F(MailScreen, WhatStrangersWroteStaysOnItsLineAndIsNoMarkup) {
    // The escaped line break in the name is shown as a blank, while the tags stay readable as
    // plain text. The subject of 900 letters is cut and ends in dots, so that it fits the height
    // of its label.
    answers<wire::GetMailListResult>(R"({"inbox": [{"mailId": 1, "peerName": "<html><u>A\nB</u></html>",
        "title": ")" + std::string(900, 'W') +
                                     R"("}]})");
    openLetters();
    EXPECT_EQ(text("label_player_name"), "<html><u>A B</u></html>");
    const Text* subject = widget<Text>("label_subject");
    EXPECT_LE(subject->textSize().height, subject->size().height);
    EXPECT_TRUE(text("label_subject").ends_with("W..."));
}

TEST_F(MailScreen, LeavingReadsAllNoticesAndARefusedListLeavesNothingBehind) {
    const auto& polls = watch(doors::updateMailNumber);
    openMail();
    tap("button_back");
    // Going back marks the four notices in one request, though none of them was opened, and the
    // number of mails is updated once.
    EXPECT_EQ(marked(MailAction::read), (Ids{11, 12, 13, 14}));
    EXPECT_EQ(polls.size(), 1u);

    refuses<wire::GetMailListResult>(1);
    openMail();
    EXPECT_FALSE(scene().child("email"));
}

TEST_F(MailScreen, ARevengeNeedsATargetAndABattle) {
    openMail();
    tap("button_battlelog");
    EXPECT_FALSE(sees("button_takeall"));
    EXPECT_FALSE(widget("listview_mail/table_rows/2/button_revenge")->touchable());
    // Each reply stops the revenge for another reason: no ship, looting forbidden, and an empty
    // one that brings no battle data.
    for (const auto& [reply, notice] : {std::pair(R"({"failed": 1})", "TIP_LOOT_PLAYER_HAVE_NO_SHIP"),
             {R"({"info": {"lootForbid": 1}})", "TIP_CANNOT_LOOT_PLAYER_INFO"},
             {"{}", "TIP_SERVER_DATA_FIAL"}}) {
        answers<wire::FindLootPlayerResult>(reply);
        tap("listview_mail/table_rows/0/button_revenge");
        EXPECT_EQ(text(NOTICE), notice);
        press("button_error_yes");
    }
    answers<wire::FindLootPlayerResult>(R"({"battleData": {"morale": 2500}})");
    // The reply is complete now, but during an encounter the battle is put off; the same tap works
    // once the encounter is over.
    hang(doors::isInEncounter, [] { return true; });
    tap("listview_mail/table_rows/0/button_revenge");
    EXPECT_EQ(text(NOTICE), "TIP_REVENGE_LATER");
    press("button_error_yes");
    hang(doors::isInEncounter, [] { return false; });
    tap("listview_mail/table_rows/0/button_revenge");
    ASSERT_TRUE(hero().lastFightResult);
    EXPECT_EQ(hero().lastFightResult->morale, 2500);
}

TEST_F(MailScreen, ALetterIsCheckedBeforeItGoes) {
    hero().heroName = "Anne";
    // This is more than a signed 32-bit number can hold (2,147,483,647), so the label shows
    // whether the silver stays wide on its way.
    owns({.coins = 3'000'000'000, .golds = 0});
    openLetters();
    tap("button_write");
    EXPECT_EQ(text("panel_silver/label_silver_num"), "3,000,000,000");
    // The receiver is checked before the subject. Capitals count in the comparison with the hero's
    // own name: anne is not Anne, so it passes and the empty subject is the next fault.
    for (const auto& [receiver, notice] : {std::pair("", "TIP_EMAIL_SEND_TO_NULL"),
             {"Anne", "TIP_EMAIL_SEND_TO_MYSELF"}, {"anne", "TIP_EMAIL_SEND_TITLE_NULL"}}) {
        write(receiver, "");
        tap("button_send");
        EXPECT_EQ(text(NOTICE), notice);
        press("button_error_yes");
    }
    type("editbox_subject", "a <font> b");
    EXPECT_EQ(text(NOTICE), "TIP_INPUT_ILLEGAL_CHARACTER");
    press("button_error_yes");

    write("Nobody", "Hello");
    // At level 9 silver cannot be enclosed: the amount goes back to 0 and nothing is sent. At
    // level 10 the typed 01500 goes out as 1500. The break leaves the refused letter and its
    // notice in place for the checks below.
    for (const int level : {9, 10}) {
        owns({.exp = DataUtils::GetLevelExp(level)});
        tap("panel_enclosed/label_silver_num");
        seconds(0.5);
        tapDigits("01500");
        tap("button_numpad_yes");
        press("button_send");
        if (level == 10) break;
        EXPECT_EQ(text("panel_enclosed/label_silver_num"), "0");
        EXPECT_FALSE(sent<wire::SendMail>());
        frames(2);
        UIManager::CloseUI(UIManager::GetUIInst(_UI_TIP_ONE));
    }
    ASSERT_TRUE(sent<wire::SendMail>());
    EXPECT_EQ(sent<wire::SendMail>()->coinNum, 1500);
    EXPECT_EQ(text(NOTICE), "TIP_EMAIL_SENDTO_EMAIL_FAIL");
    EXPECT_EQ(text("editbox_subject"), "Hello");
}

TEST_F(MailScreen, AReplyKeepsItsAddressAndCarriesAStack) {
    openLetters();
    tap("listview_mail/table_rows/1/panel_player");
    press("button_reply");
    EXPECT_FALSE(sees("button_choose"));
    // The text is typed only to be wiped by button_rewrite, which must spare the receiver of a
    // reply.
    type("editbox_content", "Never mind");
    tap("button_rewrite");
    tap("button_items");
    press("button_miscs");
    tap("listview_item/table_rows/0/panel_itemdetails");
    // The slider starts at the whole stack, so confirming it untouched encloses all 5.
    EXPECT_EQ(text("label_dropitem_num"), "5/5");
    press("button_Slider_yes");
    press("button_send");
    const auto* letter = sent<wire::SendMail>();
    ASSERT_TRUE(letter);
    EXPECT_STREQ(letter->receiverName, "Tomas Reyne");
    EXPECT_STREQ(letter->message, "");
    EXPECT_EQ((Ids{letter->attachType, letter->attachId, letter->attachAmount}), (Ids{3, 820, 5}));
    EXPECT_FALSE(sees("button_send"));
}

TEST_F(MailScreen, AComposerAloneKeepsItsLetterUntilThatIsSent) {
    // The composer is opened without the mailbox. A refusal must leave the letter for a second
    // try; the accepted one closes the window, and the hero's silver becomes the 5 from the reply.
    refuses<wire::SendMailResult>(99);
    doors::sendEmailToPlayer("Maren");
    type("editbox_subject", "Hello");
    tap("button_send");
    EXPECT_EQ(askedFor(_UI_TIP), "TIP_CENTER_OPERATE_FAIL");
    EXPECT_EQ(text("editbox_subject"), "Hello");
    seconds(3);
    answers<wire::SendMailResult>(R"({"userCoins": 5})");
    tap("button_send");
    EXPECT_FALSE(sees("button_send"));
    EXPECT_EQ(hero().coins(), 5);
    EXPECT_EQ(askedFor(_UI_TIP), "TIP_EMAIL_SENDTO_EMAIL_SUCCESS");
}

}  // namespace
