/*
 * Picks the words and colours for the number over a hit. Of first drops hits with nothing to tell,
 * then Describe takes the first case that fits, and a blocked hit finally gets a prefix and
 * colours of its own. Colours are passed on as text ids and are not resolved here.
 */
#include "GameLogic/battle/visual/DamageText.h"

#include "GameLogic/app/Tr.h"
#include "GameProto/ResDef/MagicType.h"
#include "GameProto/texts/BattleTexts.h"

namespace TzGame {
namespace {

using DamageColors = DamageText::Colors;
using namespace TextDefine;

constexpr DamageColors kPlain = {ID_LABEL_ACT_UP_COLOR, ID_LABEL_ACT_DOWN_COLOR, ID_LABEL_ACT_OUTLINE_COLOR};
constexpr DamageColors kCrit = {ID_LABEL_CRIT_UP_COLOR, ID_LABEL_CRIT_DOWN_COLOR, ID_LABEL_CRIT_OUTLINE_COLOR};
constexpr DamageColors kMiss = {ID_LABEL_MISS_UP_COLOR, ID_LABEL_MISS_DOWN_COLOR, ID_LABEL_MISS_OUTLINE_COLOR};
constexpr DamageColors kParry = {ID_LABEL_PARRY_UP_COLOR, ID_LABEL_PARRY_DOWN_COLOR, ID_LABEL_PARRY_OUTLINE_COLOR};
constexpr DamageColors kHeal = {ID_LABEL_ADD_HP_UP_COLOR, ID_LABEL_ADD_HP_DOWN_COLOR, ID_LABEL_ADD_HP_OUTLINE_COLOR};
constexpr DamageColors kMana = {ID_LABEL_ADD_MP_UP_COLOR, ID_LABEL_ADD_MP_DOWN_COLOR, ID_LABEL_ADD_MP_OUTLINE_COLOR};
constexpr DamageColors kShield = {ID_LABEL_HIT_SHIELD_UP_COLOR, ID_LABEL_HIT_SHIELD_DOWN_COLOR,
                                  ID_LABEL_SHIELD_OUTLINE_COLOR};
constexpr DamageColors kNoDeath = {ID_LABEL_NO_DEATH_BOLCK_UP_COLOR, ID_LABEL_NO_DEATH_BOLCK_DOWN_COLOR,
                                   ID_LABEL_NO_DEATH_OUTLINE_COLOR};

DamageColors MagicColors(int magicType) {
  using enum ResDef::MagicType;
  switch (static_cast<ResDef::MagicType>(magicType)) {
    case MAGIC_TYPE_POISON: return {ID_LABEL_WIND_UP_COLOR, ID_LABEL_WIND_DOWN_COLOR, ID_LABEL_WIND_OUTLINE_COLOR};
    case MAGIC_TYPE_THUNDER:
      return {ID_LABEL_THUNDER_UP_COLOR, ID_LABEL_THUNDER_DOWN_COLOR, ID_LABEL_THUNDER_OUTLINE_COLOR};
    case MAGIC_TYPE_FIRE: return {ID_LABEL_FIRE_UP_COLOR, ID_LABEL_FIRE_DOWN_COLOR, ID_LABEL_FIRE_OUTLINE_COLOR};
    case MAGIC_TYPE_ICE: return {ID_LABEL_ICE_UP_COLOR, ID_LABEL_ICE_DOWN_COLOR, ID_LABEL_ICE_OUTLINE_COLOR};
    // Unlisted magic types look like a plain hit.
    default: return kPlain;
  }
}

DamageText Describe(const BattleCore::DamageInfo& hit) {
  const std::optional<int> element = hit.isHaveFiveEleDamage ? std::optional(hit.fiveEleDamage) : std::nullopt;
  const BattleCore::DamageRuntimeOption& held = hit.m_runtimeOption;
  // The order of these cases is their rank: a critical hit with a magic type shows the critical
  // colours, and a hit taken by a shield shows the shield's amount even if it was critical. Up to
  // the magic case the main number is not reduced by the element's share, which is still handed on
  // beside it.
  if (hit.addMP > 0) return {std::to_string(hit.addMP), kMana, element};
  if (held.m_hitShield > 0) return {Tr(ID_TIPS_SHILED_DAMAGE, held.m_hitShield), kShield, element};
  if (held.m_noDeathBlock > 0) return {Tr(ID_TIPS_NODEATH_BUFF, held.m_noDeathBlock), kNoDeath, element};
  if (hit.isCrit) return {std::to_string(hit.damage), kCrit, element};
  if (hit.isMiss) return {"MISS!", kMiss, element};
  // Negative damage is healing: -30 is shown as 30. It is widened first because the smallest int
  // has no positive counterpart.
  if (hit.damage < 0) return {std::to_string(-int64_t{hit.damage}), kHeal, element};
  if (hit.magicType != 0) return {std::to_string(hit.damage), MagicColors(hit.magicType), element};

  // Only a plain hit is split into its two shares.
  const int64_t rest = int64_t{hit.damage} - element.value_or(0);
  // Damage 100 with a share of 30 gives 70 and 30. A share of 100 leaves the main text empty, and
  // a share of 120 can't be split, so 100 is shown alone.
  if (rest < 0) return {std::to_string(hit.damage), kPlain};
  return {rest > 0 ? std::to_string(rest) : "", kPlain, element};
}

}  // namespace

std::optional<DamageText> DamageText::Of(const BattleCore::DamageInfo& damage) {
  const bool wasHeldBack = damage.m_runtimeOption.m_hitShield > 0 || damage.m_runtimeOption.m_noDeathBlock > 0;
  // Zero damage still counts when it gave mana, missed, or was held back by a shield or a death
  // block.
  if (damage.damage == 0 && damage.addMP <= 0 && !damage.isMiss && !wasHeldBack) return std::nullopt;
  DamageText text = Describe(damage);
  // Only the colours are replaced; the words and the element's share chosen above stay, so a
  // blocked critical hit loses its critical colours.
  if (damage.isBlockDamage) return DamageText{Tr(ID_LABEL_PARRY) + text.main, kParry, text.fiveEleDamage};
  return text;
}

}  // namespace TzGame
