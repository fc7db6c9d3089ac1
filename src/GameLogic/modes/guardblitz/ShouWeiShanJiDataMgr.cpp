/*
 * Holds the last config and the last record that the server pushed, and works out from them which
 * awards are reached and which are taken. Each push replaces its half as a whole, so nothing is
 * merged, and the answers are computed anew at each call. The treasury's tokens are not part of
 * this state: they come from the current role.
 */
#include "GameLogic/modes/guardblitz/ShouWeiShanJiDataMgr.h"

#include "GameLogic/events/IShouWeiShanJiUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

void ShouWeiShanJiDataMgr::UpdtaShouWeiShanJiCfg(const net::CSNotifyGuardBlitzCfg& config) {
  // Stored before the event is raised, because listeners read the new state back from here.
  m_state.config = config;
  IShouWeiShanJiUI::ShouWeiShanJiDataChange();
}

void ShouWeiShanJiDataMgr::UpdtaShouWeiShanJiData(const net::CSNotifyGuardBlitzData& data) {
  m_state.data = data;
  IShouWeiShanJiUI::ShouWeiShanJiDataChange();
}

const net::CSGuardBlitzDifficultEntry* ShouWeiShanJiDataMgr::GetShouWeiDiffCfg(int difficult) const {
  const auto& entries = m_state.config.DifficultList;
  return FindIn(entries, &net::CSGuardBlitzDifficultEntry::Difficult, difficult);
}

bool ShouWeiShanJiDataMgr::GetAwardIsRec(uint32_t scoreAwardId) const {
  return std::ranges::count(m_state.data.ScoreAwardList, scoreAwardId) > 0;
}

bool ShouWeiShanJiDataMgr::GetBaoKuFreeAwardIsRec(uint32_t treasuryAwardId) const {
  // One entry in the taken list is enough, whatever its IsSenior. An entry with IsSenior 0 counts
  // as free taken, and one with 1 as both free and senior taken.
  return std::ranges::count(m_state.data.TreasuryAwardList, treasuryAwardId, &net::CSGuardBlitzTreasuryEntry::ID) > 0;
}

bool ShouWeiShanJiDataMgr::GetBaoKuHighAwardIsRec(uint32_t treasuryAwardId) const {
  return std::ranges::any_of(m_state.data.TreasuryAwardList, [=](const net::CSGuardBlitzTreasuryEntry& taken) {
    return taken.ID == treasuryAwardId && taken.IsSenior == 1;
  });
}

int ShouWeiShanJiDataMgr::TokenCount() {
  const Ref<PlayerData> role = CurrentRole();
  // Without a current role the count is 0, so callers need no check of their own.
  return role ? static_cast<int>(role->GetMoney(ResDef::CurrencyType::CURRENCY_JADEITE_TOKEN)) : 0;
}

bool ShouWeiShanJiDataMgr::IsShouWeiScoreAwardRed() const {
  return std::ranges::any_of(m_state.config.ScoreAwardList, [this](const net::CSGuardBlitzScoreAwardEntry& award) {
    return award.NeedDailyMaxScore <= m_state.data.DailyMaxScore && !GetAwardIsRec(award.ID);
  });
}

// A senior award never calls: for most it has to be bought first.
bool ShouWeiShanJiDataMgr::IsShouWeiBaoKuAwardRed() const {
  // The tokens are counted once, as the lambda is made, and not again for each award.
  return std::ranges::any_of(m_state.config.TreasuryAwardList,
                             [this, tokens = TokenCount()](const net::CSGuardBlitzTreasuryAwardEntry& award) {
                               return award.NeedToken <= tokens && !GetBaoKuFreeAwardIsRec(award.ID);
                             });
}

}  // namespace TzGame
