// What the places in damage and the fall of each of the boss's bodies bring.
#pragma once

#include <optional>

#include "GameLogic/common/rank/RankRow.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchPageMgr.h"
#include "UI/modes/worldboss/WorldBossAwardUI.ui.h"

namespace ResDef {
struct WorldBossStageBootyConfig;
}

namespace TzGame {

class WorldBossRankAwardPage : public WorldBossRankAwardPage_tpl {
  void OnCreate() override;

  Cells<RankBandRow> m_rows;
};

class WorldBossLevelAwardItem : public WorldBossLevelAwardItem_tpl {
 public:
  void Fill(const ResDef::WorldBossStageBootyConfig& row);
};

class WorldBossLevelAwardPage : public WorldBossLevelAwardPage_tpl {
  void OnCreate() override;

  Cells<WorldBossLevelAwardItem> m_rows;
};

class WorldBossAwardUI : public WorldBossAwardUI_tpl {
  void OnCreate() override;

  std::optional<SwitchPageMgr> m_pages;
};

}  // namespace TzGame
