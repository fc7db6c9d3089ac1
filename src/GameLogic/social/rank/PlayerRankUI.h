// The ranking window. Each opening asks afresh, and once for each list that is shown.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "GameProto/net/CSRankIDCommonList.h"
#include "UI/social/PlayerRankUI.ui.h"

namespace TzGame {

class RankTabItem : public SwitchTabItem {
 public:
  static constexpr std::string_view kClassName = "RankTabItem";
};

class PlayerRankUI : public PlayerRankUI_tpl {
 public:
  void Init(net::CSRankIDCommonList kind, bool canChangeType);

 private:
  void OnCreate() override;
  void OnDestroy() override;

  void Choose(net::CSRankIDCommonList kind);
  void AskIfUnknown();
  void ShowTabStrip(bool shown);
  void Fill();
  void FillTabs();

  net::CSRankIDCommonList m_kind = net::CSRankIDCommonList::RANKID_PLAYER_LEVEL;
  bool m_wasOpenedOnXiangYang = false;
  Cells<RankTabItem> m_tabs;
};

}  // namespace TzGame
