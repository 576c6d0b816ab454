// The character: its creation, its window and its deletion.
#include "core/doors/handbook.h"
#include "core/doors/loading.h"
#include "core/doors/login.h"
#include "core/doors/novice_story.h"
#include "core/doors/sea.h"
#include "data/data_utils.h"
#include "data/models/account.h"
#include "data/models/fleet_place.h"
#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "data/static/records/cities.h"
#include "engine/input/keys.h"
#include "engine/ui/scroll.h"
#include "net/protocol.h"
#include "net/requests/account.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/common/typing/input_rules.h"
#include "ui/framework/prompt.h"
#include "ui/scenes/enter_game.h"
#include "ui/screens/login/windows.h"
#include "wire/account.h"

namespace {

// An entry or a tap that causes a request is followed by 0.3 seconds of game time, so the check
// after it sees the state the reply has left.
class Role : public ScreenTest {
protected:
    static AccountData& account() { return AccountData::getInstance(); }

    void tapAndWait(std::string_view name) {
        tap(name);
        seconds(0.3);  // the loading window outlasts the reply
    }

    // The record of sent messages is emptied before the typing, so a CheckName found afterwards is
    // about this name and not about one typed earlier in the test.
    void typeName(const std::string& name) {
        forgetSent();
        type("editbox_name", name);
        seconds(0.3);
    }

    std::string dismissTip() {
        const std::string said = text("label_dropitem_tiptext");
        tap("button_error_yes");
        return said;
    }
};

}  // namespace

TEST(HeroName, CountsBytesAndRefusesNineSigns) {
    // Length is counted in UTF-8 bytes, from 5 to 24: one three-byte Chinese character is too
    // short, two make 6 and pass. Signs come before length, so A& gets the tip about signs
    // although its 2 bytes are also too few. The byte E6 opens a three-byte sequence; a check that
    // skipped three bytes on its word would step over the quote behind it.
    const std::pair<std::string, std::string> cases[] = {
        {"", "TIP_USER_NAME_VAID_INVALID"}, {"Anne", "TIP_USER_NAME_VAID_SHORT"}, {"Annie", ""},
        {std::string(24, 'a'), ""}, {std::string(25, 'a'), "TIP_USER_NAME_VAID_LONG"},
        {"海", "TIP_USER_NAME_VAID_SHORT"}, {"海风", ""}, {"A&", "IDS_ENTER_CHARACTOR_NOT_TIP"},
        {"Annie\xE6'", "IDS_ENTER_CHARACTOR_NOT_TIP"},  // a broken character hides no sign
    };
    for (const auto& [name, tip] : cases)
        EXPECT_EQ(faultOfName(name) ? faultOfName(name)->tip : "", tip) << name;
}

TEST_F(Role, OnlyANameThatTheServerHasAcceptedLeadsOn) {
    openWindow(_UI_CREATEROLE_CHARACTOR);
    tapAndWait("button_next");
    EXPECT_EQ(dismissTip(), "TIP_USER_NAME_VAID_INVALID");

    typeName("  Annie ");
    EXPECT_STREQ(sent<wire::CheckName>()->name, "Annie");
    EXPECT_FALSE(sent<wire::GetRandNation>()) << "the keyboard alone led on";

    typeName("Taken");
    tapAndWait("button_next");
    EXPECT_FALSE(sent<wire::GetRandNation>());
    EXPECT_EQ(dismissTip(), "TIP_USER_NAME_REPEAT");

    // An accepted name does not lead on by itself either; the window waits for Next. A name typed
    // over an accepted one replaces it and is checked in its turn.
    typeName("Annie");
    EXPECT_TRUE(sees("UILoginCreaterRoleCharactor"));
    typeName("Bonny");
    tapAndWait("button_next");
    EXPECT_EQ(sentCount<wire::CheckName>(), 1);
    EXPECT_EQ(account().newCharacter.name, "Bonny");
    EXPECT_TRUE(sees("UILoginCreaterRoleHometown"));
}

TEST_F(Role, NextInTheMiddleOfTypingWaitsForASlowServer) {
    // The reply to the name check is kept until release(). Next is tapped while the name is still
    // being typed, and that tap must be remembered: a late answer is no refusal, so no tip
    // appears, and the reply alone then opens the next window.
    holdsBack<wire::CheckNameResult>();
    openWindow(_UI_CREATEROLE_CHARACTOR);
    tap("editbox_name");
    feedText("Annie");
    tap("button_next");
    seconds(1);
    EXPECT_FALSE(sees("label_dropitem_tiptext"));
    release();
    EXPECT_TRUE(sees("UILoginCreaterRoleHometown"));
}

