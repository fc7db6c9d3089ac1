// The seats of one XianYuan, to be challenged: three on pedestals, the others in a list.
#pragma once

#include <utility>

#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/ui/RecycledCells.h"
#include "GameProto/ResDef/XianYuanRankConfig.h"
#include "GameProto/net/CSXianYuanGlobalDataEntry.h"
#include "UI/modes/xianyuan/XianYuanUI.ui.h"

namespace net {
struct CSRoleModelInfoRes;
}

namespace TzGame {

// A seat shows the player who holds it, or else its guard.
class XianYuanItem : public XianYuanItem_tpl {
 public:
  void UpdateUI(const ResDef::XianYuanRankConfig& seat, bool isSelected, const Delegate<void()>& tap);
};

class XianYuanTopThreeItem : public XianYuanTopThreeItem_tpl {
 public:
  void UpdateUI(const ResDef::XianYuanRankConfig& seat, const Delegate<void()>& tap);
  void SetSelected(bool isSelected) { m_goSelect.show(isSelected); }

 private:
  void OnCreate() override;
  void RefreshUserModel(const net::CSRoleModelInfoRes& look);

  uint64_t m_holder = 0;  // 0: the guard
};

class XianYuanUI : public XianYuanUI_tpl {
 public:
  void Init(uint32_t xianYuanId);

 private:
  void OnCreate() override;
  void OnBack() override;
  void RefreshUserInfo();
  void RefreshChallengeCount();
  void RefreshSeats();
  void RefreshTopThree();
  void Select(uint32_t rank);
  void OnClickFight();
  void OnClickBuyChallengeCnt();

  uint32_t m_xianYuanID = 0;
  uint32_t m_currSelectRank = 0;  // 0: none
  RecycledCells<XianYuanItem> m_rows;
};

}  // namespace TzGame
