/*
 * Works out two ladders of set bonuses, one for grade and quality and one for stars. Both go by
 * the weakest worn piece. The current bonus stays empty until the full set is worn, while the next
 * one is looked up regardless, so the player can see what to aim for. A step without a row in its
 * table also comes out empty.
 */
#include "GameLogic/equip/gear/GearSuits.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/ResDef/EquipRows.h"
#include "GameProto/rules/Qualities.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

// The numeric value of the ring's slot doubles as the number of pieces in a full set, so
// renumbering the slots would change this test.
bool WearsFullSet(const PlayerEquipData& gear) {
  return gear.GetEquippedCount() >= static_cast<uint32_t>(ResDef::EquipPosDefine::EquipRing);
}

std::optional<SuitBonus> QualitySuitAt(uint32_t pinJie, ResDef::ColorQuality quality) {
  const auto* row = Table<ResDef::EquipQualitySuitConfig>().Find(pinJie, quality);
  if (row == nullptr) return std::nullopt;
  const std::string name = TwoWords(UICommonCfg::GetEquipPinJieName(pinJie), UICommonCfg::GetColorName(quality));
  return SuitBonus{Tr(TextDefine::ID_LABEL_EQUIP_QUALITY_SUIT_SIX, name), row->ImpactData};
}

std::optional<SuitBonus> WakeUpSuitAt(uint32_t star) {
  const auto* row = Table<ResDef::EquipStarLvSuitConfig>().Find(star);
  if (row == nullptr) return std::nullopt;
  return SuitBonus{TwoWords(row->SuitName, Tr(TextDefine::ID_LABEL_EQUIP_SUIT)), row->ImpactData,
                   UICommonCfg::GetEquipStarImageName(row->WakeUpLv), row->WakeUpStep};
}

}  // namespace

SuitLadder QualitySuitsOf(const PlayerEquipData& gear) {
  const uint32_t pinJie = gear.GetEquippedMinPinJie();
  const ResDef::ColorQuality quality = gear.GetEquippedMinQuality();
  // The next step keeps the grade and raises only the quality, with COLOR_LV as the floor: if the
  // quality after the lowest one still lies below COLOR_LV, the ladder aims straight at COLOR_LV.
  return {.current = WearsFullSet(gear) ? QualitySuitAt(pinJie, quality) : std::nullopt,
          .next = QualitySuitAt(pinJie, std::max(ResDef::NextQuality(quality), ResDef::ColorQuality::COLOR_LV)),
          .condition = TextDefine::ID_LABEL_EQUIP_NEED_QUALITY_SUIT,
          .atTop = TextDefine::ID_LABEL_EQUIP_MAX_QUALITY_SUIT};
}

SuitLadder WakeUpSuitsOf(const PlayerEquipData& gear) {
  const GoodsInfoPtr lowest = gear.GetMinStarLvInfo();
  const uint32_t reached = lowest->EquipWakeUpStarLv();
  const uint32_t next = lowest->EquipNextWakeUpStarLv();
  return {.current = WearsFullSet(gear) ? WakeUpSuitAt(reached) : std::nullopt,
          .next = next != reached ? WakeUpSuitAt(next) : std::nullopt,
          .condition = TextDefine::ID_LABEL_EQUIP_NEED_WAKEUP_SUIT,
          .atTop = TextDefine::ID_LABEL_EQUIP_MAX_WAKEUP_SUIT};
}

}  // namespace TzGame
