// Where a login leads: to the sea, into the story of a novice, or to the city.
#pragma once

enum class Landing { sea, storyOfNewHero, story, city };

// The fleet's position and the main task's status are those of the login reply. Says where it went.
Landing enterGame(int shipX, int shipY, int mainTaskStatus);
