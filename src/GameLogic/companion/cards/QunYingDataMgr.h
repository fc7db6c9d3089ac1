// The role's hero cards as the server last told them: copies held, card chips, the two draw pools, and the active bonds
// with what they add up to. The sums are for show; the server applies the real attributes.
#pragma once

#include <map>
#include <vector>

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/ResDef/CardRows.h"
#include "GameProto/ResDef/TakeCardType.h"
#include "GameProto/net/CardMessages.h"

namespace TzGame {

class QunYingDataMgr : public DataCenterModule<QunYingDataMgr> {
 public:
  // Cards.
  int HadNum(uint32_t cardId) const;
  // All there are: held ones first, then by quality, count and id.
  std::vector<const ResDef::CardConfig*> CardList() const;
  int CardChipNum() const { return m_state.chipCount; }
  // How many of the card's bonds are active, and how many it has.
  int ActiveYuanfen(const ResDef::CardConfig& card) const;
  static int YuanfenCount(const ResDef::CardConfig& card);
  // It is short for an open bond of an unlocked chapter.
  bool IsNeedCardById(uint32_t cardId) const;

  // Bonds, of which each chapter has some.
  bool IsActive(const ResDef::CardYuanfenConfig& bond) const;
  bool IsAllHaveNeedCard(const ResDef::CardYuanfenConfig& bond) const;
  bool CanActivate(const ResDef::CardYuanfenConfig& bond) const { return !IsActive(bond) && IsAllHaveNeedCard(bond); }
  // Those still to be activated first, and of them the complete ones.
  std::vector<const ResDef::CardYuanfenConfig*> YuanfenDataList(uint32_t chapterId) const;
  int GetActivedCount(uint32_t chapterId) const;
  // Also without any bond.
  bool IsActivedAll(uint32_t chapterId) const;
  // A chapter opens with the level chapter of its id.
  static bool IsUnLock(uint32_t chapterId);
  bool GetIsCanAtive(uint32_t chapterId) const;

  // What the active bonds and the complete chapters give, in the order in which it came.
  const std::vector<ResDef::ResAttrImpactData>& GetAllActivedAttrImpactDataList() const { return m_state.bonus; }
  int YuanFenJiFen() const { return m_state.bondScore; }
  float FightVal() const { return m_state.fightValue; }

  // Null until the server has told it.
  const net::CSTakeCardBaseData* GetTakeCardData(ResDef::TakeCardType pool) const;
  static bool IsFree(const net::CSTakeCardBaseData& pool);

  // The red points.
  bool IsCanFreeTakeCard() const;
  bool IsCanUseItemTakeCard() const;
  bool IsCanActiveYFUnlockChapter() const;

  // These are for QunYingNetMgr.
  void UpdataCard(const net::CSNotifyCardBagCardData& cards);
  void UpdataActivedYuanfen(const net::CSNotifyCardActivatedData& bonds);
  void UpdatateCardChipNum(int count);
  void UpdateTakeCardData(const List<net::CSTakeCardBaseData>& pools);

  void OnRoleLogout() override { m_state = {}; }

 private:
  void SumBonds();
  void AddActivedResAttrImpactData(const ResDef::ResAttrImpactData& impact);

  struct State {
    std::map<uint32_t, int> cardCounts;
    int chipCount = 0;
    std::map<ResDef::TakeCardType, net::CSTakeCardBaseData> pools;
    std::vector<uint32_t> activeBonds;  // in the order of the server's reports
    std::vector<ResDef::ResAttrImpactData> bonus;
    int bondScore = 0;
    float fightValue = 0;
  };
  State m_state;
};

}  // namespace TzGame
