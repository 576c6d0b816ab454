// Where the currencies can be had that are neither silver nor gold.
#pragma once

enum class EarnedCurrency { battlePoints = 100001, tradePoints = 100002, sailorCoins = 100003 };

namespace ui {

void showWaysTo(EarnedCurrency currency);

}  // namespace ui
