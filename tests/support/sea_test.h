// A player at sea. The fleet leaves from the middle of an empty ocean, at 1 unit a frame, with 20 sailors and
// 100 supplies, and the server's reports agree. What a test names is laid over that:
//
//     UISailManage& sea = putToSea(R"("sailorCount": 0)", R"({"type": 2, "x": 5000, "y": 31000, "r": 50})");
#pragma once
#include "core/scene_tags.h"
#include "engine/ui/controls.h"
#include "support/screen_test.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/sail_manage.h"
#include "ui/screens/sailing/ship/ship.h"
#include "wire/sailing.h"

class SeaTest : public ScreenTest {
protected:
    static constexpr Point START = {5000, 5000};  // the server's (5000, 31000)

    SeaTest() { reports(); }

    // `members` are those of a json object, `events` the rows of a list.
    static std::string departure(const std::string& members = "", const std::string& events = "") {
        return R"({"shipId": 1, "ship_unique_id": 77, "shipX": 5000, "shipY": 31000, "speed": 100, "shipNum": 1,
            "sailorCount": 20, "maxSailorCount": 30, "tatalSupply": 100, "maxTotalSupply": 200,
            "blockInfo": {"x": 4000, "y": 30000, "width": 2000, "height": 2000, "eventVersion": 5, "events": [)" +
               events + R"(]}, "$cases": [{)" + members + "}]}";
    }

    void reports(const std::string& members = "") {
        answers<wire::GetNextMapBlockResult>(R"({"totalSailors": 20, "maxSailorNum": 30, "currentSupply": 100,
            "maxSupply": 200, "sail_speed": 100, "$cases": [{)" +
                                             members + "}]}");
    }

    // Returns when the sea takes touches.
    UISailManage& show(const RefPtr<UISailManage>& made) {
        scene().add(made, 1, layerTag(SCENE_TAG::sea));
        settle();
        seconds(0.2);
        return *made;
    }

    UISailManage& putToSea(const std::string& members = "", const std::string& events = "") {
        answers<wire::LeaveCityResult>(departure(members, events));
        return show(UISailManage::create());
    }

    static UISailManage& sea() { return *UISailManage::onShow(); }

    static Voyage& voyage() { return sea().voyage(); }

    static UIShip& ship() { return *sea().ship(); }

    static UISailHUD& hud() { return *sea().hud(); }

    static void tapSea(Point fromShip) { tapAt(ship().worldPosition() + fromShip); }

    // Frames, at most for a minute.
    static bool sailsUntil(const std::function<bool()>& condition) {
        for (int frame = 0; frame < 60 * 60 && !condition(); ++frame) frames();
        return condition();
    }
};
