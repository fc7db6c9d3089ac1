// The season pass: a row for each level, with the reward for everybody on the left and the token's on the right.
#pragma once

#include <optional>

#include "GameLogic/ui/RecycledCells.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "GameProto/net/CSXiaKeXingConfigEntry.h"
#include "GameProto/net/XiaKeXingAwardType.h"
#include "UI/lottery/XiaKeXing.ui.h"

namespace TzGame {

class XiaKeXingMainUIItem : public XiaKeXingMainUIItem_tpl {
 public:
  void SetData(const net::CSXiaKeXingConfigEntry& level, net::XiaKeXingAwardType type);
  // The place of the token itself, which leads to buying it.
  void SetSpecial();
  // Keeps the shine of a token reward within the list.
  void SetScrollRect(ScrollView* view) { m_shine.ClipTo(view); }

 private:
  void ShowAward(const net::CSBootyAwardList& awards);

  EffectSlot m_shine;
};

class XiaKeXingMainUIItemGroup : public XiaKeXingMainUIItemGroup_tpl {
 public:
  void SetData(const net::CSXiaKeXingConfigEntry& level, ScrollView* view);
};

class XiaKeXingMainUI : public XiaKeXingMainUI_tpl {
 private:
  void OnCreate() override;
  void RefreshUI();
  void FillProgress();

  RecycledCells<XiaKeXingMainUIItemGroup> m_levels;
  std::optional<uint32_t> m_roundEnd;  // of the round that is shown; 0 for none
};

}  // namespace TzGame
