/*
 * Plays a dice roll for a fixed time, then shows the rolled faces and closes itself. Init makes
 * one die for each point and starts the timer; either that timer or the skip button leads to
 * OnAnimEnd, which stops the dice and schedules the closing. The event sent on destruction lets
 * the board start moving its marker.
 */
#include "GameLogic/lottery/travel/TreasureHuntTravelRollDiceUI.h"

#include "GameLogic/app/GameTime.h"
#include "GameLogic/events/ITreasureHuntTravelUI.h"

namespace TzGame {
namespace {

constexpr float kRollSeconds = 1.8f;
constexpr float kFaceSeconds = 2;
constexpr float kSecondsPerTurn = 0.07f;
constexpr float kSecondsBetweenDice = 0.05f;
constexpr float kLoneDieScale = 1.7f;
constexpr float kManyDiceScale = 0.9f;
constexpr int kFaces = 6;

std::string SpriteOfFace(int point) { return "touzizhengmian" + std::to_string(point); }

}  // namespace

void TravelDie::Roll(int index) {
  m_isRolling = true;
  m_shownPoint = index % kFaces + 1;
  m_imgTurning.sprite(SpriteOfFace(m_shownPoint));
  const float delay = kSecondsBetweenDice * static_cast<float>(index);
  // Reads m_isRolling again once the delay is over: if the roll was skipped meanwhile, the
  // tumbling object stays hidden. The die at index 3 waits 0.15 s.
  Scope().After(delay, [this] { m_goRolling.show(m_isRolling); }, TimeBase::Game);
}

void TravelDie::OnUpdate() {
  if (!m_isRolling) return;
  m_secondsSinceTurn += GameTime::deltaTime;
  if (m_secondsSinceTurn < kSecondsPerTurn) return;
  m_secondsSinceTurn = 0;
  // Wraps after the last face: 6 % 6 + 1 = 1.
  m_shownPoint = m_shownPoint % kFaces + 1;
  m_imgTurning.sprite(SpriteOfFace(m_shownPoint));
}

void TravelDie::ShowFace(int point) {
  m_isRolling = false;
  m_goRolling.show(false);
  m_imgDice.show(true);
  m_imgDice.sprite(SpriteOfFace(point));
}

void TreasureHuntTravelRollDiceUI::OnCreate() {
  m_btnSkip.click([this] { OnAnimEnd(); });
}

void TreasureHuntTravelRollDiceUI::Init(const net::CSTreasureHuntRollDiceRes& roll) {
  m_points.assign(roll.DicePoint.begin(), roll.DicePoint.end());
  m_dice.fill(*this, m_gridDice, m_points, [](TravelDie& die, int, int index) { die.Roll(index); });
  m_gridDice.rect()->SetLocalScale(Vector3::One() * (m_points.size() == 1 ? kLoneDieScale : kManyDiceScale));
  m_timer = Scope().After(kRollSeconds, [this] { OnAnimEnd(); }, TimeBase::Game);
}

void TreasureHuntTravelRollDiceUI::OnAnimEnd() {
  m_btnSkip.show(false);
  // After a skip the timer is still pending and would run this method a second time.
  GameTimerMgr::Instance().DestroyTimer(m_timer);
  for (size_t i = 0; i < m_dice.size(); ++i) m_dice[i].ShowFace(m_points[i]);
  Scope().After(kFaceSeconds, [this] { Close(); }, TimeBase::Game);
}

void TreasureHuntTravelRollDiceUI::OnDestroy() { ITreasureHuntTravelUI::OnRollDiceUIClose(); }

}  // namespace TzGame
