// The custom boss: the player chooses one, adds to his strength, and fights him.
#pragma once

#include <span>

#include "GameLogic/ui/Cells.h"
#include "UI/modes/customboss/CustomBossMainUI.ui.h"

namespace ResDef {
struct CustomBossBuffConfig;
struct CustomBossConfig;
}  // namespace ResDef

namespace TzGame {

class BossBuffItem : public BossBuffItem_tpl {
 public:
  void Init(const ResDef::CustomBossBuffConfig* buff);
};

class CustomBossMainUI : public CustomBossMainUI_tpl {
  void OnCreate() override;

  void ChooseSavedBoss();
  void ChangeBoss(int step);
  // Null without any boss in the tables.
  const ResDef::CustomBossConfig* Boss() const;
  void ShowBoss();
  void ShowBuffs();
  void ShowWeakness();
  void QueueRecords();
  void OnClickAllBtn();

  std::span<const ResDef::CustomBossConfig> m_bossList;
  int m_curIndex = 0;
  bool m_isAll = false;
  Cells<BossBuffItem> m_bossBuffItems;
};

}  // namespace TzGame
