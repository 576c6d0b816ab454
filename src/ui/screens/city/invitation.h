// The invitation of friends: the entry in the event column, the bonus for it, and the way to invite more.
#pragma once
#include "ui/screens/city/visit.h"

class Invitation : public CityPart {
public:
    explicit Invitation(CityVisit& visit) : CityPart(visit) { use(buttons, replies); }

private:
    static const ButtonTable<Invitation> buttons;
    static const ReplyTable<Invitation> replies;

    void openGetFaceBookReward();
    void inviteBonusGiven();
    void openFacebookInviteOthers(int bonus);
    void inviteOthers();
};
