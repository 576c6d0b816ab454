// A receiver is the table of what the replies of one area do. All rows of a reply's type act, in their order:
//
//     on<wire::PlayDiceResult>(&GambleDetailData::ParsePlayDiceDetail),  // refused ones too
//     onAgreed<wire::BuyCityLicenseResult>(licenceBought),
//
// A model gets refused replies too, and tests `failed` itself; onAgreed is for all else.
//
// What acts is a member of a model or a function. It takes the message, the message and the Reply, or
// nothing. Time-outs and lost links reach no row. Only the source files of this folder include this header.
#pragma once
#include "core/events.h"
#include "net/proto/message.h"
#include "net/receivers/manager.h"
#include "ui/framework/window_manager.h"

namespace receivers {

using When = NRNetRecver::When;

template <class Model, class Function>
Model& modelOf(Function Model::*) {
    return Model::getInstance();
}

template <class M, class Act>
void perform(const Act& act, const Reply& reply) {
    const M& message = *wire::as<M>(reply.message);
    if constexpr (std::is_member_function_pointer_v<Act>)
        (modelOf(act).*act)(message);
    else if constexpr (std::is_invocable_v<Act, M, Reply>)
        act(message, reply);
    else if constexpr (std::is_invocable_v<Act, M>)
        act(message);
    else
        act();
}

template <class M, class Act>
NRNetRecver::Row on(Act act, When when = When::always) {
    return {wire::type<M>.descriptor, when, [act](const Reply& reply) { perform<M>(act, reply); }};
}

template <class M, class Act>
NRNetRecver::Row onAgreed(Act act) {
    return on<M>(act, When::agreed);
}

// Their order is that of manager.cpp.
NRNetRecver NRHeroRecver();
NRNetRecver NRAccountRecver();
NRNetRecver NRTaskRecver();
NRNetRecver NRCityRecver();
NRNetRecver NRErrorCodeRever();
NRNetRecver NRSailRecver();
NRNetRecver NRGambleRecver();
NRNetRecver NRLandWarriorRecver();
NRNetRecver NRJsonRecver();
NRNetRecver NRCenterCharactorRecver();
NRNetRecver NRShipRecver();
NRNetRecver NRActivityEventRecver();
NRNetRecver NRCharactorEquipRecver();
NRNetRecver NRUnionRecver();
NRNetRecver NRPlantationRecver();
NRNetRecver NRPurseRecver();

}  // namespace receivers
