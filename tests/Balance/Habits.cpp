#include "Balance/Habits.h"

#include <algorithm>
#include <cmath>

#include "Balance/Finds.h"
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
#include "GameProto/ResDef/MenPaiRows.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/ResDef/RealmRows.h"
#include "GameProto/ResDef/ShopRows.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/ResDef/SummonRows.h"
#include "GameProto/ResDef/TianGongRows.h"
#include "GameProto/ResDef/WuXueRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/BianShenMessages.h"
#include "GameProto/net/CSBuyStmaReq.h"
#include "GameProto/net/CardMessages.h"
#include "GameProto/net/CarnivalMessages.h"
#include "GameProto/net/ChargeGiftMessages.h"
#include "GameProto/net/CustomBossMessages.h"
#include "GameProto/net/DailyGiftMessages.h"
#include "GameProto/net/DanYaoMessages.h"
#include "GameProto/net/EquipMessages.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/net/FashionMessages.h"
#include "GameProto/net/FestivalSignInMessages.h"
#include "GameProto/net/FundMessages.h"
#include "GameProto/net/GuardBlitzMessages.h"
#include "GameProto/net/HeadMessages.h"
#include "GameProto/net/HorseMessages.h"
#include "GameProto/net/IdleRewardMessages.h"
#include "GameProto/net/ItemMessages.h"
#include "GameProto/net/JiangHuActivityMessages.h"
#include "GameProto/net/LingChiMessages.h"
#include "GameProto/net/LingQiMessages.h"
#include "GameProto/net/LongHunMessages.h"
#include "GameProto/net/MartialArtsMessages.h"
#include "GameProto/net/MenPaiMessages.h"
#include "GameProto/net/PetMessages.h"
#include "GameProto/net/RankAndMailMessages.h"
#include "GameProto/net/ShopMessages.h"
#include "GameProto/net/SignInMessages.h"
#include "GameProto/net/SpiritMessages.h"
#include "GameProto/net/SummonMessages.h"
#include "GameProto/net/TianGongMessages.h"
#include "GameProto/net/XianYuanMessages.h"
#include "GameProto/rules/GearTables.h"
#include "GameProto/rules/MostPills.h"
#include "QorProtoBase/Json.h"
#include "standin/Server.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/pet/Pets.h"

