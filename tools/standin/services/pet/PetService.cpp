// Calling, fielding, raising, feeding, promoting and decomposing pets, and what they give the role and his battles.
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/PetRows.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/CSPublicRoleData.h"
#include "GameProto/net/PET_FIGHT_SLOT.h"
#include "GameProto/net/PET_QUALITY_UP_RET.h"
#include "GameProto/rules/Qualities.h"
#include "standin/play/Transaction.h"
#include "standin/services/level/BattlePlayer.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/pet/Pets.h"

namespace StandIn {
namespace {

using namespace ResDef;
using Pets::List;

// Gives the slot itself, so that Field and Rest can write to it. It holds the id of the pet, and 0
// when empty. A slot number from the client other than these two is refused before anything is
// changed.
uint32_t& SlotOf(Player& player, int slot) {
  using enum net::PET_FIGHT_SLOT;
  const bool isFirst = PET_FIGHT_FIRST_SLOT == slot;
  Require(isFirst || PET_FIGHT_SECOND_SLOT == slot, "没有这个出战位");
  List& pets = player.Kept<List>();
  return isFirst ? pets.FirstFightPetGID : pets.SecondFightPetGID;
}

// The answers to fielding and resting carry the same two fields, so one template fills both with
// the state after the change.
template <class Answer>
Answer Fighters(const Player& player) {
  const List& pets = player.Kept<List>();
  return {.FirstFightPetGID = pets.FirstFightPetGID, .SecondFightPetGID = pets.SecondFightPetGID};
}

net::CSPetFightRes Field(Player& player, const net::CSPetFightReq& request) {
  const uint32_t gid = Pets::Owned(player, request.PetGID).PetGID;
  uint32_t& slot = SlotOf(player, request.Slot);
  const bool isSecond = net::PET_FIGHT_SLOT::PET_FIGHT_SECOND_SLOT == request.Slot;
  // Each slot is opened by a function of its own, so the second may still be closed while the
  // first is in use.
  Require(IsFunctionOpen(player, isSecond ? FuncType::FUNC_TYPE_PET_SECOND_POS : FuncType::FUNC_TYPE_PET_FIRST_POS),
          "出战位尚未开启");
  // This looks at both slots, so one pet can't stand in two. To change its slot it has to rest
  // first. Another pet already in the chosen slot is simply replaced.
  Require(!Pets::IsFighting(player, gid), "它已经出战了");
  slot = gid;
  return Fighters<net::CSPetFightRes>(player);
}

net::CSPetRestRes Rest(Player& player, const net::CSPetRestReq& request) {
  // Resting an empty slot changes nothing and still gets its answer.
  SlotOf(player, request.Slot) = 0;
  return Fighters<net::CSPetRestRes>(player);
}

net::CSPetLvUpRes RaiseLevel(Player& player, const net::CSPetLvUpReq& request) {
  net::CSPetEntry& pet = Pets::Owned(player, request.PetGID);
  const Table<PetLvUpConsumeConfig> levels;
  // The last row only marks the top level. With rows 1 to 100 a pet of level 99 may rise, and one
  // of level 100 may not.
  Require(levels.Find(pet.Level + 1), "已达最高等级");
  const auto& grade = Require(Table<PetQualityConfig>().Get(pet.PetID, pet.Quality, pet.Prefix), Refusal::ServerFault);
  // The grade sets a lower limit of its own: with a MaxLevel of 40 the pet stops at 40 until its
  // quality or prefix goes up.
  Require(pet.Level < grade.MaxLevel, Format("这一品质至多升至{0}级，请先升品", grade.MaxLevel));
  // The price of a level stands in the row of the level being left, which is why AddLevelsOf gives
  // back only the rows below the pet's level.
  for (const PetLvUpConsume& item : Require(levels.Find(pet.Level), Refusal::ServerFault).Consume) {
    player.Pay(Price::Goods(item.ItemID, item.ItemNum));
  }
  ++pet.Level;
  player.Did({"petRaised"});
  // Telling also works out the fight value again, so it has to come before the pet is copied into
  // the answer.
  Pets::Tell(player, pet);
  return {.PetEntry = pet};
}

// By item. Whole pieces are paid in the end, as the furnace's preview promises.
using Returns = std::map<uint32_t, float>;

// Shares are summed as fractions and cut only in PayBack. Half of 3 and half of 5 make 4 that way,
// while cutting each share first would leave 1 and 2.
void AddShareOf(const auto& items, float share, Returns& returns) {
  for (const auto& item : items) returns[item.ItemID] += share * static_cast<float>(item.ItemNum);
}

void AddLevelsOf(const net::CSPetEntry& pet, Returns& returns) {
  for (const PetLvUpConsumeConfig& level : Table<PetLvUpConsumeConfig>()) {
    // A pet of level 4 has paid the rows of levels 1, 2 and 3. Its present row is still unpaid.
    if (level.Level < pet.Level) AddShareOf(level.Consume, Param(FuncIdDef::PetResetReturnRate), returns);
  }
}

void AddPromotionsOf(const net::CSPetEntry& pet, Returns& returns) {
  for (const PetPromotionConfig* step : Table<PetPromotionConfig>().Where(&PetPromotionConfig::PetID, pet.PetID)) {
    // Levels run on from star to star, so a step is behind the pet if either its star or its level
    // is lower. If star 0 ends at level 10, a pet at star 1 and level 12 has passed all of star 0,
    // then levels 10 and 11 of star 1.
    const bool isPassed = step->StarLv < pet.PromotionStarLv || step->Level < pet.PromotionLevel;
    if (isPassed) AddShareOf(step->Consume, Param(FuncIdDef::PetPromotionDecomposeReturnRate), returns);
  }
}

RewardList PayBack(Player& player, const Returns& returns) {
  RewardList list;
  // The cast drops the fraction, so a sum of 4.9 pays 4.
  for (const auto& [itemId, count] : returns) Rewards::Add(list, Rewards::Item(itemId, static_cast<int64_t>(count)));
  return player.Grant(list);
}

net::CSPetResetRes Reset(Player& player, const net::CSPetResetReq& request) {
  net::CSPetEntry& pet = Pets::Owned(player, request.PetGID);
  Require(pet.Level > 1, "一级的灵宠无须重置");
  Returns returns;
  // What comes back is reckoned from the present level, so this must happen before the level is
  // set to 1. Promotions stay with the pet and aren't paid back here.
  AddLevelsOf(pet, returns);
  pet.Level = 1;
  Pets::Tell(player, pet);
  // Braced members are filled in order, so the pet is copied before the goods are granted.
  return {.PetEntry = pet, .BootyAwardList = PayBack(player, returns)};
}

// A fixed part for the food's grade, and a share of all the points it has ever gained, cut to a
// whole number. With a rate of 0.5, a TotalScore of 301 and a ProvideScore of 100 it gives 150 +
// 100 = 250. A grade without a row gives the share alone.
uint32_t PointsOf(const net::CSPetEntry& food) {
  const auto* grade = Table<PetComposeConfig>().Find(food.Quality, food.Prefix);
  const float own = Param(FuncIdDef::PetSwallowRate) * static_cast<float>(food.TotalScore);
  return static_cast<uint32_t>(own) + (grade != nullptr ? grade->ProvideScore : 0);
}

void AddPoints(net::CSPetEntry& pet, uint32_t points) {
  // Score is what counts towards the next grade and is spent on the way up. TotalScore is only
  // ever added to, and PointsOf reads it when this pet is itself fed to another.
  pet.Score += points;
  pet.TotalScore += points;
  // One meal may lift the pet by several grades. With a Score of 250 and needs of 100 and then
  // 200, it rises once, keeps 150 and stops. At the top grade the loop ends and what is left stays
  // in Score.
  while (!Pets::IsTopGrade(pet)) {
    const auto& grade = Require(Table<PetComposeConfig>().Get(pet.Quality, pet.Prefix), Refusal::ServerFault);
    if (pet.Score < grade.QualityUpNeedScore) return;
    pet.Score -= grade.QualityUpNeedScore;
    // The quality goes up only from the top prefix, so this must look at the prefix before the
    // next line changes it. That line then turns the top prefix into 1 and raises a lower one by
    // 1.
    if (pet.Prefix == Pets::kTopPrefix) pet.Quality = NextQuality(pet.Quality);
    pet.Prefix = static_cast<uint8_t>(pet.Prefix % Pets::kTopPrefix + 1);
  }
}

// Of a stack only as much as the pet needs for the top grade.
void FeedFruit(Player& player, const net::CSPetQualityUpItemInfo& fruit, net::CSPetEntry& pet) {
  const GoodsConfig& goods = Require(Table<GoodsConfig>().Find(fruit.ItemID), "没有这件物品");
  Require(goods.Func.FuncValue == GoodsFuncType::GOODS_FUNCTYPE_PET_QUALITY, "这件物品不能喂食");
  uint32_t eaten = 0;
  // The top grade is looked for before each piece. If 10 are offered and the third brings the pet
  // to the top, eaten stays at 3 and only those 3 are paid for.
  for (; eaten < fruit.ItemCnt && !Pets::IsTopGrade(pet); ++eaten) {
    AddPoints(pet, static_cast<uint32_t>(goods.Func.ArrFuncParam[0]));
  }
  player.Pay(Price::Goods(fruit.ItemID, eaten));
}

// What has been spent on the food's levels and promotions comes back as from the furnace.
net::CSPetQualityUpRes Feed(Player& player, const net::CSPetQualityUpReq& request) {
  Require(!request.PetGIDList.empty() || !request.UseItemInfo.empty(), "请先选择喂食之物");
  const net::CSPetEntry& fed = Pets::Owned(player, request.MainPetGID);
  Require(!Pets::IsTopGrade(fed), "已是红色卓越，品质无可再升");
  uint32_t points = 0;
  Returns returns;
  for (const uint32_t gid : request.PetGIDList) {
    const net::CSPetEntry& food = Pets::Owned(player, gid);
    // The pet being fed can't be among its own food.
    Require(gid != request.MainPetGID && food.IsLock == 0, "已锁定的灵宠不能喂食");
    // Points and returns are read from the food before Remove, after which the reference is no
    // longer valid. A gid listed twice is refused the second time, because Owned no longer finds
    // it.
    points += PointsOf(food);
    AddLevelsOf(food, returns);
    AddPromotionsOf(food, returns);
    Pets::Remove(player, gid);
  }
  // Looked up again because removing the food may have moved the entries of the list, so the
  // earlier reference can't be used any more.
  net::CSPetEntry& pet = Pets::Owned(player, request.MainPetGID);
  AddPoints(pet, points);
  // Fruit comes after the pets, so it only fills what their points have left open, and no piece is
  // spent beyond the top grade.
  for (const net::CSPetQualityUpItemInfo& item : request.UseItemInfo) FeedFruit(player, item, pet);
  PayBack(player, returns);
  // The whole list is sent because pets have left it. This also rates the fed pet, so the answer
  // below carries its new fight value.
  Pets::TellAll(player);
  return {.QualityUpRet = static_cast<uint8_t>(net::PET_QUALITY_UP_RET::PET_QUALITY_UP_RET_SUCC), .MainPet = pet};
}

void Lock(Player& player, const net::CSPetLockReq& request) {
  net::CSPetEntry& pet = Pets::Owned(player, request.PetGID);
  // Whatever number the client sends is brought down to 0 or 1. Feed and Decompose both refuse a
  // locked pet.
  pet.IsLock = request.IsLock != 0;
  Pets::Tell(player, pet);
}

// The next star begins at the level at which this one ends. The present step names the price.
void Promote(Player& player, const net::CSPetPromotionReq& request) {
  net::CSPetEntry& pet = Pets::Owned(player, request.PetGID);
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_PET_PROMOTION), "灵宠晋升尚未开启");
  Require(Pets::IsTopGrade(pet), "红色卓越的灵宠方可晋升");
  const Table<PetPromotionConfig> steps;
  // A pet that was never promoted holds level 0, while the table begins at 1.
  const uint32_t level = std::max(pet.PromotionLevel, 1U);
  // A new star goes before a further level. If star 0 ends at level 10, the table has rows for
  // star 0 and for star 1 at that level. The pet goes from 0/10 to 1/10 and only then to 1/11.
  const bool isNewStar = steps.Find(pet.PetID, pet.PromotionStarLv + 1, level) != nullptr;
  Require(isNewStar || steps.Find(pet.PetID, pet.PromotionStarLv, level + 1), "已晋升至最高阶");
  const auto& now = Require(steps.Find(pet.PetID, pet.PromotionStarLv, level), Refusal::ServerFault);
  player.Pay(Price::Goods(now.Consume[0].ItemID, now.Consume[0].ItemNum));
  pet.PromotionStarLv += isNewStar;
  // A new star keeps the level, as its first row repeats the one at which the last star ended.
  pet.PromotionLevel = isNewStar ? level : level + 1;
  Pets::Tell(player, pet);
}

