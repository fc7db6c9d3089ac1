// The windows of the spring festival, one for each skin.
#pragma once

#include "UI/festival/SpringSkins.ui.h"

namespace TzGame {

// Opened for the skin SpringFestivalActivity, not for the one called SpringActivity.
class SpringActivityUI : public SpringActivityUI_tpl {
  void OnCreate() override {
    // The pages follow the order of SpringActivityPageType: wish, gift, sign, collect. The tabs
    // take their pages by position, so the order matters in each skin.
    ShowPages<SpringActivityWishPageUI_tpl, SpringActivityGiftPageUI_tpl, SpringActivitySignPageUI_tpl,
              SpringActivityCollectPageUI_tpl>();
  }
};

// Opened for the skin SpringActivity, which is also the fallback.
class WarmthActivityUI : public WarmthActivityUI_tpl {
  void OnCreate() override {
    ShowPages<WarmthActivityWishPageUI_tpl, WarmthActivityGiftPageUI_tpl, WarmthActivitySignPageUI_tpl,
              WarmthActivityCollectPageUI_tpl>();
  }
};

// Opened for the skin CoolActivity.
class CoolActivityUI : public CoolActivityUI_tpl {
  void OnCreate() override {
    ShowPages<CoolActivityWishPageUI_tpl, CoolActivityGiftPageUI_tpl, CoolActivitySignPageUI_tpl,
              CoolActivityCollectPageUI_tpl>();
  }
};

}  // namespace TzGame
