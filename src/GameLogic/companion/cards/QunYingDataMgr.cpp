/*
 * Keeps the role's card state from server messages and answers the questions that the card windows
 * and red points ask. The update methods write m_state first and only then raise events, so that
 * listeners already read the new values. Bond reports also rerun SumBonds, which rebuilds bonus,
 * score and fight value from the list of active bonds. The queries combine m_state with the config
 * tables and store no results. A chapter offers an activation when it is unlocked and one of its
 * bonds is inactive with all its cards held.
 */
#include "GameLogic/companion/cards/QunYingDataMgr.h"

#include <algorithm>
#include <tuple>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/companion/cards/CardConfigMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/ResDef/FuncType.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

using namespace ResDef;

// A card that the server never listed counts as 0 copies.
int QunYingDataMgr::HadNum(uint32_t cardId) const { return ValueOr(m_state.cardCounts, cardId, 0); }

std::vector<const CardConfig*> QunYingDataMgr::CardList() const {
  std::vector<const CardConfig*> cards;
  for (const CardConfig& card : Table<CardConfig>()) cards.push_back(&card);
  std::ranges::sort(cards, {}, [this](const CardConfig* card) {
    const int count = HadNum(card->CardId);
    // False sorts before true, so held cards lead. The id comes last and breaks ties, which keeps
    // the order fixed although this sort is not stable.
    return std::tuple(count <= 0, card->Quality, count, card->CardId);
  });
  return cards;
}

int QunYingDataMgr::ActiveYuanfen(const CardConfig& card) const {
  return static_cast<int>(std::ranges::count_if(
      card.YuanfenIDList, [this](uint32_t bondId) { return std::ranges::count(m_state.activeBonds, bondId) > 0; }));
}

int QunYingDataMgr::YuanfenCount(const CardConfig& card) {
  return static_cast<int>(std::ranges::count_if(card.YuanfenIDList, [](uint32_t bondId) { return bondId != 0; }));
}

bool QunYingDataMgr::IsNeedCardById(uint32_t cardId) const {
  return std::ranges::any_of(Table<CardYuanfenConfig>(), [&](const CardYuanfenConfig& bond) {
    // The shortage must belong to the same bond that is inactive and unlocked, so all tests run
    // per bond. With a NeedCnt of 3, 2 held copies are short and 3 are not.
    const bool isShort = std::ranges::any_of(bond.YuanFenNeedCardList, [&](const YuanFenNeedCardEntry& need) {
      return need.CardID == cardId && HadNum(cardId) < static_cast<int>(need.NeedCnt);
    });
    return isShort && !IsActive(bond) && IsUnLock(bond.ChapterID);
  });
}

bool QunYingDataMgr::IsActive(const CardYuanfenConfig& bond) const {
  return std::ranges::count(m_state.activeBonds, bond.YuanfenID) > 0;
}

bool QunYingDataMgr::IsAllHaveNeedCard(const CardYuanfenConfig& bond) const {
  return std::ranges::all_of(bond.YuanFenNeedCardList, [this](const YuanFenNeedCardEntry& need) {
    // An entry with card id 0 asks for nothing and never holds a bond back.
    return need.CardID == 0 || HadNum(need.CardID) >= static_cast<int>(need.NeedCnt);
  });
}

std::vector<const CardYuanfenConfig*> QunYingDataMgr::YuanfenDataList(uint32_t chapterId) const {
  std::vector<const CardYuanfenConfig*> bonds = CardConfigMgr::Instance().GetYuanFenCfgListByChapterId(chapterId);
  std::ranges::stable_sort(bonds, {}, [this](const CardYuanfenConfig* bond) {
    // False sorts first: bonds ready to activate, then those short of cards, then the active ones,
    // which are split by the same card test. SortIndex decides within a group.
    return std::tuple(IsActive(*bond), !IsAllHaveNeedCard(*bond), bond->SortIndex);
  });
  return bonds;
}

int QunYingDataMgr::GetActivedCount(uint32_t chapterId) const {
  return static_cast<int>(std::ranges::count_if(CardConfigMgr::Instance().GetYuanFenCfgListByChapterId(chapterId),
                                                [this](const CardYuanfenConfig* bond) { return IsActive(*bond); }));
}

bool QunYingDataMgr::IsActivedAll(uint32_t chapterId) const {
  return GetActivedCount(chapterId) == std::ssize(CardConfigMgr::Instance().GetYuanFenCfgListByChapterId(chapterId));
}

bool QunYingDataMgr::IsUnLock(uint32_t chapterId) {
  // If the call gives 4, ids up to 4 are open and 5 is locked.
  return ActorHelper::GetCurUnlockChapterID(LevelDifficultType::DifficultNormal, ChapterType::CHAPTER_TYPE_NORMAL) >=
         static_cast<int>(chapterId);
}

bool QunYingDataMgr::GetIsCanAtive(uint32_t chapterId) const {
  return IsUnLock(chapterId) &&
         std::ranges::any_of(CardConfigMgr::Instance().GetYuanFenCfgListByChapterId(chapterId),
                             [this](const CardYuanfenConfig* bond) { return CanActivate(*bond); });
}

const net::CSTakeCardBaseData* QunYingDataMgr::GetTakeCardData(TakeCardType pool) const {
  return FindIn(m_state.pools, pool);
}

// The server charges for a draw that comes too early, so this asks the clock that never runs ahead of the server's.
bool QunYingDataMgr::IsFree(const net::CSTakeCardBaseData& pool) {
  // A GetTime of 0 means no free draw, whatever the clock says; otherwise the draw is free from
  // that very second on.
  return pool.GetTime != 0 && pool.RemainFreeCount != 0 && TimeUtil::GetServerDetailSeconds() >= pool.GetTime;
}