net::CSPetDecomposeRes Decompose(Player& player, const net::CSPetDecomposeReq& request) {
  Require(!request.PetList.empty(), "请先选择要分解的灵宠");
  Returns returns;
  for (const uint32_t gid : request.PetList) {
    const net::CSPetEntry& pet = Pets::Owned(player, gid);
    Require(pet.IsLock == 0, "灵宠已锁定，请先解锁");
    Require(!Pets::IsFighting(player, gid), "出战的灵宠不能分解");
    // The returns have to be gathered while the pet is still in the list. All pets add to one sum,
    // so their fractions come together before PayBack cuts them.
    AddLevelsOf(pet, returns);
    AddPromotionsOf(pet, returns);
    const auto* grade = Table<PetQualityConfig>().Find(pet.PetID, pet.Quality, pet.Prefix);
    // What the grade itself yields is given in full, unlike the shares of levels and promotions.
    if (grade != nullptr) AddShareOf(grade->DecomposeGet, 1, returns);
    Pets::Remove(player, gid);
  }
  Pets::TellAll(player);
  net::CSPetDecomposeRes answer{.BootyList = PayBack(player, returns), .PetCnt = request.PetCnt()};
  std::ranges::copy(request.PetList, answer.PetList.begin());
  return answer;
}

// The goods name the kind and the quality. Now and then one comes rare-born.
RewardList Call(Player& player, const GoodsUse& use) {
  const auto& [petId, quality, unused] = use.goods.Func.ArrFuncParam;
  const auto& kind = Require(Table<PetBaseConfig>().Get(petId), Refusal::ServerFault);
  RewardList called;
  for (int64_t i = 0; i < use.count; ++i) {
    // Drawn anew for each pet, so a stack of goods may give both common and rare-born ones.
    const int32_t isVaried = player.Luck().Chance(kind.VariationChance);
    // The order of quality and then isVaried is the one in which the reward handler in
    // RegisterPetService reads them back.
    Rewards::Add(called, {.AwardItemType = static_cast<int32_t>(BootyItemType::BOOTY_ITEM_TYPE_PET),
                          .AwardItemID = petId,
                          .AwardItemCnt = 1,
                          .AwardItemParam = {quality, isVaried}});
  }
  // All pets are drawn first, so room is asked for the whole lot before any is granted. Goods that
  // use themselves go past this check.
  Require(use.goods.AutoUse || !player.FullRoomFor(called), Pets::kStableIsFull);
  return player.Grant(called);
}

