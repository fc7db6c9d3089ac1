/*
 * Fills the result window from the server's answer and animates the experience bar over the levels
 * gained. InitUI compares the answer with the role's old data, so it must run before the role is
 * updated; CheckLevel reads the role again later and expects the new level. The level-up window is
 * offered once, either when the bar has finished or on the first tap to close, whichever comes
 * first. Chapters of the XY type show a rank in place of the defeat share, the head and the
 * experience.
 */
#include "GameLogic/battle/windows/BattleResultUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/events/ILevelUpUI.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/ui/UISpriteHelper.h"
#include "GameLogic/ui/bars/ProgressBarAnime.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "GameProto/texts/BattleTexts.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr float kBarDelaySeconds = 0.1f;
// A bar that ends at 1 would wrap, and be empty.
constexpr float kFullBarShare = 0.999f;

bool IsExperience(const net::CSBootyAwardItem& award) {
  return award.AwardItemType == ResDef::BootyItemType::BOOTY_ITEM_TYPE_EXP;
}

// With no experience entry the gain is 0. Should there be several, the last one counts; they are
// not added up.
int ExperienceIn(const net::CSBootyAwardList& awards) {
  int gain = 0;
  for (const net::CSBootyAwardItem& award : awards.AwardItem) {
    if (IsExperience(award)) gain = award.AwardItemCnt;
  }
  return gain;
}

float ShareOfLevel(int64_t exp, const ResDef::PlayerExpConfig& level) {
  // A level that costs nothing would divide by zero, so its share is 0. Otherwise 150 of 200 gives
  // 0.75.
  return level.Exp == 0 ? 0 : static_cast<float>(exp) / static_cast<float>(level.Exp);
}

struct ExpBarEnd {
  int wraps = 0;
  float share = kFullBarShare;
  std::string text = {};  // empty at the top level
};

// Pays for level after level until the rest no longer fills one. If the levels cost 100 and then
// 200, 250 points pay the first and leave 150: one wrap, a share of 0.75 and the text "150/200".
ExpBarEnd SpendOnLevels(const ResDef::PlayerExpConfig& from, int64_t exp) {
  const ResDef::PlayerExpConfig* level = &from;
  int wraps = 0;
  for (; exp >= level->Exp; ++wraps) {
    exp -= level->Exp;
    level = Table<ResDef::PlayerExpConfig>().Find(level->Level + 1);
    // There is no row after the top level. The bar then ends almost full and without text, and the
    // level just filled is not counted as a wrap.
    if (level == nullptr) return {.wraps = wraps};
  }
  return {wraps, ShareOfLevel(exp, *level), Format("{0}/{1}", exp, level->Exp)};
}

// What makes the next try easier, of all that he can do already.
TextId HintFor(PlayerData& role) {
  const PlayerEquipData& equipment = role.EquipData();
  // Advice on equipment is given only once that function is open to the player. Putting on
  // something better goes before forging.
  if (FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_JUESE)) {
    if (equipment.CheckCanEquip()) return TextDefine::ID_LABEL_DEFEAT_HINT_WEAR;
    if (equipment.CheckCanStronger()) return TextDefine::ID_LABEL_DEFEAT_HINT_FORGE;
  }
  return TextDefine::ID_LABEL_DEFEAT_HINT_DODGE;
}

}  // namespace

void BattleResultUI::OnCreate() {
  m_btnClose.click([this] { OnClickCloseBtn(); });
  // The list takes a drag for itself, so only a tap arrives here.
  m_btnRewards.click([this] { OnClickCloseBtn(); });
  // The id is kept so that the sound can be cut short when the player moves on or the window goes.
  m_soundId = AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundBattleResult);
  PlayEffect(*this, m_effNode, CommonEffectID::EffectBattleResultUI);
}

void BattleResultUI::OnDestroy() {
  // The animation's callbacks hold this window, so it must be stopped before the window is gone.
  ProgressBarAnime::Instance().StopProgressBarAnime(m_pBarAnimeID);
  StopSound();
  ILevelUpUI::CloseLevelUpUI();
}

void BattleResultUI::InitUI(const net::CSFinChapterRes& result) {
  using namespace TextDefine;
  const Ref<PlayerData> role = CurrentRole();
  if (!role) return;
  const auto difficult = static_cast<ResDef::LevelDifficultType>(result.Chapter.Difficult);
  const ResDef::ChapterConfig* chapter = LevelCfgMgr::Instance().GetChapterCfg(result.Chapter.ChapterID, difficult);
  const bool isXiangYang = chapter && chapter->ChapterType == ResDef::ChapterType::CHAPTER_TYPE_XY;
  // Both start at the old level. The shown one climbs with the bar, while the previous one stays
  // as the mark that CheckLevel compares with.
  m_previousLevel = m_shownLevel = role->Level();

  m_textStage.number(result.Stage);
  m_textTitle.text(Tr(isXiangYang ? ID_LABEL_XY_TITLE : ID_LABEL_NORMAL_TITLE));
  m_textChapter.text(chapter ? chapter->Name : "");
  m_textNewRecord.text(Tr(isXiangYang ? ID_LABEL_XY_NEW_RECORD : ID_LABEL_NORMAL_NEW_RECORD));
  // Equalling the best stage is not a record. Had the role been given the result already, this
  // could not be true.
  const bool isRecord = result.Stage > role->GetMaxPassStage(difficult, result.Chapter.ChapterID);
  const bool isCleared = chapter && result.Stage >= LevelCfgMgr::CountedStages(*chapter);
  m_goNewRecord.show(isRecord);
  // An XY chapter counts as won on a new record even if it was not cleared. Other chapters must be
  // cleared, and only those that were not get the hint.
  ShowOutcome(isCleared || (isXiangYang && isRecord));
  m_goHint.show(!isCleared && !isXiangYang);
  m_textHint.text(Tr(HintFor(*role)));

  m_goXYNode.show(isXiangYang);
  m_goDefeatNode.show(!isXiangYang);
  m_goExpNode.show(!isXiangYang);
  if (isXiangYang) {
    // The same field has two meanings: a rank in XY chapters, a percentage in all others.
    ShowRank(result.DefeatGlobal);
  } else {
    m_textDefeat.text(Format("{0}%", result.DefeatGlobal));
    m_itemHead->SetValue(*role, HeadLevel::Hide);
    m_itemHead->SetIconBtnCanClick(false);
    ShowExperience(role->Exp(), ExperienceIn(result.BootyAwardList));
  }
  ShowRewards(result.BootyAwardList);
  // Comes last, so a derived window adds to one that is already filled.
  OnInit(result);
}

