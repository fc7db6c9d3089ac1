// The result of a battle for a seat.
#pragma once

#include "UI/modes/xianyuan/XianYuanBossResultUI.ui.h"

namespace TzGame {

class XianYuanBossResultUI : public XianYuanBossResultUI_tpl {
  void Fill(const net::CSFinChapterRes& result) override {
    ShowVerdict(result);
    ShowDamage(result);
    ShowRewards(result.BootyAwardList);
  }
};

}  // namespace TzGame
