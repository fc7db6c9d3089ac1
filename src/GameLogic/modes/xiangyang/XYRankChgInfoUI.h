// News after each stage of XiangYang: whom the defender has passed, or how far he is.
#pragma once

#include "UI/modes/xiangyang/XiangYang.ui.h"

namespace net {
struct CSNotifyXyRankChangeEvent;
}

namespace TzGame {

class XYRankChgInfoUI : public XYRankChgInfoUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NoneType; }

  void Init(const net::CSNotifyXyRankChangeEvent& change);

 private:
  void OnCreate() override;
};

}  // namespace TzGame
