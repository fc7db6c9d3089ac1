/*
 * Draws the row of beads for a level and plays gains of experience bead by bead. RefreshExp splits
 * a change into single steps and queues them in m_animationData; StartAnimation takes steps off
 * the queue until one completes a row; Light then lights the bead, and OnRowFull draws the next
 * row and starts the queue again. While the queue still plays, m_curlevel and m_reachedExp already
 * hold the end of the change, and the last redraw settles on them.
 */
#include "GameLogic/battle/hud/BattleMainExpDIsplay.h"

#include "Engine/Math/Blend.h"
#include "GameLogic/battle/flow/AddExpParam.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/BattleLvUpConfig.h"
#include "GameProto/ResDef/PvpLevelUpConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

constexpr float kFlightSeconds = 0.3f;
// Waited twice at a full row: before the burst, and again between the new row and its first step.
constexpr float kSecondsBetweenRows = 0.1f;

struct BeadRow {
  int size = 0;
  bool isLast = false;
};

// Empty when the table has no row for the level. In PvP the last level is the one without a
// successor in the table; elsewhere LevelCfgMgr decides, and the last level takes the highest row
// instead of a lookup of its own.
std::optional<BeadRow> BeadRowOf(int level) {
  if (BattleSys::Instance().IsPvp()) {
    const Table<ResDef::PvpLevelUpConfig> levels;
    const auto* row = levels.Find(level);
    return row ? std::optional(BeadRow{row->Exp, levels.Find(level + 1) == nullptr}) : std::nullopt;
  }
  const LevelCfgMgr& levels = LevelCfgMgr::Instance();
  const bool isLast = levels.IsMaxInsideLv(level);
  const auto* row = isLast ? levels.GetMaxBattleLvUpConfig() : Table<ResDef::BattleLvUpConfig>().Find(level);
  return row ? std::optional(BeadRow{row->Exp, isLast}) : std::nullopt;
}

}  // namespace

void BattleMainExpDIsplayItem::LightUp() {
  SetValue(true);
  m_spark.Clear();
  m_spark.Show(*this, m_tfSpark, CommonEffectID::EffectLongZhuHit);
}

void BattleMainExpDIsplayAnimItem::FlyTo(const BattleMainExpDIsplayItem& bead) {
  const GameActor* hero = ActorManager::Instance().CtrlActor();
  // Without a hero the flight starts at the origin of the UI space.
  const Vector3 start = hero ? UISys::ConvertToUISpace(hero->Position()) : Vector3();
  // Set before it is shown, since a reused flyer still stands at its previous bead.
  transform()->SetPosition(start);
  Show(true);
  m_trail.Show(*this, m_tfTrail, CommonEffectID::EffectLongZhuLight);

  // The bead is asked at every step, since a new row has not been laid out yet.
  const Engine::TweenOptions flight{
      .seconds = kFlightSeconds, .ease = Engine::Ease::Out, .unscaled = true, .onEnd = [this] { Show(false); }};
  // If the target has gone, the flyer stays where it is, and onEnd still hides it.
  Engine::Tweens::Value(Scope(), 0, 1, flight, [this, start, target = Ref<UiRect>(bead.transform())](float share) {
    if (target) transform()->SetPosition(Engine::Lerp(start, target->PointToWorld({}), share));
  });
}

void BattleMainExpDIsplay::InitExp(int level, int exp) {
  m_curlevel = level;
  m_textLv.number(level);
  const std::optional<BeadRow> row = BeadRowOf(level);
  if (!row) return;
  m_beads.resize(*this, m_tfLvNode, std::max(row->size, 0));
  // With 5 beads and exp 3, beads 0 to 2 are lit. On the last level exp does not matter.
  for (size_t i = 0; i < m_beads.size(); ++i) m_beads[i].SetValue(row->isLast || static_cast<int>(i) < exp);
}

void BattleMainExpDIsplay::RefreshExp(const AddExpParam& change) {
  const bool isGain = change.Count > 0 || (change.Count == 0 && change.TargetVal > change.BeginVal);
  // Added in 64 bits, so that the sum cannot overflow before it is clamped to int.
  const auto newLevel = Saturate<int>(int64_t{change.OldLv} + change.Count);
  m_reachedExp = change.TargetVal;
  if (!isGain) {
    // Steps still queued would light beads that the loss has just taken away.
    m_animationData.clear();
    return InitExp(newLevel, change.TargetVal);
  }

  InitExp(change.OldLv, change.BeginVal);
  // The numbers are a server's, and beyond the last level no row fills any more.
  for (int wave = 0; wave <= change.Count; ++wave) {
    const std::optional<BeadRow> row = BeadRowOf(change.OldLv + wave);
    if (!row) break;
    // Every wave before the last fills its row to the end. From exp 3 of 5 with Count 1 and
    // TargetVal 2, wave 0 queues beads 3 and 4, the latter marked Full, and wave 1 queues beads 0
    // and 1.
    const int end = wave < change.Count ? row->size : std::min(change.TargetVal, row->size);
    for (int index = wave == 0 ? std::max(change.BeginVal, 0) : 0; index < end; ++index) {
      m_animationData.push_back(
          {.TargetIndex = index, .Full = wave < change.Count && index == row->size - 1, .Wave = wave});
    }
    if (row->isLast) break;
  }
  // InitExp has set the old level for drawing; OnRowFull needs the new one.
  m_curlevel = newLevel;
  StartAnimation();
}

// All points of one row fly together; the next row waits for the burst.
void BattleMainExpDIsplay::StartAnimation() {
  while (!m_animationData.empty()) {
    const StepData step = m_animationData.front();
    m_animationData.pop_front();
    if (step.TargetIndex < 0 || step.TargetIndex >= static_cast<int>(m_beads.size())) continue;

    // Outside PvP only the first row is filled by flyers; the beads of later waves light at once.
    if (step.Wave == 0 || BattleSys::Instance().IsPvp()) {
      if (auto* flyer = GetAnimationLongzhu()) flyer->FlyTo(m_beads[step.TargetIndex]);
      Scope().After(kFlightSeconds, [this, step] { Light(step); });
    } else {
      Light(step);
    }
    // The rest of the queue belongs to the next row and waits until OnRowFull calls this method
    // again.
    if (step.Full) return;
  }
}

void BattleMainExpDIsplay::Light(const StepData& step) {
  // A level lost during the flight may have shortened the row.
  if (step.TargetIndex < std::ssize(m_beads)) m_beads[step.TargetIndex].LightUp();
  // Timers that are due together fire in no helpful order, so the row is cleared only after all of them.
  if (step.Full) Scope().After(kSecondsBetweenRows, [this] { OnRowFull(); });
}

void BattleMainExpDIsplay::OnRowFull() {
  m_burst.Clear();
  m_burst.Show(*this, m_tfEffectNode, CommonEffectID::EffectLongZhuComplete);
  // What has come meanwhile is no longer queued.
  InitExp(m_curlevel, m_animationData.empty() ? m_reachedExp : 0);
  Scope().After(kSecondsBetweenRows, [this] { StartAnimation(); });
}

// Reuses a hidden flyer and makes a new one only when all are in flight, so the pool grows to the
// largest number needed at once.
BattleMainExpDIsplayAnimItem* BattleMainExpDIsplay::GetAnimationLongzhu() {
  for (const auto& flyer : m_animItems) {
    if (flyer && !flyer->Visible()) return flyer;
  }
  return m_animItems.emplace_back(CreateWidgetByType<BattleMainExpDIsplayAnimItem>(m_tfAnimNode.object(), Shown::No));
}

}  // namespace TzGame
