// One item of the currency bar, which a window may also use by itself; and the small cost beside a button.
#pragma once

#include "GameLogic/common/currency/TopDisplayItemType.h"
#include "UI/common/Currency.ui.h"

namespace TzGame {

class CurrencyDisplayBlockItem : public CurrencyDisplayBlockItem_tpl {
 public:
  static bool IsCanBuyType(TopDisplayItemType type);

  // Shows the parts that the type has. What can be bought has a plus and takes taps, unless recharge is shielded.
  void InitUI(TopDisplayItemType type);
  void SetCallBack(const Delegate<void(TopDisplayItemType)>& onTap) { m_clickCB = onTap; }

  void SetIcon(const std::string& spriteName) { m_imgIcon.sprite(spriteName); }
  Image* GetIcon() const { return m_imgIcon; }
  void SetIconText(const std::string& text) { m_textIcon.text(text); }
  void SetVal(const std::string& text) { m_textVal.text(text); }
  void SetProgress(uint32_t value, uint32_t maxValue);
  bool CanBuy() const;
  void SetCanBuy(bool canBuy);
  void ShowRedNode(bool shown) { m_tfRedNode.show(shown); }
  // Counts down to the next point of stamina, unless that is full.
  void SetRecoverTime(uint32_t serverTime);

 private:
  void UpdateTime();

  TopDisplayItemType m_type{};
  Delegate<void(TopDisplayItemType)> m_clickCB;
  uint32_t m_recoverTime = 0;
  GameTimer m_gameTimer;
};

class CurrencyItem : public CurrencyItem_tpl {
 public:
  // The id is a CurrencyType, or else an item. The amount is red while the role has less.
  void Init(uint32_t itemId, int amount);

 private:
  void OnCreate() override;

  Color m_enoughColor;
};

}  // namespace TzGame
