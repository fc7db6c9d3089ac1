// Spirits: waking, raising and fielding them, their skills and formations, and what they give the role and his battles.
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/SpiritFuncID.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/SpiritMessages.h"
#include "GameProto/net/SpiritSlotStateGroup.h"
#include "GameProto/rules/SpiritWorth.h"
#include "standin/Service.h"
#include "standin/play/Transaction.h"
#include "standin/rules/Growth.h"
#include "standin/services/level/BattlePlayer.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/social/Ranks.h"

namespace StandIn {
namespace {

using namespace ResDef;
using enum net::SpiritSlotStateGroup;
using Spirits = net::CSNotifySpiritData;
using Spirit = net::CSSpiritEntry;
using Slots = net::CSNotifySpiritSkillSlotData;
using Slot = net::CSSpiritSkillSlotEntry;
using SkillBag = net::CSNotifySpiritSkillBagData;
using SpiritSkill = net::CSSpiritSkillEntry;
using Formations = net::CSNotifySpiritFormatData;
using Formation = net::CSSpiritFormatEntry;

struct VeteranSpirits {
  Spirits spirits;
  Slots slots;
  SkillBag skills;
  Formations formations;
  RewardList goods;
  STORED(VeteranSpirits, spirits, slots, skills, formations, goods)
};
const DataFile<VeteranSpirits> kVeteranSpirits("spirit/veteran");

Spirit& OwnedSpirit(Player& player, int64_t spiritId) {
  return Growth::Owned(player.Synced<Spirits>().SpiritList, &Spirit::SpiritID, spiritId);
}

void WakeSpirit(Player& player, const net::CSActivateSpiritReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_SPIRIT), "元神尚未开启");
  const auto& row = Require(Table<SpiritBaseConfig>().Find(request.SpiritID), "没有这位元神");
  Spirit& spirit = Growth::Activate(player, player.Synced<Spirits>().SpiritList, &Spirit::SpiritID, request.SpiritID,
                                    Price::Goods(row.ActivateItemID, row.ActivateItemCnt));
  spirit.Level = spirit.StarLevel = 1;
}

void FieldSpirit(Player& player, const net::CSWearSpiritReq& request) {
  Growth::Wear(player.Synced<Spirits>().SpiritList, OwnedSpirit(player, request.SpiritID), &Spirit::IsWear,
               IntParam(SpiritFuncID::FightSpiritCnt));
}

void RestSpirit(Player& player, const net::CSUnWearSpiritReq& request) {
  Spirit& spirit = OwnedSpirit(player, request.SpiritID);
  Require(spirit.IsWear != 0, "尚未出战");
  spirit.IsWear = 0;
}

void RaiseSpirit(Player& player, const net::CSSpiritUpLvReq& request) {
  Spirit& spirit = OwnedSpirit(player, request.SpiritID);
  Growth::Raise(player, spirit.Level,
                [&](uint32_t level) { return Table<SpiritLevelConfig>().Find(spirit.SpiritID, level); });
}

void RaiseSpiritStar(Player& player, const net::CSSpiritUpStarReq& request) {
  Spirit& spirit = OwnedSpirit(player, request.SpiritID);
  const Table<SpiritUpStarLvConfig> stars;
  Require(stars.Find(spirit.SpiritID, spirit.StarLevel + 1), "已突破至最高阶");
  const auto& star = Require(stars.Get(spirit.SpiritID, spirit.StarLevel), Refusal::ServerFault);
  Require(spirit.Level >= star.MinSpiritLv, Format("元神须先达到{0}级", star.MinSpiritLv));
  Require(request.UseItemID != 0, "请选择突破材料");
  const auto& cost =
      Require(FindIn(star.UpStarCostList, &SpiritUpStarCostItemCfg::ItemID, request.UseItemID), "此物不能用于突破");
  player.Pay(Price::Goods(cost.ItemID, cost.ItemCnt));
  ++spirit.StarLevel;
}

