// A stage that no server knows of, for a hero whom the test builds as it likes.
#pragma once

#include <functional>

#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameProto/net/ChapterInfo.h"
#include "Support/startup/play/Playthrough.h"

namespace TzGame::StagePlay {

// He starts as the role itself, alone and in his own shape, with full MP and two moves: 1002 for 20 MP and 6 seconds,
// and 1003 for 30 and 12. Stages count from 0.
inline void EnterOwnStage(Playthrough& game, int stage,
                          const std::function<void(BattleCore::PlayerCreateParam&)>& changeHero = {},
                          int chapterId = 1) {
  std::vector<BattleRunData> players(1);
  players[0].InitWithPlayerDataForClient();
  players[0].m_heroLv = 1;
  BattleCore::PlayerCreateParam& hero = players[0].m_createParam;
  hero.MP = hero.m_baseAttrData.MaxMP = 100;
  hero.m_zhaoShiList = {{{1, 1, 1002}, {2, 1, 1003}}};
  hero.m_petList.clear();
  hero.m_allBianShenList.clear();
  hero.ShadowData = {};
  hero.summonData = {};
  hero.EquipBuffList.clear();
  if (changeHero) changeHero(hero);

  BattleSys::Instance().StartClientOnly({chapterId, 1}, stage - 1, std::move(players));
  BattleSys::Instance().StartNextLevelForClient();
  game.Await("the loading", [] { return LevelMgr::Instance().Status() == LevelStatus::StatusLoading; });
  game.Await("the stage", [&game] { return !game.IsShown("LoadingUI") && !game.IsShown("LevelTransitionUI"); });
}

}  // namespace TzGame::StagePlay
