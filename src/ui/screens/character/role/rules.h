#pragma once

// A nation's goodwill in whole steps. The least ill will already counts as -1.
int relationShown(int value);
