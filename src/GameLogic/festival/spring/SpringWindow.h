// The base of the spring festival's windows. Each is a skin with four pages of its own:
//
//   ShowPages<WarmthActivityWishPageUI_tpl, WarmthActivityGiftPageUI_tpl, ...>();
#pragma once

#include "GameLogic/common/activity/ActivityWindow.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {

enum class SpringActivityPageType { SpringActivityWish, SpringActivityGift, SpringActivitySign, SpringActivityCollect };

class SpringWindow : public ActivityWindow {
 protected:
  // In OnCreate. A page is there while its activity runs, and through its grace period.
  template <class WishPage, class GiftPage, class SignPage, class CollectPage>
  void ShowPages() {
    using enum ResDef::ActivityType;
    using enum SpringActivityPageType;
    AddPage<WishPage>(SpringActivityWish, ACTIVITY_TYPE_XINCHUN_WISH, TextDefine::ID_LABEL_SPRING_ACTIVITY_WISH,
                      "it_wish");
    AddPage<GiftPage>(SpringActivityGift, ACTIVITY_TYPE_XINCHUN_LIMIT_GIFT, TextDefine::ID_LABEL_SPRING_ACTIVITY_GIFT,
                      "it_gift");
    AddPage<SignPage>(SpringActivitySign, ACTIVITY_TYPE_XINCHUN_WEEK_CARD, TextDefine::ID_LABEL_SPRING_ACTIVITY_SIGN,
                      "fn_sign");
    AddPage<CollectPage>(SpringActivityCollect, ACTIVITY_TYPE_XINCHUN_JIZI,
                         TextDefine::ID_LABEL_SPRING_ACTIVITY_COLLECT, "it_blessing_ji");
    ShowSpringTabs();
  }

 private:
  template <class Page>
  void AddPage(SpringActivityPageType page, ResDef::ActivityType activity, TextId name, std::string_view icon) {
    if (ActivityDataMgr::Instance().IsActivtyOpenAndDelay(activity)) AddTab<Page>(page, name, icon);
  }

  void ShowSpringTabs();
  void ShowHelpOn(SpringActivityPageType page);
};

}  // namespace TzGame
