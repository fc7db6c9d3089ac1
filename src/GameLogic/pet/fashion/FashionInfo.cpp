/*
 * Combines the server's entry for one costume with its table rows and the bag, and answers what
 * can be done with it. Nothing from the tables is kept: rows are looked up by id and star at each
 * call, so a new star takes effect at once. The checks build on each other, from the kind of
 * activation through the top star to the price, and IsCanUpStar joins them.
 */
#include "GameLogic/pet/fashion/FashionInfo.h"

#include <algorithm>

#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSFashionEntry.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

using enum ResDef::FashionActiveType;

template <class Row>
const Row& OrEmpty(const Row* row) {
  static const Row kEmpty;
  return row != nullptr ? *row : kEmpty;
}

}  // namespace

void FashionInfo::UpdateInfo(const net::CSFashionEntry& entry) {
  m_fashionId = static_cast<uint32_t>(entry.FashionID);
  m_isActive = true;
  m_isWearing = entry.IsWear != 0;
  m_fashionStar = entry.StarLevel;
  m_fashionEndTime = entry.EndTime;
}

const ResDef::FashionConfig& FashionInfo::FashionConfig() const {
  return OrEmpty(Table<ResDef::FashionConfig>().Find(m_fashionId));
}

const ResDef::FashionUpQualityConfig& FashionInfo::FashionUpQualityConfig() const {
  // Stars 0 and 1 both read row 1; star 3 reads row 3.
  return OrEmpty(Table<ResDef::FashionUpQualityConfig>().Find(m_fashionId, std::max(m_fashionStar, 1U)));
}

ResDef::FashionType FashionInfo::FashionType() const {
  return static_cast<ResDef::FashionType>(FashionConfig().FashionType);
}

ResDef::FashionActiveType FashionInfo::FashionActiveType() const {
  return static_cast<ResDef::FashionActiveType>(FashionConfig().ActiveData.ActiveType);
}

const std::string& FashionInfo::FashionIcon() const {
  const ResDef::FashionConfig& row = FashionConfig();
  // Without a current role, or when the row has no female icon, the male one is used.
  const bool isFemale = CurrentRole() && CurrentRole()->BodyType() == ResDef::RoleBodyType::ROLE_BODY_FEMALE;
  return isFemale && !row.IconFemale.empty() ? row.IconFemale : row.IconMale;
}

bool FashionInfo::IsListed() const { return FashionConfig().ShowType == 0 || m_isActive || CanActive(); }

// The parameter names an item for these two alone; elsewhere it is a currency.
bool FashionInfo::CanActive() const {
  if (m_isActive || (FashionActiveType() != GoodActiveType && FashionActiveType() != UnrealActiveType)) return false;
  return PlayerFashionData::CheckCanActiveFashion(FashionConfig().ActiveData.ConditionParam1, 1);
}

bool FashionInfo::IsCanUpStarType() const {
  return FashionActiveType() != UnrealActiveType && FashionActiveType() != PvpAwardType;
}

bool FashionInfo::IsMaxStar() const {
  const ResDef::FashionUpQualityConfig& star = FashionUpQualityConfig();
  // The top is reached when the row asks for no item or when no row follows. With rows 1 to 5,
  // star 5 looks for row 6 and finds none. The step starts from the row's own star, so a costume
  // at star 0 reads row 1 and looks for row 2.
  return star.ConsumeItemID == 0 ||
         Table<ResDef::FashionUpQualityConfig>().Find(m_fashionId, star.FashionStar + 1) == nullptr;
}

// Either material pays alone.
bool FashionInfo::CheckUpStarCost(ShowTip showTip) const {
  const ResDef::FashionUpQualityConfig& star = FashionUpQualityConfig();
  // With 4 of 10 first items but 5 of 5 others, the price is met. The id test matters because 0
  // means that there is no second material; a needed amount of 0 would otherwise count as paid.
  const bool isMet =
      ActorHelper::GetItemNum(star.ConsumeItemID) >= star.ConsumeItemNum ||
      (star.OtherConsumeItemID != 0 && ActorHelper::GetItemNum(star.OtherConsumeItemID) >= star.OtherConsumeItemNum);
  if (!isMet && showTip == ShowTip::Yes) Tip(TextDefine::ID_TIPS_FASHION_NO_ITEM_UP_STAR);
  return isMet;
}

bool FashionInfo::IsCanUpStar() const {
  // The top star is ruled out before the price, since a row that asks for nothing would pass the
  // price check. No tip is shown, because this is asked while drawing.
  return m_isActive && IsCanUpStarType() && !IsMaxStar() && CheckUpStarCost(ShowTip::No);
}

}  // namespace TzGame
