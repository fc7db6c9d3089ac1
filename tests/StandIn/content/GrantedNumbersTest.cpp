// What the content grants is felt in a fight: attributes, buffs, and each step that a player pays for.
#include <gmock/gmock.h>

#include <functional>
#include <regex>
#include <set>

#include "BattleCore/combat/buffs/BufferItem.h"
#include "BattleCore/combat/damage/SkillDamageHelper.h"
#include "BattleCore/verify/BattleAttrUtil.h"
#include "GameProto/BattleCore/BuffAttrConfig.h"
#include "GameProto/BattleCore/MonsterTransformConfig.h"
#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/ResDef/BuffAttrConfig.h"
#include "GameProto/ResDef/BuffConfig.h"
#include "GameProto/ResDef/CustomBossBuffConfig.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/EquipPosDefine.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/MapItemCfg.h"
#include "GameProto/ResDef/MonsterCfg.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/ResDef/SkillBaseConfg.h"
#include "GameProto/codec/Catalog.h"
#include "QorProtoBase/ResBinUtil.h"
#include "StandIn/content/ContentRows.h"
#include "Support/BattleCore/GameActors.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/play/Transaction.h"
#include "standin/services/level/BattlePlayer.h"

namespace StandIn {
namespace {

using BattleCore::ActorEntity;
using BattleCore::SkillHitDamageType;
using ResDef::ActorAttrAddType;
using ResDef::ActorAttrDataType;

struct Bonus {
  int32_t type = 0;
  int32_t addType = 0;
  double value = 0;
};

std::vector<Bonus> BonusesIn(const JsonValue& row) {
  std::vector<Bonus> bonuses;
  const auto add = [&](const JsonValue& of, const char* type, const char* addType, const char* value) {
    if (of[type].AsInt() == 0 || of[value].AsDouble() == 0) return;
    bonuses.push_back({of[type].AsInt(), of[addType].AsInt(), of[value].AsDouble()});
  };
  ForEachValue(row, [&](std::string_view, const JsonValue& value) {
    add(value, "DataType", "AddType", "Value");
    add(value, "SpecialAttrID", "SpecialAttrType", "SpecialAttrValue");
  });
  return bonuses;
}

class GrantedNumbers : public testing::Test {
 protected:
  // What a fight is worth to the hero: each number the more, the better.
  using Worth = std::array<double, 9>;

  Worth WorthOf(ActorEntity& hero, ActorEntity& foe) {
    using enum SkillHitDamageType;
    const BattleCore::ActorAttrValues& own = hero.Data->AttrData();
    return {DamageOf(hero, foe, Bullet),
            DamageOf(hero, foe, BodyCollider),
            -DamageOf(foe, hero, Bullet),
            -DamageOf(foe, hero, BodyCollider),
            1.0 * own.MaxHP,
            1.0 * own.MaxMP,
            own.MoveSpeed.AsFloat(),
            -own.AttackSpeed.AsFloat(),
            own.RuleAddFaBaoTriggerRatio.AsFloat()};
  }

  // Clearly so in one part, and worse in none.
  static bool IsBetter(const Worth& after, const Worth& before) {
    constexpr double kLeastGain = 0.005;
    bool isBetter = false;
    for (size_t part = 0; part < before.size(); ++part) {
      EXPECT_GE(after[part], before[part]) << "part " << part;
      isBetter |= after[part] - before[part] > std::abs(before[part]) * kLeastGain;
    }
    return isBetter;
  }

  // Hits with a move that costs MP. The throws are the same each time.
  double DamageOf(ActorEntity& attacker, ActorEntity& target, SkillHitDamageType type) {
    constexpr uint32_t kMove = 1002;
    constexpr int kHits = 150;
    BattleCore::BattleContext& context = m_battle->Context();
    BattleCore::DamageInfo hit;
    double sum = 0;
    for (int seed = 1; seed <= kHits; ++seed) {
      context.random = BattleCore::TSRandom(seed);
      context.damageHelper->CalWeaponDamage({kMove, &attacker, &target, type}, hit, 1, {.AttrType = 1, .Param1 = 1}, 1);
      sum += hit.damage;
    }
    return sum;
  }

