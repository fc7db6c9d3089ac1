/*
 * Holds the checks between a forge button and its request, shared by the kinds of gear. Each Try
 * method stops at the first failed test and answers false; once all pass, it calls the private
 * virtual that sends the request and answers true. The Can methods look at the same conditions
 * without a tip, for the state of buttons and marks. What differs by kind comes from the traits
 * and the virtuals.
 */
#include "GameLogic/equip/forge/ForgeKind.h"

#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

// Answers false so that a caller can refuse and return in one statement; RefuseWith does the same
// with a tip.
bool RefuseAudibly() {
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundClick);
  return false;
}

bool RefuseWith(TextId reason) {
  Tip(reason);
  return false;
}

}  // namespace

// Ten steps need the price of one: the server takes as many as can be paid.
bool ForgeKind::TryLevelUp(const ForgePiece& piece, LevelSteps steps) const {
  // The cap is tested before the missing next row, so a piece that meets both gets the kind's own
  // cap message.
  if (piece.rank.level >= LevelCap()) {
    Tip(traits.atLevelCap);
    return RefuseAudibly();
  }
  if (!piece.nextLevel) return RefuseWith(TextDefine::ID_TIPS_HORSE_LV_LIMIT);
  if (!piece.levelCost.Check()) return RefuseAudibly();
  LevelUp(piece.gid, steps);
  return true;
}

// The essence pays, whichever currency the row names.
bool ForgeKind::HasEssenceToReforge(const ForgePiece& piece) const {
  return Cost::Money(traits.essence, piece.reforgeCost.amount).IsMet();
}

bool ForgeKind::CanReforge(const ForgePiece& piece) const { return piece.nextPrefix && HasEssenceToReforge(piece); }

bool ForgeKind::TryReforge(const ForgePiece& piece) const {
  // The essence comes first: a piece at its last prefix with too little essence hears about the
  // essence, not about the maximum.
  if (!HasEssenceToReforge(piece)) {
    Tip(traits.tooPoorToReforge);
    return RefuseAudibly();
  }
  if (!piece.nextPrefix) return RefuseWith(TextDefine::ID_LABEL_EQUIP_REFORE_MAX);
  Reforge(piece.gid);
  return true;
}

bool ForgeKind::CanRefine(const ForgePiece& piece) const {
  // COLOR_LV is the lowest quality that can be refined, the same bound as in TryRefine.
  return piece.rank.quality >= ResDef::ColorQuality::COLOR_LV && piece.refineCost.IsWithinReach();
}

bool ForgeKind::TryRefine(const ForgePiece& piece) const {
  if (piece.rank.quality < ResDef::ColorQuality::COLOR_LV) {
    return RefuseWith(TextDefine::ID_LABEL_EQUIP_QUALITY_NOT_ENOUGH_XILIAN);
  }
  const Cost& cost = piece.refineCost;
  // Only a shortage of essence has words of the kind's own; other currencies are left to Check.
  if (cost.currency == traits.essence && !cost.IsMet()) return RefuseWith(traits.tooPoorToRefine);
  if (!cost.Check()) return false;
  Refine(piece.gid);
  return true;
}

bool ForgeKind::CanRaiseStar(const ForgePiece& piece, const StarMaterial* material) const {
  // A missing material can be made up for by the shop, so being able to buy the full count is as
  // good as holding it.
  return piece.nextStar && material != nullptr && StarNeeds(piece).empty() && piece.nextStar->cost.IsWithinReach() &&
         (ActorHelper::CheckItemEnough(material->itemId, material->count) || SellsStarMaterial(*material));
}

bool ForgeKind::TryRaiseStar(const ForgePiece& piece, const StarMaterial* material, StarTries tries) const {
  if (!piece.nextStar) return RefuseWith(TextDefine::ID_LABEL_EQUIP_MAX_UPSTAR);
  if (material == nullptr) return RefuseWith(TextDefine::ID_LABEL_EQUIP_CHOOSE_UPSTAR_MATERIAL);
  if (!CheckStarMaterial(*material)) return false;
  // The base StarNeeds answers an empty text, so a kind that does not override it passes here.
  if (const std::string need = StarNeeds(piece); !need.empty()) {
    Tip(need);
    return false;
  }
  if (!piece.nextStar->cost.Check()) return false;
  RaiseStar(piece.gid, material->itemId, tries);
  return true;
}

bool ForgeKind::SellsStarMaterial(const StarMaterial& material) const {
  const QuickBuyItemData* offer = ShopDataMgr::Instance().GetQuickBuyItemData(material.itemId);
  // The offer has to cover the whole count, whatever is already held: with 5 needed and 3 in the
  // bag, an offer of 4 does not count as selling it.
  return traits.sellsStarMaterial && offer != nullptr && offer->GetCanBuyCnt(material.count) >= material.count;
}

bool ForgeKind::CheckStarMaterial(const StarMaterial& material) const {
  // The purchase is offered only where the shop can supply the full count; otherwise a shortage
  // ends in a plain tip.
  if (SellsStarMaterial(material)) {
    return ActorHelper::CheckItemEnough(material.itemId, material.count, ActorHelper::QuickBuy::Offer);
  }
  // The refusal runs only when the items are too few, and its false is then the result.
  return ActorHelper::CheckItemEnough(material.itemId, material.count) ||
         RefuseWith(TextDefine::ID_TIPS_HORSE_NOT_ENOUGH_ITEM);
}

}  // namespace TzGame
