// The languages that the players' community has translated.
#pragma once
#include "core/deployment.h"
#include "core/platform/utils.h"
#include "engine/device/device.h"

inline bool isTranslatedByPlayers(int language) {
    return language > LANGUAGE_SIMPLIFIED_CHINESE && language != LANGUAGE_TRADITIONAL_CHINESE;
}

inline void openTranslationPage() {
    device::openAddress(deployment::value(deployment::TRANSLATION_PAGE));
}
