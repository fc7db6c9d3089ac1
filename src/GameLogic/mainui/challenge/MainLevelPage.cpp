/*
 * Runs the challenge page around the chapter and difficulty held by SelectChapterDataMgr. The page
 * keeps no copy of that choice, so each refresh reads it anew. OnCreate builds the entry buttons,
 * limits the shelf's height and binds the refresh methods to events, while OnUpdate redoes the
 * layout that depends on which entries are visible. A start remembers the choice in the save data,
 * checks the cost and then sends the request.
 */
#include "GameLogic/mainui/challenge/MainLevelPage.h"

#include <algorithm>

#include "Engine/Ui/ContentLimits.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/events/ITeamLogic.h"
#include "GameLogic/level/guaji/GuaJiDataMgr.h"
#include "GameLogic/level/saodang/SweepOffer.h"
#include "GameLogic/level/select/ChapterPicture.h"
#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameLogic/level/stage/ChapterGroupInfo.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/mainui/challenge/LevelPageEntry.h"
#include "GameLogic/mainui/challenge/LevelPageRoleInfoUI.h"
#include "GameLogic/mainui/challenge/MainLevelPageBtn.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/social/mail/MailDataMgr.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/HellDifficultTypeConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame {
namespace {

using ResDef::LevelDifficultType;

constexpr float kMailQueryDelaySeconds = 5;
constexpr float kLeastIsleRoom = 247;
constexpr float kMostShelf = 405;  // four rows, and the upper half of the icons in a fifth

SelectChapterDataMgr& Selection() { return SelectChapterDataMgr::Instance(); }

// RefreshStartButtons greys the button's picture in a team, and this check makes the tap do
// nothing then.
void AskToRedouble() {
  if (TeamSys::Instance().IsInTeam()) return;
  LevelNetMsgMgr::Instance().SendHellDoubleReq(Selection().CurSelectChapterId(), Selection().CurSelectDiffcult());
}

// With no chapter selected there is no free sweep, so the dot stays off.
bool IsFreeSweepWaiting() {
  const ResDef::ChapterConfig* chapter = Selection().SelectedChapter();
  return chapter != nullptr && SweepOffer::IsFreeOneWaiting(*chapter);
}

}  // namespace

void MainLevelPage::OnCreate() {
  m_itemRoleNode.as<LevelPageRoleInfoUI>();
  CreateEntries(LevelPageEntries::Everyday(), m_tfEveryday);
  // Journeys, gifts and offers share one shelf and are created in this order; only the everyday
  // entries have a row of their own.
  CreateEntries(LevelPageEntries::Journeys(), m_tfShelf);
  CreateEntries(LevelPageEntries::Gifts(), m_tfShelf);
  CreateEntries(LevelPageEntries::Offers(), m_tfShelf);
  // The shelf may take what the upper part has left after the isle's least room, up to a fixed
  // cap. A height of 600 leaves 353, which becomes the limit; a height of 700 leaves 453, which is
  // cut to 405.
  const float spare = m_tfUpper.rect()->Height() - kLeastIsleRoom;
  ContentLimits::Set(*m_rectShelf.rect(), Axis::Vertical, 0, std::min(spare, kMostShelf));
  live(Bind<&MainLevelPage::CheckAllFuncOpen>(this), IFuncOpenLogic::OnFuncOpenDataChange, ICommUI::OnActivityOpenChg,
       IActorLogicEvent::OnMainPlayerLevelChange);

  BindChapter();
  BindTeam();

  m_btnIdleReward.click([] { ILevelUI::ShowGuaJiAwardUI(); });
  live(Bind<&MainLevelPage::RefreshGuaJi>(this), ICommUI::UpdataGuaJiData, ICommUI::OnActivityOpenChg,
       IActorLogicEvent::OnMainPlayerLevelChange);
  Scope().After(kMailQueryDelaySeconds, [] { MailDataMgr::Instance().QueryMailList(); });
}

void MainLevelPage::OnCenterOn(bool isSelf) { m_itemChapter->SetEffectPlaying(isSelf); }

// Buttons are made in the order of the span, and those of all rows land in m_entries, where
// CheckAllFuncOpen reaches them. Each button keeps the address of its entry, so the span must
// refer to data that outlives the buttons. If a button can't be created, the rest of the row is
// skipped and the earlier ones stay.
void MainLevelPage::CreateEntries(std::span<const LevelPageEntry> entries, SceneObject* row) {
  for (const LevelPageEntry& entry : entries) {
    auto* button = CreateWidgetByType<MainLevelPageBtn>(row);
    if (button == nullptr) return;
    button->Init(entry);
    m_entries.emplace_back(button);
  }
}

void MainLevelPage::CheckAllFuncOpen() {
  for (const Ref<MainLevelPageBtn>& button : m_entries) button->CheckFuncOpen();
}

