// The practice of a member: alone or under the sect's leader, for a time that the server's clock measures.
#pragma once

#include "UI/social/MenPaiPractice.ui.h"

namespace TzGame {

class MenPaiXiuLianUI : public MenPaiXiuLianUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

 private:
  void OnCreate() override;
  void ShowRole();
  void Fill();
  void RefreshState();
  void PractiseAlone();
};

}  // namespace TzGame
