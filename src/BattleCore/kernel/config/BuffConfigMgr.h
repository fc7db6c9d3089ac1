// Buffs with their stack levels, and what each buff state forbids.
#pragma once

#include <array>
#include <optional>
#include <unordered_map>
#include <vector>

#include "GameProto/BattleCore/BuffAttrConfig.h"
#include "GameProto/BattleCore/BuffConfig.h"
#include "GameProto/BattleCore/BuffStateForbidRule.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

struct BuffConfigClient {
  // The highest level that the stack count reaches, or the first.
  const BuffAttrConfig* FindAttr(int32_t stackNum) const;

  const BuffConfig* buffConfig = nullptr;
  // Stack 1, 2, 3 ... up to the first that is missing; never empty.
  std::vector<const BuffAttrConfig*> listAttrConfig;
};

class BuffConfigMgr : public Singleton<BuffConfigMgr> {
 public:
  // Reads all three tables. A buff without a first stack level throws GameError; a repeated id is logged, and the rows
  // from it on are left out.
  BuffConfigMgr();

  const BuffConfigClient* GetBuffConfig(int32_t buffID) const;
  const BuffStateForbidRule* GetBuffForbidRule(int32_t buffStateId) const;

 private:
  static constexpr int32_t kLastStateId = 18;

  void LoadForbidRules();
  void LoadBuffs();

  ResDictionary<uint64_t, BuffAttrConfig> m_stackLevels{KeyOfTwo(&BuffAttrConfig::BuffID, &BuffAttrConfig::StackNum)};
  ResList<BuffConfig> m_buffRows;
  std::unordered_map<int32_t, BuffConfigClient> m_buffs;
  std::array<std::optional<BuffStateForbidRule>, kLastStateId + 1> m_forbidRules;
};

}  // namespace BattleCore
