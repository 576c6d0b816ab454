// Where a login leads: to the sea, into the story of a novice, or to the city.
#pragma once

enum class Landing { sea, storyOfNewHero, story, city };

// The main task's status is that of the login reply. Says where it went.
Landing enterGame(int mainTaskStatus);