// The last row of each table names a price that nobody pays. Only a fighter is likely to be fed up to its promotion.
void AddPetDemand(const Player& player, Demand& demand) {
  const auto& pets = player.Kept<List>().PetList;
  if (pets.empty()) return;
  // For a row that is no step the count is 0, but its items are still named in the demand.
  const auto addFor = [&](const auto& row, bool isStep, auto isAhead) {
    const int64_t count = isStep ? std::ranges::count_if(pets, isAhead) : 0;
    for (const auto& item : row.Consume) demand.Add(item.ItemID, count * item.ItemNum);
  };
  const Table<PetLvUpConsumeConfig> levels;
  for (const PetLvUpConsumeConfig& row : levels) {
    // Counts the pets that have this level still to pay. With pets of levels 3 and 7, row 5 is
    // needed once and row 2 not at all.
    addFor(row, levels.Find(row.Level + 1) != nullptr,
           [&](const net::CSPetEntry& pet) { return pet.Level <= row.Level; });
  }
  const Table<PetPromotionConfig> steps;
  for (const PetPromotionConfig& row : steps) {
    if (std::ranges::count(pets, row.PetID, &net::CSPetEntry::PetID) == 0) continue;
    // The same test by which Promote finds a way onward, by a new star or by the next level.
    const bool isStep =
        steps.Find(row.PetID, row.StarLv + 1, row.Level) || steps.Find(row.PetID, row.StarLv, row.Level + 1);
    // The pairs compare by star first and by level only within the same star, so a pet at 0/10
    // still has the row 1/10 before it.
    addFor(row, isStep, [&](const net::CSPetEntry& pet) {
      return pet.PetID == row.PetID && (Pets::IsTopGrade(pet) || Pets::IsFighting(player, pet.PetGID)) &&
             std::pair(pet.PromotionStarLv, pet.PromotionLevel) <= std::pair(row.StarLv, row.Level);
    });
  }
}

