/*
 * Keeps what the server tells about the wheels and answers what can be drawn or claimed. The Hand
 * methods store the messages in one map entry per wheel type, and the getters read them through
 * WheelOf, which stands in an empty wheel for an unknown type. Turns of the charge wheel are not
 * stored but worked out from the bought diamonds and the charge configuration. The Any checks
 * combine the tests of single wheels.
 */
#include "GameLogic/lottery/wheel/LuckWheelDataMgr.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"
#include "GameProto/net/TurntableMessages.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using net::TurnTableType;

constexpr size_t kMostPrizes = 20;

}  // namespace

void LuckWheelDataMgr::HandTurnTableParamCfg(const net::CSNotifyTurnTableParamCfg& config) {
  // The message replaces the parameters of all wheels, so a type it leaves out loses them. The
  // entry itself stays, with its cells, turns and prizes.
  for (auto& [type, wheel] : m_state.wheels) wheel.params.reset();
  for (const auto& entry : config.TurnTableParamCfgList) m_state.wheels[entry.TurnTableType].params = entry;
}

void LuckWheelDataMgr::HandTurnTableCellList(const net::CSNotifyTurnTableCellCfg& config) {
  for (auto& [type, wheel] : m_state.wheels) wheel.cells.clear();
  for (const auto& cell : config.TurnTableCellList) m_state.wheels[cell.TurnTableType].cells.push_back(cell);
}

void LuckWheelDataMgr::HandTurnTableBoxList(const net::CSNotifyTurnTableBoxCfg& config) {
  for (auto& [type, wheel] : m_state.wheels) wheel.boxes.clear();
  for (const auto& box : config.TurnTableBoxBootyCfgList) m_state.wheels[box.TurnTableType].boxes.push_back(box);
}

void LuckWheelDataMgr::HandTurnTableData(const net::CSNotifyTurnTableTurnData& data) {
  // With Total at 1 the message is the whole state; otherwise it changes just the wheels it lists.
  if (data.Total == 1) {
    for (auto& [type, wheel] : m_state.wheels) wheel.turns.reset();
  }
  for (const auto& entry : data.TurnTableList) m_state.wheels[entry.TurnTableType].turns = entry;
}

void LuckWheelDataMgr::HandTurnTableBoxAwardData(const net::CSNotifyTurnTableAwardData& data) {
  if (data.Total == 1) {
    for (auto& [type, wheel] : m_state.wheels) wheel.takenBoxes.clear();
  }
  for (const auto& entry : data.TurnTableAwardList) {
    std::vector<uint32_t>& taken = m_state.wheels[entry.TurnTableType].takenBoxes;
    for (const uint32_t box : entry.AwardBoxList) {
      // A message that is not total adds to the list, so a box may be reported again.
      if (std::ranges::count(taken, box) == 0) taken.push_back(box);
    }
  }
}

void LuckWheelDataMgr::UpdataAward(TurnTableType type, const net::CSBootyAwardList& awards) {
  std::vector<net::CSBootyAwardItem>& prizes = m_state.wheels[static_cast<uint32_t>(type)].prizes;
  // Each prize goes to the front, so the last of an answer comes first: A, B, C are kept as C, B,
  // A. The resize below therefore drops the oldest.
  for (const auto& award : awards.AwardItem) prizes.insert(prizes.begin(), award);
  if (prizes.size() > kMostPrizes) prizes.resize(kMostPrizes);
}

const LuckWheelDataMgr::Wheel& LuckWheelDataMgr::WheelOf(TurnTableType type) const {
  // Static, because the getters hand out references into the result. Looking up an unknown type
  // adds no entry to the map.
  static const Wheel kNone;
  const Wheel* wheel = FindIn(m_state.wheels, static_cast<uint32_t>(type));
  return wheel != nullptr ? *wheel : kNone;
}

const net::CSTurnTableParamCfgEntry* LuckWheelDataMgr::GetCurTurnTableParamCfg(TurnTableType type) const {
  const auto& params = WheelOf(type).params;
  return params ? &*params : nullptr;
}

const std::vector<net::CSTurnTableCellEntry>& LuckWheelDataMgr::GetCurTableCellList(TurnTableType type) const {
  return WheelOf(type).cells;
}

const std::vector<net::CSTurnTableBoxBootyCfgEntry>& LuckWheelDataMgr::GetCurBoxBootyCfgList(TurnTableType type) const {
  return WheelOf(type).boxes;
}

const net::CSTurnTableCellEntry* LuckWheelDataMgr::GetFinalRewardEntry(TurnTableType type) const {
  for (const auto& cell : WheelOf(type).cells) {
    if (cell.IsFinalReward != 0) return &cell;
  }
  return nullptr;
}

net::CSTurnTableEntry LuckWheelDataMgr::GetCurTurnTableTurnData(TurnTableType type) const {
  // Without data from the server the result is a default entry that carries the type asked for.
  return WheelOf(type).turns.value_or(net::CSTurnTableEntry{.TurnTableType = static_cast<uint32_t>(type)});
}

