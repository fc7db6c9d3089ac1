// A role as others see it, put together by the features' hooks, and how far it has come.
#pragma once

#include "GameProto/net/CSRoleBaseShowData.h"
#include "standin/play/Player.h"

namespace StandIn {

// For rank lists, friends, teams and chat.
net::CSRoleBaseShowData ShowDataOf(const Player& player);

// Among the story's chapters of a LevelDifficultType; 0 while none is.
int UnlockedChapterId(const Player& player, int difficulty = 1);

}  // namespace StandIn
