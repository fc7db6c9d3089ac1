// The book of bonds: each chapter with how much of it is active, and what all active bonds give.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/companion/QunYingLuUI.ui.h"

namespace ResDef {
struct CardChapterConfig;
struct ResAttrImpactData;
}  // namespace ResDef

namespace TzGame {

class QunYingChapterTextItem : public QunYingChapterTextItem_tpl {
 public:
  void SetText(const ResDef::ResAttrImpactData& bonus);
};

class QunYingChapterItem : public QunYingChapterItem_tpl {
 public:
  void SetValue(const ResDef::CardChapterConfig& chapter);
};

class QunYingChapterUI : public QunYingChapterUI_tpl {
  void OnCreate() override;
  void Refresh();

  Cells<QunYingChapterTextItem> m_bonuses;
  Cells<QunYingChapterItem> m_chapters;
};

}  // namespace TzGame
