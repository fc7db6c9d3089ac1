/*
 * Lets the player browse the chapters of a difficulty and choose one. InitUI builds the list and
 * its cards and centers one of them; m_centerOnChild reports the index to CenterOnChild, which
 * updates everything around the strip. Cards and m_listChapterConfig share their indices, so both
 * must be rebuilt together. The select button only sends a request, and doesn't change the
 * selection here; in a team, a question about parting may come first.
 */
#include "GameLogic/level/select/SelectChapterUI.h"

#include "Engine/Ui/UiRect.h"
#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/rewards/BootyConfigMgr.h"
#include "GameLogic/level/select/ChapterPicture.h"
#include "GameLogic/mainui/home/GuideSys.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/social/team/TeamNetMsgMgr.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/LevelTexts.h"

namespace TzGame {
namespace {

using enum ResDef::LevelDifficultType;
using ResDef::LevelDifficultType;

constexpr float kCardSwipeDistance = 30;
constexpr float kSideCardScale = 0.5f;
constexpr float kReadableScale = 0.75f;

int NewestChapterId(LevelDifficultType difficult) {
  return ActorHelper::GetCurUnlockChapterID(difficult, ResDef::ChapterType::CHAPTER_TYPE_NORMAL);
}

bool IsChapterLocked(const ResDef::ChapterConfig& chapter) {
  // Progress is kept for each difficulty, so chapter 5 can be open on normal and still locked on
  // elite.
  return chapter.ChapterID > NewestChapterId(static_cast<LevelDifficultType>(chapter.Difficult));
}

LevelCfgMgr::Chapters GetChapterInfoWithoutGuide(LevelDifficultType difficult) {
  auto chapters =
      LevelCfgMgr::Instance().GetDiffcultAllChapterCfgs(difficult, ResDef::ChapterType::CHAPTER_TYPE_NORMAL);
  // Rows with IsLocked set to 1 are left out altogether. Chapters that the role has yet to reach
  // stay in the list and get a locked card.
  std::erase_if(chapters, [](const ResDef::ChapterConfig* chapter) {
    return GuideSys::Instance().CheckIsGuideChapter(chapter->ChapterID) || chapter->IsLocked == 1;
  });
  return chapters;
}

}  // namespace

void SelectChapterUIItem::UpdateUI(const ResDef::ChapterConfig* chapter) {
  m_goComingSoon.show(chapter == nullptr);
  m_goChapter.show(chapter != nullptr);
  if (chapter == nullptr) return;
  const bool isLocked = IsChapterLocked(*chapter);
  m_itemPicture->SetChapter(*chapter, isLocked ? ChapterPicture::Look::Locked : ChapterPicture::Look::Open);
  m_imgLock.show(isLocked);
  m_textSumStage.text(Tr(TextDefine::ID_LABEL_SUM_STAGE_NUM, chapter->StageCount));
  // No-break spaces indent the first line of a Chinese paragraph.
  const auto paragraph = LocalizationManager::Pattern("\u00a0\u00a0\u00a0\u00a0\u00a0\u00a0\u00a0{0}", "{0}");
  m_textChapterDesc.text(Format(paragraph, chapter->Desc));
}

void SelectChapterUI::OnCreate() {
  m_btnSelect.click(Bind<&SelectChapterUI::OnClickSelectBtn>(this));
  m_itemNormal.click([this] { OnClickDiffcultBtn(DifficultNormal); });
  m_itemElite.click([this] { OnClickDiffcultBtn(DifficultElite); });
  m_itemHell.click([this] { OnClickDiffcultBtn(DifficultHell); });
  m_centerOnChild.Init(*m_scrollChapter.get(), kCardSwipeDistance);
  m_centerOnChild.SetCallback(Bind<&SelectChapterUI::CenterOnChild>(this));
  m_scrollScale.SetCallback([](SceneObject& card, float scale) {
    // Scaling the child leaves the card's own transform alone, whose width InitUI gives to the
    // scaler.
    card.Children().front()->GetTransform().SetLocalScale(Vector3::One() * scale);
    // At the side scale of 0.5 the story is hidden. While a card moves to the middle, it appears
    // as soon as the scale exceeds 0.75.
    if (SceneObject* story = card.FindBelow("m_goStory")) story->SetActive(scale > kReadableScale);
  });
}

void SelectChapterUI::OnUpdate() {
  // Centering goes first, so that the scaling works with where the strip stands in this frame.
  m_centerOnChild.Update();
  m_scrollScale.Update();
}

void SelectChapterUI::InitUI(int curSelectId, LevelDifficultType difficult) {
  // The difficulty shown until now becomes the last one, which OnClickSelectBtn compares: going
  // from elite to hell leaves elite as the last and hell as the current.
  m_lastSelectDifficult = std::exchange(m_curSelectDifficult, difficult);
  m_listChapterConfig = GetChapterInfoWithoutGuide(difficult);
  const auto found = std::ranges::find(m_listChapterConfig, curSelectId, &ResDef::ChapterConfig::ChapterID);
  // An id that isn't in the list, such as a guide chapter's, falls back to the first card. The
  // index is taken before push_back, which may invalidate the iterator.
  m_curSelectIdx = found == m_listChapterConfig.end() ? 0 : static_cast<int>(found - m_listChapterConfig.begin());
  // Appended only after the search, which reads ChapterID through each pointer and can't take a
  // null one. It also means that the list has at least one entry, even for a difficulty without
  // chapters.
  m_listChapterConfig.push_back(nullptr);

  m_listChapterItem.fill(*this, m_tfChapterRoot, m_listChapterConfig, &SelectChapterUIItem::UpdateUI);
  if (m_listChapterItem.empty()) return;
  m_scrollScale.Init(m_scrollChapter, 1, kSideCardScale, m_listChapterItem[0].transform()->Width());
  m_centerOnChild.CenterOnChild(m_curSelectIdx, UICenterOnChild::Arrive::AtOnce);
  // The jump above has moved the strip, so the cards get their scales now instead of at the next
  // OnUpdate.
  m_scrollScale.Update();
}

void SelectChapterUI::OnClickDiffcultBtn(LevelDifficultType difficult) {
  using ResDef::FuncType;
  // For normal this gives hell's function, which does no harm, as the next line asks about a
  // function only for the other two.
  const FuncType function = difficult == DifficultElite ? FuncType::FUNC_TYPE_LV_ELITE : FuncType::FUNC_TYPE_LV_HELL;
  if (difficult != DifficultNormal && !FuncOpenMgr::Instance().CheckFuncOpen(function, ShowTip::Yes)) return;
  // A change of difficulty goes to the newest chapter unlocked there, not to the number that was
  // centered before.
  InitUI(NewestChapterId(difficult), difficult);
}

void SelectChapterUI::CenterOnChild(int index) {
  // Behind the last card may lie the hidden ones of a longer list.
  const int lastIndex = static_cast<int>(m_listChapterConfig.size()) - 1;
  // With 6 entries the last index is 5, so an index of 7 glides back to 5 and changes nothing else
  // here. Without this, the list would be read past its end.
  if (index > lastIndex) return m_centerOnChild.CenterOnChild(lastIndex, UICenterOnChild::Arrive::Gliding);

  m_curSelectIdx = index;
  const ResDef::ChapterConfig* chapter = m_listChapterConfig[index];
  ChapterPicture::ShowSky(m_imgSky, chapter);
  // There are three cases: no chapter, a locked one and an open one. Both flags are false for
  // null, so the lines below that depend on them can read the chapter without a test of their own.
  const bool isLocked = chapter != nullptr && IsChapterLocked(*chapter);
  const bool isOpen = chapter != nullptr && !isLocked;
  m_textChapterName.text(chapter ? LevelCfgMgr::GetNumberedName(*chapter) : Tr(TextDefine::ID_TITLE_COMING_SOON));
  m_goDifficultNode.show(chapter != nullptr);
  m_goComingSoonTips.show(chapter == nullptr);
  m_goLockTips.show(isLocked);
  if (isLocked) m_textLockTips.text(chapter->UnlockDesc);
  m_btnSelect.show(isOpen);
  m_goRewardInfo.show(isOpen);
  if (isOpen) RefreshRewardInfo(*chapter);
  RefreshDifficultInfo();
}

void SelectChapterUI::RefreshDifficultInfo() {
  m_itemNormal->SetState(m_curSelectDifficult == DifficultNormal);
  m_itemElite->SetState(m_curSelectDifficult == DifficultElite);
  m_itemHell->SetState(m_curSelectDifficult == DifficultHell);
  const std::string_view ground = LevelCfgMgr::GetChapterDifficultBkgName(m_curSelectDifficult);
  m_imgBkg.show(!ground.empty());
  m_imgBkg.sprite(ground);
}

void SelectChapterUI::RefreshRewardInfo(const ResDef::ChapterConfig& chapter) {
  const auto fillReward = [](RewardItemEx& cell, const ResDef::BootyConfig* booty) {
    constexpr int kTipHeight = -600;
    cell.InitItem(*booty);
    cell.ActiveNum(false);
    // The callback keeps the pointer to the row, not a reference into the local list, which is
    // gone by the time of a click.
    cell.SetCallBack([booty](RewardItemEx&) { EquipItem::ClickItemFunc(booty, nullptr, {.yOffset = kTipHeight}); });
  };
  auto rewards = BootyConfigMgr::Instance().GetBootyConfigByBootyID(chapter.BootyID);
  const int level = CurrentRole() ? static_cast<int>(CurrentRole()->Level()) : 0;
  // A MaxLevel of 0 sets no limit. At level 30 a reward up to 25 is dropped and one up to 30
  // stays. Without a role the level counts as 0, so no positive limit drops anything.
  std::erase_if(rewards, [level](const auto* booty) { return booty->MaxLevel != 0 && booty->MaxLevel < level; });
  m_rewardItems.fill(*this, m_rectRewardRoot, rewards, fillReward, m_itemReward);
}

// A choice that the team can't follow parts it first.
void SelectChapterUI::OnClickSelectBtn() {
  // Not the window's own, since it closes at once.
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundSelectChapter);
  const ResDef::ChapterConfig* chapter = m_listChapterConfig.at(m_curSelectIdx);
  if (chapter == nullptr) return;
  // The id and the difficulty are copied at the click, so if the request has to wait for an
  // answer, it still sends that choice even when the strip has moved on.
  const Delegate<void()> select = {this, [this, chapterId = chapter->ChapterID, difficult = m_curSelectDifficult] {
                                     TeamNetMsgMgr::Instance().TeamChangeSelectChapterReq(chapterId, difficult);
                                     Close();
                                   }};
  // Both requests take select as their follow-up instead of calling it here, as the team has to
  // part before the chapter changes.
  const auto leave = [select] { TeamNetMsgMgr::Instance().LeaveBattleTeamReq(select); };
  const auto kick = [select] {
    TeamNetMsgMgr::Instance().KickBattleTeamPlayerReq(TeamSys::Instance().GetTeammateRoleId(), select);
  };
  const auto ask = [this](TextId question, const Delegate<void()>& part) {
    AskToConfirm(*this, Tr(TextDefine::ID_LABEL_COMM_TIP), Tr(question), part, {.align = TextPivotType::Center});
  };

  // The order decides who is asked. Without a team the request goes out at once, and a member who
  // isn't captain can only leave. A captain is asked to remove the teammate for normal, and for
  // hell when elite was shown before; elite, or hell straight from normal, needs no question.
  if (!TeamSys::Instance().IsInTeam()) return select();
  if (!TeamSys::Instance().IsSelfCaptain()) return ask(TextDefine::ID_TIPS_TEAM_CANT_CHANGE_CHAPTER_LEAVE, leave);
  if (m_curSelectDifficult == DifficultNormal) return ask(TextDefine::ID_TIPS_TEAM_DIFFICULT_KICK_TEAMMATE, kick);
  if (m_curSelectDifficult == DifficultHell && m_lastSelectDifficult == DifficultElite) {
    return ask(TextDefine::ID_TIPS_TEAM_HELL_DIFFICULT_KICK_TEAMMATE, kick);
  }
  select();
}

}  // namespace TzGame
