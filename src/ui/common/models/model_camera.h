#pragma once

// The flag of the model layer's perspective camera, and the mask of all that it draws.
constexpr int MODEL_CAMERA = 8;
