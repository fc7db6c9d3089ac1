/*
 * Places up to eight prizes in a circle and lets a light run over them until it stops on the
 * target. The player decides when each field lights up and calls back into the board, which
 * flashes the field and adds the way there to what the pointer still has to turn. Each frame first
 * advances the player, then turns the pointer.
 */
#include "GameLogic/lottery/common/WheelBoard.h"

#include <algorithm>
#include <numbers>

#include "GameLogic/app/GameTime.h"
#include "GameLogic/common/activity/RewardStrip.h"

namespace TzGame {
namespace {

constexpr float kPrizeRadius = 180;
constexpr float kGrandScale = 1.15f;
constexpr float kFieldDegrees = 360.f / WheelBoard::kFieldCount;

}  // namespace

// Index 2 gives 90 degrees and thus the position (180, 0), to the right of the centre. Rotation
// about z runs counterclockwise, hence the minus.
void WheelField::Fill(const WheelPrize& prize, int index) {
  const float degrees = kFieldDegrees * static_cast<float>(index);
  const float radians = degrees * std::numbers::pi_v<float> / 180;
  m_imgSelect.rect()->SetLocalRotation(Quaternion::Euler({0, 0, -degrees}));
  m_tfPrize.rect()->SetAnchoredPosition({kPrizeRadius * std::sin(radians), kPrizeRadius * std::cos(radians)});

  m_scale = prize.isGrand ? kGrandScale : 1;
  m_tfPrize.rect()->SetLocalScale(Vector3::One() * m_scale);
  m_goGrand.show(prize.isGrand);
  m_goWon.show(false);
  m_itemPrize.show(!prize.awards.AwardItem.empty());
  if (!prize.awards.AwardItem.empty()) m_itemPrize.as<RewardCell>().FillRound(prize.awards.AwardItem[0]);
}

void WheelField::ShowWon(bool isWon) {
  constexpr float kWonScale = 1.25f;
  m_goWon.show(isWon);
  m_tfPrize.rect()->SetLocalScale(Vector3::One() * (isWon ? kWonScale : m_scale));
}

void WheelBoard::Fill(std::vector<WheelPrize> prizes) {
  prizes.resize(std::min(prizes.size(), kFieldCount));
  m_fields.fill(*this, m_tfItemNode, prizes, &WheelField::Fill);
}

void WheelBoard::Spin(int target, const Delegate<void()>& onStop) {
  // Takes the mark off the field where the light last stood.
  if (size() > 0) m_fields[m_lit].ShowWon(false);
  m_player.Spin(static_cast<int>(m_fields.size()), target, kBriskWheel, Bind<&WheelBoard::Light>(this), onStop);
}

void WheelBoard::Light(int field) {
  const size_t next = static_cast<size_t>(field);
  if (next >= size()) return;
  // Counts forward only: from field 7 to 0 of eight it is (0 + 8 - 7) % 8 = 1 field, or 45
  // degrees. The last flashes on the same field add nothing.
  m_pointerWay += kFieldDegrees * static_cast<float>((next + size() - m_lit) % size());
  m_lit = next;
  m_fields[next].Flash();
  if (m_player.IsAtPrize()) m_fields[next].ShowWon(true);
}

void WheelBoard::OnUpdate() {
  constexpr float kSharePerSecond = 16;
  m_player.Update();
  if (m_pointerWay == 0) return;
  // The rest shrinks by a share of itself, so the pointer slows as it nears. The clamp keeps a
  // frame longer than 1/16 second from turning it past the field.
  m_pointerWay *= std::max(1 - kSharePerSecond * GameTime::deltaTime, 0.f);
  if (m_pointerWay < .1f) m_pointerWay = 0;
  const float degrees = kFieldDegrees * static_cast<float>(m_lit) - m_pointerWay;
  m_imgPointer.rect()->SetLocalRotation(Quaternion::Euler({0, 0, -degrees}));
}

}  // namespace TzGame
