// For the frame: what was fed since the last one is handed out here, in the order in which it came.
#pragma once

void handOutInput();
void resetInput();  // forgets events, fingers, listeners and typing