const std::vector<net::CSBootyAwardItem>& LuckWheelDataMgr::GetAwardItemsInfo(TurnTableType type) const {
  return WheelOf(type).prizes;
}

bool LuckWheelDataMgr::GetBoxIsAward(TurnTableType type, uint32_t needTurns) const {
  // A box is known by the number of turns it needs, not by its place in the list.
  return std::ranges::count(WheelOf(type).takenBoxes, needTurns) != 0;
}

bool LuckWheelDataMgr::CheckBoxCanGetByType(TurnTableType type) const {
  const Wheel& wheel = WheelOf(type);
  const uint32_t turns = GetCurTurnTableTurnData(type).TotalTurnCnt;
  return !wheel.cells.empty() && std::ranges::any_of(wheel.boxes, [&](const auto& box) {
    return box.NeedTurnCnt <= turns && !GetBoxIsAward(type, box.NeedTurnCnt);
  });
}

bool LuckWheelDataMgr::IsFreeTurnWheelbyType(TurnTableType type) const {
  const Wheel& wheel = WheelOf(type);
  if (wheel.cells.empty() || !wheel.params) return false;
  if (type == TurnTableType::TURN_TABLE_TYPE_CHARGE) return LeftChargeTurns() > 0;
  const int64_t lastFreeTime = GetCurTurnTableTurnData(type).LastFreeTime;
  // With a last free turn at 1000 and an interval of 600, the next is free from 1600 on, that
  // second included.
  return TimeUtil::GetServerSeconds() - lastFreeTime >= wheel.params->FreeInterval;
}

bool LuckWheelDataMgr::AnyWheel(bool (LuckWheelDataMgr::*test)(TurnTableType) const) const {
  return std::ranges::any_of(m_state.wheels, [&](const auto& wheel) {
    return wheel.second.params && (this->*test)(static_cast<TurnTableType>(wheel.first));
  });
}

bool LuckWheelDataMgr::CheckBoxCanGet() const { return AnyWheel(&LuckWheelDataMgr::CheckBoxCanGetByType); }
bool LuckWheelDataMgr::IsFreeTurnWheel() const { return AnyWheel(&LuckWheelDataMgr::IsFreeTurnWheelbyType); }

bool LuckWheelDataMgr::HasCircle() const {
  // The two lower bounds matter to the callers: CircleUnit is their divisor, and boughtDiamonds
  // minus the start value must not wrap below zero.
  const auto& config = m_state.chargeConfig;
  return config && config->CircleUnit != 0 && config->StartCircleBuyDiamondVal != 0 &&
         m_state.boughtDiamonds >= config->StartCircleBuyDiamondVal;
}

uint32_t LuckWheelDataMgr::GetCurChargeWheelCount() const {
  if (!m_state.chargeConfig) return 0;
  const auto& config = *m_state.chargeConfig;
  uint32_t count = 0;
  for (const auto& tier : config.ChargeTurnTableCfgList) {
    // TurnCnt is a running total, not an addition, so the last tier reached counts and the tiers
    // must come in ascending order.
    if (tier.BuyDiamondVal <= m_state.boughtDiamonds) count = tier.TurnCnt;
  }
  // Past the start value each full CircleUnit earns one more turn. With 2 turns from the tiers, a
  // start of 300, a unit of 200 and 750 bought, that is 2 + 450 / 200 = 4.
  if (HasCircle()) count += (m_state.boughtDiamonds - config.StartCircleBuyDiamondVal) / config.CircleUnit;
  return count;
}

uint32_t LuckWheelDataMgr::LeftChargeTurns() const {
  const uint32_t earned = GetCurChargeWheelCount();
  // The min keeps the unsigned difference at 0 when more turns were used than are earned now: 3
  // earned and 5 used give 0.
  return earned - std::min(earned, GetCurTurnTableTurnData(TurnTableType::TURN_TABLE_TYPE_CHARGE).TotalTurnCnt);
}

uint32_t LuckWheelDataMgr::NeedBuyDiamondVal() const {
  if (!m_state.chargeConfig) return 0;
  const auto& config = *m_state.chargeConfig;
  if (HasCircle()) {
    // For 750 bought, a start of 300 and a unit of 200: 200 - 450 % 200 = 150. Exactly on a step
    // the full unit is due again.
    return config.CircleUnit - (m_state.boughtDiamonds - config.StartCircleBuyDiamondVal) % config.CircleUnit;
  }
  // Before the repeating part, the tier whose total is one above the present count sets the goal.
  const uint32_t next = GetCurChargeWheelCount() + 1;
  for (const auto& tier : config.ChargeTurnTableCfgList) {
    if (tier.TurnCnt == next) return tier.BuyDiamondVal - std::min(tier.BuyDiamondVal, m_state.boughtDiamonds);
  }
  return 0;
}

}  // namespace TzGame