void AddFighters(const Player& player, net::CSBattleLevelPlayData& hero) {
  const List& pets = player.Kept<List>();
  // The first fighter is added before the second, and a slot without a pet is passed over, so the
  // battle data has between none and two pets.
  for (const uint32_t gid : {pets.FirstFightPetGID, pets.SecondFightPetGID}) {
    const net::CSPetEntry* pet = FindIn(pets.PetList, &net::CSPetEntry::PetGID, gid);
    if (pet == nullptr) continue;
    const auto& grade =
        Require(Table<PetQualityConfig>().Get(pet->PetID, pet->Quality, pet->Prefix), Refusal::ServerFault);
    // These are the attributes behind the pet's fight value. What only the battle needs is added
    // to this local sum below, so it doesn't enter the rating.
    Attributes attributes = Pets::AttributesOf(player, *pet);
    attributes.Add(ActorAttrDataType::MaxHp, 1);  // nothing ever hits it
    attributes.Add(ActorAttrDataType::MagicFireRatio, AttributesOf(player).Value(ActorAttrDataType::MagicFireRatio));
    attributes.Add(ActorAttrDataType::AttackSpeed, grade.AtkSpeed);
    attributes.Add(ActorAttrDataType::MoveSpeed, grade.MoveSpedd);
    net::CSLevelPetData& fighter =
        hero.BaseData.PetData.push_back({.PetID = static_cast<int32_t>(pet->PetID),
                                         .Quality = pet->Quality.number,
                                         .Prefix = pet->Prefix,
                                         .Level = pet->Level,
                                         .AttrData = BattleAttributesOf(attributes.AsRecord()),
                                         .NormalSkillID = static_cast<int32_t>(pet->PetID),
                                         .IsVaried = pet->IsVaried});
    // The list is filled through the reference to the record just added, so this has to be done
    // before the next pet is pushed.
    fighter.SkillLibList.assign(Pets::SkillsOf(*pet));
    if (const net::CSFashionEntry* costume = Pets::WornCostumeOf(player, *pet)) {
      fighter.PetFashionID = static_cast<uint32_t>(costume->FashionID);
      fighter.PetFashionStar = costume->StarLevel;
    }
  }
}