// The entries come and go by themselves, and the isle shrinks where they take its room.
void MainLevelPage::OnUpdate() {
  // One active child is enough to keep the plate; with none it would stand behind an empty shelf.
  m_goShelfPlate.show(std::ranges::any_of(m_tfShelf.object()->Children(), &SceneObject::IsActive));
  UiRect& isle = *m_btnSelectChapter.rect();
  // The isle is only ever shrunk, never enlarged: 300 high in a room of 240 it gets the scale 0.8,
  // and in a room of 400 it stays at 1.
  isle.SetLocalScale(Vector3::One() * std::min(1.f, m_tfIsle.rect()->Height() / isle.Height()));
}

void MainLevelPage::BindChapter() {
  // Shared by the isle and the info button. Opening the selection also puts away the tip about a
  // new chapter, which otherwise waits for ShowUnlockChapterUI to hide it.
  const auto select = [this] {
    ILevelUI::ShowSelectChapterUI(Selection().CurSelectChapterId(), Selection().CurSelectDiffcult());
    m_goUnlockNewChapterTip.show(false);
  };
  m_btnSelectChapter.click(select);
  m_btnInfo.click(select);
  // Both start buttons use one handler, since the difficulty comes from the selection and not from
  // the button.
  m_btnEnter.click(Bind<&MainLevelPage::OnClickEnterBtn>(this));
  m_btnHellStart.click(Bind<&MainLevelPage::OnClickEnterBtn>(this));
  m_btnHellDouble.click(AskToRedouble);
  m_btnHellInfo.click([] { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_HELL_RULE)); });
  m_btnSaoDang.click([] {
    if (const ResDef::ChapterConfig* chapter = Selection().SelectedChapter()) SweepOffer::Show(*chapter);
  });

  AddUIEvent(ICommUI::ShowUnlockChapterUI, [this](bool show) { m_goUnlockNewChapterTip.show(show); });
  // The chapter's texts and the start buttons are bound apart: a new selection changes both, level
  // data only the former and a team change only the latter.
  live(Bind<&MainLevelPage::RefreshBySelect>(this), ILevelUI::OnSelectChapter,
       IActorLogicEvent::OnMainPlayerLevelDataChange);
  live(Bind<&MainLevelPage::RefreshStartButtons>(this), ILevelUI::OnSelectChapter, ITeamLogic::OnTeamInfoChange);
  red(m_goSaoDangRed, IsFreeSweepWaiting, ILevelUI::OnSelectChapter, IActorLogicEvent::OnMainPlayerLevelDataChange,
      IADLogic::OnADDataChange, IADLogic::AdCfgChg);
}

void MainLevelPage::RefreshBySelect() {
  const ResDef::ChapterConfig* chapter = Selection().SelectedChapter();
  // With no chapter selected the page keeps showing what it showed before.
  if (chapter == nullptr) return;
  const LevelDifficultType difficult = Selection().CurSelectDiffcult();
  m_textChapterName.text(LevelCfgMgr::GetNumberedName(*chapter));
  // At most one of the two suffixes is visible; normal difficulty has neither.
  m_textDifficult.show(difficult == LevelDifficultType::DifficultElite);
  m_textDifficult.text(Format("({0})", Tr(TextDefine::ID_LABEL_CHAPTER_ELITE)));
  m_textHell.show(difficult == LevelDifficultType::DifficultHell);
  m_textHell.text(Format("({0})", Tr(TextDefine::ID_LABEL_CHAPTER_HELL)));
  const int bestStage = ActorHelper::GetMaxPassStage(chapter->ChapterID, difficult);
  m_textBestStage.text(Format("{0}/{1}", bestStage, chapter->StageCount));
  m_itemChapter->SetChapter(*chapter, ChapterPicture::Look::Open);
  m_textCostStma.text(Format("x{0}", chapter->StartCostStma));
  m_btnSaoDang.show(chapter->IsCanSaoDang == 1);
  // The chapter counts as won once the best stage reaches the stage count, for example 10 of 10,
  // but not 9 of 10.
  ShowWhatFollows(*chapter, bestStage >= chapter->StageCount);
  // The hell texts are left untouched on other difficulties, where RefreshStartButtons hides their
  // group.
  if (difficult == LevelDifficultType::DifficultHell) RefreshHellInfo(*chapter);
}

