// Presents a chapter that has just opened, with the skills that can be drawn from now on.
#pragma once

#include "GameLogic/battle/hud/SkillItem.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "UI/mainui/Unlocking.ui.h"

namespace ResDef {
struct ChapterConfig;
}

namespace TzGame {

class UnlockNewChapterUI : public UnlockNewChapterUI_tpl {
 public:
  void InitUI(int chapterId, ResDef::LevelDifficultType difficultType);

 private:
  void OnCreate() override;
  void OnDestroy() override;

  void ReportToPlatform() const;
  void ShowPicture(const ResDef::ChapterConfig& chapter);
  void ShowSkills(const ResDef::ChapterConfig& chapter);

  int m_chapterId = 0;
  ResDef::LevelDifficultType m_difficultType{};
  Cells<SkillItem> m_skillItems;
};

}  // namespace TzGame