// Only pets in a slot pass on a feature meant for the master. Features meant for the pet itself
// are added in Pets::AttributesOf, so none counts twice.
void AddToMaster(const Player& player, Attributes& sum) {
  for (const net::CSPetEntry& pet : player.Kept<List>().PetList) {
    const ResAttrImpactData* feature = Pets::FeatureOf(pet, Pets::kForMaster);
    if (feature != nullptr && Pets::IsFighting(player, pet.PetGID)) sum.Add(*feature);
  }
}

}  // namespace

void RegisterPetService(Server& server) {
  Serve<net::CSPetDataReq>(server, [](Player& player, const auto&) { return Pets::RatedList(player); });
  Serve<net::CSPetFightReq>(server, Field);
  Serve<net::CSPetRestReq>(server, Rest);
  Serve<net::CSPetLvUpReq>(server, RaiseLevel);
  Serve<net::CSPetResetReq>(server, Reset);
  Serve<net::CSPetQualityUpReq>(server, Feed);
  Serve<net::CSPetLockReq>(server, Lock);
  Serve<net::CSPetPromotionReq>(server, Promote);
  Serve<net::CSPetDecomposeReq>(server, Decompose);

  OnLoginAndReconnect(server, Pets::TellAll);
  // Pet costumes strengthen all pets of the role, so a costume gained or raised changes their
  // fight values, and the client has to get the whole list anew.
  OnDeed(server, [](Player& player, const Deed& deed) {
    if (deed.kind == "costumeRaised") Pets::TellAll(player);
  });
  OnUse(server, GoodsFuncType::GOODS_FUNCTYPE_PET, Call);
  OnReward(server, BootyItemType::BOOTY_ITEM_TYPE_PET, [](Player& player, const net::CSBootyAwardItem& reward) {
    const auto& [quality, isVaried, unused] = reward.AwardItemParam;
    // Each piece of the reward becomes a pet with an id of its own and is told to the client
    // singly. TakeIn refuses when no place is left.
    for (int taken = 0; taken < reward.AwardItemCnt; ++taken) {
      Pets::Tell(player, Pets::TakeIn(player, static_cast<uint32_t>(reward.AwardItemID), quality, isVaried != 0));
    }
  });
  OnRoomFor(server, BootyItemType::BOOTY_ITEM_TYPE_PET,
            [](const Player& player) { return Room(Pets::FreePlaces(player), "灵宠栏"); });
  OnAttributes(server, AddToMaster);
  OnDemand(server, AddPetDemand);
  OnBattleData(server, AddFighters);
  // The list is copied as it stands, with the fight values from the last time the pets were rated.
  OnPublicData(server, [](const Player& player, net::CSPublicRoleData& role) { role.PetData = player.Kept<List>(); });
}

}  // namespace StandIn
