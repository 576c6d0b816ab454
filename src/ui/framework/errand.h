// One request in the name of a screen or window, with what follows from the answer. So a question that many
// of them ask is written once:
//
//     request::buyCityLicense(Errand::under<wire::BuyCityLicenseResult>(owner, bought, refused));
//
// It is a child of the owner until the answer has come, and the functions never run once the owner has gone.
#pragma once
#include <functional>

#include "engine/core/cause.h"
#include "net/proto/message.h"
#include "net/receivers/error_handler.h"
#include "ui/framework/screen.h"

class Errand : public UIBasicLayer {
public:
    using Refused = std::function<void(int code)>;  // only what is for the page to tell

    explicit Errand(std::function<void(const Reply&)> answered) : answered(std::move(answered)) {}

    template <class Result>
    static Errand* under(Node& owner, std::function<void(const Result&)> done, Refused refused = nullptr) {
        const auto errand =
            make<Errand>([done = std::move(done), refused = std::move(refused)](const Reply& reply) {
                const Because now(Cause::game);  // it is done: what is asked now only shows the change
                const auto* result = wire::as<Result>(reply.message);
                if (!reply.failed && result) done(*result);
                if (refused && NRErrorHandler::isForPage(reply)) refused(reply.failed);
            });
        owner.add(errand);
        return errand.get();
    }

private:
    const std::function<void(const Reply&)> answered;

    void onServerEvent(const Reply& reply) override {
        if (reply.asker != this) return;
        answered(reply);
        remove();
    }
};