namespace StandIn {
namespace {

uint32_t WornIn(ServedRole& role, int place) {
  for (const net::CSItemData& worn : role.Role().data.EquipData.EquipList) {
    if (Table<ResDef::EquipConfig>().Find(worn.ItemID)->Type == place) return worn.ItemGID;
  }
  return 0;
}

// Puts it on unless that weakens the role. Answers the piece that is left over, or 0.
uint32_t TryOn(ServedRole& role, uint32_t pieceGid, uint32_t wornGid) {
  const int64_t before = role.Role().Base().FightVal;
  if (!role.Try(net::CSWearEquipReq{pieceGid})) return pieceGid;
  if (wornGid == 0 || role.Role().Base().FightVal >= before) return wornGid;
  role.Try(net::CSWearEquipReq{wornGid});
  return pieceGid;
}

bool IsOfFinestSuit(const net::CSItemData& piece) {
  constexpr int kFinestRank = 3;
  const ResDef::EquipConfig* config = Table<ResDef::EquipConfig>().Find(piece.ItemID);
  return config != nullptr && config->PinJie == kFinestRank;
}

// The best of its pieces for each place, worn or not.
std::map<int, net::CSItemData> FinestSuit(ServedRole& role) {
  std::map<int, net::CSItemData> suit;
  const auto consider = [&suit](const net::CSItemData& piece) {
    if (!IsOfFinestSuit(piece)) return;
    const auto grade = [](const net::CSItemData& one) {
      return std::pair(one.Detail.EquipDetail.Quality, one.Detail.EquipDetail.Prefix);
    };
    const int place = Table<ResDef::EquipConfig>().Find(piece.ItemID)->Type;
    net::CSItemData& best = suit.try_emplace(place, piece).first->second;
    if (grade(piece) > grade(best)) best = piece;
  };
  std::ranges::for_each(role.Role().data.EquipData.EquipList, consider);
  std::ranges::for_each(role.Role().data.BagData.ItemData, consider);
  return suit;
}

// The finest suit is collected and put on as a whole, though it has yet to be raised. The rest is taken apart.
void WearBestGear(ServedRole& role) {
  constexpr size_t kPlaces = 6;
  constexpr int kLevelOfSuit = 10;
  constexpr size_t kMostPieces = 64;  // that the request holds
  std::map<int, net::CSItemData> suit = FinestSuit(role);
  const bool isWhole = suit.size() == kPlaces && role.Role().Base().Level >= kLevelOfSuit;
  const auto worn = role.Role().data.EquipData.EquipList;
  for (const net::CSItemData& piece : worn) {
    const int place = Table<ResDef::EquipConfig>().Find(piece.ItemID)->Type;
    if (isWhole && !IsOfFinestSuit(piece)) role.Try(net::CSWearEquipReq{suit[place].ItemGID});
  }

  const auto items = role.Role().data.BagData.ItemData;
  net::CSEquipDecomposeReq rest;
  for (const net::CSItemData& piece : items) {
    const ResDef::EquipConfig* config = Table<ResDef::EquipConfig>().Find(piece.ItemID);
    if (config == nullptr) continue;
    const bool isOutgrown = isWhole && !IsOfFinestSuit(piece);
    const uint32_t left = isOutgrown ? piece.ItemGID : TryOn(role, piece.ItemGID, WornIn(role, config->Type));
    const bool isCollected = !isWhole && suit.contains(config->Type) && suit[config->Type].ItemGID == left;
    if (left != 0 && !isCollected && rest.EquipList.size() < kMostPieces) rest.EquipList.push_back(left);
  }
  if (!rest.EquipList.empty()) role.Try(rest);
}

// The worst stone in use of each type; 0 for an empty hole.
std::map<int, uint32_t> WorstStones(ServedRole& role) {
  std::map<int, uint32_t> worst;
  for (const net::CSItemData& piece : role.Role().data.EquipData.EquipList) {
    const auto& detail = piece.Detail.EquipDetail;
    const auto& holes = Table<ResDef::EquipConfig>().Get(piece.ItemID)->OpenHoleList;
    for (size_t hole = 0; hole < holes.size(); ++hole) {
      if (holes[hole].StoneType == 0 || std::cmp_less(detail.Level, holes[hole].OpenLevel)) continue;
      const auto* stone = FindIn(detail.EquipHoleStone, &net::CSEquipHoleStone::HoleID, hole + 1);
      const uint32_t stoneId = stone != nullptr ? stone->StoneID : 0;
      uint32_t& least = worst.try_emplace(holes[hole].StoneType, stoneId).first->second;
      least = std::min(least, stoneId);
    }
  }
  return worst;
}

// Whether the bag holds a stone that is better than one in use, or one for an empty hole.
bool HasStonesToSet(ServedRole& role) {
  const std::map<int, uint32_t> worst = WorstStones(role);
  return std::ranges::any_of(role.Role().data.BagData.ItemData, [&](const net::CSItemData& item) {
    const ResDef::StoneConfig* stone = Table<ResDef::StoneConfig>().Find(item.ItemID);
    return stone != nullptr && worst.contains(stone->Type) && item.ItemID > worst.at(stone->Type);
  });
}

// Stones are compounded, and if that makes better ones, all come out and the best go in again.
void SetBestStones(ServedRole& role) {
  Tries(role).Add<net::CSItemComposeReq>(All(&ResDef::ItemComposeConfig::SrcItemID), {1}).Run();
  if (!HasStonesToSet(role)) return;
  Tries out(role);
  const Ids worn = Of(role.Role().data.EquipData.EquipList, &net::CSItemData::ItemGID);
  out.Add<net::CSEquipRemoveStoneReq>(worn, UpTo(8));
  out.Add<net::CSItemComposeReq>(All(&ResDef::ItemComposeConfig::SrcItemID), {1});
  out.Run();

  std::vector<net::CSItemData> stones;
  for (const net::CSItemData& item : role.Role().data.BagData.ItemData) {
    if (Table<ResDef::StoneConfig>().Find(item.ItemID) != nullptr) stones.push_back(item);
  }
  std::ranges::sort(stones, std::greater(), &net::CSItemData::ItemID);
  for (const net::CSItemData& stone : stones) {
    Tries(role).Add<net::CSEquipInlayReq>(worn, {stone.ItemGID}, UpTo(8)).Run();
  }
}

// The two strongest fight. The others are their food, and taken apart once neither can grow by it.
void ChoosePets(ServedRole& role) {
  auto pets = role.Ask<net::CSPetDataRes>(net::CSPetDataReq{}).PetList;
  if (pets.empty()) return;
  std::ranges::sort(pets, std::greater(), &net::CSPetEntry::Fight);
  for (size_t slot = 0; slot < 2 && slot < pets.size(); ++slot) {
    role.Try(net::CSPetFightReq{pets[slot].PetGID, static_cast<uint8_t>(slot + 1)});
  }
  const size_t eater = Pets::IsTopGrade(pets[0]) && pets.size() > 1 ? 1 : 0;
  if (Pets::IsTopGrade(pets[eater])) {
    net::CSPetDecomposeReq rest;
    for (size_t other = 2; other < pets.size(); ++other) rest.PetList.push_back(pets[other].PetGID);
    if (!rest.PetList.empty()) role.Try(rest);
    return;
  }
  net::CSPetQualityUpReq meal = {.MainPetGID = pets[eater].PetGID};
  for (size_t other = 2; other < pets.size(); ++other) meal.PetGIDList.push_back(pets[other].PetGID);
  for (const net::CSItemData& item : role.Role().data.BagData.ItemData) {
    const auto* goods = Table<ResDef::GoodsConfig>().Find(item.ItemID);
    if (goods && goods->Func.FuncValue == ResDef::GoodsFuncType::GOODS_FUNCTYPE_PET_QUALITY)
      meal.UseItemInfo.push_back({item.StackCnt, item.ItemID});
  }
  if (!meal.PetGIDList.empty() || !meal.UseItemInfo.empty()) role.Try(meal);
}

// With as many helpers as make it certain.
void AddBreakthrough(ServedRole& role, Tries& tries) {
  using namespace ResDef;
  const auto& level = *Table<JingJieLevelConfig>().Get(role.Role().data.JingJieData.Level);
  const JingJieMinorConfig& minor = *Table<JingJieMinorConfig>().Get(level.Minor);
  const auto helpersOf = [&role](const auto& realm) {
    List<net::CSJingJieItem> helpers;
    auto chance = static_cast<double>(realm.TupoRate);
    for (const JingJieTupoCfgEntry& helper : realm.TupoCfg) {
      if (helper.ItemID == 0 || chance >= 1) continue;
      const auto wanted = static_cast<int64_t>(std::ceil((1 - chance) / helper.AddRate));
      const int64_t count = std::min(wanted, role.Player().CountOf(helper.ItemID));
      chance += static_cast<double>(count) * helper.AddRate;
      if (count > 0) helpers.push_back({helper.ItemID, static_cast<uint32_t>(count)});
    }
    return helpers;
  };
  tries.AddOne(net::CSJingJieTupoReq{helpersOf(minor)});
  tries.AddOne(net::CSJingJiePojingReq{helpersOf(*Table<JingJieMajorConfig>().Get(minor.Major))});
}

void ListBasics(ServedRole& role, Tries& tries) {
  using namespace ResDef;
  const Ids worn = Of(role.Role().data.EquipData.EquipList, &net::CSItemData::ItemGID);
  tries.CountAs("gear level").Add<net::CSUpEquipLevelReq>(worn);
  tries.CountAs("gear rank").Add<net::CSEquipReforgeReq>(worn);
  tries.CountAs("gear stars")
      .Add<net::CSEquipUpStarLvReq>(worn, Materials<EquipUpStarLvConfig>(GearTables::MaterialsOf));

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
Ids LooksForGoods(int32_t Row::*id) {
  Ids ids;
  for (const Row& row : Table<Row>()) {
    if (AreSame(row.ActiveType, ResDef::HeadActiveType::HEAD_ACTIVE_TYPE_ITEM)) ids.push_back(row.*id);
  }
  return ids;
}

void ListRest(ServedRole& role, Tries& tries) {
  using namespace ResDef;
  const StandIn::Player player = role.Player();
  const auto costOf = [](const auto& star) -> const auto& { return star.UpStarCostList; };

  tries.CountAs("mount").Add<net::CSHorseLevelUpReq>().Add<net::CSHorseAwakeLevelUpReq>();
  tries.CountAs("mount skills").Add<net::CSHorseSkillActiveReq>(All(&HorseSkillConfig::SkillID));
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
    int64_t wanted = ResDef::MostPills(Number{pill}, player.Base().Level) - player.CountOf(pill);
    wanted -= (eaten ? eaten->UseCnt : 0) + (cooking ? cooking->ItemCnt : 0);
    while (wanted-- > 0 && role.Try(net::CSDanYaoStartComposeReq{Number{pill}, 1})) {
    }
  }
}

// Once each, the best last, since it takes the place of the others.
void WearAll(ServedRole& role) {
  using namespace ResDef;
  const auto wear = [&]<class Request>(const Ids& ids) {
    for (const int64_t id : ids) role.Try(Request{Number{id}});
  };
  role.Try(net::CSHorseRideOnReq{});
  role.Try(net::CSWingEquipReq{});
  wear.template operator()<net::CSWearFaBaoReq>(All(&FaBaoBaseConfig::FaBaoType));
  wear.template operator()<net::CSWearBianShenReq>(All(&BianShenBaseConfig::BianShenType));
  wear.template operator()<net::CSWearSpiritReq>(All(&SpiritBaseConfig::SpiritID));
  wear.template operator()<net::CSWearTianGongReq>(All(&TianGongTypeConfig::TianGongID));
  wear.template operator()<net::CSWearLingQiReq>(All(&LingQiTypeConfig::LingQiType));
  // The latest beast first, since places are few at the start.
  const auto beasts = role.Player().Kept<net::CSNotifySummonData>().SummonList;
  for (int place = 0; place < std::ssize(beasts); ++place) {
    role.Try(net::CSWearSummonReq{static_cast<int32_t>(beasts[beasts.size() - 1 - place].SummonID), place});
  }
  for (const int64_t format : All(&SpiritFormatConfig::FormatID)) {
    for (const int64_t spirit : All(&SpiritBaseConfig::SpiritID)) {
      role.Try(net::CSSpiritAddFormatReq{static_cast<int32_t>(format), static_cast<int32_t>(spirit)});
    }
  }
}

void InstallArts(ServedRole& role) {
  const auto arts = role.Player().Kept<net::CSNotifyWuXueData>();
  const auto& worn = arts.WuXuePosData.WuXuePosList;
  auto place = static_cast<uint8_t>(worn.size() + 1);
  for (const net::CSWuXueEntry& art : arts.WuXueList) {
    if (FindIn(worn, &net::CSWuXuePosEntry::WuXueID, art.WuXueID) != nullptr) continue;
    if (place <= 2 && role.Try(net::CSInstallWuXueReq{art.WuXueID, place})) ++place;
  }
}

void FetchMails(ServedRole& role) {
  net::CSMailQueryListReq next;  // an answer holds the oldest, and no more than one request can fetch
  while (true) {
    const auto mails = role.Ask<net::CSMailQueryListRes>(next).MailListData;
    if (mails.empty()) return;
    net::CSMailGetAllAttachReq fetch;
    for (const net::CSMailListData& mail : mails) {
      if (!mail.AttachFetched && !mail.AnnexData.empty()) fetch.AllMailID.push_back(mail.MailID);
    }
    if (!fetch.AllMailID.empty()) role.Try(fetch);
    next.LatestTime = mails[mails.size() - 1].SendTime;
  }
}

void UseGoods(ServedRole& role) {
  const auto items = role.Role().data.BagData.ItemData;
  for (const net::CSItemData& item : items) {
    const auto* goods = Table<ResDef::GoodsConfig>().Find(item.ItemID);
    if (goods == nullptr || goods->Func.FuncValue == 0) continue;
    net::CSItemUseReq use = {.ItemGID = item.ItemGID, .ItemNum = item.StackCnt, .ItemID = item.ItemID};
    if (goods->Func.FuncValue == ResDef::GoodsFuncType::GOODS_FUNCTYPE_ITEM_PACKAGE) {
      const auto choices =
          Table<ResDef::BootyConfig>().Where(&ResDef::BootyConfig::BootyID, goods->Func.ArrFuncParam[0]);
      const auto held = [&](const ResDef::BootyConfig* choice) { return role.Player().CountOf(choice->ItemID); };
      if (!choices.empty()) use.Param.push_back((*std::ranges::min_element(choices, {}, held))->ItemID);
    }
    role.Try(use);
  }
}

// The highest level, and enough of each good and currency for some hundred steps.
void GivePlenty(ServedRole& role) {
  constexpr int32_t kPlenty = 1'000'000'000;
  role.Player().GetServer().Act(role.Role(), [](StandIn::Player& player) {
    while (Table<ResDef::PlayerExpConfig>().Find(player.Base().Level + 1)) ++player.Base().Level;
    std::set<uint32_t> shown;
    for (const ResDef::CurrencyTypeConfig& currency : Table<ResDef::CurrencyTypeConfig>()) {
      player.SetBalance(currency.CurrencyType, kPlenty);
      shown.insert(currency.ItemId);
    }
    for (const ResDef::GoodsConfig& goods : Table<ResDef::GoodsConfig>()) {
      if (!shown.contains(goods.ItemID)) player.GrantItem(goods.ItemID, kPlenty - player.CountOf(goods.ItemID));
    }
    auto& cards = player.Synced<net::CSNotifyCardBagCardData>().CardData;
    for (const ResDef::CardConfig& card : Table<ResDef::CardConfig>()) {
      FindOrAdd(cards, &net::CSCardData::CardId, card.CardId).CardNum = INT16_MAX;
    }
  });
}

// What the shop, its boxes and the activities give for nothing, or for a key.
void TakeFreeGoods(ServedRole& role) {
  const StandIn::Player player = role.Player();
  for (const ResDef::BuyBoxConfig& box : Table<ResDef::BuyBoxConfig>()) {
    const auto isFree = [&] {
      const auto& states = player.Data().BuyBoxData.BuyBoxDataList;
      const auto* state = FindIn(states, &net::CSBuyBoxEntry::BoxType, box.BoxType);
      return state != nullptr && state->IsFree != 0;
    };
    const auto hasKey = [&] { return box.CostItemID != 0 && player.CountOf(box.CostItemID) >= box.CostItemCount; };
    while ((isFree() || hasKey()) && role.Try(net::CSBuyBoxReq{box.BoxID, box.BoxType})) {
    }
  }

  constexpr uint8_t kBazaar = 7;
  const auto stock = role.Ask<net::CSGetShopItemRes>(net::CSGetShopItemReq{kBazaar}).ShopItemList;
  for (size_t place = 0; place < stock.size(); ++place) {
    if (stock[place].CurrencyNum != 0 || stock[place].IsBuy != 0) continue;
    role.Try(net::CSBuyShopItemReq{Number{stock[place].ShopID}, static_cast<uint32_t>(place)});
  }
  for (const auto& goods : role.Ask<net::CSQueryGoodsInfoRes>(net::CSQueryGoodsInfoReq{}).GoodsList) {
    if (goods.Price == 0) role.Try(net::CSXianJieActGiftAwardReq{Number{goods.GoodsID}});
  }

  Tries carnival(role);
  for (const auto& task : role.Last<net::CSNotifyCarnivalSubTaskCfg>().CfgList) {
    const bool isGift = !task.GiftBootyList.AwardItem.empty();
    if (!isGift) carnival.Add<net::CSDrawnCarnivalTaskAwardReq>({task.TaskID}, {task.TaskSubID});
    if (isGift && task.SalePrice == 0)
      carnival.Add<net::CSBuyCarnivalGiftReq>({task.GiftID}, {task.TaskID}, {task.TaskSubID});
  }
  carnival.Run();
}

// As the payment page does.
void Pay(ServedRole& role, int goodsId) {
  const auto ask = [&role](const std::string& target) {
    return JsonValue::Parse(role.Player().GetServer().Http().Answer(HttpRequest::For(target))->body).value();
  };
  const JsonValue order =
      ask(Format("/order?uin={0}&roleid={1}&goodid={2}", role.Role().uin, role.Role().Base().RoleID, goodsId));
  if (order["ret"].AsInt() == 0) ask("/pay?order=" + order["OrderID"].Text());
}

}  // namespace

bool IsShort(const Refusals& refusals, uint32_t itemId) {
  const ResDef::GoodsConfig* goods = Table<ResDef::GoodsConfig>().Find(itemId);
  const auto names = [&](const auto& reasons) { return goods && reasons.second.contains(goods->Name + "不足"); };
  return std::ranges::any_of(refusals, names);
}

bool IsSpareStone(ServedRole& role, uint32_t itemId) {
  const ResDef::StoneConfig* stone = Table<ResDef::StoneConfig>().Find(itemId);
  if (stone == nullptr) return false;
  const uint32_t worst = ValueOr(WorstStones(role), stone->Type, 0);
  return worst != 0 && Table<ResDef::ItemComposeConfig>().Find(worst) == nullptr;
}

void TakeGifts(ServedRole& role) {
  FetchMails(role);
  Tries gifts(role);
  gifts.Add<net::CSFetchGuaJiAwardReq>().Add<net::CSExchangeExtraStmaReq>().Add<net::CSAchieveAllAwardReq>();
  gifts.Add<net::CSDailySignActSignReq>(UpTo(31)).Add<net::CSSignTotalLoginAwardReq>(UpTo(31));
  gifts.Add<net::CSFestivalSignActSignReq>(UpTo(7)).Add<net::CSGetDailySuperValueFreeGiftReq>();
  gifts.Add<net::CSDrawnCarnivalTaskCntAwardReq>(UpTo(60));
  gifts.Add<net::CSGuardBlitzScoreAwardReq>({0}, {1}).Add<net::CSGuardBlitzTreasuryAwardReq>(UpTo(12));
  gifts.Add<net::CSCustomBossAwardReq>({0}, {1}).Add<net::CSXianYuanAwardBoxReq>();
  gifts.Add<net::CSDrawnLongHunTaskAwardReq>(All(&ResDef::LongHunTaskConfig::TaskID));
  gifts.Add<net::CSMenPaiGetOfficeAwardReq>();
  gifts.Run();
  TakeFreeGoods(role);
  UseGoods(role);
}

void UsePurse(ServedRole& role) {
  constexpr int kSmallestPack = 12001;
  constexpr int kMonthCard = 40703;
  const uint32_t before = role.Role().Base().Diamond;
  const StandIn::Player player = role.Player();
  if (IsFunctionOpen(player, ResDef::FuncType::FUNC_TYPE_FIRST_CHARGE) &&
      player.Synced<net::CSNotifyFirstChargeActData>().LastChargeTime == 0) {
    Pay(role, kSmallestPack);
    role.Try(net::CSFirstChargeGiftAwardReq{});
  }
  if (IsFunctionOpen(player, ResDef::FuncType::FUNC_TYPE_MONTH_CARD_FUND)) {
    Pay(role, kMonthCard);  // refused when he has it
    role.Try(net::CSMonthCardFundReceiveReq{});
  }
  while (role.Role().Base().Diamond > before && role.Try(net::CSBuyStmaReq{})) {
  }
}

Spent Spend(ServedRole& role, Spending spending) {
  WearBestGear(role);
  SetBestStones(role);
  ChoosePets(role);
  if (spending != Spending::OnBasics) SortFinds(role);
  Tries tries(role);
  ListBasics(role, tries);
  if (spending != Spending::OnBasics) {
    CookPills(role);
    tries.CountAs("talents").Add<net::CSQiYuanCollectReq>({0});
    ListRest(role, tries);
  }
  const Spent spent = tries.Run();
  InstallArts(role);
  if (spending == Spending::OnBasics) return spent;
  WearAll(role);
  MergeBooks(role);
  return spent;
}

void TakeAllSteps(ServedRole& role) {
  for (bool hasRaised = true; hasRaised;) {
    GivePlenty(role);
    Tries tries(role);
    ListBasics(role, tries);
    ListRest(role, tries);
    hasRaised = !tries.Run().raised.empty();
  }
}

}  // namespace StandIn
