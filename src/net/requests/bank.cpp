/*
 * Packs the arguments of each bank request into one wire message and passes it with the asker to
 * send(). Nothing is kept between calls, and amounts go out as given.
 */
#include "net/requests/bank.h"

#include "net/requests/send.h"
#include "wire/bank.h"

void request::depositMoney(int64_t money, bool isPersonal, Asker asker) {
    send(wire::DepositMoney{.money = money, .isPersonal = isPersonal}, asker);
}

void request::withdrawMoney(int64_t money, bool isPersonal, int receiver, Asker asker) {
    // Receiver 0 leaves has_target_cid false, so the message counts as having no target; receiver
    // 42 sets it and puts 42 in target_cid.
    send(wire::WithdrawMoney{.money = money,
             .isPersonal = isPersonal,
             .has_target_cid = receiver != 0,
             .target_cid = receiver},
        asker);
}

void request::depositItem(int id, int iid, int type, int num, bool isPersonal, Asker asker) {
    // The message orders its fields differently from the parameters: id 8, iid 31, type 2 and num
    // 5 are matched by name, not by place.
    send(wire::DepositItem{.id = id, .type = type, .isPersonal = isPersonal, .iid = iid, .num = num}, asker);
}

void request::withdrawItem(int id, int type, int num, bool isPersonal, int receiver, Asker asker) {
    send(wire::WithdrawItem{.id = id,
             .type = type,
             .isPersonal = isPersonal,
             .num = num,
             .has_target_cid = receiver != 0,
             .target_cid = receiver},
        asker);
}

void request::expandBank(bool isPersonal, Asker asker) {
    send(wire::ExpandBank{.isPersonal = isPersonal}, asker);
}

void request::getBankInfo(bool isPersonal, Asker asker) {
    send(wire::GetBankInfo{.isPersonal = isPersonal}, asker);
}

void request::getBankLog(bool isPersonal, Asker asker) {
    send(wire::GetBankLog{.isPersonal = isPersonal}, asker);
}

void request::buyInsurance(int64_t count, int days, int percent, int protectDelegate, Asker asker) {
    send(
        wire::BuyInsurance{
            .count = count, .days = days, .percent = percent, .protectDelegate = protectDelegate},
        asker);
}
