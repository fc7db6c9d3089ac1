// The martial arts that a sect teaches, each from some office on.
#pragma once

#include "GameLogic/ui/RecycledCells.h"
#include "UI/social/MenPaiPractice.ui.h"

namespace ResDef {
struct MenPaiWuXueConfig;
}

namespace TzGame {

class MenPaiGongFaUIItem : public MenPaiGongFaUIItem_tpl {
 public:
  void UpdataItem(const ResDef::MenPaiWuXueConfig& art);

 private:
  void OnCreate() override;
  void Learn();

  const ResDef::MenPaiWuXueConfig* m_art = nullptr;
  bool m_isActive = false;  // its request is under way
};

class MenPaiGongFaTipsUI : public MenPaiGongFaTipsUI_tpl {
 public:
  // Below the middle of that row.
  void ShowAt(const UiRect& row, uint32_t wuXueId);

 private:
  void OnCreate() override;
};

class MenPaiGongFaUI : public MenPaiGongFaUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

  void InitUI(uint32_t menPaiId);

 private:
  void OnCreate() override;
  void Fill();

  uint32_t m_menPaiId = 0;
  RecycledCells<MenPaiGongFaUIItem> m_rows;
};

}  // namespace TzGame
