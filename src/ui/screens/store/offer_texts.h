// What the store calls its offers, shows of them and says about them. Its services are in no table of things.
#pragma once
#include <optional>
#include <string>

#include "data/picture_paths.h"
#include "ui/common/notices/costs.h"
#include "ui/screens/store/offers.h"

class Widget;

// The server's numbers for the drop-rate boost that is running.
enum class RunningBoost : int { none = 0, low = 1, high = 2 };

NameAndPath nameAndPictureOf(const StoreOffer& offer);
std::optional<std::string> explanationOf(const StoreOffer& offer);  // none for a thing: it has its details

bool isSoldSingly(const StoreOffer& offer);  // by a question, without a choice of how many
CostQuestion questionAbout(const StoreOffer& offer, RunningBoost running);

std::string currencyPictureOf(const StoreOffer& offer);
void showOfferPicture(Widget* image, const std::string& picture);  // as high as the image, in its own shape

std::string categoryName(StoreCategory category);
std::string reductionText(int discount, int language);
