// A desktop has no payment. Where the payment address is on this machine, this dialog pays an order there for nothing.
#pragma once

#include <string>

#include "GameProto/net/CSGoodsInfoEntry.h"
#include "UI/shop/TestPaymentUI.ui.h"

namespace TzGame {

class TestPaymentUI : public TestPaymentUI_tpl {
 public:
  // Does nothing with any other payment address.
  static void OfferFor(const net::CSGoodsInfoEntry& goods, const std::string& orderId);
  static bool IsOnThisMachine(std::string_view address);

  // The dialog that sells diamonds is a top window too.
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NormalType; }

 private:
  void Init(const net::CSGoodsInfoEntry& goods, const std::string& payUrl);
};

}  // namespace TzGame
