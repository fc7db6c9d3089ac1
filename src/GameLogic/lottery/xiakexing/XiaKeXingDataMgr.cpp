/*
 * Keeps the last round and level list that the server pushed, and tells the windows after each
 * change. The questions about claims combine the two, and a closed pass has nothing claimed and
 * nothing to claim.
 */
#include "GameLogic/lottery/xiakexing/XiaKeXingDataMgr.h"

#include <algorithm>

#include "GameLogic/events/IXiaKeXingLogic.h"
#include "GameLogic/net/Ask.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

void XiaKeXingDataMgr::Init() {
  OnPush<net::CSNotifyXiaKeXingData>([this](const net::CSNotifyXiaKeXingData& round) {
    m_round = round;
    IXiaKeXingLogic::OnXiaKeXingDataChange();
  });
  OnPush<net::CSNotifyXiaKeXingCfg>([this](const net::CSNotifyXiaKeXingCfg& levels) {
    m_levels = levels;
    IXiaKeXingLogic::OnXiaKeXingDataChange();
  });
}

bool XiaKeXingDataMgr::CheckHadGetAward(uint32_t level, net::XiaKeXingAwardType type) const {
  if (!IsXiaKeXingOpen()) return false;
  const bool isToken = level == 1 && type == net::XiaKeXingAwardType::XIAKEXING_AWARD_LINGPAI;
  if (isToken && HaveBuyXiaKeLing()) return true;
  const auto* taken = FindIf(m_round->XiaKeAwardList, [=](const net::CSXiaKeAwardEntry& award) {
    return award.XiaKeLevel == level && award.XiaKeAwardType == static_cast<int>(type);
  });
  // An entry in the list is not enough: with an AwardTime of 0 the reward still counts as not
  // taken.
  return taken != nullptr && taken->AwardTime != 0;
}

// Gives a position in the list, not a level number. For a role at level 2 who has taken the normal
// reward of level 1 but not of level 2, it is 1. Token rewards count only once the token is
// bought.
int XiaKeXingDataMgr::GetFristCanGet() const {
  using enum net::XiaKeXingAwardType;
  if (!IsXiaKeXingOpen()) return -1;
  const auto& levels = GetXiaKeXingConfigEntries();
  const auto found = std::ranges::find_if(levels, [this](const net::CSXiaKeXingConfigEntry& entry) {
    if (entry.XiaKeLevel > GetSelfXiaKeXingLv()) return false;
    return !CheckHadGetAward(entry.XiaKeLevel, XIAKEXING_AWARD_NORMAL) ||
           (HaveBuyXiaKeLing() && !CheckHadGetAward(entry.XiaKeLevel, XIAKEXING_AWARD_LINGPAI));
  });
  return found != levels.end() ? static_cast<int>(found - levels.begin()) : -1;
}

const net::CSXiaKeXingConfigEntry* XiaKeXingDataMgr::GetXiaKeXingConfigEntry(uint32_t level) const {
  const auto& levels = GetXiaKeXingConfigEntries();
  return FindIn(levels, &net::CSXiaKeXingConfigEntry::XiaKeLevel, level);
}

}  // namespace TzGame
