#pragma once
#include "engine/graphics/animation.h"

Animation blinkStar();  // a star that lights up and fades, in one second
