// A battle with one actor who takes buffs and one who gives them, and buff tables that a test fills row by row.
#pragma once

#include <gmock/gmock.h>

#include "BattleCore/combat/buffs/BufferItem.h"
#include "GameProto/BattleCore/BuffRows.h"
#include "QorProtoBase/Format.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {

class BuffFixture : public testing::Test {
 protected:
  static constexpr const char* kForEver = R"("TimeType": 1)";
  static constexpr const char* kStacking = R"("TimeType": 1, "ReplaceType": 3)";

  // Takes the fields of the buff's row and of each of its stack levels. All must be defined before the first is added.
  void Define(int32_t id, const std::string& fields, const std::vector<std::string>& levels = {""}) {
    m_buffRows.push_back(FromJsonText<BuffConfig>("{" + fields + "}"));
    m_buffRows.back().BuffID = id;
    for (size_t level = 0; level < levels.size(); ++level) {
      BuffAttrConfig& row = m_levelRows.emplace_back(FromJsonText<BuffAttrConfig>("{" + levels[level] + "}"));
      row.BuffID = id;
      row.StackNum = static_cast<int32_t>(level) + 1;
    }
    m_driver.tables.Put(m_buffRows);
    m_driver.tables.Put(m_levelRows);
  }

  void Begin(const TestBattleOptions& options = {.prepare = RecordVisuals}) {
    m_battle.emplace(options);
    m_owner = m_battle->Spawn({.attack = 500});
    m_caster = m_battle->Spawn({.side = ActorEntitySide::SideAtk, .attack = 200});
  }

  BuffManger& Buffs() const { return *m_owner->BuffMgr; }
  ActorData& Data() const { return *m_owner->Data; }

  // 0 for a buff that the owner does not have.
  int32_t Stacks(int32_t id) const { return Buffs().FindBuff(id) ? Buffs().FindBuff(id)->BuffStackNum : 0; }

  TestDriver m_driver;
  std::optional<TestBattle> m_battle;
  ActorEntity* m_owner = nullptr;
  ActorEntity* m_caster = nullptr;

 private:
  std::vector<BuffConfig> m_buffRows;
  std::vector<BuffAttrConfig> m_levelRows;
};

}  // namespace BattleCore