// Its seals wake a spirit, and serve for those breakthroughs that its level allows.
void AddSpiritDemand(const Player& player, Demand& demand) {
  const auto& spirits = player.Synced<Spirits>().SpiritList;
  const auto spiritOf = [&](const auto& row) -> const Spirit& {
    return Growth::UnitOrNone(spirits, &Spirit::SpiritID, row.SpiritID);
  };
  const bool isOpen = IsFunctionOpen(player, FuncType::FUNC_TYPE_SPIRIT);
  for (const SpiritBaseConfig& row : Table<SpiritBaseConfig>()) {
    demand.Add(row.ActivateItemID, isOpen && spiritOf(row).Level == 0 ? row.ActivateItemCnt : 0);
  }
  for (const SpiritUpStarLvConfig& star : Table<SpiritUpStarLvConfig>()) {
    const Spirit& spirit = spiritOf(star);
    const uint32_t seal = Require(Table<SpiritBaseConfig>().Get(star.SpiritID), Refusal::ServerFault).ActivateItemID;
    for (const SpiritUpStarCostItemCfg& cost : star.UpStarCostList) {
      const bool isAhead = star.StarLv >= spirit.StarLevel && (cost.ItemID != seal || spirit.Level >= star.MinSpiritLv);
      demand.Add(cost.ItemID, isAhead ? cost.ItemCnt : 0);
    }
  }
  Growth::AddDemand(demand, &SpiritLevelConfig::Level, [&](const auto& row) { return spiritOf(row).Level; });
}

// Each of these goods could open the slots alone.
void AddSlotDemand(const Player& player, Demand& demand) {
  for (const SpiritSkillSlotConfig& row : Table<SpiritSkillSlotConfig>()) {
    const Slot& slot = Growth::UnitOrNone(player.Synced<Slots>().SlotList, &Slot::SkillSlot, row.SkillSlot);
    const int64_t left = row.IsNeedUnlock != 0 ? int64_t{row.NeedUnlockProgress} - slot.UnlockProgress : 0;
    for (const SpiritSkillSlotUnlockConfig& item : Table<SpiritSkillSlotUnlockConfig>()) {
      demand.Add(item.ItemID, Growth::CountToFill(left, item.Progress));
    }
  }
}

// The client reads the state of a slot without an entry from its row, and so does this.
Slot& OpenedEntryOf(Player& player, int32_t number) {
  const auto& row = Require(Table<SpiritSkillSlotConfig>().Find(number), "没有这处灵窍");
  auto& slots = player.Synced<Slots>().SlotList;
  if (Slot* known = FindIn(slots, &Slot::SkillSlot, number)) return *known;
  Slot& slot = FindOrAdd(slots, &Slot::SkillSlot, number);
  slot.State = static_cast<uint8_t>(row.IsNeedUnlock != 0 ? SPIRIT_SLOT_STATE_LOCK : SPIRIT_SLOT_STATE_UNEQUIP);
  return slot;
}

bool IsIn(const Slot& slot, net::SpiritSlotStateGroup state) {
  return static_cast<net::SpiritSlotStateGroup>(slot.State) == state;
}

void OpenSlot(Player& player, const net::CSSpiritUnlockSkillSlotReq& request) {
  Slot& slot = OpenedEntryOf(player, request.SkillSlot);
  Require(IsIn(slot, SPIRIT_SLOT_STATE_LOCK), "灵窍已通");
  const auto& item = Require(Table<SpiritSkillSlotUnlockConfig>().Find(request.ItemID), "此物不能用于通窍");
  player.Pay(Price::Goods(item.ItemID, 1));
  const auto need = static_cast<int32_t>(Table<SpiritSkillSlotConfig>().Find(request.SkillSlot)->NeedUnlockProgress);
  slot.UnlockProgress = std::min(slot.UnlockProgress + static_cast<int32_t>(item.Progress), need);
  if (slot.UnlockProgress == need) slot.State = static_cast<uint8_t>(SPIRIT_SLOT_STATE_UNEQUIP);
}

void PutSkillIn(Player& player, const net::CSSpiritEquipSkillReq& request) {
  Slot& slot = OpenedEntryOf(player, request.SkillSlot);
  Require(IsIn(slot, SPIRIT_SLOT_STATE_UNEQUIP), "灵窍未开，或已有神通");
  auto& bag = player.Synced<SkillBag>().SkillList;
  slot.Skill = Require(FindIn(bag, &SpiritSkill::SkillID, request.SkillID), "尚未习得这门神通");
  slot.State = static_cast<uint8_t>(SPIRIT_SLOT_STATE_EQUIP);
  EraseIf(bag, [&](const SpiritSkill& skill) { return skill.SkillID == slot.Skill.SkillID; });
}

