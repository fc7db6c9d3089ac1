/*
 * Turns what a role holds into upgrades by listing possible requests in a Tries and running them
 * until nothing more is accepted. Spend first settles gear, stones and pets, because ListBasics
 * reads the ids of what is worn and fighting at the moment it is called. It then runs the list,
 * and afterwards puts on what the run has unlocked. TakeAllSteps uses the same lists, but fills
 * the role up before each run and repeats until a run raises nothing. Ids taken from the tables
 * include things the role may not own; those requests are left to be refused.
 */
#include "Balance/Habits.h"

#include <algorithm>
#include <cmath>

#include "Balance/Finds.h"
#include "Balance/Outfit.h"
#include "Balance/Tries.h"
#include "GameProto/ResDef/BianShenRows.h"
#include "GameProto/ResDef/CardRows.h"
#include "GameProto/ResDef/ChatFrameConfig.h"
#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/ResDef/EquipRows.h"
#include "GameProto/ResDef/FaBaoRows.h"
#include "GameProto/ResDef/FashionRows.h"
#include "GameProto/ResDef/HeadActiveType.h"
#include "GameProto/ResDef/HeadConfig.h"
#include "GameProto/ResDef/HeadFrameConfig.h"
#include "GameProto/ResDef/HorseRows.h"
#include "GameProto/ResDef/ItemRows.h"
#include "GameProto/ResDef/LingQiRows.h"
#include "GameProto/ResDef/LongHunRows.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/ResDef/RealmRows.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/ResDef/SummonRows.h"
#include "GameProto/ResDef/TianGongRows.h"
#include "GameProto/ResDef/WuXueRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/BianShenMessages.h"
#include "GameProto/net/CardMessages.h"
#include "GameProto/net/DanYaoMessages.h"
#include "GameProto/net/EquipMessages.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/net/FashionMessages.h"
#include "GameProto/net/HeadMessages.h"
#include "GameProto/net/HorseMessages.h"
#include "GameProto/net/LingChiMessages.h"
#include "GameProto/net/LingQiMessages.h"
#include "GameProto/net/LongHunMessages.h"
#include "GameProto/net/MartialArtsMessages.h"
#include "GameProto/net/PetMessages.h"
#include "GameProto/net/SpiritMessages.h"
#include "GameProto/net/SummonMessages.h"
#include "GameProto/net/TianGongMessages.h"
#include "GameProto/rules/GearTables.h"
#include "GameProto/rules/MostPills.h"
#include "standin/Server.h"

