// The mount's skills are learned from books, raised, and forgotten again; three books merge into another.
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/HorseRows.h"
#include "GameProto/net/HorseMessages.h"
#include "standin/Service.h"
#include "standin/play/Bag.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

using namespace ResDef;

List<net::CSHorseSkillEntry>& LearnedSkills(Player& player) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_HORSESKILL), "骑术尚未开启");
  return player.Synced<net::CSHorseSkillData>().SkillList;
}

net::CSHorseSkillEntry& LearnedSkill(Player& player, uint32_t skillGid) {
  return Require(FindIn(LearnedSkills(player), &net::CSHorseSkillEntry::SkillGID, skillGid), "坐骑尚未研习这门骑术");
}

uint32_t GroupOf(uint32_t skillId) {
  const HorseSkillConfig* skill = Table<HorseSkillConfig>().Get(skillId);
  return skill ? skill->ActiveGroupID : 0;
}

void LearnSkill(Player& player, const net::CSHorseSkillActiveReq& request) {
  auto& learned = LearnedSkills(player);
  const auto& skill = Require(Table<HorseSkillConfig>().Find(request.SkillID), "没有这门骑术");
  Require(skill.ItemID != 0, "这门骑术不能由书中习得");
  const auto* level = Table<HorseLevelConfig>().Get(player.Kept<net::CSNotifyHorseData>().Level);
  Require(level != nullptr && learned.size() < level->MaxSkillNum, "骑术位已满");
  const auto alike = std::ranges::count_if(
      learned, [&](const net::CSHorseSkillEntry& other) { return GroupOf(other.SkillID) == skill.ActiveGroupID; });
  const auto* group = Table<HorseSkillActiveConfig>().Find(skill.ActiveGroupID);
  Require(group != nullptr && std::cmp_less(alike, group->CanActiveNum), "同类骑术已达上限");
  player.Pay(Price::Of(skill) + Price::Goods(skill.ItemID, std::max<uint32_t>(skill.ConsumeItemNum, 1)));
  learned.push_back({.SkillID = skill.SkillID, .SkillGID = player.NewGid()});
}

void RaiseSkill(Player& player, const net::CSHorseSkillUpgradeReq& request) {
  net::CSHorseSkillEntry& learned = LearnedSkill(player, request.SkillGID);
  const HorseSkillUpgradeConfig* step = Table<HorseSkillUpgradeConfig>().Find(learned.SkillID);
  Require(step != nullptr && step->UpgradeSkillID != 0, "骑术已达最高等级");
  Require(player.Base().Level >= step->MinRoleLv, Format("角色达到{0}级方可升级", step->MinRoleLv));
  player.Pay(*step);
  learned.SkillID = step->UpgradeSkillID;
}

void ForgetSkill(Player& player, const net::CSHorseSkillUnloadReq& request) {
  const uint32_t skillId = LearnedSkill(player, request.SkillGID).SkillID;
  const auto& row = Require(Table<HorseSkillUpgradeConfig>().Find(skillId), "这门骑术不能遗忘");
  player.Pay(row.UnloadMoneyType, row.UnloadMoneyNum);
  player.GrantItem(row.UnloadReturnItemID, row.UnloadReturnItemNum);
  EraseIf(LearnedSkills(player),
          [&](const net::CSHorseSkillEntry& skill) { return skill.SkillGID == request.SkillGID; });
}

// Their product belongs to the next group, or to the consolation group when the merge fails.
net::CSHorseSkillComposeRes MergeBooks(Player& player, const net::CSHorseSkillComposeReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_EQUIP_HORSESKILL_COMPOSE), "骑术书合成尚未开启");
  std::set<uint32_t> groups;
  for (const uint32_t gid : request.ItemList) {
    const auto* book = Table<HorseSkillComposeItemConfig>().Find(Bag::Take(player, gid).ItemID);
    groups.insert(book ? book->GroupID : 0);
  }
  Require(groups.size() == 1, "须放入同类的骑术书");
  const auto& recipe = Require(Table<HorseSkillComposeConfig>().Find(*groups.begin()), "此书不能合成");
  Require(recipe.NeedSkillNum != 0 && request.ItemList.size() == recipe.NeedSkillNum, "骑术书数量不足");
  Require(player.Base().Level >= recipe.MinRoleLv, NeedsRoleLevel(recipe.MinRoleLv));
  player.Pay(recipe);
  const bool isSuccess = player.Luck().Chance(recipe.SuccRate);
  const auto books = Table<HorseSkillComposeItemConfig>().Where(&HorseSkillComposeItemConfig::GroupID,
                                                                isSuccess ? recipe.SuccGroupID : recipe.FailGroupID);
  const auto* const* book = player.Luck().ByWeight(books, [](const auto* row) { return row->ComposeWeight; });
  const uint32_t itemId = Require(book, Refusal::ServerFault)->ItemID;
  player.GrantItem(itemId, 1);
  return {.Ret = isSuccess, .ItemID = itemId};
}

}  // namespace

void RegisterHorseSkillService(Server& server) {
  Sync<net::CSHorseSkillData>(server);
  Serve<net::CSHorseSkillActiveReq>(server, LearnSkill);
  Serve<net::CSHorseSkillUpgradeReq>(server, RaiseSkill);
  Serve<net::CSHorseSkillUnloadReq>(server, ForgetSkill);
  Serve<net::CSHorseSkillComposeReq>(server, MergeBooks);
}

}  // namespace StandIn
