// The mount's window.
#pragma once

#include "UI/companion/Horse.ui.h"

namespace TzGame {

// This opaque declaration is enough for the cast in Init. Its underlying type defaults to int and
// must match the one in the definition.
enum class EnumHorseMainUITabType;

class HorseMainUI : public HorseMainUI_tpl {
 public:
  void Init(EnumHorseMainUITabType page) { SwitchTo(static_cast<int>(page)); }

 private:
  void OnCreate() override;
  void ShowModel(ModelView& view, uint32_t fashionId) override;
  TextId RulesOf(int page) const override;
};

class HorseMainUIBaseInfoPage : public HorseMainUIBaseInfoPage_tpl {};

}  // namespace TzGame
