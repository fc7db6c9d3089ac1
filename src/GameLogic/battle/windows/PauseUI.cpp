/*
 * Fills the pause window once, on creation, and answers its buttons. The skills come from the
 * hero's run data or from a quick-choice list, are filtered for show and greyed where PvP deaths
 * have cost them. The music switch works on the device's saved settings, and a change is shown,
 * saved and then passed to the audio.
 */
#include "GameLogic/battle/windows/PauseUI.h"

#include <set>

#include "BattleCore/levels/BattleLogicData.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/hud/SkillConfigMgr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/level/hell/FiveElemActivePage.h"
#include "GameLogic/level/stage/LevelLogicVisual.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"

namespace TzGame {
namespace {

SystemSaveData& DeviceSettings() { return ClientSaveData::Instance().GetSaveData<SystemSaveData>(); }

// The prices and gifts that come with every monk or evil spirit are no skills to the player.
bool IsListedInPause(uint32_t skillId) {
  for (const auto fixed : {ResDef::FuncIdDef::MonkFixSkillID, ResDef::FuncIdDef::EvilFixSkillID}) {
    // cmp_equal compares by value across signs, so a negative parameter can't match a large
    // unsigned id.
    if (std::cmp_equal(skillId, IntParam(fixed))) return false;
  }
  const auto* entry = SkillConfigMgr::Instance().GetRandomSkillLibraryConfigById(skillId);
  return entry && entry->IsShowInSkillUI;
}

// In XiangYang a list that holds no more than the treasures' skills has not got the quick choice yet.
const std::vector<uint32_t>& LearnedSkills(const BattleRunData& hero) {
  const BattleSys& battle = BattleSys::Instance();
  // With 2 treasures fighting, a list of 2 skills gives way to a filled XYSkillList, while one of
  // 3 is shown itself.
  const bool lacksQuickChoice = battle.IsChapterType(ResDef::ChapterType::CHAPTER_TYPE_XY) &&
                                !battle.XYSkillList.empty() &&
                                CurrentRole()->FaBaoData().GetFightingFaBaoNum() >= std::ssize(hero.GetSkillList());
  return lacksQuickChoice ? battle.XYSkillList : hero.GetSkillList();
}

// Those of the levels that his deaths have cost him.
std::multiset<uint32_t> PvpLostSkills(const BattleRunData& hero) {
  const BattleSys& battle = BattleSys::Instance();
  BattleCore::BattleLogicData* data = battle.IsPvp() ? battle.LogicVisual().GetBattleLogicData() : nullptr;
  const BattleCore::BattlePvpPlayerInfo* player = data ? data->FindPvpInfo(hero.GetRoleID()) : nullptr;
  if (player == nullptr) return {};

  std::multiset<uint32_t> lost;
  for (const BattleCore::PlayerLvUpSkillRecore& learned : player->LvUpSkillRecoreList) {
    // At level 4 the skills learned at 5 and 6 count as lost. One learned at both levels is in the
    // set twice.
    if (learned.LearnLevel > hero.m_heroLv) lost.insert(learned.SkillID);
  }
  return lost;
}

}  // namespace

void PauseUI::OnCreate() {
  m_btnContinue.click([this] { Close(); });
  m_btnHomePage.click([this] {
    Close();
    BattleSys::Instance().StopBattle(FightEnd::Failed);
  });
  PlayEffect(*this, m_tfSunshine, CommonEffectID::EffectCommonUISunshine, /*sortOrder=*/0);

  const bool isMusicOn = DeviceSettings().settingParams[SystemSaveData::kMusicOn] == 1;
  // Set before changed() is bound, so that showing the saved state doesn't count as a switch and
  // save it again.
  m_toggleMusic.on(isMusicOn);
  ShowMusicSwitch(isMusicOn);
  m_toggleMusic.changed(Bind<&PauseUI::OnToggleMusicChange>(this));

  m_goMapId.show(QorPlatform::IsPcOrEditorPlatform());
  m_mapId.number(LevelMgr::Instance().GetCurMapId());
  ShowSkills();
}

void PauseUI::ShowSkills() {
  const BattleRunData* hero = BattleSys::Instance().GetRunData();
  if (hero == nullptr || !m_scrollSkills) return;

  std::vector<uint32_t> skillIds;
  std::ranges::copy_if(LearnedSkills(*hero), std::back_inserter(skillIds), IsListedInPause);
  std::multiset<uint32_t> lost = PvpLostSkills(*hero);
  m_skillItemList.fill(*this, m_rectItemRoot, skillIds, [&lost](PauseUISkillItem& cell, uint32_t skillId) {
    cell.Init(static_cast<int>(skillId));
    // extract takes out one entry per cell: a skill listed twice and lost once turns only one of
    // its cells grey.
    cell.SetIconGray(!lost.extract(skillId).empty());
  });

  float tallest = m_scrollSkills.rect()->Height();
  if (BattleSys::Instance().IsHellLevel()) {
    m_itemFiveElemActivePage.show(true);
    m_itemFiveElemActivePage->Init(hero->GetSkillList());
    // The page takes its height from the list's room: 600 less a page of 150 leaves 450.
    tallest -= m_itemFiveElemActivePage.rect()->Height();
  }
  FitToContent(m_scrollSkills, tallest);
  m_scrollSkills.show(!skillIds.empty());
  m_goTipHint.show(!skillIds.empty());
  m_goNoSkill.show(skillIds.empty());
}

void PauseUI::ShowMusicSwitch(bool isOn) {
  m_goOn.show(isOn);
  m_goOff.show(!isOn);
}

void PauseUI::OnToggleMusicChange(bool isOn) {
  ShowMusicSwitch(isOn);
  SystemSaveData& settings = DeviceSettings();
  // OnCreate takes only 1 for on.
  settings.settingParams[SystemSaveData::kMusicOn] = isOn ? 1 : 0;
  settings.Save();
  // The argument says whether to stop, hence the negation.
  AudioSys::Instance().GameMgr().StopOrStartAllBgm(!isOn);
}

}  // namespace TzGame