// A won chapter doesn't always open the next.
void MainLevelPage::ShowWhatFollows(const ResDef::ChapterConfig& chapter, bool isWon) {
  const LevelDifficultType difficult = Selection().CurSelectDiffcult();
  // The next chapter is the one with the following ID at the same difficulty. Find gives null
  // after the last one, so next must be tested before each use.
  const auto* next = Table<ResDef::ChapterConfig>().Find(chapter.ChapterID + 1, difficult);
  const int newest = ActorHelper::GetCurUnlockChapterID(difficult, ResDef::ChapterType::CHAPTER_TYPE_NORMAL);
  // With chapter 5 won and 5 the newest unlocked, chapter 6 is awaited. Once 6 is unlocked too, 6
  // > 6 fails and the notice goes. A chapter locked in the table isn't announced.
  const bool isNextAwaited = isWon && next && !next->IsLocked && next->ChapterID > newest;
  m_goNextChapter.show(isNextAwaited);
  // Both texts are emptied when nothing is awaited. A description without a line break is shown
  // whole, because find then gives npos and substr takes everything.
  m_textNextChapter.text(isNextAwaited ? next->Name : "");
  // Its first line names the level, and the second the chapter that he has won.
  m_textNextNeeds.text(isNextAwaited ? next->UnlockDesc.substr(0, next->UnlockDesc.find('\n')) : "");
}

void MainLevelPage::RefreshHellInfo(const ResDef::ChapterConfig& chapter) {
  if (!CurrentRole()) return;
  const ChapterInfo* progress = CurrentRole()->GetChapterInfo(chapter.ChapterID, LevelDifficultType::DifficultHell);
  // The number of redoubles picks the row of the table; a chapter without a progress record counts
  // as 0.
  const int redoubleCount = progress ? progress->RedoubleCnt : 0;
  const auto& steps = Table<ResDef::HellDifficultTypeConfig>();
  const ResDef::HellDifficultTypeConfig* step = steps.Get(redoubleCount);
  if (step == nullptr) return;

  m_textHellCost.text(Tr(TextDefine::ID_LABEL_HELL_COST_INFO, step->CostItemCnt, step->CostItemCnt));
  m_hellCosts.fill(*this, m_hlayHellCost, *step);

  // The last step is the one with no row after it. If the rows end at 3, a count of 3 finds no row
  // 4, and the button offers the reset instead of another doubling.
  const bool isLastStep = steps.Find(redoubleCount + 1) == nullptr;
  m_textHellDouble.show(!isLastStep);
  m_textHellReset.show(isLastStep);
  m_imgHellDouble.sprite(isLastStep ? "sy_btn_chongzhi" : "sy_btn_jiabei");
}

// Only a team's captain starts; its other member may urge him or leave.
void MainLevelPage::RefreshStartButtons() {
  const TeamSys& team = TeamSys::Instance();
  const LevelDifficultType difficult = Selection().CurSelectDiffcult();
  const bool isHell = difficult == LevelDifficultType::DifficultHell;
  // Exactly one of the three groups below is shown: the plain start, the hell start, or the
  // buttons of a member who is led. A player without a team is treated like a captain.
  const bool isLed = team.IsInTeam() && !team.IsSelfCaptain();
  m_btnEnter.show(!isLed && !isHell);
  m_goHellTeammate.show(!isLed && isHell);
  m_goTeammate.show(isLed);
  m_btnHellInfo.show(isHell);
  // Greyed for a captain as well, since AskToRedouble refuses anyone in a team.
  m_imgHellDouble.grey(team.IsInTeam());
  m_itemMakeTeam.show(difficult != LevelDifficultType::DifficultNormal);
}

void MainLevelPage::RefreshGuaJi() {
  m_btnIdleReward.show(GuaJiDataMgr::Instance().GetGuaJiBtnIsOpen());
  m_goIdleRed.show(GuaJiDataMgr::Instance().CheckGuaJiRedPoint());
}

void MainLevelPage::OnClickEnterBtn() {
  if (PvpSys::Instance().IsMatching()) return Tip(TextDefine::ID_LABEL_PVP_MATCHING_TIP);
  // The choice is saved before the cost is checked, so it is remembered even if the start then
  // fails for lack of currency. A tap during matching returns earlier and saves nothing.
  auto& saved = ClientSaveData::Instance().GetSaveData<ActorSaveData>();
  saved.LastSelectChapterID = Selection().CurSelectChapterId();
  saved.LastSelectDifficult = static_cast<int>(Selection().CurSelectDiffcult());
  saved.Save();

  const ResDef::ChapterConfig* chapter = Selection().SelectedChapter();
  if (chapter == nullptr) return;
  // A chapter that costs nothing skips the currency check. Otherwise the check is asked to show
  // the tip itself, so a refusal just returns.
  if (chapter->StartCostStma != 0 &&
      !ActorHelper::CheckCurrencyEnough(ResDef::CurrencyType::CURRENCY_STMA, chapter->StartCostStma, ShowTip::Yes)) {
    return;
  }
  LevelNetMsgMgr::Instance().StartChapterReq(chapter->ChapterID, Selection().CurSelectDiffcult());
}

}  // namespace TzGame