void TakeSkillOut(Player& player, const net::CSSpiritUnEquipSkillReq& request) {
  Slot& slot = OpenedEntryOf(player, request.SkillSlot);
  Require(IsIn(slot, SPIRIT_SLOT_STATE_EQUIP), "灵窍中没有神通");
  player.Synced<SkillBag>().SkillList.push_back(slot.Skill);
  slot.Skill = {};
  slot.State = static_cast<uint8_t>(SPIRIT_SLOT_STATE_UNEQUIP);
}

Slot* SlotOfSkill(Player& player, int64_t skillId) {
  for (Slot& slot : player.Synced<Slots>().SlotList) {
    if (skillId != 0 && std::cmp_equal(slot.Skill.SkillID, skillId)) return &slot;
  }
  return nullptr;
}

void RaiseSpiritSkill(Player& player, const net::CSSpiritSkillUpLvReq& request) {
  SpiritSkill& skill = Require(SlotOfSkill(player, request.SkillID), "尚未参悟这门神通").Skill;
  Growth::Raise(player, skill.Level,
                [&](uint32_t level) { return Table<SpiritSkillLvUpConfig>().Find(skill.SkillID, level); });
}

// A further copy of a skill comes as its book.
void LearnSpiritSkill(Player& player, const net::CSBootyAwardItem& reward) {
  const auto& row = Require(Table<SpiritSkillLvUpConfig>().Find(reward.AwardItemID, 1), "没有这门神通");
  auto& bag = player.Synced<SkillBag>().SkillList;
  int copies = reward.AwardItemCnt;
  if (!SlotOfSkill(player, row.SkillID) && !FindIn(bag, &SpiritSkill::SkillID, row.SkillID)) {
    bag.push_back({.SkillID = row.SkillID, .Level = 1});
    --copies;
  }
  if (copies > 0) player.GrantItem(row.NeedItemID, copies);
}

RewardList ReadSpiritBook(Player& player, const GoodsUse& use) {
  const int32_t skillId = use.goods.Func.ArrFuncParam[0];
  const bool isKnown = SlotOfSkill(player, skillId) != nullptr ||
                       FindIn(player.Synced<SkillBag>().SkillList, &SpiritSkill::SkillID, skillId) != nullptr;
  if (isKnown) {
    const RewardList each = Rewards::Roll(use.goods.Func.ArrFuncParam[1], player.Base().Level, player.Luck());
    return player.Grant(Rewards::Times(each, use.count));
  }
  return player.Grant({{{.AwardItemType = static_cast<int32_t>(BootyItemType::BOOTY_ITEM_TYPE_SPIRIT_SKILL),
                         .AwardItemID = skillId,
                         .AwardItemCnt = static_cast<int32_t>(use.count)}}});
}

void PlaceInFormation(Player& player, const net::CSSpiritAddFormatReq& request) {
  const auto& row = Require(Table<SpiritFormatConfig>().Find(request.FormatID), "没有这座阵法");
  const Spirit& spirit = OwnedSpirit(player, request.SpiritID);
  const auto& kind = Require(Table<SpiritBaseConfig>().Get(spirit.SpiritID), Refusal::ServerFault);
  Require(std::cmp_greater_equal(spirit.StarLevel, row.RequiredStarLv), "元神突破的阶数不足");
  Require(kind.Quality >= row.RequiredQuality, "元神的品质不足");
  auto& members = FindOrAdd(player.Synced<Formations>().FormatList, &Formation::FormatID, row.FormatID).SpiritIdList;
  Require(std::ranges::count(members, request.SpiritID) == 0, "这位元神已在阵中");
  if (request.ReplaceSpiritID != 0) {
    const auto replaced = std::ranges::find(members, request.ReplaceSpiritID);
    Require(replaced != members.end(), "要替换的元神不在阵中");
    *replaced = request.SpiritID;
  } else {
    Require(std::cmp_less(members.size(), row.RequiredSpiritCnt), "阵中已无空位");
    members.push_back(request.SpiritID);
  }
}

void AddSpiritsToRole(const Player& player, Attributes& sum) {
  for (const Spirit& spirit : player.Kept<Spirits>().SpiritList) {
    const auto* level = Table<SpiritLevelConfig>().Get(spirit.SpiritID, spirit.Level);
    const auto* star = Table<SpiritUpStarLvConfig>().Get(spirit.SpiritID, spirit.StarLevel);
    if (level) sum.Add(level->RoleAttrList);
    if (star) sum.Add(star->RoleAttrList);
  }
}

const Spirit* FightingSpirit(const Player& player) {
  return FindIn(player.Kept<Spirits>().SpiritList, &Spirit::IsWear, 1);
}

