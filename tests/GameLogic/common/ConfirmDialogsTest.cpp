/*
 * Tests the dialogs that ask the player something: the titled question with up to three buttons,
 * the offer when a currency runs short, and the plain message box. A test raises a dialog through
 * its interface call, taps its nodes and compares the texts shown. Button actions made with Noting
 * write a word into the fixture's list of calls, which shows which answers were given and in what
 * order.
 */
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/dialogs/ButtonTipTitleConfirmUI.h"
#include "GameLogic/common/dialogs/ConfirmUIGoldItem.h"
#include "GameLogic/common/dialogs/MessageBox.h"
#include "GameLogic/common/dialogs/NotEnoughConfirmUI.h"
#include "GameLogic/ui/WindowFixture.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct ConfirmDialog : WindowFixture {
  // Builds a question whose buttons each note their own index when tapped. An empty tag means the
  // question cannot be skipped later.
  ButtonTipTitleConfirmUIParam Question(int buttons, std::string tag = {}) {
    ButtonTipTitleConfirmUIParam question;
    // The count must be set before the actions, because SetClickAction refuses an index that is
    // not below it.
    question.m_btnNum = buttons;
    question.m_showOnceTag = std::move(tag);
    for (int button = 0; button < buttons; ++button) question.SetClickAction(button, Noting(ToText(button)));
    return question;
  }

  // Looks the dialog up anew at each call, so the result is null once it has closed.
  static Ref<ButtonTipTitleConfirmUI> Dialog() { return Open<ButtonTipTitleConfirmUI>(); }
  // Needs the dialog open; at() throws for a button that does not exist.
  static SceneObject* ButtonAt(size_t index) { return Dialog()->m_tfButtons.object()->Children().at(index); }
};

TEST_F(ConfirmDialog, FillsInWhatTheCallerLeftEmpty) {
  IConfirmUI::ShowTipTitleConfirmUI(Question(3));
  // The defaults are a title and, by position, cancel, confirm, cancel: index 1 is the one that
  // agrees.
  EXPECT_THAT(TextsBelow(Dialog()->rootObject()), ElementsAre("提示", "取消", "确定", "取消"));
  // The content comes first and the title second. A question made this way has one button.
  IConfirmUI::ShowTipTitleConfirmUI({"内容", "标题"});
  EXPECT_THAT(TextsBelow(Dialog()->rootObject()), ElementsAre("标题", "内容", "确定"));
  IConfirmUI::CloseTipTitleConfirmUI();
  EXPECT_FALSE(Dialog());
}

TEST_F(ConfirmDialog, ASecondQuestionKeepsNothingOfTheFirst) {
  ButtonTipTitleConfirmUIParam first = Question(2, "tag");
  first.m_arrBtnIcon[1] = "btn_gold";
  first.m_arrBtnTip[1] = "50";
  first.m_arrExtraText[1] = "剩余3次";
  IConfirmUI::ShowTipTitleConfirmUI(first);
  EXPECT_EQ(SpriteOf(ImageHandle(ButtonAt(1))), "btn_gold");
  EXPECT_THAT(TextsBelow(ButtonAt(1)), ElementsAre("确定", "50", "剩余3次"));

  // The same dialog is filled again, so the icon, tip and extra text of button 1 must go back to
  // their defaults and not linger.
  IConfirmUI::ShowTipTitleConfirmUI(Question(2));
  EXPECT_EQ(SpriteOf(ImageHandle(ButtonAt(1))), "button_erji_lv");
  EXPECT_THAT(TextsBelow(Dialog()->rootObject()), ElementsAre("提示", "取消", "确定"));
}

TEST_F(ConfirmDialog, OnlyAnAgreementWithTheBoxTickedSkipsTheQuestion) {
  struct Case {
    const char* name;
    int buttons;
    bool unticks;
    std::optional<size_t> tapped;  // none: the close button
    std::vector<std::string> calls;
    bool asksAgain;
  };
  // The question is asked twice under the case's own tag, so no case can skip another's. When the
  // second asking is skipped, the last button's action runs at once: with three buttons, tapping 1
  // notes 1 and the skipped question notes 2. Cancelling, closing or unticking the box, which
  // starts ticked, makes it ask again.
  for (const Case& answer :
       {Case{"confirm", 2, false, 1, {"1", "1"}, false},
        Case{"the last button stands in", 3, false, 1, {"1", "2"}, false}, Case{"cancel", 2, false, 0, {"0"}, true},
        Case{"unticked", 2, true, 1, {"1"}, true}, Case{"closed", 2, false, {}, {}, true}}) {
    SCOPED_TRACE(answer.name);
    IConfirmUI::ShowTipTitleConfirmUI(Question(answer.buttons, answer.name));
    if (answer.unticks) TapOn(Dialog()->m_toggleSkip.object());
    TapOn(answer.tapped ? ButtonAt(*answer.tapped) : Dialog()->m_btnClose.object());
    EXPECT_FALSE(Dialog());

    IConfirmUI::ShowTipTitleConfirmUI(Question(answer.buttons, answer.name));
    EXPECT_EQ(Dialog() != nullptr, answer.asksAgain);
    // Empties the list for the next case. A dialog that was asked again stays open and is taken
    // over by the next question.
    EXPECT_EQ(std::exchange(calls, {}), answer.calls);
  }
}

TEST_F(ConfirmDialog, ClosingAnswersWhatMustBeAnswered) {
  ButtonTipTitleConfirmUIParam question = Question(2);
  // The close button now answers as button 1 does. The question with a single button needs no such
  // setting: closing it answers with button 0.
  question.m_closeButton = 1;
  IConfirmUI::ShowTipTitleConfirmUI(question);
  EXPECT_TRUE(Dialog()->IsFixedUI());
  TapOn(Dialog()->m_btnClose.object());
  IConfirmUI::ShowTipTitleConfirmUI(Question(1));
  TapOn(Dialog()->m_btnClose.object());
  EXPECT_FALSE(Dialog());
  EXPECT_THAT(calls, ElementsAre("1", "0"));
}