TEST_F(Role, ThePortraitsGoRoundWithinTheChosenSex) {
    openWindow(_UI_CREATEROLE_CHARACTOR);
    for (const auto& [sex, arrow, first] :
        {std::tuple{"button_male", "button_left", 1}, {"button_female", "button_right", 5}}) {
        tap(sex);
        // Portraits 1 to 4 belong to the men, 5 to 8 to the women. Eight looks go round twice, so
        // a wrong wrap would add a foreign picture; for the women turn 5 expects 5 + 5 % 4 = 6.
        // Sets are compared, so the order is left open.
        std::set<std::string> seen, expected;
        for (int turn = 0; turn < 8; ++turn, tap(arrow)) {
            seen.insert(widget<Image>("image_head")->picture());
            expected.insert(getPlayerIconPath(first + turn % 4));
        }
        EXPECT_EQ(seen, expected);
    }
}

TEST_F(Role, AllChoicesReachTheServer) {
    // The mate's number depends on the sex too: 1 and 2 go with a man, 3 and 4 with a woman.
    // Buttons and panels are mixed, since a tap on either has to choose.
    const std::tuple<const char*, const char*, int, int> cases[] = {{"button_male", "button_battle", 1, 1},
        {"button_male", "panel_business", 1, 2}, {"button_female", "panel_battle", 2, 3},
        {"button_female", "button_business", 2, 4}};
    for (const auto& [sexButton, mateButton, gender, mate] : cases) {
        openWindow(_UI_CREATEROLE_CHARACTOR);
        tap(sexButton);
        const std::string portrait = widget<Image>("image_head")->picture();
        typeName("Annie");
        for (const char* step : {"button_next", "button_flag_4", "button_setoff", mateButton})
            tapAndWait(step);
        // Goes back from the first mate to the character and forward again without choosing
        // anything anew, so the name, portrait, nation and mate must survive their windows being
        // left.
        for (const char* backAndForth : {"button_previous_firstmate", "button_return", "button_next",
                 "button_setoff", "button_done_firstmate"})
            tapAndWait(backAndForth);
        ASSERT_EQ(sentCount<wire::InsertUserName>(), 1);
        EXPECT_EQ(sent<wire::InsertUserName>()->gender, gender);
        EXPECT_EQ(getPlayerIconPath(sent<wire::InsertUserName>()->iconIdx), portrait);
        EXPECT_EQ(sent<wire::CreateCharacter>()->companionType, mate);
        EXPECT_EQ(sent<wire::CreateCharacter>()->nationIdx, 4);
    }
}

TEST_F(Role, TheSuggestedNationIsMarkedAndALockedOneCannotBeChosen) {
    clearRows<SDCityResPath>();
    answers<wire::GetRandNationResult>(R"({"nation": 3})");
    openWindow(_UI_CREATEROLE_HOMETOWN);
    EXPECT_TRUE(sees("button_flag_3/checkbox") && sees("button_right") && !sees("button_left"));
    tapAt(widget("panel_flag_2")->toWorld({4, 4}));
    EXPECT_TRUE(sees("button_flag_2/checkbox") && !sees("button_flag_3/checkbox"));

    tap("button_right");
    EXPECT_TRUE(sees("button_left") && !sees("button_right"));
    // The sixth nation is locked: the tip comes up and the city stays that of nation 2, chosen
    // before.
    tap("button_flag_6");
    EXPECT_EQ(dismissTip(), "TIP_CREATE_HOMETOWN");
    EXPECT_EQ(text("label_city_name"), "IDS_CITY_2");

    widget<List>("listview_30")->setSize({2000, 140});
    frames();
    EXPECT_FALSE(sees("button_left") || sees("button_right")) << "with nothing to scroll";
}

