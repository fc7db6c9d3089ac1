// A role as others see it, put together by the features' hooks, and how far it has come.
#pragma once

#include "GameProto/net/CSRoleBaseShowData.h"
#include "standin/play/Player.h"

namespace StandIn {

// A player whose line is lost is still in the game, for when he returns, but nobody can reach him.
bool IsOnline(const Player& player);

// For rank lists, friends, teams and chat.
net::CSRoleBaseShowData ShowDataOf(const Player& player);

// Among the story's chapters of a LevelDifficultType; 0 while none is.
int UnlockedChapterId(const Player& player, int difficulty = 1);

}  // namespace StandIn
