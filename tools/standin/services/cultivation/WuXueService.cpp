// Martial arts: learning, raising and installing them, and what they give the role and his battles.
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/MenPaiWuXueConfig.h"
#include "GameProto/ResDef/WuXueActiveType.h"
#include "GameProto/ResDef/WuXueConfigType.h"
#include "GameProto/ResDef/WuXueLevelUpType.h"
#include "GameProto/ResDef/WuXueRows.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/CSPublicRoleData.h"
#include "GameProto/net/MartialArtsMessages.h"
#include "standin/Service.h"
#include "standin/rules/Growth.h"

namespace StandIn {
namespace {

using namespace ResDef;
using Arts = net::CSNotifyWuXueData;

// Keeps a player's arts and their levels in one synced record, together with the slots that moves
// are installed in. Study adds an art at level 1 and RaiseArt lifts it, each against a price.
// Attributes come from the learnt arts, installed or not, while battles get the moves, marked with
// their slots. A level row holds the price of leaving its level, which both raising and demand
// rely on. Computer roles and veterans get arts through SetArtLevel, which asks no price.
constexpr uint8_t kMoveSlotCount = 2;
const DataFile<RewardList> kVeteranGoods("cultivation/veteran");

const WuXueBaseConfig& ArtRow(int64_t id) { return Require(Table<WuXueBaseConfig>().Find(id), "没有这门武学"); }

bool IsMove(const WuXueBaseConfig& art) {
  return art.WuXueType == WuXueConfigType::ZhaoShi || art.WuXueType == WuXueConfigType::DianCang;
}

bool HasLearnt(const Player& player, int64_t id) {
  return FindIn(player.Synced<Arts>().WuXueList, &net::CSWuXueEntry::WuXueID, id) != nullptr;
}

// Looks up the level row first, so that no art is listed at a level the table lacks. It also sets
// a level lower than the present one.
void SetArtLevel(Player& player, int64_t id, uint32_t level) {
  Require(Table<WuXueLevelUpConfig>().Find(id, level), "没有这门武学");
  FindOrAdd(player.Synced<Arts>().WuXueList, &net::CSWuXueEntry::WuXueID, id).WuXueLevel = level;
}

const GoodsConfig* HeldBookOf(const Player& player, const WuXueBaseConfig& art) {
  for (const GoodsConfig& goods : Table<GoodsConfig>()) {
    // The first parameter of such a book is the art it teaches; ConvertBooks reads the second for
    // the reward.
    const bool teachesIt =
        goods.Func.FuncValue == GoodsFuncType::GOODS_FUNCTYPE_WUXUE && goods.Func.ArrFuncParam[0] == art.WuXueID;
    if (teachesIt && player.CountOf(goods.ItemID) > 0) return &goods;
  }
  return nullptr;
}

bool IsTaughtBySect(const Player& player, const WuXueBaseConfig& art) {
  net::CSPublicRoleData role;
  // The sect is read from the public record, which the handlers of OnPublicData fill in on a blank
  // one. None of them may call this method, or it would run without end.
  OnPublicData.Run(player.GetServer(), player, role);
  return std::ranges::any_of(
      Table<MenPaiWuXueConfig>().Where(&MenPaiWuXueConfig::WuXueID, art.WuXueID), [&](const auto* row) {
        return row->MenPaiID == role.MenPaieData.MenPaiID && row->NeedOffice <= role.MenPaieData.OfficeLevel;
      });
}

// A book serves for any art, and is used first.
void Study(Player& player, const net::CSStudyWuXueReq& request) {
  const WuXueBaseConfig& art = ArtRow(request.WuXueID);
  // Needed because SetArtLevel at the end would throw a raised art back to level 1.
  Require(!HasLearnt(player, art.WuXueID), "已经习得这门武学");
  if (const GoodsConfig* book = HeldBookOf(player, art)) {
    player.Pay(Price::Goods(book->ItemID, 1));
  } else {
    Require(art.ActiveType != WuXueActiveType::WuXueActiveNone, "须有秘籍才能习得");
    Require(art.ActiveType != WuXueActiveType::MenPaiActive || IsTaughtBySect(player, art), "须由门派传授");
    // Entries of 0 or less are empty places in the list and ask for nothing.
    for (const int32_t collected : art.CollectWuXue) {
      Require(collected <= 0 || HasLearnt(player, collected), "所需的武学尚未集齐");
    }
    player.Pay(Price::Goods(art.ActiveCostItemID, art.ActiveCostItemNum));
  }
  SetArtLevel(player, art.WuXueID, 1);
}

void RaiseArt(Player& player, const net::CSUpWuXueLvReq& request) {
  auto& art =
      Require(FindIn(player.Synced<Arts>().WuXueList, &net::CSWuXueEntry::WuXueID, request.WuXueID), "尚未习得");
  // Going from level 3 to 4, the role level comes from row 4 and the price from row 3. At the top
  // there is no next row, so the request is refused before paying.
  const auto& next = Require(Table<WuXueLevelUpConfig>().Find(art.WuXueID, art.WuXueLevel + 1), "已达最高等级");
  Require(player.Base().Level >= next.NeedRoleLevel, NeedsRoleLevel(next.NeedRoleLevel));
  const auto& now = Require(Table<WuXueLevelUpConfig>().Get(art.WuXueID, art.WuXueLevel), Refusal::ServerFault);
  player.Pay(now.LevelUpType == WuXueLevelUpType::ItemLevelUp
                 ? Price::Goods(now.CostItemID, now.CostItemNum)
                 : Price::Money(CurrencyType::CURRENCY_GOLD, now.CostGoldNum));
  ++art.WuXueLevel;
  player.Did({"artRaised"});
}

void AddArtDemand(const Player& player, Demand& demand) {
  const auto& arts = player.Synced<Arts>().WuXueList;
  const auto levelOf = [&](int32_t id) { return Growth::UnitOrNone(arts, &net::CSWuXueEntry::WuXueID, id).WuXueLevel; };
  for (const WuXueBaseConfig& art : Table<WuXueBaseConfig>()) {
    demand.Add(art.ActiveCostItemID, levelOf(art.WuXueID) == 0 ? art.ActiveCostItemNum : 0);
  }
  for (const WuXueLevelUpConfig& row : Table<WuXueLevelUpConfig>()) {
    // An art that isn't learnt counts as level 0, so all its rows are added; at level 3 those from
    // 3 up, as row 3 holds the price of reaching 4.
    demand.Add(row.CostItemID, std::cmp_greater_equal(row.Level, levelOf(row.ID)) ? row.CostItemNum : 0);
  }
}

// A move that comes from the other slot changes places with the one that is here.
void Install(Player& player, const net::CSInstallWuXueReq& request) {
  Require(request.Pos >= 1 && request.Pos <= kMoveSlotCount, "没有这个招式位");
  Require(HasLearnt(player, request.WuXueID) && IsMove(ArtRow(request.WuXueID)), "只能装配已习得的招式");
  auto& slots = player.Synced<Arts>().WuXuePosData.WuXuePosList;
  net::CSWuXuePosEntry* here = FindIn(slots, &net::CSWuXuePosEntry::Pos, request.Pos);
  if (net::CSWuXuePosEntry* own = FindIn(slots, &net::CSWuXuePosEntry::WuXueID, request.WuXueID)) {
    Require(own != here, "已在使用中");
    // With A in slot 1 and B in slot 2, putting B into 1 sends A to 2. If slot 1 was empty, B just
    // moves and slot 2 becomes empty.
    if (here != nullptr) here->Pos = own->Pos;
    own->Pos = request.Pos;
  } else {
    // The art is in no slot yet: it takes over the entry of this one, or a new entry if there is
    // none.
    FindOrAdd(slots, &net::CSWuXuePosEntry::Pos, request.Pos).WuXueID = request.WuXueID;
  }
  // On the answer the client clears the slot of the replaced art, which would undo an earlier push.
  player.TellChangesLast();
}

void Uninstall(Player& player, const net::CSUninstallWuXueReq& request) {
  EraseIf(player.Synced<Arts>().WuXuePosData.WuXuePosList, [&](const auto& slot) { return slot.Pos == request.Pos; });
}

// A book of an art that is learnt already turns into the reward that it names.
RewardList ConvertBooks(Player& player, const GoodsUse& use) {
  // Before the art is learnt, a book is spent through Study instead.
  Require(HasLearnt(player, use.goods.Func.ArrFuncParam[0]), "尚未习得这门武学");
  // One roll is multiplied by the number of books, rather than a roll made for each.
  return player.Grant(
      Rewards::Times(Rewards::Roll(use.goods.Func.ArrFuncParam[1], player.Base().Level, player.Luck()), use.count));
}

void AddArtAttributes(const Player& player, Attributes& attributes) {
  for (const net::CSWuXueEntry& art : player.Synced<Arts>().WuXueList) {
    if (const auto* level = Table<WuXueLevelUpConfig>().Get(art.WuXueID, art.WuXueLevel))
      attributes.Add(level->ImpactData);
  }
}

void AddMoves(const Player& player, net::CSBattleLevelPlayData& hero) {
  const Arts& arts = player.Synced<Arts>();
  for (const net::CSWuXueEntry& art : arts.WuXueList) {
    const auto* level = Table<WuXueLevelUpConfig>().Get(art.WuXueID, art.WuXueLevel);
    if (level == nullptr || level->SkillID == 0) continue;
    const auto* slot = FindIn(arts.WuXuePosData.WuXuePosList, &net::CSWuXuePosEntry::WuXueID, art.WuXueID);
    // Slots count from 1, so 0 tells that the move is learnt but not installed. The total list
    // takes both kinds, the second list those in a slot.
    const net::ZhaoShiSkillEntry move = {level->ID, level->Level, slot ? slot->Pos : 0, level->SkillID};
    hero.BaseData.ZhaoShiTotalList.push_back(move);
    if (slot != nullptr) hero.BaseData.ZhaoShiSkillList.push_back(move);
  }
}

// The plainer arts that fragments teach, as far as his level makes likely, with the first moves installed.
void LearnArtsOfOwnLevel(Player& player) {
  const int roleLevel = player.Base().Level;
  for (const WuXueBaseConfig& art : Table<WuXueBaseConfig>()) {
    // Quality 4 needs 60 and so role level 20, quality 3 needs 45 and so level 5; anything above 4
    // is left out.
    const bool isInReach = art.Quality.number <= 4 && std::cmp_greater_equal(roleLevel + 40, art.Quality.number * 15);
    if (art.ActiveType != WuXueActiveType::SuiPianActive || !isInReach) continue;
    // Level 1 below role level 40, level 2 from there on.
    SetArtLevel(player, art.WuXueID, std::min(1 + roleLevel / 40, 2));
    auto& slots = player.Synced<Arts>().WuXuePosData.WuXuePosList;
    if (!IsMove(art) || slots.size() == kMoveSlotCount) continue;
    // The slots must start empty or be filled from 1 up, as the next position is taken from their
    // number.
    slots.push_back({static_cast<uint8_t>(slots.size() + 1), static_cast<uint32_t>(art.WuXueID)});
  }
}

}  // namespace

void RegisterWuXueService(Server& server) {
  Sync<Arts>(server, {.IsTotal = 1, .HaveInstallData = 1});
  Serve<net::CSStudyWuXueReq>(server, Study);
  Serve<net::CSUpWuXueLvReq>(server, RaiseArt);
  Serve<net::CSInstallWuXueReq>(server, Install);
  Serve<net::CSUninstallWuXueReq>(server, Uninstall);
  OnUse(server, GoodsFuncType::GOODS_FUNCTYPE_WUXUE, ConvertBooks);
  OnAttributes(server, AddArtAttributes);
  OnDemand(server, AddArtDemand);
  OnBattleData(server, AddMoves);
  OnPublicData(server,
               [](const Player& player, net::CSPublicRoleData& role) { role.WuXueData = player.Synced<Arts>(); });
  OnComputerRole(server, LearnArtsOfOwnLevel);
  OnVeteran(server, [](Player& player) {
    LearnArtsOfOwnLevel(player);
    player.Grant(*kVeteranGoods);
  });
  OnGm(server, "addwuxue", [](Player& player, GmLine& line) {
    SetArtLevel(player, line.Number(0), static_cast<uint32_t>(line.Number(1, 1)));
  });
}

}  // namespace StandIn
