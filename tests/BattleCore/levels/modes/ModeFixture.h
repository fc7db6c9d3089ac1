// A level of ten seconds for one of the modes, with two random skills on offer: the buffs 21 and 22.
#pragma once

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/kernel/config/PvpConfigMgr.h"
#include "BattleCore/levels/StageFixture.h"
#include "BattleCore/levels/modes/ModeLevelLogic.h"
#include "GameProto/BattleCore/LevelBaseConfig.h"

namespace BattleCore {

// The constructor only fills tables and options; the battle itself is built by Begin. Derived
// fixtures and tests can therefore still add rows or alter m_options until then, and the helpers
// below need a battle that has begun.
class ModeFixture : public StageFixture {
 protected:
  explicit ModeFixture(LevelLogicType mode) {
    TestTables& tables = m_driver.tables;
    tables.PutJson<LevelBaseConfig>(R"([{"LevelID": 1, "ChapterID": 1, "TimeLimit": 10}])");
    tables.PutJson<BuffConfig>(R"([{"BuffID": 2}, {"BuffID": 21, "TimeType": 1}, {"BuffID": 22, "TimeType": 1},
                                   {"BuffID": 23, "TimeType": 1}])");
    tables.PutJson<BuffAttrConfig>(R"([{"BuffID": 2, "StackNum": 1, "DurTime": 1}, {"BuffID": 21, "StackNum": 1},
                                       {"BuffID": 22, "StackNum": 1}, {"BuffID": 23, "StackNum": 1}])");
    tables.PutJson<RandomSkillLibraryConfig>(
        R"([{"ID": 21, "Type": 4, "BuffID": 21}, {"ID": 22, "Type": 4, "BuffID": 22}])");
    // The weights keep the two skills apart: 21 has weight just for the first level's offer and 22
    // just for later ones, so a test knows which skill an offer holds.
    tables.PutJson<RandomSkillConfig>(R"([
        {"ID": 1, "RandomSkillLibraryId": 21, "ChapterID": 1, "FirstLevelRandomSkillWeight": 1},
        {"ID": 2, "RandomSkillLibraryId": 22, "ChapterID": 1, "LevelUpRandomWeight": 1, "CanRepeatSelect": 1}])");
    tables.PutJson<WuXueLevelUpConfig>(R"([{"ID": 1, "Level": 1, "ImpactData": [{"DataType": 19}]},
                                           {"ID": 2, "Level": 1, "SkillID": 1002}])");
    m_options.start.LevelType = mode;
    m_options.start.m_levelID = 1;
    m_options.start.m_playerCreateParam = {NewHero()};
  }

  // emplace destroys an earlier battle, so a test may call this again after changing an option.
  // False means that the battle did not start.
  bool Begin() { return m_battle.emplace(m_options).Core().IsStartBattle(); }
  ModeLevelLogic& Logic() const { return dynamic_cast<ModeLevelLogic&>(*Context().logic); }
  ActorEntity* Player(size_t index = 0) const { return m_battle->Actors().GetPlayerEntityList().at(index); }
  TSVector2 CellOf(const ActorEntity* actor) const { return Grid().ConvMapPosToGridPos(actor->Position()); }
  // A player is safe for a moment after each hit, and when the battle begins.
  void Kill(ActorEntity* victim, ActorEntity* killer = nullptr) {
    // A blow that finds the victim protected costs a tick and is tried again, up to twenty times.
    // A test that counts ticks has to wait out the protection beforehand, or the extra ticks shift
    // its clock.
    for (int tick = 0; tick < 20 && !m_battle->Hit(victim, 1'000'000, killer).isDead; ++tick) m_battle->Tick();
  }
  const BattlePlayRuntimeData& Result(size_t index = 0) { return m_battle->Core().GetCurrSnap().m_playerData[index]; }

  // Both first run a tick, in which the logic's events reach its visual.
  std::vector<LevelEventParam> Offers() {
    // What was shown adds up over the battle: an offer counted by an earlier call is counted
    // again.
    m_battle->Tick();
    return Shown().ParamsOf<LevelEventParam>();
  }

  bool WasShown(EntityVisualEvent event) {
    m_battle->Tick();
    return Contains(Shown().events, event);
  }
};

}  // namespace BattleCore
