// Shows a skill that was gained during a battle, without getting in the player's way.
#pragma once

#include "GameLogic/battle/hud/SkillItem.h"
#include "UI/common/Rewards.ui.h"

namespace TzGame {

// ICommUI::ShowGetRewardUIInBattle opens it, and only ICommUI::CloseGetRewardUIInBattle closes it.
class GetRewardUIInBattle : public GetRewardUIInBattle_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NoneType; }

  void Init(int librarySkillId) {
    m_itemSkill->RefreshData(librarySkillId, {.name = true, .quality = true, .tip = true});
  }
};

}  // namespace TzGame
