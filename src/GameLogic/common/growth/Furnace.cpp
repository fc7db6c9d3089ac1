/*
 * Shows what the picked things return and plays the burning as a chain of steps. Burn refills the
 * cells, during which Feed sends sparks from the picked ones; timers then show the ball and call
 * Drop, which moves it down and ends in Burst. Burst calls the caller's onBurnt. m_goMask is up
 * from the start of Burn until Burst, and IsBurning reads just that.
 */
#include "GameLogic/common/growth/Furnace.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/common/items/BagCells.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"

namespace TzGame {

void FurnaceReturn::Fill(const FurnaceYield& yield) {
  m_imgIcon.sprite(yield.icon);
  m_textNum.text(ShortCount(yield.count));
  m_textReturn.show(!yield.remark.empty());
  m_textReturn.text(yield.remark);
}

void Furnace::OnCreate() {
  PlayEffect(*this, m_tfEffectLuDi, CommonEffectID::EffectDecomposeLuDi);
  CurrencyDiplayBlockMgr::Instance().SetShowGetEffect(false);
  // The currency display is shared by the whole game, so the switch has to be turned back when
  // this scope ends.
  Scope().AtEnd([] { CurrencyDiplayBlockMgr::Instance().SetShowGetEffect(true); });
}

void Furnace::ShowYields(const std::vector<FurnaceYield>& yields, const std::string& hint) {
  m_yields.fill(*this, m_tfReturns, yields, &FurnaceReturn::Fill);
  m_textHint.text(yields.empty() ? hint : "");
}

void Furnace::Burn(const FurnaceTiming& timing, const Delegate<void()>& refillCells, const Delegate<void()>& onBurnt) {
  PlaySound(*this, SysEffectSoundID::SysSoundEquipDecompose);
  m_goMask.show(true);
  m_burst.Clear();
  if (timing.glowingList) m_listGlow.Show(*this, timing.glowingList, CommonEffectID::EffectDecomposeFrame);
  // The flag is up only during this call, so cells filled later, as by scrolling, send no sparks.
  // refillCells therefore has to fill them before it returns.
  m_isFeeding = true;
  refillCells();
  m_isFeeding = false;

  Scope().After(timing.gatherSeconds,
                [this] { m_ball.Show(*this, m_tfEffectFly, CommonEffectID::EffectDecomposeFly); });
  // Both timers count from now, hence the sum. With the default timing the ball shows at 0.75 s,
  // falls from 1.25 s and bursts at 1.5 s.
  Scope().After(timing.gatherSeconds + timing.hoverSeconds,
                [this, seconds = timing.dropSeconds, onBurnt] { Drop(seconds, onBurnt); });
}

void Furnace::Feed(DecomposeBagEquipItem& cell) const {
  // Reads the cell's selection mark, so the cell must have been set up before it is fed.
  if (m_isFeeding && cell.m_goSelect.shown()) cell.ShowIconEffect(m_tfEffectFly.rect()->Position());
}

void Furnace::Drop(float seconds, const Delegate<void()>& onBurnt) {
  if (seconds <= 0) return Burst(onBurnt);
  const Vector3 from = m_tfEffectFly.rect()->Position();
  const Vector3 to = m_tfEffectLuDi.rect()->Position();
  Tweens::Value(Scope(), 0, 1,
                {.seconds = seconds, .ease = Ease::Out, .unscaled = true, .onEnd = [this, onBurnt] { Burst(onBurnt); }},
                [this, from, to](float share) {
                  // The ball is looked up at each step, and the step is skipped while there is
                  // none.
                  if (SceneObject* ball = m_ball.Object()) ball->GetTransform().SetPosition(from + (to - from) * share);
                });
}

void Furnace::Burst(const Delegate<void()>& onBurnt) {
  m_ball.Clear();
  m_listGlow.Clear();
  m_burst.Show(*this, m_tfEffectLuDi, CommonEffectID::EffectDecomposeBomb);
  // Comes before onBurnt, so that the callback already finds IsBurning false and can reload the
  // list.
  m_goMask.show(false);
  onBurnt();
}

}  // namespace TzGame
