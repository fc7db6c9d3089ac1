/*
 * Connects the events of the XianYuan to its windows, and its chapter type to the result window.
 * Most windows open directly on their event; a single ground goes through ShowXianYuanUI, which
 * first checks that the activity exists.
 */
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/events/IXianYuanMainUI.h"
#include "GameLogic/modes/xianyuan/XianYuanBossResultUI.h"
#include "GameLogic/modes/xianyuan/XianYuanBuyGiftUI.h"
#include "GameLogic/modes/xianyuan/XianYuanMainUI.h"
#include "GameLogic/modes/xianyuan/XianYuanRecordUI.h"
#include "GameLogic/modes/xianyuan/XianYuanUI.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

void ShowXianYuanUI(uint32_t xianYuanId) {
  // This check comes first, so that without the activity even an id of 0 ends in the tip and not
  // in the main window.
  if (ActivityDataMgr::Instance().GetActivityEntry(ResDef::ActivityType::ACTIVITY_TYPE_XIANYUAN) == nullptr) {
    return Tip(TextDefine::ID_LABEL_XIANYUAN_NOT_OPEN_TIP);
  }
  // After a battle whose result has not arrived.
  if (xianYuanId == 0) return IXianYuanMainUI::ShowXianYuanMainUI();
  ShowWith(&XianYuanUI::Init, xianYuanId);
}

}  // namespace

void RegisterXianYuanController() {
  ShowOn<XianYuanMainUI>(IXianYuanMainUI::ShowXianYuanMainUI);
  ShowOn<XianYuanRecordUI>(IXianYuanMainUI::ShowXianYuanRecordUI);
  GameEvent::AddListener(IXianYuanMainUI::ShowXianYuanUI, ShowXianYuanUI);
  ShowOn<XianYuanBuyGiftUI>(IXianYuanMainUI::XianYuanBuyGiftUI);
  // The result window is chosen by chapter type, not by an event of IXianYuanMainUI.
  ShowModeResultOn<XianYuanBossResultUI>(ResDef::ChapterType::CHAPTER_TYPE_XIANYUAN);
}

}  // namespace TzGame
