// Named values about an actor or a battle entity, kept for a developer to look at.
#pragma once

#include <deque>
#include <string>

#include "BattleCore/kernel/debug/EntityDebuger.h"
#include "Engine/Scene/Component.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

using ActorCmptDebugKeyInfo = BattleCore::EntityCmptDebugKeyInfo;
using ActorCmptDebugInfo = BattleCore::EntityCmptDebugInfo;
using VisualEntityCmptDebugKeyInfo = BattleCore::EntityCmptDebugKeyInfo;
using VisualEntityCmptDebugInfo = BattleCore::EntityCmptDebugInfo;

class ActorDebugerBehaviour : public Component {
 public:
  static constexpr std::string_view kTypeName = "ActorDebugerBehaviour";

  // The record of that name, which is appended if there is none.
  ActorCmptDebugInfo& AddDebugCmpt(const std::string& cmptName);
  void RmvDebugCmpt(const std::string& cmptName);
  void SetDebugInfo(const std::string& cmptName, const std::string& key, const std::string& val);

  std::deque<ActorCmptDebugInfo> m_cmptInfo;
  Multicast<void()> m_onGizmosSelect;
  Multicast<void()> m_onGizmos;
};

class EntityDebugerBehaviour : public Component {
 public:
  static constexpr std::string_view kTypeName = "EntityDebugerBehaviour";

  VisualEntityCmptDebugInfo& AddDebugCmpt(const std::string& cmptName);
  // Mirrors the entity's records; those that were here before keep their order.
  void UpdateData(BattleCore::EntityDebuger& debugger);

  std::deque<VisualEntityCmptDebugInfo> m_cmptInfo;
};

}  // namespace TzGame
