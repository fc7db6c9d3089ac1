// The challenge page of the home screen: the chosen chapter with its start, sweep and idle rewards, the team's
// buttons, and the entries of the activities (LevelPageEntry.h).
#pragma once

#include <span>

#include "GameLogic/level/hell/HellCostItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/mainui/MainLevelPage.ui.h"

namespace ResDef {
struct ChapterConfig;
}

namespace TzGame {

class MainLevelPageBtn;
struct LevelPageEntry;

class MainLevelPage : public MainLevelPage_tpl {
 public:
  void OnCenterOn(bool isSelf) override;

 private:
  void OnCreate() override;
  void OnUpdate() override;
  void CreateEntries(std::span<const LevelPageEntry> entries, SceneObject* row);
  void CheckAllFuncOpen();

  void BindChapter();
  void RefreshBySelect();
  void ShowWhatFollows(const ResDef::ChapterConfig& chapter, bool isWon);
  void RefreshHellInfo(const ResDef::ChapterConfig& chapter);
  void RefreshStartButtons();
  void RefreshGuaJi();
  void OnClickEnterBtn();

  // MainLevelPageTeam.cpp
  void BindTeam();
  void RefreshXiaKeRoad();
  void RefreshExtraAwardTips();
  void OnInviteInfoChange();

  std::vector<Ref<MainLevelPageBtn>> m_entries;
  HellCosts m_hellCosts;
};

}  // namespace TzGame
