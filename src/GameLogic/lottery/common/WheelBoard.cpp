#include "GameLogic/lottery/common/WheelBoard.h"

#include <algorithm>
#include <numbers>

#include "GameLogic/common/activity/RewardStrip.h"

namespace TzGame {
namespace {

constexpr float kPrizeRadius = 180;
constexpr float kGrandScale = 1.15f;
constexpr float kFieldDegrees = 360.f / WheelBoard::kFieldCount;

}  // namespace

void WheelField::Fill(const WheelPrize& prize, int index) {
  const float degrees = kFieldDegrees * static_cast<float>(index);
  const float radians = degrees * std::numbers::pi_v<float> / 180;
  m_imgSelect.rect()->SetLocalRotation(Quaternion::Euler({0, 0, -degrees}));
  m_tfPrize.rect()->SetAnchoredPosition({kPrizeRadius * std::sin(radians), kPrizeRadius * std::cos(radians)});

  m_tfPrize.rect()->SetLocalScale(Vector3::One() * (prize.isGrand ? kGrandScale : 1));
  m_goGrand.show(prize.isGrand);
  m_itemPrize.show(!prize.awards.AwardItem.empty());
  if (!prize.awards.AwardItem.empty()) m_itemPrize.as<RewardCell>().FillRound(prize.awards.AwardItem[0]);
}

void WheelBoard::Fill(std::vector<WheelPrize> prizes) {
  prizes.resize(std::min(prizes.size(), kFieldCount));
  m_fields.fill(*this, m_tfItemNode, prizes, &WheelField::Fill);
}

void WheelBoard::Spin(int target, const Delegate<void()>& onStop) {
  const auto light = [this](int field) {
    if (std::cmp_less(field, m_fields.size())) m_fields[static_cast<size_t>(field)].Flash();
  };
  m_player.Spin(static_cast<int>(m_fields.size()), target, kBriskWheel, light, onStop);
}

}  // namespace TzGame
