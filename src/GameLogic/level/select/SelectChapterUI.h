// The choice of a chapter: a strip of cards for each difficulty, which ends with one for what is still to come.
#pragma once

#include "GameLogic/common/rewards/RewardItemEx.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/UICenterOnChild.h"
#include "GameLogic/ui/UIScrollScale.h"
#include "UI/level/SelectChapterUI.ui.h"

namespace TzGame {

class SelectChapterUIItem : public SelectChapterUIItem_tpl {
 public:
  // Null for the card of what is still to come.
  void UpdateUI(const ResDef::ChapterConfig* chapter);
};

class SelectChapterUI : public SelectChapterUI_tpl {
 public:
  void InitUI(int curSelectId, ResDef::LevelDifficultType difficult);

 private:
  void OnCreate() override;
  void OnUpdate() override;
  void OnClickDiffcultBtn(ResDef::LevelDifficultType difficult);
  void OnClickSelectBtn();
  void CenterOnChild(int index);
  void RefreshDifficultInfo();
  void RefreshRewardInfo(const ResDef::ChapterConfig& chapter);

  LevelCfgMgr::Chapters m_listChapterConfig;  // one for each card, so the last is null
  int m_curSelectIdx = 0;
  ResDef::LevelDifficultType m_curSelectDifficult{};
  ResDef::LevelDifficultType m_lastSelectDifficult{};
  UICenterOnChild m_centerOnChild;
  UIScrollScale m_scrollScale;
  Cells<SelectChapterUIItem> m_listChapterItem;
  Cells<RewardItemEx> m_rewardItems;
};

}  // namespace TzGame
