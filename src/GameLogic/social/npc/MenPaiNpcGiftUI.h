// The choice of a gift for an NPC.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/social/NpcWindows.ui.h"

namespace ResDef {
struct MenPaiNpcConfig;
struct MenPaiNpcGiftConfig;
}  // namespace ResDef

namespace TzGame {

class NpcGiftCell : public NpcGiftCell_tpl {
 public:
  void Fill(const ResDef::MenPaiNpcGiftConfig& gift, bool isSelected);
};

class MenPaiNpcGiftUI : public MenPaiNpcGiftUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::TransparentHaveClose; }

  void InitUI(uint32_t npcId);

 private:
  void OnCreate() override;
  void FillGifts();
  void Send();

  const ResDef::MenPaiNpcConfig* m_npc = nullptr;
  uint32_t m_selectItemId = 0;
  Cells<NpcGiftCell> m_gifts;
};

}  // namespace TzGame
