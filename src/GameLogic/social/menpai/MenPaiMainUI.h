// What a member sees on the sect page: the sect's people, its log, and the ways into all that he can do there.
#pragma once

#include "GameLogic/social/menpai/SlidingLog.h"
#include "UI/social/MenPaiPage.ui.h"

namespace ResDef {
struct MenPaiNpcConfig;
}

namespace TzGame {

class MenPaiMainUINpcItem : public MenPaiMainUINpcItem_tpl {
 public:
  void Fill(const ResDef::MenPaiNpcConfig& npc);
};

class MenPaiMainUI : public MenPaiMainUI_tpl {
 public:
  // The panel with the sect's story.
  void ShowInfo(bool isShown) { m_goMenPaiInfo.show(isShown); }

 private:
  void OnCreate() override;
  void BindButtons();
  void FillSect();
  void FillNpcs();
};

}  // namespace TzGame
