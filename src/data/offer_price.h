#pragma once

// What an offer of the premium market or the black market costs: its special price when it has one.
template <class Offer>
int GetPriceNum(const Offer& offer) {
    return offer.trial_price > 0 ? offer.trial_price : offer.member_price;
}
