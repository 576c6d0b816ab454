#pragma once

// What a fleet lacks for sailing. Warning buttons carry these numbers in their tags.
enum class WARNING_LV { supply = 1, urgentSupply = 2, sailors = 3, urgentSailors = 4, slowedBySailors = 5 };
