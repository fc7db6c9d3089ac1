// The wings' window.
#pragma once

#include "UI/pet/Wing.ui.h"

namespace TzGame {

enum class EnumWingMainUITabType;

class WingMainUI : public WingMainUI_tpl {
 public:
  void Init(EnumWingMainUITabType page) { SwitchTo(static_cast<int>(page)); }

 private:
  void OnCreate() override;
  void ShowModel(ModelView& view, uint32_t fashionId) override;
  TextId RulesOf(int page) const override;
};

// What the souls of the wings give together.
class WingSuitAttrUI : public WingSuitAttrUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
