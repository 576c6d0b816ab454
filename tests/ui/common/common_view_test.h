// An empty screen to show the shared pop-ups over.
#pragma once
#include "engine/ui/scroll.h"
#include "net/proto/message.h"
#include "support/screen_test.h"
#include "ui/common/pop_ups.h"

class CommonViewTest : public ScreenTest {
protected:
    UICommon& common() { return UICommon::openCommonView(*owner, false); }

    // A message with these values, good until the test ends.
    template <class M>
    const M& record(const std::string& json) {
        owner->last = nullptr;
        push<M>(json);
        records.push_back(std::move(owner->last));
        return *wire::as<M>(records.back().get());
    }

    int rowCount(std::string_view list) { return widget<List>(list) ? widget<List>(list)->count() : -1; }

    struct Owner : UIBasicLayer {
        wire::AnyMessage last;

        void onServerEvent(const Reply& reply) override {
            if (reply.message) last = wire::copy(*reply.message);
        }
    };

    const RefPtr<Owner> owner = put<Owner>();

private:
    std::vector<wire::AnyMessage> records;
};
