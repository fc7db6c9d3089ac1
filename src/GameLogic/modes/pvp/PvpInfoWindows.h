// The small windows about divisions, the zone and past battles.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/RecycledCells.h"
#include "UI/modes/pvp/PvpInfo.ui.h"

namespace net {
struct CsPvpHisBattleDataEntry;
}
namespace ResDef {
struct PvpDivisionConfig;
}

namespace TzGame {

// The places with a medal; those below have their number.
inline constexpr int kPvpMedalPlaces = 3;

// "2825 (+35)", the gain in green.
std::string PvpScoreText(int score, int delta);

class PvpDuaWeiItem : public PvpDuaWeiItem_tpl {
 public:
  void SetValue(const ResDef::PvpDivisionConfig* division);
};

// All divisions, with what each asks.
class PvpDuaWeiUI : public PvpDuaWeiUI_tpl {
 private:
  void OnCreate() override;

  Cells<PvpDuaWeiItem> m_pvpDuaWeiItems;
};

// A new best division. A tap anywhere closes it.
class PvpDivisionUpUI : public PvpDivisionUpUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

  void Init(int divisionId);
};

class PvpZoneUIItem : public PvpZoneUIItem_tpl {
 public:
  void UpdateUI(int worldId);
};

// The worlds whose players meet.
class PvpZoneUI : public PvpZoneUI_tpl {
 private:
  void OnCreate() override;

  RecycledCells<PvpZoneUIItem> m_worlds;
};

class PvpFightHistoryUIItem : public PvpFightHistoryUIItem_tpl {
 public:
  void SetValue(const net::CsPvpHisBattleDataEntry& battle);
};

class PvpFightHistoryUI : public PvpFightHistoryUI_tpl {
 private:
  void OnCreate() override;

  Cells<PvpFightHistoryUIItem> m_battles;
};

}  // namespace TzGame
