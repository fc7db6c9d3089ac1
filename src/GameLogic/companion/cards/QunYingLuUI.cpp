/*
 * Hosts four pages of hero cards behind tabs and opens a page only when its function is open for
 * the player. OnCreate binds the pages, and Init either picks the first page or switches an
 * existing window to another one. A switch of page also sets the title and the help button from
 * kCardPages, while events about cards, draws and equipment refresh the red points.
 */
#include "GameLogic/companion/cards/QunYingLuUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/companion/cards/QunYingBagUI.h"
#include "GameLogic/companion/cards/QunYingChangeUI.h"
#include "GameLogic/companion/cards/QunYingChapterUI.h"
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/companion/cards/QunYingWineUI.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/texts/CompanionTexts.h"

namespace TzGame {
namespace {

using enum QunYingLuType;
using namespace TextDefine;
using enum ResDef::FuncType;

struct CardPage {
  TextId title;
  ResDef::FuncType function;
  // Left empty for a page without help, which ShowHeadOf takes as the sign to hide the button.
  TextId rules{};
};

// By QunYingLuType.
constexpr CardPage kCardPages[] = {{ID_LABEL_QYL_QYLTITLE, FUNC_TYPE_QXL, ID_LABEL_HELP_FENGSHENBANG_CONTENT},
                                   {ID_LABEL_QYL_JS, FUNC_TYPE_JIUSI, ID_LABEL_HELP_XUNXIANTAI_CONTENT},
                                   {ID_LABEL_QYL_BAG, FUNC_TYPE_QXL},
                                   {ID_LABEL_QYL_CHANGE, FUNC_TYPE_QXL}};

// The enum value is the index into kCardPages, so the rows must keep the order of QunYingLuType
// and cover it fully. A closed function also asks for a tip.
bool IsPageOpen(PageId page) {
  return FuncOpenMgr::Instance().CheckFuncOpen(kCardPages[page.value].function, ShowTip::Yes);
}

}  // namespace

void QunYingLuUI::OnCreate() {
  using enum TopDisplayItemType;
  ShowCurrencies({TOP_DIS_ITEM_TYPE_GOLD, TOP_DIS_ITEM_TYPE_DIAMOND, TOP_DIS_ITEM_TYPE_QUNYINGBI});
  Pages().BindChildPage<QunYingChapterUI>(eQunYingPage, ID_LABEL_QYL_QY, "fn_bond");
  Pages().BindChildPage<QunYingWineUI>(eQunYingWine, ID_LABEL_QYL_JS, "it_wine");
  Pages().BindChildPage<QunYingBagUI>(eQunYingBag, ID_LABEL_QYL_BAG, "it_card");
  Pages().BindChildPage<QunYingChangeUI>(eQunYingChange, ID_LABEL_QYL_CHANGE, "fn_shop");
  Pages().AddSwitchAction([this](PageId, PageId page) { ShowHeadOf(page); });
}

void QunYingLuUI::Init(QunYingLuType page) {
  const bool isPageOpen = IsPageOpen(page);
  // A current page means that Init has run before. The tabs and the event listeners are then in
  // place and must not be set up twice.
  if (Pages().CurrentChildId() != SwitchPageMgr::kNoChild) {
    if (isPageOpen) Pages().SwichPage(page);
    return;
  }
  // If the tavern is asked for while its function is closed, the window starts on eQunYingPage.
  // The lambda is true for a page that is closed.
  ShowTabs(isPageOpen ? page : eQunYingPage, [](PageId wanted) { return !IsPageOpen(wanted); });
  live([this] { ShowRedPoints(); }, IQunYingLuUI::UpdateQunYingChapeterData, IQunYingLuUI::UpdateQunYingBagUI,
       IQunYingLuUI::UpdateTakeCardData, IQunYingLuUI::UpdateTakeCardDataByType,
       IActorLogicEvent::OnMainPlayerEquipChange);
}

void QunYingLuUI::ShowHeadOf(QunYingLuType page) {
  const CardPage& shown = kCardPages[static_cast<size_t>(page)];
  SetTitle(Tr(shown.title));
  shown.rules != TextId{} ? ShowHelp(shown.rules) : HideHelp();
}

void QunYingLuUI::ShowRedPoints() {
  const QunYingDataMgr& cards = QunYingDataMgr::Instance();
  Pages().SetTabRedNode(eQunYingPage, cards.IsCanActiveYFUnlockChapter());
  // One red point stands for either kind of draw, a free one or one paid with items.
  Pages().SetTabRedNode(eQunYingWine, cards.IsCanFreeTakeCard() || cards.IsCanUseItemTakeCard());
}

}  // namespace TzGame
