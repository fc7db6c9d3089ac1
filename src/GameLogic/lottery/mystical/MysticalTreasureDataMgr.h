// The state of the mystical treasure: ten hidden prizes, what the next find costs, and which have been found.
#pragma once

#include <optional>
#include <utility>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "GameProto/net/CSNotifyJiangHuActCfg.h"
#include "GameProto/net/CSNotifyJiangHuActData.h"

namespace TzGame {

class MysticalTreasureDataMgr : public BaseLogicSys<MysticalTreasureDataMgr> {
 public:
  void OnRoleLogout() override;

  void UpdateTreasureConfig(const net::CSNotifyJiangHuActCfg& config) { m_state.config = config; }
  void UpdateTreasureData(const net::CSNotifyJiangHuActData& data);
  // What a find has brought.
  void UpdateBootyAward(const net::CSBootyAwardList& awards) {
    m_state.awards = awards;
    m_state.isFindTreasure = true;
  }

  // Cell i has the id i + 1.
  const List<net::CSJiangHuActCellEntry>& ConfigList() const { return m_state.config.CellList; }
  // The cells have arrived.
  bool HasConfig() const { return !ConfigList().empty(); }
  uint32_t RmbToScore() const { return m_state.config.RmbToScore; }
  uint32_t ScoreToCompass() const { return m_state.config.ScoreToCompass; }
  uint32_t TreasureCompassID() const { return m_state.config.TreasureCompassID; }

  uint32_t TreasureScore() const { return m_state.data.TreasureScore; }
  uint32_t PurchasedCnt() const { return static_cast<uint32_t>(AwardTreasureList().size()); }
  // In the order in which they were found.
  const List<net::CSJiangHuActBootyEntry>& AwardTreasureList() const { return m_state.data.BootyList; }
  // The latest find; -1 for none.
  int GetAwardCellId() const;
  // The price of the next find; null when there is none to come.
  const net::CSJiangHuActConsumeEntry* GetConsumeEntry() const;
  bool CurrencyAndItemCheck() const;
  // There is something to exchange or to find.
  bool ExchangeCompassCheck() const { return TreasureScore() != 0 || CurrencyAndItemCheck(); }

  // True once for each find, whose light then runs.
  bool TakeFind() { return std::exchange(m_state.isFindTreasure, false); }
  bool HasPrizesToShow() const { return m_state.awards.has_value(); }
  // They are shown once.
  net::CSBootyAwardList TakePrizes();

  bool EntranceRedPointCheck() const { return !m_state.wasOpened || !m_state.isViewed; }
  // The window has been opened with all that it shows.
  void SetRedViewed();

 private:
  void SetViewed(bool isViewed);

  struct State {
    net::CSNotifyJiangHuActCfg config;
    net::CSNotifyJiangHuActData data;
    std::optional<net::CSBootyAwardList> awards;
    bool isFindTreasure = false;
    bool wasOpened = false;
    bool isViewed = false;  // and nothing worth a look has come since
  };

  State m_state;
};

}  // namespace TzGame