bool QunYingDataMgr::IsCanFreeTakeCard() const {
  return std::ranges::any_of(m_state.pools, [](const auto& pool) { return IsFree(pool.second); });
}

bool QunYingDataMgr::IsCanUseItemTakeCard() const {
  return std::ranges::any_of(Table<TakeCardConfig>(), [this](const TakeCardConfig& pool) {
    const net::CSTakeCardBaseData* data = GetTakeCardData(static_cast<TakeCardType>(pool.TakeCardType));
    // A pool that the server has not yet told of counts as below its limit. The comparison goes by
    // value even if the two counters differ in signedness.
    const bool isAtLimit = data != nullptr && std::cmp_greater_equal(data->TodayTakeCardCnt, pool.MaxNumDaily);
    return !isAtLimit && ActorHelper::GetItemNum(pool.CostItemID) > 0;
  });
}

bool QunYingDataMgr::IsCanActiveYFUnlockChapter() const {
  return std::ranges::any_of(Table<CardChapterConfig>(),
                             [this](const CardChapterConfig& chapter) { return GetIsCanAtive(chapter.ChapterId); });
}

// Cards that are not listed keep their counts.
void QunYingDataMgr::UpdataCard(const net::CSNotifyCardBagCardData& cards) {
  for (const net::CSCardData& card : cards.CardData) m_state.cardCounts[card.CardId] = card.CardNum;
  IQunYingLuUI::UpdateQunYingBagUI();
  IFuncOpenLogic::UpdateEnterRedNote(FuncType::FUNC_TYPE_QXL);
}

void QunYingDataMgr::UpdataActivedYuanfen(const net::CSNotifyCardActivatedData& bonds) {
  // A SendTotal of 1 replaces the list; any other value adds to it. Ids already listed are
  // skipped, as a double would count twice in SumBonds and upset its chapter count.
  if (bonds.SendTotal == 1) m_state.activeBonds.clear();
  for (const uint32_t bondId : bonds.YuanfenList) {
    if (std::ranges::count(m_state.activeBonds, bondId) == 0) m_state.activeBonds.push_back(bondId);
  }
  SumBonds();
  IQunYingLuUI::UpdateQunYingChapeterData();
  IFuncOpenLogic::UpdateEnterRedNote(FuncType::FUNC_TYPE_QXL);
}

void QunYingDataMgr::UpdatateCardChipNum(int count) {
  const int before = std::exchange(m_state.chipCount, count);
  IQunYingLuUI::RefreshCardChip();
  IActorLogicEvent::OnMainPlayerQunYingBiChange(static_cast<uint32_t>(before), static_cast<uint32_t>(count));
}

void QunYingDataMgr::UpdateTakeCardData(const List<net::CSTakeCardBaseData>& pools) {
  for (const net::CSTakeCardBaseData& pool : pools) {
    m_state.pools[static_cast<TakeCardType>(pool.TakeCardType)] = pool;
  }
  IFuncOpenLogic::UpdateEnterRedNote(FuncType::FUNC_TYPE_JIUSI);
}

// The last bond of a chapter brings the chapter's own bonus with it.
void QunYingDataMgr::SumBonds() {
  // Starts from nothing, so a repeated call cannot add the same bonds on top of the old sums.
  m_state.bonus.clear();
  m_state.bondScore = 0;
  m_state.fightValue = 0;
  std::map<uint32_t, ptrdiff_t> countOfChapter;
  for (const uint32_t bondId : m_state.activeBonds) {
    const CardYuanfenConfig* bond = Table<CardYuanfenConfig>().Find(bondId);
    const CardChapterConfig* chapter = bond ? Table<CardChapterConfig>().Find(bond->ChapterID) : nullptr;
    if (chapter == nullptr) continue;
    for (const ResAttrImpactData& impact : bond->YuanfenAttrList) AddActivedResAttrImpactData(impact);
    m_state.bondScore += static_cast<int>(bond->Score);
    const auto bondCount = std::ssize(CardConfigMgr::Instance().GetYuanFenCfgListByChapterId(chapter->ChapterId));
    // Equality holds just once, at the bond that completes the chapter: with 3 bonds, counts 1 and
    // 2 go on and 3 adds the chapter's bonus. This relies on activeBonds having no duplicates.
    if (++countOfChapter[chapter->ChapterId] != bondCount) continue;
    for (const ResAttrImpactData& impact : chapter->ChapterAttrList) AddActivedResAttrImpactData(impact);
  }
}

void QunYingDataMgr::AddActivedResAttrImpactData(const ResAttrImpactData& impact) {
  if (impact.DataType == 0) return;
  // Impacts with equal DataType and AddType merge into one entry: 10 and then 5 give 15. The same
  // DataType under another AddType stays apart.
  auto* same = FindIf(m_state.bonus, [&](const ResAttrImpactData& sum) {
    return sum.DataType == impact.DataType && sum.AddType == impact.AddType;
  });
  if (same != nullptr) {
    same->Value += impact.Value;
  } else {
    m_state.bonus.push_back(impact);
  }
  // Each impact adds its own weighted value, merged or not; a type without an attribute row adds
  // nothing to the fight value.
  const AttrDataConfig* attribute = Table<AttrDataConfig>().Get(impact.DataType);
  if (attribute != nullptr) m_state.fightValue += impact.Value * attribute->FightValWeight;
}

}  // namespace TzGame