namespace StandIn {
namespace {

// With as many helpers as make it certain.
void AddBreakthrough(ServedRole& role, Tries& tries) {
  using namespace ResDef;
  // The realm's level leads to its minor stage, and that one to its major stage. The rows are
  // taken as given, so the role's level must be in the table.
  const auto& level = *Table<JingJieLevelConfig>().Get(role.Role().data.JingJieData.Level);
  const JingJieMinorConfig& minor = *Table<JingJieMinorConfig>().Get(level.Minor);
  const auto helpersOf = [&role](const auto& realm) {
    List<net::CSJingJieItem> helpers;
    auto chance = static_cast<double>(realm.TupoRate);
    for (const JingJieTupoCfgEntry& helper : realm.TupoCfg) {
      if (helper.ItemID == 0 || chance >= 1) continue;
      // Rounded up, so that the last helper closes the gap. With a chance of 0.5 and 0.2 for each
      // helper, 2.5 becomes 3. If the bag holds only 2, the chance rises to 0.9, and a next kind
      // that adds 0.25 is asked for once.
      const auto wanted = static_cast<int64_t>(std::ceil((1 - chance) / helper.AddRate));
      const int64_t count = std::min(wanted, role.Player().CountOf(helper.ItemID));
      chance += static_cast<double>(count) * helper.AddRate;
      if (count > 0) helpers.push_back({helper.ItemID, static_cast<uint32_t>(count)});
    }
    return helpers;
  };
  // The helpers are counted here, while the list is made, and not again during the run. If they do
  // not suffice, the request still goes out with those there are, at a chance below 1.
  tries.AddOne(net::CSJingJieTupoReq{helpersOf(minor)});
  tries.AddOne(net::CSJingJiePojingReq{helpersOf(*Table<JingJieMajorConfig>().Get(minor.Major))});
}

void ListBasics(ServedRole& role, Tries& tries) {
  using namespace ResDef;
  // Read once, so gear that is put on later is not raised by this list.
  const Ids worn = Of(role.Role().data.EquipData.EquipList, &net::CSItemData::ItemGID);
  tries.CountAs("gear level").Add<net::CSUpEquipLevelReq>(worn);
  tries.CountAs("gear rank").Add<net::CSEquipReforgeReq>(worn);
  // Pairs each worn piece with each material that the star table knows. Pairs that do not fit are
  // left to be refused.
  tries.CountAs("gear stars")
      .Add<net::CSEquipUpStarLvReq>(worn, Materials<EquipUpStarLvConfig>(GearTables::MaterialsOf));

  // Only the two pets that fight are raised, so they must have been chosen before.
  const auto& pets = role.Player().Kept<net::CSPetDataRes>();
  tries.CountAs("pet").Add<net::CSPetLvUpReq>({pets.FirstFightPetGID, pets.SecondFightPetGID});
  tries.Add<net::CSPetPromotionReq>({pets.FirstFightPetGID, pets.SecondFightPetGID});

  tries.CountAs("practice").Add<net::CSJingJiePracticeReq>({10});
  tries.CountAs("realm");
  AddBreakthrough(role, tries);

  const Ids arts = All(&WuXueBaseConfig::WuXueID);
  tries.CountAs("arts").Add<net::CSStudyWuXueReq>(arts).Add<net::CSUpWuXueLvReq>(arts);
}

// He saves his diamonds.
template <class Row>
Ids LooksForGoods(int32_t Row::* id) {
  Ids ids;
  // Serves heads, head frames and chat frames alike. Rows that are unlocked in another way than by
  // an item are left out, so no request is made for them.
  for (const Row& row : Table<Row>()) {
    if (AreSame(row.ActiveType, ResDef::HeadActiveType::HEAD_ACTIVE_TYPE_ITEM)) ids.push_back(row.*id);
  }
  return ids;
}

void ListRest(ServedRole& role, Tries& tries) {
  using namespace ResDef;
  const StandIn::Player player = role.Player();
  // Shows Materials where a row keeps its costs; the star tables of forms and of spirits share it.
  // It returns a reference to spare a copy of the list.
  const auto costOf = [](const auto& star) -> const auto& { return star.UpStarCostList; };

  tries.CountAs("mount").Add<net::CSHorseLevelUpReq>().Add<net::CSHorseAwakeLevelUpReq>();
  tries.CountAs("mount skills").Add<net::CSHorseSkillActiveReq>(All(&HorseSkillConfig::SkillID));
  // Unlike activation, which goes by the table, this needs the ids of skills the role already has.
  // A skill learned during the run is therefore raised only once the list is made anew.
  tries.Add<net::CSHorseSkillUpgradeReq>(
      Of(player.Kept<net::CSHorseSkillData>().SkillList, &net::CSHorseSkillEntry::SkillGID));
  tries.CountAs("wings").Add<net::CSWingLevelUpReq>().Add<net::CSWingAwakeLevelUpReq>();
  tries.CountAs("souls").Add<net::CSSoulUseAllReq>(UpTo(5));

  const Ids costumes = All(&FashionConfig::FashionID);
  tries.CountAs("costumes").Add<net::CSActiveFashionReq>(costumes).Add<net::CSUpFashionQualityReq>(costumes);
  tries.Add<net::CSUpFashionYuanfenLevelReq>(All(&FashionYuanfenConfig::YuanfenID));

  tries.CountAs("meridians").Add<net::CSJingMaiLvUpReq>({10});
  tries.Add<net::CSJingMaiExtraLvUpReq>(All(&JingMaiBaseConfig::ID));
  tries.CountAs("pills").Add<net::CSDanYaoUseAllReq>();
  tries.CountAs("tokens").Add<net::CSFiveElemTokenUpLevelReq>(UpTo(5));
  tries.CountAs("roots").Add<net::CSPlayerUpLingChiReq>().Add<net::CSPlayerUpLingChiFiveEleReq>(UpTo(5));

  const Ids treasures = All(&FaBaoBaseConfig::FaBaoType);
  // Activation and levels share the same ids from the table, so a treasure that is activated
  // during the run can be raised in it too.
  tries.CountAs("treasures").Add<net::CSActivateFaBaoReq>(treasures).Add<net::CSFaBaoUpLvReq>(treasures);
  tries.Add<net::CSActivateFaBaoSkillReq>(treasures, UpTo(5)).Add<net::CSFaBaoSkillUpLvReq>(treasures, UpTo(5));

  const Ids forms = All(&BianShenBaseConfig::BianShenType);
  const Ids formBonds = All(&BianShenBondBaseConfig::BondID);
  tries.CountAs("forms").Add<net::CSActivateBianShenReq>(forms).Add<net::CSBianShenUpLvReq>(forms);
  tries.Add<net::CSBianShenSkillUpLvReq>(forms, UpTo(5))
      .Add<net::CSBianShenUpStarLvReq>(forms, Materials<BianShenUpStarLvConfig>(costOf));
  tries.Add<net::CSBianShenBondActivateReq>(formBonds).Add<net::CSBianShenBondUpLevelReq>(formBonds);

  const Ids spirits = All(&SpiritBaseConfig::SpiritID);
  tries.CountAs("spirits").Add<net::CSActivateSpiritReq>(spirits).Add<net::CSSpiritUpLvReq>(spirits);
  tries.Add<net::CSSpiritUpStarReq>(spirits, Materials<SpiritUpStarLvConfig>(costOf));
  tries.Add<net::CSSpiritSkillUpLvReq>(All(&SpiritSkillLvUpConfig::SkillID));

  const Ids summons = All(&SummonBaseConfig::SummonID);
  tries.CountAs("summons").Add<net::CSActivateSummonReq>(summons).Add<net::CSSummonUpLvReq>(summons);
  tries.Add<net::CSSummonAwakeUpLvReq>(summons, UpTo(3)).Add<net::CSSummonSkillUpLvReq>(summons, UpTo(4));
  tries.Add<net::CSSummonStoveUpLvReq>();

  const Ids units = All(&TianGongTypeConfig::TianGongID);
  tries.CountAs("tiangong").Add<net::CSActivateTianGongReq>(units).Add<net::CSTianGongUpLvReq>(units);
  tries.Add<net::CSTianGongUpStarLvReq>(units);
  tries.Add<net::CSLianXieActivateReq>(All(&TianGongLianXieConfig::LianXieID));

  const Ids artefacts = All(&LingQiTypeConfig::LingQiType);
  tries.CountAs("artefacts").Add<net::CSActivateLingQiReq>(artefacts).Add<net::CSLingQiUpLvReq>(artefacts);

  tries.CountAs("dragon soul").Add<net::CSUpLongHunLevelReq>();
  tries.Add<net::CSUpLongHunSkillReq>(All(&LongHunSkillConfig::SkillID));
  tries.CountAs("cards").Add<net::CSCardActivateReq>(All(&CardYuanfenConfig::YuanfenID));
  tries.CountAs("looks").Add<net::CSUnlockHeadReq>(LooksForGoods(&HeadConfig::HeadID));
  tries.Add<net::CSUnlockHeadFrameReq>(LooksForGoods(&HeadFrameConfig::HeadFrameID));
  tries.Add<net::CSUnlockChatFrameReq>(LooksForGoods(&ChatFrameConfig::ChatFrameID));
  ListFinds(role, tries);
}

// Only as many as he may still eat.
void CookPills(ServedRole& role) {
  const StandIn::Player player = role.Player();
  for (const int64_t pill : All(&ResDef::DanYaoConfig::DanYaoItemID)) {
    const auto* eaten =
        FindIn(player.Synced<net::CSNotifyDanYaoUseData>().DanYaoUseList, &net::CSDanYaoUseEntry::DanYaoItemID, pill);
    const auto* cooking = FindIn(player.Synced<net::CSNotifyDanYaoComposeData>().DanYaoComposeList,
                                 &net::CSDanYaoComposeEntry::DanYaoItemID, pill);
    // What is in the bag, eaten or cooking counts against the limit. With a limit of 10, 3 in the
    // bag, 4 eaten and 1 cooking, 2 are still wanted. The result can be negative, and then nothing
    // is cooked.
    int64_t wanted = ResDef::MostPills(Number{pill}, player.Base().Level) - player.CountOf(pill);
    wanted -= (eaten ? eaten->UseCnt : 0) + (cooking ? cooking->ItemCnt : 0);
    // One pill for each request, so that cooking goes as far as the materials or places allow
    // instead of failing for the whole number.
    while (wanted-- > 0 && role.Try(net::CSDanYaoStartComposeReq{Number{pill}, 1})) {
    }
  }
}

// The highest level, and enough of each good and currency for some hundred steps.
void GivePlenty(ServedRole& role) {
  constexpr int32_t kPlenty = 1'000'000'000;
  role.Player().GetServer().Act(role.Role(), [](StandIn::Player& player) {
    while (Table<ResDef::PlayerExpConfig>().Find(player.Base().Level + 1)) ++player.Base().Level;
    // The items that stand for currencies. They are set through the balance above, so the loop
    // over the goods must pass them by.
    std::set<uint32_t> shown;
    for (const ResDef::CurrencyTypeConfig& currency : Table<ResDef::CurrencyTypeConfig>()) {
      player.SetBalance(currency.CurrencyType, kPlenty);
      shown.insert(currency.ItemId);
    }
    for (const ResDef::GoodsConfig& goods : Table<ResDef::GoodsConfig>()) {
      // Tops up to the same amount in every round rather than adding to it: whoever holds 200 is
      // given 999,999,800.
      if (!shown.contains(goods.ItemID)) player.GrantItem(goods.ItemID, kPlenty - player.CountOf(goods.ItemID));
    }
    auto& cards = player.Synced<net::CSNotifyCardBagCardData>().CardData;
    for (const ResDef::CardConfig& card : Table<ResDef::CardConfig>()) {
      // Cards the role has never had get an entry too. Their number is set to 32,767 instead of
      // the billion that goods receive.
      FindOrAdd(cards, &net::CSCardData::CardId, card.CardId).CardNum = INT16_MAX;
    }
  });
}

}  // namespace

bool IsShort(const Refusals& refusals, uint32_t itemId) {
  const ResDef::GoodsConfig* goods = Table<ResDef::GoodsConfig>().Find(itemId);
  // The outer key is the thing that was to be raised, the inner one the reason. The reason must
  // match as a whole: the name of the goods followed by 不足, "not enough". An item without a row in
  // the table is never short.
  const auto names = [&](const auto& reasons) { return goods && reasons.second.contains(goods->Name + "不足"); };
  return std::ranges::any_of(refusals, names);
}

Spent Spend(ServedRole& role, Spending spending) {
  // These three come before the lists, which take the ids of worn gear and fighting pets from the
  // role as it then is.
  WearBestGear(role);
  SetBestStones(role);
  ChoosePets(role);
  if (spending != Spending::OnBasics) SortFinds(role);
  Tries tries(role);
  ListBasics(role, tries);
  if (spending != Spending::OnBasics) {
    // Cooked before the run, so the pills have first call on the materials they need.
    CookPills(role);
    tries.CountAs("talents").Add<net::CSQiYuanCollectReq>({0});
    ListRest(role, tries);
  }
  const Spent spent = tries.Run();
  // Only now are the arts known that the run has learned. WearAll comes after the run for the same
  // reason, as it puts on what was activated there.
  InstallArts(role);
  if (spending == Spending::OnBasics) return spent;
  WearAll(role);
  // Comes last, so that the run could first use the books for skills that were not yet learned.
  MergeBooks(role);
  return spent;
}

void TakeAllSteps(ServedRole& role) {
  // The lists are made anew in each round, since realm helpers and mount skills are read while
  // listing. The last round is the one in which nothing was raised.
  for (bool hasRaised = true; hasRaised;) {
    GivePlenty(role);
    Tries tries(role);
    ListBasics(role, tries);
    ListRest(role, tries);
    hasRaised = !tries.Run().raised.empty();
  }
}

}  // namespace StandIn