TEST_F(Role, DeletionIsConfirmedAndThenPlayCreatesAnother) {
    putText("TIP_LOADING_DEL_NUM", "[num] left");
    hero().heroName = "Annie";
    openWindow(_UI_MANAGEROLE);
    // A reply without remainNum counts as no deletion left, so the player gets a tip and no
    // question.
    answers<wire::CheckDeleteCharactersNumResult>("{}");
    tapAndWait("button_del");
    EXPECT_EQ(dismissTip(), "TIP_LOGIN_DELETE_USER");

    answers<wire::CheckDeleteCharactersNumResult>(R"({"remainNum": 3})");
    tapAndWait("button_del");
    EXPECT_EQ(text("listview_content/1"), "3 left");
    tapAndWait("button_s_no");
    EXPECT_FALSE(sent<wire::DeleteUser>());
    EXPECT_EQ(text("label_player_name"), "Annie");

    // A refused deletion must leave needCreateCharacter false, or the player would be sent to
    // create a character while the old one still exists.
    refuses<wire::DeleteUserResult>(1);
    tapAndWait("button_del");
    tapAndWait("button_s_yes");
    EXPECT_EQ(sent<wire::DeleteUser>()->deleteAccount, 2);
    EXPECT_EQ(askedFor(_UI_TIP), "TIP_CENTER_OPERATE_FAIL");
    EXPECT_FALSE(account().needCreateCharacter);

    answers<wire::DeleteUserResult>("{}");
    tapAndWait("button_del");
    tapAndWait("button_s_yes");
    EXPECT_TRUE(sees("image_no_role") && !sees("image_account"));
    tap("button_play");
    EXPECT_TRUE(sees("UILoginCreaterRoleCharactor"));
}

TEST_F(Role, ANationIsDrawnWhenNoneIsSuggested) {
    refuses<wire::GetRandNationResult>(1);
    openWindow(_UI_CREATEROLE_HOMETOWN);
    tap("button_setoff");
    // No nation was suggested and no flag tapped. The check is a range because the draw varies;
    // the locked nation 6 lies outside it.
    EXPECT_TRUE(account().newCharacter.nation >= 1 && account().newCharacter.nation <= 5);
}

TEST_F(Role, AfterAnUpdateTheChangeLogComesFirstAndLeadsOn) {
    DataUtils::SetBoolForKey("CHANG_LOG", true, Scope::device);
    openWindow(_UI_LOGIN);
    request::SendTokenLogin("anne@example.org", "token");
    settle();
    seconds(0.3);
    EXPECT_TRUE(askedFor(_UI_UPDATE_LOG));
    ASSERT_FALSE(sees("UILoginManageRole"));
    tap("UIUpdateLog/button_back");
    frames();
    EXPECT_TRUE(sees("UILoginManageRole") && !sees("UIUpdateLog"));
}

TEST_F(Role, PlayLeadsWhereTheLoginLeftThePlayer) {
    hang(doors::placeExists, [](SCENE_TAG) { return true; });
    const auto& loaded = watch(doors::sceneLoading);
    const auto& stories = watch(doors::beginNoviceStory);
    const auto& seas = watch(doors::seaLayer);

    // In these cases status 1 is where the stage decides: a novice at stage 0 gets the story, at
    // stage 8 the guided city. Status 0 gives the story even at stage 5, and the others lead to
    // the city.
    const struct {
        int status, stage;
        bool isNovice;
        std::optional<SCENE_TAG> place;  // none: the story
    } cases[] = {{0, 5, true, {}}, {1, 0, true, {}}, {1, 8, true, SCENE_TAG::guidedCity},
        {2, 9, true, SCENE_TAG::city}, {2, 4, false, SCENE_TAG::city}, {3, 4, true, SCENE_TAG::city},
        {-1, 0, true, SCENE_TAG::city}};

    for (const auto& [status, stage, isNovice, place] : cases) {
        // The lists keep the calls of earlier cases, so only a size that has grown shows that
        // loaded.back() belongs to this one.
        const size_t placesBefore = loaded.size(), storiesBefore = stories.size();
        protocol().isNovice = isNovice;
        DataUtils::SetIntForKey("STAGELEVEL", stage, Scope::player);
        enterGame(status);
        EXPECT_EQ(stories.size() > storiesBefore, !place) << status << ", " << stage;
        EXPECT_EQ(
            loaded.size() > placesBefore ? std::optional(std::get<0>(loaded.back())) : std::nullopt, place)
            << status << ", " << stage;
    }
    frames();

    protocol().isNovice = false;
    fleet().isAtSea = true;
    openWindow(_UI_MANAGEROLE);
    tap("button_play");
    ASSERT_EQ(seas.size(), 1u);
    EXPECT_EQ(std::get<0>(seas[0]), Point()) << "where the server says";
}