TEST_F(ConfirmDialog, AnActionThatAsksTheNextQuestionDoesNotSkipThatOne) {
  ButtonTipTitleConfirmUIParam first = Question(2, "first");
  // Keeps the dialog open after the tap, so the action can put the second question into the same
  // window.
  first.m_clickNoClose[1] = true;
  first.SetClickAction(1, [this] { IConfirmUI::ShowTipTitleConfirmUI(Question(2, "second")); });
  IConfirmUI::ShowTipTitleConfirmUI(first);
  const Ref<ButtonTipTitleConfirmUI> dialog = Dialog();
  TapOn(ButtonAt(1));
  EXPECT_TRUE(dialog);
  // The tap agreed to the first question, so the first tag is the one to remember. Had the second
  // been stored instead, this call would skip the dialog and note an answer.
  IConfirmUI::ShowTipTitleConfirmUI(Question(2, "second"));
  EXPECT_THAT(calls, IsEmpty());
}

TEST_F(ConfirmDialog, AnActionForAButtonThatIsNotShownIsReported) {
  ButtonTipTitleConfirmUIParam question;
  // A question starts with two buttons, so index 2 is out of range: the action is not stored and
  // one line is logged.
  question.SetClickAction(2, Noting("2"));
  EXPECT_FALSE(question.m_arrBtnAction[2]);
  EXPECT_EQ(log->Count("invalid btn index: 2,  btn count: 2"), 1);
}

TEST_F(ConfirmDialog, TheAnswerToAWindowThatHasClosedIsDropped) {
  AskToConfirm(Ground(), "标题", "内容", Noting("while open"));
  TapOn(ButtonAt(1));
  AskToConfirm(Ground(), "标题", "内容", Noting("after closing"));
  // The asking window closes before the answer, so the tap must not reach the action that belonged
  // to it.
  Ground().Close();
  TapOn(ButtonAt(1));
  EXPECT_THAT(calls, ElementsAre("while open"));
}

using NotEnoughDialog = WindowFixture;

TEST_F(NotEnoughDialog, ShowsACostOrATextAndOnlyTheLatestExtra) {
  NotEnoughConfirmParam offer;
  // The title's id takes precedence over this text.
  offer.m_title = "ignored";
  offer.m_titleId = TextDefine::ID_LABEL_GOLD_NOT_ENOUGH;
  offer.m_cost = 30;
  offer.m_currencyType = ResDef::CurrencyType::CURRENCY_GOLD;
  offer.CreateExtraAction = [](NotEnoughConfirmUI& dialog, SceneObject& slot) {
    ResDef::ShopGoldConfig gold;
    gold.Name = "钱袋";
    gold.ItemCount = 500;
    dialog.CreateWidgetByType<ConfirmUIGoldItem>(&slot)->UpdateUI(gold);
  };
  IShopUI::ShowNotEnoughConfirmUI(offer);
  const Ref<NotEnoughConfirmUI> dialog = Open<NotEnoughConfirmUI>();
  EXPECT_EQ(SpriteOf(dialog->m_imgCost), "ic_gold");
  EXPECT_THAT(TextsBelow(dialog->rootObject()), ElementsAre("铜钱不足", "钱袋", "铜钱", "x500", "x30"));

  // A button text replaces the cost, so the currency's picture and the amount disappear. The offer
  // is shown again in the open dialog, and its slot must end with one extra and not two.
  offer.BtnText = "好";
  IShopUI::ShowNotEnoughConfirmUI(offer);
  RunFrame();
  EXPECT_FALSE(dialog->m_imgCost.shown());
  EXPECT_THAT(TextsBelow(dialog->rootObject()), ElementsAre("铜钱不足", "钱袋", "铜钱", "x500", "好"));
  EXPECT_EQ(dialog->m_tfSunshineNode->Children().size(), 1u);
}

TEST_F(NotEnoughDialog, MayStayOpenOnConfirmAndClosesOnCancel) {
  NotEnoughConfirmParam offer;
  offer.m_confirmCallback = Noting("confirm");
  offer.m_cancelCallback = Noting("cancel");
  // The confirm button then runs its callback and leaves the dialog open, which is why the close
  // button can still be tapped.
  offer.CloseWhenClickConfirm = false;
  IShopUI::ShowNotEnoughConfirmUI(offer);
  TapOn(Open<NotEnoughConfirmUI>()->m_btnComfirm.object());
  TapOn(Open<NotEnoughConfirmUI>()->m_btnClose.object());
  EXPECT_FALSE(Open<NotEnoughConfirmUI>());
  EXPECT_THAT(calls, ElementsAre("confirm", "cancel"));
}

using PlainMessage = WindowFixture;

TEST_F(PlainMessage, ReplacesAnUnansweredOneAndCanBeFollowedByAnother) {
  // This box is replaced before it is answered, so its callback must not run.
  MessageBox::Show("", "first", "ok", "no", Noting("first"), {});
  // The callback opens the third box while the second is being answered. Closing the second must
  // not take the new one with it.
  MessageBox::Show("", "second", "ok", "no", [this] { MessageBox::Show("", "third", "ok", "no", {}, Noting("third")); },
                   {});
  TapOn(Open<MessageBoxUI>()->m_btnOk.object());
  TapOn(Open<MessageBoxUI>()->m_btnCancel.object());
  EXPECT_FALSE(Open<MessageBoxUI>());
  EXPECT_THAT(calls, ElementsAre("third"));
}

}  // namespace
}  // namespace TzGame
