// The XiaKe road: its switch, and what each chapter brings to one who leads others through it.
#pragma once

#include "GameLogic/ui/RecycledCells.h"
#include "UI/social/XiaKeRoadUI.ui.h"

namespace net {
struct CSXiaKeValueConfigEntry;
}

namespace TzGame {

class XiaKeRoadItem : public XiaKeRoadItem_tpl {
 public:
  void Fill(const net::CSXiaKeValueConfigEntry& entry);
};

class XiaKeRoadUI : public XiaKeRoadUI_tpl {
  void OnCreate() override;
  void Refresh();

  RecycledCells<XiaKeRoadItem> m_entries;
};

}  // namespace TzGame
