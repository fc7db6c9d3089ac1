// What decomposing will give, of which one currency comes only up to a daily limit.
#pragma once

#include "GameLogic/common/growth/Furnace.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/TextId.h"
#include "QorProtoBase/OrderedMap.h"

namespace TzGame {

struct DailyLimit {
  ResDef::CurrencyType currency{};
  uint32_t gained = 0;
  uint32_t most = 0;
  // Asked before the limit is passed.
  TextId question{};
};

class DecomposeReturns {
 public:
  explicit DecomposeReturns(const DailyLimit& limit = {}) : m_limit(limit) {}

  // By its level row and its reforge row, of which either may be missing. What comes back of its reforging does not
  // count against the limit.
  template <class LevelRow, class ReforgeRow>
  void AddPiece(const LevelRow* level, const ReforgeRow* reforge, int reforgeReturn) {
    constexpr auto kGold = ResDef::CurrencyType::CURRENCY_GOLD;
    level ? AddMoney(level->MoneyType, level->DecomposeMoneyNum) : AddMoney(kGold, 0);
    if (reforge != nullptr) AddMoney(reforge->MoneyType, reforge->DecomposeMoneyNum);
    AddMoney(kGold, reforge ? reforge->DecomposeGoldNum : 0);
    m_reforgeReturn += reforgeReturn;
  }
  // Fractions add up, and only the sum is cut.
  void AddItem(uint32_t itemId, float count);

  // Currencies, then items, each in the order of its first coming. `returnText` words the return of reforging.
  std::vector<FurnaceYield> Yields(TextId returnText) const;
  // Runs `send` at once, or after the player has agreed to lose what lies beyond the limit.
  void ConfirmAndSend(UIBase& owner, const std::string& skipTag, const Delegate<void()>& send) const;

 private:
  void AddMoney(ResDef::CurrencyType currency, int64_t amount);
  int64_t RoomToday() const { return std::max<int64_t>(int64_t{m_limit.most} - m_limit.gained, 0); }

  DailyLimit m_limit;
  OrderedMap<ResDef::CurrencyType, int64_t> m_money;
  OrderedMap<uint32_t, float> m_items;
  int64_t m_reforgeReturn = 0;
};

// For the window that decomposes a single piece.
struct DecomposeOffer {
  DecomposeReturns returns;
  bool isLocked = false;
  std::string skipTag;
  Delegate<void()> send;
};

}  // namespace TzGame
