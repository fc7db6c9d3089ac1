// One line of news after the other, from right to left and round again. While there are none it may show a lasting
// text.
#pragma once

#include "UI/modes/common/Ticker.ui.h"

namespace TzGame {

class Ticker : public Ticker_tpl {
 public:
  enum class Order { OldestFirst, NewestFirst };

  void SetOrder(Order order) { m_order = order; }
  // It is shown after those that are there already.
  void AddMessage(const std::string& message);
  // Stands still, until the first message comes.
  void ShowLastingText(const std::string& text);

 private:
  void ShowNext();

  std::vector<std::string> m_messages;
  size_t m_shown = 0;
  Order m_order = Order::OldestFirst;
};

}  // namespace TzGame
