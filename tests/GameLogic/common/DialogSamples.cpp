/*
 * Prepares the general dialogs, tips and waiting windows as named samples. Each function opens one
 * window with sample texts, mostly through its interface call or the window manager, and the table
 * at the end pairs it with a name; a suffix after a dot marks another state of the same window.
 * Several texts are long on purpose, to show how a window copes with them.
 */
#include "GameLogic/common/dialogs/ButtonTipTitleConfirmUI.h"
#include "GameLogic/common/dialogs/ConfirmUIGoldItem.h"
#include "GameLogic/common/dialogs/MessageBox.h"
#include "GameLogic/common/dialogs/NotEnoughConfirmUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/effects/TopEffectUI.h"
#include "GameLogic/ui/tips/FightChangeUI.h"
#include "GameLogic/ui/tips/TipUI.h"
#include "GameLogic/ui/waiting/WaitOtherUI.h"
#include "GameLogic/ui/waiting/WaitingUI.h"
#include "GameProto/texts/CommonTexts.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// Leaves the title and the button count at their defaults, which gives two buttons. The content
// mixes an inline icon, coloured text and a line break, and the tag lets the question be skipped
// later.
void AskToRefreshShop(Playthrough&) {
  ButtonTipTitleConfirmUIParam question;
  question.m_content = "是否花费 [icon_ic_gem]<color=#c8392c>50 元宝</color> 立即刷新商店？\n刷新后限时奇珍将会更换。";
  question.m_showOnceTag = "RefreshShop";
  IConfirmUI::ShowTipTitleConfirmUI(question);
}

// Made from content and title alone, so it has a single button to confirm.
void GiveLongNotice(Playthrough&) {
  IConfirmUI::ShowTipTitleConfirmUI(
      {"为了给各位少侠更好的体验，江湖将于明日卯时闭门修整，预计两个时辰。修整期间无法登录，正在进行的挑战将会中断，"
       "已消耗的体力会如数返还。\n开门之后，每位少侠都可在邮件中领取一份薄礼，还望海涵。",
       "维护公告"});
}

// The arrays are indexed by button, from the left. Button 0 has just a name, button 1 a price of
// 20 with its icon, and button 2 a picture, a tip and an extra line below.
void OfferThreeWays(Playthrough&) {
  ButtonTipTitleConfirmUIParam question;
  question.m_title = "开启宝箱";
  question.m_content = "宝箱还需一个时辰才能开启，少侠意下如何？";
  question.m_btnNum = 3;
  question.m_arrBtnName = {"再等等", "开启", "观看"};
  question.m_arrBtnCostIcon[1] = "ic_gem";
  question.m_arrBtnTip = {std::nullopt, "20", "免费"};
  question.m_arrExtraImg[2] = "hw_bk_bf";
  question.m_arrExtraText[2] = "剩余3次";
  IConfirmUI::ShowTipTitleConfirmUI(question);
}

// Sets no button text, because that would take the place of the cost of 30 on the button.
void OfferGold(Playthrough&) {
  NotEnoughConfirmParam offer;
  offer.m_titleId = TextDefine::ID_LABEL_GOLD_NOT_ENOUGH;
  offer.m_content = "是否花费30元宝补足所缺的铜钱？";
  offer.m_cost = 30;
  offer.m_currencyType = ResDef::CurrencyType::CURRENCY_DIAMOND;
  // Runs when the dialog is filled and builds the row of goods as a widget in the slot it is
  // given.
  offer.CreateExtraAction = [](NotEnoughConfirmUI& dialog, SceneObject& slot) {
    ResDef::ShopGoldConfig gold;
    gold.Name = "一袋铜钱";
    gold.Icon = "it_pouch";
    gold.ItemCount = 30000;
    dialog.CreateWidgetByType<ConfirmUIGoldItem>(&slot)->UpdateUI(gold);
  };
  IShopUI::ShowNotEnoughConfirmUI(offer);
}

// The same dialog as a plain notice: it has a button text in place of a cost, and its title is
// used because no title id is set.
void TellOfLogout(Playthrough&) {
  NotEnoughConfirmParam notice;
  notice.m_title = "提示";
  notice.m_content = "少侠的账号已在别处登录。";
  notice.BtnText = "重新登录";
  notice.NeedCommonEffect = false;
  IShopUI::ShowNotEnoughConfirmUI(notice);
}

void AskToReconnect(Playthrough&) {
  MessageBox::Show("连接中断", "与服务器的连接已断开，\n请检查网络后重试。", "重新连接", "返回登录", {}, {});
}

// Stays for a second after the call, so that the window is seen well into the wait.
void WaitForASecond(Playthrough& game) {
  ICommUI::ShowWaitUITip(WaitIds::kAccountLogin, "正在连接服务器…");
  game.Wait(1);
}

// As the client tells testers of an exception.
void ReportFault(Playthrough&) {
  // The sample trace has long symbol names without spaces, which the window has to break or cut
  // somewhere.
  UISys::Mgr().ShowLogUI(
      "客户端报错，请截图发群 \n#内容#：---index 8 is outside a list of 8 elements \n#位置#：---"
      "game(_ZN6TzGame10RewardItem4InitERKN3net9BootyItemE+0x8c) [0x1f3a08c]\n"
      "game(_ZN6TzGame8MailItem4InitERKN3net8MailDataE+0x1b4) [0x1c071b4]\n"
      "game(_ZN6TzGame6MailUI10RefreshAllEv+0x5e) [0x1c0945e]\n"
      "game(_ZN6Engine5Frame4StepEd+0x2d1) [0x14a02d1]\n");
}

void GiveLongTip(Playthrough&) {
  UISys::Mgr().ShowTipMsg("背包已满，放不下的奖励已通过邮件送达，请少侠整理背包之后，在七日之内前往领取");
}

void GainGold(Playthrough&) { TopEffectUIMgr::Instance().PlayUIEffect(CommonEffectID::EffectGetGold); }

}  // namespace

// The comma in a lambda runs its left side first. The fade is thus started and then left running
// for 0.6 seconds, and the fight is under way before the window for waiting on others opens.
const WindowSamples kDialogSamples = {
    {"ButtonTipTitleConfirmUI", AskToRefreshShop},
    {"ButtonTipTitleConfirmUI.notice", GiveLongNotice},
    {"ButtonTipTitleConfirmUI.three", OfferThreeWays},
    {"FightChangeUI", [](Playthrough&) { UISys::Mgr().ShowWindow<FightChangeUI>()->ShowFight(128400, 131250); }},
    {"LevelTransitionUI", [](Playthrough& game) { ICommUI::ShowFadeUI({}), game.Wait(0.6); }},
    {"LoadingUI", [](Playthrough&) { ICommUI::ShowLoadingUI({}); }},
    {"LogUI", ReportFault},
    {"MessageBoxUI", AskToReconnect},
    {"NotEnoughConfirmUI", OfferGold},
    {"NotEnoughConfirmUI.notice", TellOfLogout},
    {"TipUI", [](Playthrough&) { UISys::Mgr().ShowTipMsg("元宝不足，可前往商城兑换"); }},
    {"TipUI.long", GiveLongTip},
    {"TopEffectUI", GainGold},
    {"WaitingUI", WaitForASecond},
    {"WaitOtherUI",
     [](Playthrough& game) { game.Play("chapter 1; stage 1; wait 0.8"), UISys::Mgr().ShowWindow<WaitOtherUI>(); }},
};

}  // namespace TzGame
