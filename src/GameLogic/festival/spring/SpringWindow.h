// The base of the spring festival's windows. Each is a skin with four pages of its own:
//
//   ShowPages<WarmthActivityWishPageUI_tpl, WarmthActivityGiftPageUI_tpl, ...>();
#pragma once

#include <array>

#include "GameLogic/common/activity/ActivityWindow.h"
#include "GameLogic/festival/spring/SpringTabs.h"

namespace TzGame {

class SpringWindow : public ActivityWindow {
 public:
  // All that the four pages ask for.
  static void ReqAllCfg();

 protected:
  // In OnCreate. A page is there while its activity runs, and through its grace period.
  template <class WishPage, class GiftPage, class SignPage, class CollectPage>
  void ShowPages() {
    ShowSpringTabs(std::array{ActivityTab::Page<WishPage>, ActivityTab::Page<GiftPage>, ActivityTab::Page<SignPage>,
                              ActivityTab::Page<CollectPage>});
  }

 private:
  void ShowSpringTabs(std::span<const ActivityTab::PageBinder> pages);
  void ShowHelpOn(SpringActivityPageType page);
};

}  // namespace TzGame
