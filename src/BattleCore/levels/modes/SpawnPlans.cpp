/*
 * Turns the wave tables of two modes into lists of spawn entries, settling places and kinds in one
 * go. Each planner walks its waves in table order and has a helper append their entries to one
 * shared vector. A MiJing entry is one kind of monster repeated at one place, while a guard blitz
 * entry gathers separately drawn monsters that landed on the same place. A wave that can't be
 * filled discards the whole plan, so a caller gets a complete list or nothing.
 */
#include "BattleCore/levels/modes/SpawnPlans.h"

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/GuardBlitzConfigMgr.h"
#include "BattleCore/kernel/config/MiJingConfigMgr.h"
#include "BattleCore/levels/LevelBootyHelper.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

// Takes a library's entries in turn, each for its RefreshNum monsters; once all are used up, only the first.
struct LibraryCursor {
  // Call it after an entry was used, with that entry as used. Take RefreshNum 3 and 2, a
  // libraryTotal of 5 and 2 monsters a call: the first call stays at index 0, the second reaches 4
  // and moves to index 1, the third reaches 6 and returns to index 0. Monsters beyond RefreshNum
  // are dropped, not charged to the next entry.
  void Advance(int32_t monsters, const MiJingMonsterLibraryConfig& used, int64_t libraryTotal) {
    total += monsters;
    ofThisEntry += monsters;
    // total is not reset here, so later calls take this branch again, which holds index at the
    // first entry while RefreshNum is positive.
    if (total >= libraryTotal) {
      ofThisEntry = 0;
      index = 0;
    }
    if (ofThisEntry >= used.RefreshNum) {
      ofThisEntry = 0;
      ++index;
    }
  }

  size_t index = 0;
  int64_t ofThisEntry = 0;
  int64_t total = 0;
};

bool PlanMiJingWave(BattleContext& context, const MiJingMonsterConfig& wave, std::vector<LevelMonsterData>& plan) {
  const MiJingConfigMgr& tables = MiJingConfigMgr::Instance();
  const auto places = tables.GetBornPosConfigList(wave.IsBoss == 1 ? MiJingBornPosType::BossPosType
                                                                   : MiJingBornPosType::MonsterPosType);
  const auto library = tables.GetMiJingMonsterLibraryCfg(wave.MonsterLibraryID);

  LibraryCursor cursor;
  for (int32_t point = 0; point < wave.RefreshPointNum; ++point) {
    const MiJingBornPosConfig* place = LevelBootyHelper::AnyRow(context, places);
    // Past the library's end inTurn is null, which fails an ordinary wave; a boss wave draws its
    // kind at random instead.
    const MiJingMonsterLibraryConfig* inTurn = cursor.index < library.size() ? library[cursor.index] : nullptr;
    const MiJingMonsterLibraryConfig* kind = wave.IsBoss != 0 ? LevelBootyHelper::AnyRow(context, library) : inTurn;
    if (!place || !kind) return false;

    const MonsterData monster{kind->MonsterID, {place->Column, place->Row}, static_cast<int32_t>(wave.WaveID)};
    plan.push_back({.m_monsterData = monster,
                    .m_spawnSamePosMonNum = wave.RefreshMoneterNum,
                    .m_spawnMonNumSamePosTime = tables.GetFloatParam(MiJingFuncID::MiJingMonsterRefreshTime),
                    .m_refreshTime = wave.WaveTime});
    // One entry stands for RefreshMoneterNum monsters, so a point uses up that many of the
    // library, not one.
    cursor.Advance(wave.RefreshMoneterNum, *kind, tables.GetMaxRefreshNum(wave.MonsterLibraryID));
  }
  return true;
}

// The monsters of one wave that are drawn to one place share an entry.
LevelGuardBlitzMonsterData& EntryFor(std::vector<LevelGuardBlitzMonsterData>& plan, const MonsterData& monster) {
  // front() needs a filled entry, so the caller must push a monster into a new entry before the
  // next call. The returned reference lasts until another entry is added.
  for (LevelGuardBlitzMonsterData& entry : plan) {
    const MonsterData& first = entry.m_monsterDatas.front();
    if (first.m_Position == monster.m_Position && first.m_Wave == monster.m_Wave) return entry;
  }
  return plan.emplace_back();
}

bool PlanGuardBlitzWave(BattleContext& context, const GuardBlitzMonsterConfig& wave,
                        std::vector<LevelGuardBlitzMonsterData>& plan) {
  const GuardBlitzConfigMgr& tables = GuardBlitzConfigMgr::Instance();
  const auto places = tables.GetBornPosConfigList(GuardBlitzBornPosType::GuardBlitzMonsterPosType);
  const auto library = tables.GetGuardBlitzMonsterLibraryCfg(wave.MonsterLibraryID);
  const auto weightOf = [](const GuardBlitzMonsterLibraryConfig* row) { return row->RefreshWeight; };

  // Five monsters whose places come out as A, B, A, A, B give two entries, of 3 and 2 monsters.
  for (int32_t count = 0; count < wave.RefreshMoneterNum; ++count) {
    const GuardBlitzBornPosConfig* place = LevelBootyHelper::AnyRow(context, places);
    const GuardBlitzMonsterLibraryConfig* kind = LevelBootyHelper::RandomRow(context, library, weightOf);
    if (!place || !kind) return false;

    const MonsterData monster{kind->MonsterID, {place->Column, place->Row}, static_cast<int32_t>(wave.WaveID)};
    LevelGuardBlitzMonsterData& entry = EntryFor(plan, monster);
    entry.m_monsterDatas.push_back(monster);
    entry.m_spawnMonNumSamePosTime = tables.GetFloatParam(GuardBlitzParam::GUARD_BLITZ_PARAM_MONSTER_REFRESH_TIME);
    entry.m_refreshTime = wave.WaveTime;
  }
  return true;
}

}  // namespace

std::optional<std::vector<LevelMonsterData>> PlanMiJingWaves(BattleContext& context) {
  std::vector<LevelMonsterData> plan;
  for (const MiJingMonsterConfig& wave : MiJingConfigMgr::Instance().GetMiJingMonsterCfgList()) {
    if (PlanMiJingWave(context, wave, plan)) continue;
    BLogger::Error("MiJing wave {0} lacks born positions, or monsters in library {1}", wave.WaveID,
                   wave.MonsterLibraryID);
    return std::nullopt;
  }
  return plan;
}

std::optional<std::vector<LevelGuardBlitzMonsterData>> PlanGuardBlitzWaves(BattleContext& context) {
  const auto waves = GuardBlitzConfigMgr::Instance().GetGuardBlitzMonsterCfgList(context.GuardBlitzDifficult());
  // Without this check a difficulty that has no waves would pass as a successful, empty plan.
  if (waves.empty()) {
    BLogger::Error("guard blitz has no waves of difficulty {0}", context.GuardBlitzDifficult());
    return std::nullopt;
  }
  std::vector<LevelGuardBlitzMonsterData> plan;
  for (const GuardBlitzMonsterConfig* wave : waves) {
    if (PlanGuardBlitzWave(context, *wave, plan)) continue;
    BLogger::Error("guard blitz wave {0} lacks born positions, or monsters in library {1}", wave->WaveID,
                   wave->MonsterLibraryID);
    return std::nullopt;
  }
  return plan;
}

}  // namespace BattleCore
