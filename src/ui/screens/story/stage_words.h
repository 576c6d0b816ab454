// What the words of a dialogue's script (assets/story/README.md) look and sound like.
#pragma once
#include "engine/actions/actions.h"
#include "engine/scene/node.h"
#include "game/story/dialogue/dialogue_script.h"

RefPtr<Node> makeActor(DialogueScript::Actor::Kind kind, const std::string& picture);  // out of sight
act::Ptr stageAction(const CueWord& word, const Node& actor, int slideWidth);  // null for an unknown one
