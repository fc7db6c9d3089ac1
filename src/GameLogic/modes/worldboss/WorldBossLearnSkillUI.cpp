/*
 * Lets one skill window serve four boss modes. A table joins each chapter type to its price and
 * its two requests, CurrentOffer picks the row of the mode being played, and the overrides go
 * through that row. It is looked up at each call and not kept in the window. Outside these modes
 * the price id is 0 and nothing is sent.
 */
#include "GameLogic/modes/worldboss/WorldBossLearnSkillUI.h"

#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/offers/SkillOfferRequests.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/CustomBossFuncID.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/XianYuanParam.h"
#include "GameProto/net/CustomBossMessages.h"
#include "GameProto/net/WorldBossMessages.h"
#include "GameProto/net/WuXingDungeonMessages.h"
#include "GameProto/net/XianYuanMessages.h"

namespace TzGame {
namespace {

// Plain function pointers let rows with different message types share one table. The price is a
// function too, so the parameter is read when it is needed and not when the table is built.
struct BossOffer {
  ResDef::ChapterType mode;
  int (*reRollPriceId)();
  void (*reRoll)(uint32_t eventGid);
  void (*confirm)(uint32_t eventGid);
};

int WorldBossPriceId() { return IntParam(ResDef::FuncIdDef::WorldBossReRandSkillPriceID); }

// The cellar has no price of its own.
int CustomBossPriceId() { return IntParam(ResDef::CustomBossFuncID::CustomBossRerandSkillPriceid); }

int XianYuanPriceId() { return IntParam(ResDef::XianYuanParam::XIANYUAN_PARAM_RERAND_SKILL_PRICEID); }

// The message types are fixed by the template arguments, so the lambdas capture nothing and
// convert to the plain pointers of BossOffer. All modes share the two events: a re-roll is given
// the refreshing one, a confirmation the closing one.
template <class ReRollRequest, class ConfirmRequest>
constexpr BossOffer OfferOf(ResDef::ChapterType mode, int (*reRollPriceId)()) {
  return {mode, reRollPriceId,
          [](uint32_t eventGid) { ReRollOffer<ReRollRequest>(eventGid, IBattleUI::RefreshWorldBossLearnSkill); },
          [](uint32_t eventGid) { Ask(ConfirmRequest{eventGid}, IBattleUI::CloseWorldBossLearnSkill); }};
}

const BossOffer* CurrentOffer() {
  using enum ResDef::ChapterType;
  // Static, so the pointer returned below stays valid after the call.
  static const BossOffer kOffers[] = {
      OfferOf<net::CSBossReRandSkillReq, net::CSBossConfirmSelectSkillReq>(CHAPTER_TYPE_WORLD_BOSS, WorldBossPriceId),
      OfferOf<net::CSCustomBossReRandSkillReq, net::CSCustomBossConfirmSkillReq>(CHAPTER_TYPE_CUSTOM_BOSS,
                                                                                 CustomBossPriceId),
      OfferOf<net::CSWXDungeonReRandSkillReq, net::CSWXDungeonConfirmSkillReq>(CHAPTER_TYPE_WUXING, CustomBossPriceId),
      OfferOf<net::CSXianYuanReRandSkillReq, net::CSXianYuanConfirmSkillReq>(CHAPTER_TYPE_XIANYUAN, XianYuanPriceId),
  };
  for (const BossOffer& offer : kOffers) {
    if (BattleSys::Instance().IsChapterType(offer.mode)) return &offer;
  }
  return nullptr;
}

}  // namespace

int WorldBossLearnSkillUI::ReRollPriceId() const {
  const BossOffer* offer = CurrentOffer();
  return offer ? offer->reRollPriceId() : 0;
}

// The time limit is the world boss's parameter in all four modes; unlike the price, it isn't part
// of the table.
std::optional<int> WorldBossLearnSkillUI::SecondsToChoose() const {
  return IntParam(ResDef::FuncIdDef::WorldBossRandomSkill);
}

void WorldBossLearnSkillUI::SendReRoll(uint32_t eventGid) const {
  if (const BossOffer* offer = CurrentOffer()) offer->reRoll(eventGid);
}

void WorldBossLearnSkillUI::SendConfirm(uint32_t eventGid) const {
  if (const BossOffer* offer = CurrentOffer()) offer->confirm(eventGid);
}

}  // namespace TzGame
