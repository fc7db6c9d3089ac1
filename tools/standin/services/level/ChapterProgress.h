// How far a role has come: the chapters that are open to him, and his best stage in each. The client has it as
// LevelData.
#pragma once

#include "standin/services/level/ChapterRun.h"

namespace StandIn {

// Only ordinary chapters are ever locked by progress; the guide is the client's alone.
bool IsUnlocked(const Player& player, const ResDef::ChapterConfig& chapter);
// He has won the one before it, but has yet to see the result, which opens it.
bool IsAboutToUnlock(const Player& player, const ResDef::ChapterConfig& chapter);
bool HasCleared(const Player& player, const net::ChapterInfo& chapter);
// 0 before the first.
int BestStageIn(const Player& player, const net::ChapterInfo& chapter);

// Made at first use.
net::CSChapterDataEntry& ProgressIn(Player& player, const net::ChapterInfo& chapter);
// Clearing all stages opens what follows.
void RecordProgress(Player& player, const net::ChapterInfo& chapter, int clearedCount);
// Gives each difficulty its entry, with the last chapter that his progress opens; 0 while none is open.
void RefreshUnlocks(Player& player);

}  // namespace StandIn
