// A count from 1 up, with minus, plus and "most". A button that is held runs on by itself, and where the
// template leaves it a field, the count can be typed.
#pragma once

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameProto/texts/ShopTexts.h"
#include "UI/shop/UseGoods.ui.h"

namespace TzGame {

class CountChooser : public CountChooser_tpl {
 public:
  struct Options {
    uint32_t most = 1;  // 0 counts as 1, but with `tipForNone`
    uint32_t first = 1;
    // "Most" stops here, as does a number that is too large.
    uint32_t affordable = UINT32_MAX;
    // Either may be silent.
    std::optional<TextId> tipAtMost = TextDefine::ID_LABEL_EQUIP_MAX_USE_NUM;
    std::optional<TextId> tipAtLeast = TextDefine::ID_LABEL_EQUIP_MIN_USE_NUM;
    // With it, a `most` of 0 is shown as 0, and all that the buttons do is to say this.
    std::optional<TextId> tipForNone = {};
    bool canBeTyped = false;
    std::optional<TextId> tipTypedTooFew = {};
    // Of a typed text that is no count, a negative one included; else the count stays as it was.
    bool garbledMeansMost = false;
    Delegate<void()> onChange = {};
  };

  void Init(const Options& options);
  uint32_t Count() const { return m_count; }

 private:
  void OnCreate() override;
  void OnUpdate() override;
  bool HasNone() const { return m_options.most == 0 && m_options.tipForNone; }
  void SetCount(uint32_t count);
  uint32_t BestCount() const { return std::min(m_options.affordable, m_options.most); }
  void Step(int direction);
  void TakeTyped(const std::string& text);

  Options m_options;
  uint32_t m_count = 1;
  int m_heldDirection = 0;
  bool m_isTyping = false;
};

}  // namespace TzGame