Attributes TakenToBattle(const Player& player, const Spirit& spirit) {
  const Attributes master = AttributesOf(player);
  const auto ofMaster = [&master](ActorAttrDataType type) { return std::optional(master.Value(type)); };
  Attributes sum;
  sum.Add(SpiritWorth::OfLevel(spirit));
  sum.Add(SpiritWorth::OfStar(spirit, ofMaster));
  sum.Add(SpiritWorth::OfFormations(player.Kept<Formations>().FormatList, player.Kept<Spirits>().SpiritList, ofMaster));
  return sum;
}

// It moves and strikes as its master does, and nothing ever hits it.
void SendSpiritToBattle(const Player& player, net::CSBattleLevelPlayData& hero) {
  using enum ActorAttrDataType;
  const Spirit* spirit = FightingSpirit(player);
  if (spirit == nullptr) return;
  const Attributes master = AttributesOf(player);
  Attributes attributes = TakenToBattle(player, *spirit);
  attributes.Add(MaxHp, 1);
  for (const auto type :
       {AttackSpeed, MoveSpeed, CritAtkMulti, MagicPoisonRatio, MagicThunderRatio, MagicFireRatio, MagicIceRatio}) {
    attributes.Add(type, master.Value(type));
  }
  net::CSLevelActorSpiritData& shadow = hero.BaseData.SpiritData;
  shadow.IsWear = 1;
  shadow.Spirit = {spirit->SpiritID, spirit->Level, spirit->StarLevel, BattleAttributesOf(attributes.AsRecord())};
  for (const Slot& slot : player.Kept<Slots>().SlotList) {
    if (slot.Skill.SkillID != 0) shadow.SkillList.push_back({slot.Skill.SkillID, slot.Skill.Level});
  }
  for (const Formation& formation : player.Kept<Formations>().FormatList) {
    shadow.FormatIdList.push_back(formation.FormatID);
  }
}

}  // namespace

void RegisterSpiritService(Server& server) {
  Sync<Spirits>(server, {.IsAll = 1});
  Sync<Slots>(server, {.IsAll = 1});
  Sync<SkillBag>(server, {.IsAll = 1});
  Sync<Formations>(server, {.IsAll = 1});
  Serve<net::CSActivateSpiritReq>(server, WakeSpirit);
  Serve<net::CSWearSpiritReq>(server, FieldSpirit);
  Serve<net::CSUnWearSpiritReq>(server, RestSpirit);
  Serve<net::CSSpiritUpLvReq>(server, RaiseSpirit);
  Serve<net::CSSpiritUpStarReq>(server, RaiseSpiritStar);
  Serve<net::CSSpiritEquipSkillReq>(server, PutSkillIn);
  Serve<net::CSSpiritUnEquipSkillReq>(server, TakeSkillOut);
  Serve<net::CSSpiritSkillUpLvReq>(server, RaiseSpiritSkill);
  Serve<net::CSSpiritUnlockSkillSlotReq>(server, OpenSlot);
  Serve<net::CSSpiritAddFormatReq>(server, PlaceInFormation);
  OnReward(server, BootyItemType::BOOTY_ITEM_TYPE_SPIRIT_SKILL, LearnSpiritSkill);
  OnUse(server, GoodsFuncType::GOODS_FUNCTYPE_SPIRIT_SKILL, ReadSpiritBook);
  OnAttributes(server, AddSpiritsToRole);
  OnDemand(server, AddSpiritDemand);
  OnDemand(server, AddSlotDemand);
  OnBattleData(server, SendSpiritToBattle);
  OnRankScore(server, net::CSRankIDCommonList::RANKID_PLAYER_SPIRIT, [](const Player& player) {
    const Spirit* spirit = FightingSpirit(player);
    return RankScore{spirit ? static_cast<int32_t>(TakenToBattle(player, *spirit).FightValue()) : 0};
  });
  OnVeteran(server, [](Player& player) {
    player.Synced<Spirits>().SpiritList = kVeteranSpirits->spirits.SpiritList;
    player.Synced<Slots>().SlotList = kVeteranSpirits->slots.SlotList;
    player.Synced<SkillBag>().SkillList = kVeteranSpirits->skills.SkillList;
    player.Synced<Formations>().FormatList = kVeteranSpirits->formations.FormatList;
    player.Grant(kVeteranSpirits->goods);
  });
}

}  // namespace StandIn
