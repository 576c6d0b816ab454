// A screen without a life of its own, for the tests of what all screens share.
#pragma once
#include "core/scene_tags.h"
#include "engine/core/app.h"
#include "ui/common/base_replies.h"
#include "ui/framework/screen.h"

struct PlainScreen : UIBasicLayer {
    std::vector<JobIndex> ended;

    PlainScreen() { use(ui::baseReplies); }

    // In the running scene, as the screen of that place.
    static PlainScreen& at(SCENE_TAG place) {
        const auto screen = make<PlainScreen>();
        app().scene()->add(screen, 1, layerTag(place));
        return *screen;
    }

    void notifyCompleted(JobIndex job) override { ended.push_back(job); }
};
