// The things that a shadow's player has done and the shadow has yet to repeat.
#pragma once

#include <variant>
#include <vector>

#include "BattleCore/kernel/actor/ActorEntityCmpt.h"

namespace BattleCore {

// The player has aimed a skill there.
struct ShadowActionSkillParam {
  TSVector destPosition;
};

struct ShadowActionStateParam {
  ActorStateID newVal;
};

struct ShadowActionTransParam {
  TSVector pos;
  TSVector forward;
};

using ShadowAction = std::variant<ShadowActionSkillParam, ShadowActionStateParam, ShadowActionTransParam>;

class ShadowActionCtrlCmpt final : public ActorEntityCmpt {
 public:
  static constexpr const char* kName = "ShadowActionCtrlCmpt";

  void AddAction(const ShadowAction& action);
  // Repeats, in their order, the actions that are more than gapTime seconds old.
  void CheckAction(FP gapTime);

 private:
  struct ShadowActionData {
    FP time;
    ShadowAction action;
  };

  void RunAction(ShadowActionSkillParam skill);
  void RunAction(ShadowActionStateParam state);
  void RunAction(ShadowActionTransParam place);

  std::vector<ShadowActionData> m_actionDatas;
};

}  // namespace BattleCore
