// What an activity window and the button that opens it know of one of its pages. Each window has one table of them:
//
//   const ActivityTab kTabs[] = {
//       {.id = WelfareType::Welfare_TotalCharge,
//        .activity = ACTIVITY_TYPE_CHARGE_GIFT,
//        .name = TextDefine::ID_LABEL_WELFARE_TAB_TOTALCHARGE,
//        .icon = "fn_treasure",
//        .bindPage = ActivityTab::Page<TotalChargGiftUI>,
//        .isRed = [] { return WelfareDataMgr::Instance().TotalCharge.CheckIsCanGetChargeEntry(); },
//        .events = {IWelfareUI::UpdataTotalChargeData}},
//   };
#pragma once

#include <optional>
#include <span>

#include "GameLogic/app/events/GameEvent.h"
#include "GameLogic/ui/SwitchPageMgr.h"
#include "GameProto/ResDef/ActivityType.h"

namespace TzGame {

struct ActivityTab {
  using PageBinder = void (*)(SwitchPageMgr& pages, const ActivityTab& tab);
  template <class T>
  static void Page(SwitchPageMgr& pages, const ActivityTab& tab) {
    pages.BindChildPage<T>(tab.id, tab.name, tab.icon);
  }

  bool IsOpen() const;
  // For the button outside; the window's tab follows `isRed` alone.
  bool IsRed() const { return isRed != nullptr && IsOpen() && isRed(); }

  PageId id;
  std::optional<ResDef::ActivityType> activity = {};  // without one it is always open
  bool staysInGrace = false;                          // beyond its activity's end
  TextId name;
  std::string_view icon;
  PageBinder bindPage = nullptr;
  bool (*isOver)() = nullptr;  // it has nothing left to give
  bool (*isRed)() = nullptr;
  std::initializer_list<EventId> events = {};  // what changes that
};

}  // namespace TzGame