  // Half a percent as points is felt by nobody, and thirty points as a rate by everybody.
  static void ExpectRightMeasure(const Bonus& bonus, const std::string& place) {
    if (bonus.addType != static_cast<int>(ActorAttrAddType::ABSOLUTE_VAL)) return;
    const ResDef::AttrDataConfig& attribute = *Table<ResDef::AttrDataConfig>().Get(bonus.type);
    const double size = std::abs(bonus.value);
    EXPECT_TRUE(attribute.IsShowPercent ? size <= 1 : size >= 0.5)
        << place << ": " << attribute.AttrName << " + " << size;
  }

  // A new role with one more bonus, and with a weapon whose blows that strengthens if it is one for a kind of weapon.
  ActorEntity& Hero(const Bonus& bonus = {}, double times = 0) {
    const int kind = bonus.type - static_cast<int>(ActorAttrDataType::JianDamage) + 1;
    const int weaponType = kind >= 1 && kind <= 4 ? kind : 1;
    Attributes attributes = AttributesOf(m_role.Player());
    attributes.Add(static_cast<ActorAttrDataType>(bonus.type), static_cast<float>(bonus.value * times),
                   static_cast<ActorAttrAddType>(bonus.addType));

    BattleCore::PlayerCreateParam role = BattleCore::NewHero();
    role.weaponID = Table<ResDef::EquipConfig>().Where(&ResDef::EquipConfig::WeaponType, weaponType).front()->ItemID;
    BattleCore::BattleAttrUtil::CSAttrToBattleAttr(BattleAttributesOf(attributes.AsRecord()), role.m_baseAttrData);
    role.HP = role.m_baseAttrData.MaxHP;
    return *BattleCore::SpawnHero(*m_battle, role);
  }

  // A buff whose function waits for an occasion is taken at its word.
  bool IsFelt(const ResDef::BuffConfig& buff, ActorEntity& wearer, ActorEntity& foe) {
    const auto stateOf = [&] {
      const BattleCore::ActorData& data = *wearer.Data;
      const BattleCore::BuffManger& buffs = *wearer.BuffMgr;
      return std::tuple(data.HP(), data.MP(), data.Shield(), buffs.CanMove(), buffs.CanSkill(), buffs.CanBeDamaged(),
                        buffs.CanWalkOnWater(), buffs.CanWalkOnBox(), buffs.IsColliderVisible());
    };
    wearer.Data->SetHP(wearer.Data->AttrData().MaxHP / 2);
    const Worth worth = WorthOf(wearer, foe);
    const auto state = stateOf();
    const auto traps = Table<ResDef::MapItemCfg>().Where(&ResDef::MapItemCfg::BuffId, buff.BuffID);
    wearer.BuffMgr->AddBuff(buff.BuffID, &foe,
                            {.promoteVal = traps.empty() ? 0 : BattleCore::FP::FromFloat(traps.front()->Atk)});
    const BattleCore::BufferItem* worn = wearer.BuffMgr->FindBuff(buff.BuffID);
    if (worn == nullptr) return stateOf() != state;

    const BattleCore::BuffAttrConfig numbers = worn->AttrConfig();
    const bool endsAtOnce = buff.TimeType == 0 && numbers.DurTime <= 0;
    if (endsAtOnce) m_battle->Tick(2);  // only what it leaves behind counts
    if (stateOf() != state || WorthOf(wearer, foe) != worth) return true;
    if (endsAtOnce || numbers.FuncData.FuncId != 0) return !endsAtOnce;
    m_battle->Tick((numbers.DotTickConfig.TickTime * 30).AsInt() + 2);
    return stateOf() != state;
  }