void BattleResultUI::ShowOutcome(bool isWon) {
  UISpriteHelper::SetSprite(m_imgEmblem, isWon ? "emblem_victory" : "emblem_defeat");
}

void BattleResultUI::ShowRank(int rank) {
  // Rank 0 stands for no rank, and a text takes the number's place.
  m_textXYRank.show(rank != 0);
  m_textXYRank.number(rank);
  m_textXYNoRank.show(rank == 0);
  m_textXYNoRank.text(Tr(TextDefine::ID_LABEL_XY_NO_RANK2));
}

void BattleResultUI::ShowLevel() { m_textHeroLevel.number(m_shownLevel); }

void BattleResultUI::ShowExperience(uint32_t expBefore, int gain) {
  ShowLevel();
  const auto* level = Table<ResDef::PlayerExpConfig>().Find(m_shownLevel);
  if (level == nullptr || !m_imgBar) return;  // the template's bar is full

  // The sum is made in 64 bits, because adding the gain to the old experience could overflow 32.
  const ExpBarEnd end = SpendOnLevels(*level, int64_t{expBefore} + gain);
  m_textExp.text(end.text);
  // The full width must be read here, before the bar is shrunk to its starting share below. The
  // start is capped at 1 in case the role already holds more than his level costs.
  const ProgressBarAnimeParam filling = {.PBarImage = m_imgBar.get(),
                                         .MaxWidth = m_imgBar.rect()->Width(),
                                         .BeginValue = std::min(ShareOfLevel(expBefore, *level), 1.0f),
                                         .TargetValue = end.share,
                                         .Count = end.wraps,
                                         .isUnscale = true,
                                         .CB = [this](uint32_t) { CheckLevel(); },
                                         .CBWhenNext =
                                             [this](uint32_t) {
                                               // One wrap of the bar is one level gained, so two
                                               // wraps from level 4 leave 6 on the label.
                                               ++m_shownLevel;
                                               ShowLevel();
                                             }};
  // Sets the starting width at once, or the template's full bar would be seen during the short
  // delay.
  m_imgBar.rect()->SetExtent(Axis::Horizontal, filling.BeginValue * filling.MaxWidth);
  Scope().After(kBarDelaySeconds,
                [this, filling] { m_pBarAnimeID = ProgressBarAnime::Instance().StartProgressBarAnime(filling); });
}

void BattleResultUI::ShowRewards(const net::CSBootyAwardList& awards) {
  std::vector<net::CSBootyAwardItem> shown(awards.AwardItem.begin(), awards.AwardItem.end());
  // Experience of 0 is no reward, so if it is the only entry, the note that there is no reward
  // appears.
  std::erase_if(shown, [](const auto& award) { return IsExperience(award) && award.AwardItemCnt == 0; });
  const auto fillCell = [](RewardItem& cell, const net::CSBootyAwardItem& award) { cell.InitItem(award); };
  m_rewardItemList.fill(*this, m_rectItemRoot, shown, fillCell, m_goRewardTemplate);
  if (m_scrollItem) FitToContent(m_scrollItem, m_scrollItem.rect()->Height());
  m_scrollItem.show(!shown.empty());
  m_goNoReward.show(shown.empty());
}

bool BattleResultUI::CheckLevel() {
  // The flag is used up by the first call even if no level was gained, so the later of bar and tap
  // does nothing here.
  if (std::exchange(m_haveShowLevelUp, true)) return false;
  const Ref<PlayerData> role = CurrentRole();
  if (!role || role->Level() <= m_previousLevel) return false;
  ILevelUpUI::ShowLevelUpUI(m_previousLevel, role->Level());
  return true;
}

void BattleResultUI::OnClickCloseBtn() {
  // If this tap opens the level-up window, the result stays behind it and only the sound ends. The
  // next tap then closes it and leaves the battle.
  if (CheckLevel()) return StopSound();
  Close();
  BattleSys::Instance().LeaveBattle();
}

void BattleResultUI::StopSound() { AudioSys::Instance().GameMgr().StopAudioClip(std::exchange(m_soundId, 0)); }

}  // namespace TzGame
