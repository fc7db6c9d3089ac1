/*
 * Spins three reels of skills, lets each stop on an offered one, and passes the tapped skill to
 * the battle. Init hands every reel its skill with two callbacks, one for its stop and one for a
 * tap. The stops are counted, and taps are ignored until the count reaches three. An accepted pick
 * raises OnLearnSkillSuccess, which this window also listens to in order to close itself.
 */
#include "GameLogic/modes/pvp/PvpLevelUpRandomSkillUI.h"

#include <algorithm>

#include "Engine/Ui/UiRect.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/events/LevelEventMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameProto/net/CSLevelEventData.h"

namespace TzGame {
namespace {

constexpr int kReelCount = 3;
constexpr int kCellsOnReel = 8;
constexpr float kCellStep = 170;
constexpr float kFirstSpinSeconds = 0.5f;
constexpr float kMoreForNextReelSeconds = 0.25f;
constexpr float kUnfoldSeconds = 0.2f;

}  // namespace

void PvpSkillReel::Spin(int skillId, float seconds, const Delegate<void()>& onStopped,
                        const Delegate<void()>& onPicked) {
  const BattleRunData* hero = BattleSys::Instance().GetRunData();
  m_cells.resize(*this, m_rectContent, kCellsOnReel);
  for (int i = 0; i < static_cast<int>(m_cells.size()); ++i) {
    // Cell 0 keeps the offered skill, as the reel comes to rest there. A decoy of 0, or no run
    // data, falls back to the offered skill too.
    const int decoy = i > 0 && hero ? hero->GetRandomSkillID() : 0;
    m_cells[i].RefreshData(decoy != 0 ? decoy : skillId, {.name = true, .quality = true, .tip = true});
  }
  // Letting go of the skill's tip is no pick.
  if (!m_cells.empty()) m_cells[0].BindClickEventEx([onPicked](SkillItem&) { onPicked(); });
  const auto onEnd = [this, onStopped] {
    m_cells.resize(*this, m_rectContent, 1);
    onStopped();
  };
  Tweens::CancelAll(Scope());
  // The position runs from cell 7 to cell 0, so the content moves from 1190 to 0. Unscaled time
  // keeps the reel turning whatever the game's time scale is.
  Tweens::Value(Scope(), kCellsOnReel - 1, 0, {.seconds = seconds, .ease = Ease::Out, .unscaled = true, .onEnd = onEnd},
                [this](float cell) { m_rectContent.rect()->SetAnchoredPosition({0, kCellStep * cell}); });
}

void PvpLevelUpRandomSkillUI::OnCreate() {
  AddUIEvent(IBattleUI::OnLearnSkillSuccess, [this] { Close(); });
}

void PvpLevelUpRandomSkillUI::Init(const net::CSLevelEventData& offer) {
  // The loop below reads exactly three entries, so any other number has to leave here.
  if (offer.SkillList.size() != kReelCount) {
    LevelMgr::Instance().Events().Offers().GiveUpShown();
    return Close();
  }
  m_gid = offer.EventGID;
  m_animFinishCount = 0;
  StopSound();
  m_loopSound = AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundSelectSkill2);
  m_goPanel.rect()->SetLocalScale({0, 0, 1});
  Tweens::Scale(*m_goPanel.rect(), {1, 1, 1}, {.seconds = kUnfoldSeconds, .unscaled = true});

  PvpSkillReel* reels[] = {&m_itemLeft.as<PvpSkillReel>(), &m_itemMiddle.as<PvpSkillReel>(),
                           &m_itemRight.as<PvpSkillReel>()};
  for (int i = 0; i < kReelCount; ++i) {
    const int skillId = offer.SkillList[i];
    // The reels stop after 0.5, 0.75 and 1 second.
    reels[i]->Spin(skillId, kFirstSpinSeconds + kMoreForNextReelSeconds * static_cast<float>(i),
                   {this, [this] { OnReelStopped(); }}, {this, [this, skillId] { OnClickSkill(skillId); }});
  }
}

void PvpLevelUpRandomSkillUI::OnReelStopped() {
  if (++m_animFinishCount == kReelCount) StopSound();
}

void PvpLevelUpRandomSkillUI::OnClickSkill(int skillId) const {
  if (m_animFinishCount != kReelCount) return;
  if (!BattleCoreSys::Instance().SelectRandomSkill(m_gid, skillId)) return;
  IBattleUI::OnLearnSkillSuccess();
  LevelMgr::Instance().Events().OnSelectLevelEvent();
}

void PvpLevelUpRandomSkillUI::StopSound() {
  // The handle is zeroed as it is read, so the call from OnDestroy doesn't pass on a sound that
  // was stopped before.
  AudioSys::Instance().GameMgr().StopAudioClip(std::exchange(m_loopSound, 0));
}

}  // namespace TzGame