  Server m_server{ServedRole::Options()};
  ServedRole m_role{m_server};
  BattleCore::TestDriver m_driver;
  std::optional<BattleCore::TestBattle> m_battle{std::in_place};
};

struct Grant {
  Bonus bonus;
  std::string place;  // of its row
};

// The greatest bonus of each type and addType that a role can get.
std::map<std::pair<int32_t, int32_t>, Grant> GreatestGrants() {
  // What monsters have, and what stands in buffs.
  const std::set<std::string_view> notWorn = {"BuffAttrConfig", "MonsterCfg", "XianYuanRankConfig"};
  std::map<std::pair<int32_t, int32_t>, Grant> grants;
  for (const RecordType* table : Catalog::ClientTables()) {
    if (!HasColumn(*table, "DataType") || notWorn.contains(table->name)) continue;
    for (const ContentRow& row : ContentRowsOf(*table)) {
      for (const Bonus& bonus : BonusesIn(row.fields)) {
        Grant& grant = grants[{bonus.type, bonus.addType}];
        EXPECT_GE(bonus.value * grant.bonus.value, 0)
            << row.place << " and " << grant.place << " pull against each other";
        if (std::abs(bonus.value) > std::abs(grant.bonus.value)) grant = {bonus, row.place};
      }
    }
  }
  EXPECT_GT(grants.size(), 30u);
  return grants;
}

TEST_F(GrantedNumbers, EachAttributeHelpsItsOwnerAgainstSomeMonster) {
  std::vector<ActorEntity*> monsters;
  for (const ResDef::MonsterCfg& kind : Table<ResDef::MonsterCfg>()) {
    monsters.push_back(BattleCore::SpawnMonster(*m_battle, kind.MonsterID));
  }
  for (const auto& [kind, grant] : GreatestGrants()) {
    const auto& [bonus, place] = grant;
    SCOPED_TRACE(Format("{0}: attribute {1} + {2}", place, bonus.type, bonus.value));
    ActorEntity& without = Hero(bonus, 0);
    ActorEntity& with = Hero(bonus, 1);
    EXPECT_TRUE(std::ranges::any_of(
        monsters, [&](ActorEntity* monster) { return IsBetter(WorthOf(with, *monster), WorthOf(without, *monster)); }));
  }
}

TEST_F(GrantedNumbers, EachAttributeIsWrittenInItsMeasure) {
  for (const RecordType* table : Catalog::ClientTables()) {
    if (!HasColumn(*table, "DataType")) continue;
    for (const ContentRow& row : ContentRowsOf(*table)) {
      for (const Bonus& bonus : BonusesIn(row.fields)) ExpectRightMeasure(bonus, row.place);
    }
  }
}

TEST_F(GrantedNumbers, EachBuffIsFeltByWhomeverItIsFor) {
  std::set<int32_t> ofBosses;
  for (const auto& row : Table<ResDef::CustomBossBuffConfig>()) ofBosses.insert(row.BuffID);
  for (const ResDef::BuffConfig& buff : Table<ResDef::BuffConfig>()) {
    m_battle.emplace();
    ActorEntity& hero = Hero();
    ActorEntity& boss = *BattleCore::SpawnMonster(*m_battle, 21, {0, 0, 30});
    const bool isFelt = IsFelt(buff, boss, hero) || (!ofBosses.contains(buff.BuffID) && IsFelt(buff, hero, boss));
    EXPECT_TRUE(isFelt) << "buff " << buff.BuffID;
  }
  for (const ResDef::BuffAttrConfig& numbers : Table<ResDef::BuffAttrConfig>()) {
    for (const ResDef::ResAttrImpactData& attribute : numbers.AttrData) {
      EXPECT_TRUE(attribute.DataType == 0 || attribute.Value != 0)
          << "buff " << numbers.BuffID << "/" << numbers.StackNum << ": attribute " << attribute.DataType;
    }
  }
}

TEST_F(GrantedNumbers, EachMonsterHurtsWhomItHits) {
  constexpr double kLeastShare = 0.01;
  ActorEntity& hero = Hero();
  for (const ResDef::MonsterCfg& kind : Table<ResDef::MonsterCfg>()) {
    ActorEntity& monster = *BattleCore::SpawnMonster(*m_battle, kind.MonsterID);
    EXPECT_GT(DamageOf(monster, hero, SkillHitDamageType::Bullet), kLeastShare * hero.Data->AttrData().MaxHP)
        << kind.MonsterID;
  }
}

TEST_F(GrantedNumbers, EachBossTurnsWildWhereItsRowSays) {
  const auto forms = ResBinUtil::ReadResBin<BattleCore::MonsterTransformConfig>().value();
  EXPECT_FALSE(forms.empty());
  for (const BattleCore::MonsterTransformConfig& form : forms) {
    ActorEntity& boss = *BattleCore::SpawnMonster(*m_battle, form.MonsterID);
    EXPECT_EQ(boss.BuffMgr->FindBuff(form.Buffs[0]), nullptr) << form.MonsterID;
    boss.Data->SetHP((boss.Data->AttrData().MaxHP * (form.MinHPPercent + form.MaxHPPercent) / 2).AsInt());
    EXPECT_NE(boss.BuffMgr->FindBuff(form.Buffs[0]), nullptr) << form.MonsterID;
  }
}

// Its own, and those of the skills that it names.
std::vector<std::string> DescriptionsIn(const JsonValue& row) {
  std::vector<std::string> descriptions;
  for (const JsonMember& column : row.Members()) {
    if (Contains(column.key, "Desc")) descriptions.push_back(column.value.AsString());
  }
  for (const char* column : {"SkillLibraryID", "FuShenSkillID"}) {
    const auto* skill = Table<ResDef::RandomSkillLibraryConfig>().Find(row[column].AsInt());
    if (skill != nullptr) descriptions.push_back(skill->Desc);
  }
  const auto* skill = Table<ResDef::SkillBaseConfg>().Find(row["SkillID"].AsInt());
  if (skill != nullptr) descriptions.push_back(skill->SkillDesc);
  return descriptions;
}

// All that a step gives, by the name of what gives it: attributes, other numbers that grow, and those that its texts
// count, each text by its words.
std::map<std::string, double> GiftsOf(const JsonValue& row) {
  const std::set<std::string_view> growing = {
      "Addition",     "AddSpeed",     "AttrAddRate",  "AttrRatio", "AttrValue",   "AwakeUseLimitNum", "BianShenAddTime",
      "BianShenRate", "BianShenTime", "ExtraAttrNum", "FightCnt",  "FightTime",   "GenLingQi",        "GrowthFactor",
      "LevelLimit",   "LevelParam",   "MaxLevel",     "MaxLingQi", "MaxSkillNum", "MaxStma",          "ReforgeParam"};
  static const std::regex fewerIsBetter("施展[0-9]+次");
  static const std::regex number("[0-9.]+");
  std::map<std::string, double> gifts;
  for (const Bonus& bonus : BonusesIn(row))
    gifts[Format("attribute {0}/{1}", bonus.type, bonus.addType)] += bonus.value;
  for (const JsonMember& column : row.Members()) {
    if (growing.contains(column.key)) gifts[column.key] = column.value.AsDouble();
  }
  for (const std::string& description : DescriptionsIn(row)) {
    const std::string text = std::regex_replace(description, fewerIsBetter, "");
    const std::string words = std::regex_replace(text, number, "#");
    int place = 0;
    for (std::sregex_iterator it(text.begin(), text.end(), number); it != std::sregex_iterator(); ++it) {
      gifts[Format("number {0} of {1}", ++place, words)] = std::atof(it->str().c_str());
    }
  }
  return gifts;
}

using Ladder = std::vector<ContentRow>;

// The steps of each thing in each table that has some, in their order. Some things are a step by themselves.
void ForEachLadder(const std::function<void(std::string_view table, const Ladder& steps)>& visit) {
  const std::set<std::string_view> ofSingleSteps = {"CardYuanfenConfig", "DanYaoConfig", "HorseSkillConfig",
                                                    "SoulBaseConfig"};
  const auto isStep = [](const std::string& column) {
    const auto names = {"Level", "Lv", "Star", "Quality", "Prefix"};
    return std::ranges::any_of(names, [&](const char* name) { return Contains(column, name); });
  };
  const auto tables = Catalog::ClientTables();
  for (const DeclaredKey& key : Catalog::Keys()) {
    const auto table =
        std::ranges::find_if(tables, [&](const RecordType* type) { return std::string_view(type->name) == key.table; });
    if (table == tables.end() || (!isStep(key.columns) && !ofSingleSteps.contains((*table)->name))) continue;
    std::map<std::vector<int32_t>, std::map<std::vector<int32_t>, ContentRow>> things;
    for (const ContentRow& row : ContentRowsOf(**table)) {
      std::vector<int32_t> thing, step;
      for (const std::string& column : Split(key.columns, ',')) {
        (isStep(column) ? step : thing).push_back(row.fields[column].AsInt());
      }
      things[thing][step] = row;
    }
    for (const auto& [thing, steps] : things) {
      Ladder ladder;
      for (const auto& [step, row] : steps) ladder.push_back(row);
      visit((*table)->name, ladder);
    }
  }
}

TEST_F(GrantedNumbers, NoPaidStepLowersWhatItGives) {
  ForEachLadder([](std::string_view, const Ladder& steps) {
    std::map<std::string, double> last;
    for (const ContentRow& row : steps) {
      std::map<std::string, double> now = GiftsOf(row.fields);
      for (const auto& [gift, value] : last) {
        // A skill that only some steps raise, or that is said otherwise, is compared with its next words.
        if (gift.starts_with("number")) now.try_emplace(gift, value);
        EXPECT_GE(now[gift], value) << row.place << ", " << gift;
      }
      last = std::move(now);
    }
  });
}

// What a role has by then that raises only gear, pets, realm and arts, as `Balance` measures it.
double PowerAt(int level) {
  constexpr std::pair<int, double> kMeasured[] = {{1, 2500},   {7, 9850},   {10, 11700}, {15, 15500},
                                                  {20, 18000}, {30, 21500}, {60, 31000}};
  const auto* next = std::ranges::find_if(kMeasured, [&](const auto& point) { return point.first > level; });
  if (next == std::end(kMeasured)) return std::prev(next)->second;
  const auto& [from, power] = *std::prev(next);
  return power + (next->second - power) * (level - from) / (next->first - from);
}

// The role's level at which a step can be taken: a row names that of the step after it, or none at all.
int LevelOf(std::string_view table, const ContentRow& before) {
  for (const char* column : {"MinPlayerLv", "MinPlayerLevel", "MinRoleLevel"}) {
    if (const int level = before.fields[column].AsInt(); level > 0) return level;
  }
  constexpr std::pair<std::string_view, int> kOpening[] = {{"BianShen", 14}, {"FaBaoSpirit", 16}, {"FiveElem", 9},
                                                           {"LingZhu", 20},  {"LongHun", 13},     {"Spirit", 15},
                                                           {"Summon", 17},   {"TianGong", 18},    {"Wing", 10}};
  const auto* opening =
      std::ranges::find_if(kOpening, [&](const auto& entry) { return table.starts_with(entry.first); });
  return opening != std::end(kOpening) ? opening->second : 7;
}

// By type and addType.
using Attributes = std::map<std::pair<int32_t, int32_t>, double>;

Attributes AttributesOf(const ContentRow& row) {
  Attributes attributes;
  for (const Bonus& bonus : BonusesIn(row.fields)) attributes[{bonus.type, bonus.addType}] += bonus.value;
  return attributes;
}

// What a step adds for a role of that power.
double PowerGained(const Attributes& before, const Attributes& after, double power) {
  double gained = 0;
  for (const auto& [key, value] : after) {
    const bool isAbsolute = key.second == static_cast<int32_t>(ActorAttrAddType::ABSOLUTE_VAL);
    const double worth = isAbsolute ? Table<ResDef::AttrDataConfig>().Get(key.first)->FightValWeight : power;
    gained += (value - ValueOr(before, key, 0)) * worth;
  }
  return gained;
}

// Where a step raises an attribute at all, it gives a few points or a rate that shows.
void ExpectNoCrumbs(const Attributes& before, const Attributes& after, double factor) {
  constexpr double kLeastPoints = 3;
  constexpr double kLeastRate = 0.0015;
  for (const auto& [key, value] : after) {
    const double gain = value - ValueOr(before, key, 0);
    if (key.second != static_cast<int32_t>(ActorAttrAddType::ABSOLUTE_VAL) || gain == 0) continue;
    const ResDef::AttrDataConfig& attribute = *Table<ResDef::AttrDataConfig>().Get(key.first);
    EXPECT_GE(gain * factor, attribute.IsShowPercent ? kLeastRate : kLeastPoints) << attribute.AttrName;
  }
}

// What stands beside gear, pets, realm and arts gives little in all, but never next to nothing at once.
TEST_F(GrantedNumbers, EachStepIsWorthTaking) {
  constexpr double kLeastShare = 0.0015;
  const std::set<std::string_view> others = {"Equip", "JingJie", "LongHunEquip", "Pet", "WuXue"};
  // These numbers are those of the plainest quality, which nobody keeps.
  const std::map<std::string_view, double> usualFactors = {
      {"FaBaoSpiritLevelConfig", 2}, {"LingZhuLevelConfig", 1.5}, {"QiYuanQiHunAttrConfig", 2}};
  int count = 0;
  ForEachLadder([&](std::string_view table, const Ladder& steps) {
    if (std::ranges::any_of(others, [&](std::string_view other) { return table.starts_with(other); })) return;
    const double factor = ValueOr(usualFactors, table, 1);
    Attributes before;
    for (size_t i = 0; i < steps.size(); ++i) {
      SCOPED_TRACE(steps[i].place);
      const Attributes after = AttributesOf(steps[i]);
      const double power = PowerAt(LevelOf(table, steps[i > 0 ? i - 1 : 0]));
      const double gained = PowerGained(before, after, power);
      const bool isBeginning = i == 0 && gained == 0;  // of what everybody has
      if (steps.size() > 1) ExpectNoCrumbs(before, after, factor);
      if (!after.empty() && !isBeginning) {
        EXPECT_GE(gained * factor, power * kLeastShare);
        ++count;
      }
      before = after;
    }
  });
  EXPECT_GT(count, 1000);
}

TEST_F(GrantedNumbers, EachWeaponStrikes) {
  for (const ResDef::EquipConfig& weapon : Table<ResDef::EquipConfig>()) {
    if (ResDef::EquipPosDefine::EquipWeapon != weapon.Type) continue;
    m_battle.emplace();
    const ActorEntity& foe = *m_battle->Spawn({.position = {0, 0, 2}, .maxHp = 1'000'000});
    BattleCore::PlayerCreateParam role = BattleCore::NewHero();
    role.weaponID = weapon.ItemID;
    BattleCore::SpawnHero(*m_battle, role);
    m_battle->Tick(60);
    EXPECT_LT(foe.Data->HP(), 1'000'000) << weapon.Name;
  }
}

// "每服一颗，生命+10" stands at the pill, the number in the table of pills.
TEST_F(GrantedNumbers, EachItemSaysWhatItGives) {
  int count = 0;
  for (const RecordType* table : Catalog::ClientTables()) {
    if (!HasColumn(*table, "DataType")) continue;
    for (const ContentRow& row : ContentRowsOf(*table)) {
      const int32_t itemId = row.fields[table->FindField("DanYaoItemID") ? "DanYaoItemID" : "ItemID"].AsInt();
      const ResDef::GoodsConfig* goods = Table<ResDef::GoodsConfig>().Find(itemId);
      if (goods == nullptr || !Contains(goods->FuncDesc, "+")) continue;
      for (const Bonus& bonus : BonusesIn(row.fields)) {
        const ResDef::AttrDataConfig& attribute = *Table<ResDef::AttrDataConfig>().Get(bonus.type);
        const std::string value = attribute.IsShowPercent ? Format("+{0}%", std::round(bonus.value * 1e5) / 1e3)
                                                          : Format("+{0}", bonus.value);
        const std::string name = ReplaceAll(attribute.AttrName, "暴击增伤", "暴击伤害");
        EXPECT_THAT(goods->FuncDesc, testing::HasSubstr(name + value)) << row.place;
        ++count;
      }
    }
  }
  EXPECT_GT(count, 30);
}

}  // namespace
}  // namespace StandIn
