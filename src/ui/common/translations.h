// The languages that the players' community has translated.
#pragma once
#include "core/deployment.h"
#include "engine/device/device.h"

inline void openTranslationPage() {
    device::openAddress(deployment::value(deployment::TRANSLATION_PAGE));
}
