// What the content grants is felt in a fight: attributes, buffs, and each step that a player pays for.
#include <gmock/gmock.h>

#include <set>

#include "BattleCore/combat/buffs/BufferItem.h"
#include "BattleCore/combat/damage/SkillDamageHelper.h"
#include "BattleCore/verify/BattleAttrUtil.h"
#include "GameProto/BattleCore/BuffAttrConfig.h"
#include "GameProto/BattleCore/MonsterTransformConfig.h"
#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/ResDef/BuffConfig.h"
#include "GameProto/ResDef/CustomBossBuffConfig.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/MapItemCfg.h"
#include "GameProto/ResDef/MonsterCfg.h"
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

  // Of hits with a move that costs MP. The throws are the same each time.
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

TEST_F(GrantedNumbers, EachAttributeHelpsItsOwnerAgainstSomeMonster) {
  constexpr double kLeastGain = 0.005;
  // What monsters have, and what stands in buffs.
  const std::set<std::string_view> notWorn = {"BuffAttrConfig", "MonsterCfg", "XianYuanRankConfig"};
  // The greatest bonus of each kind and its row.
  std::map<std::pair<int32_t, int32_t>, std::pair<Bonus, std::string>> grants;
  for (const RecordType* table : Catalog::ClientTables()) {
    if (!HasColumn(*table, "DataType")) continue;
    for (const ContentRow& row : ContentRowsOf(*table)) {
      for (const Bonus& bonus : BonusesIn(row.fields)) {
        ExpectRightMeasure(bonus, row.place);
        if (notWorn.contains(table->name)) continue;
        auto& grant = grants[{bonus.type, bonus.addType}];
        if (std::abs(bonus.value) > std::abs(grant.first.value)) grant = {bonus, row.place};
      }
    }
  }
  EXPECT_GT(grants.size(), 30u);

  std::vector<ActorEntity*> monsters;
  for (const ResDef::MonsterCfg& kind : Table<ResDef::MonsterCfg>()) {
    monsters.push_back(BattleCore::SpawnMonster(*m_battle, kind.MonsterID));
  }
  for (const auto& [key, grant] : grants) {
    const auto& [bonus, place] = grant;
    SCOPED_TRACE(Format("{0}: attribute {1} + {2}", place, bonus.type, bonus.value));
    ActorEntity& without = Hero(bonus, 0);
    ActorEntity& with = Hero(bonus, 1);
    bool helps = false;
    for (size_t i = 0; i < monsters.size() && !helps; ++i) {
      const Worth before = WorthOf(without, *monsters[i]);
      const Worth after = WorthOf(with, *monsters[i]);
      for (size_t part = 0; part < before.size(); ++part) {
        EXPECT_GE(after[part], before[part]) << "part " << part;
        helps |= after[part] - before[part] > std::abs(before[part]) * kLeastGain;
      }
    }
    EXPECT_TRUE(helps);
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

TEST_F(GrantedNumbers, NoPaidStepLowersAnAttribute) {
  const auto isStep = [](const std::string& column) {
    const auto names = {"Level", "Lv", "Star", "Quality", "Prefix"};
    return std::ranges::any_of(names, [&](const char* name) { return column.find(name) != column.npos; });
  };
  const auto tables = Catalog::ClientTables();
  for (const DeclaredKey& key : Catalog::Keys()) {
    const auto table =
        std::ranges::find_if(tables, [&](const RecordType* type) { return std::string_view(type->name) == key.table; });
    if (table == tables.end() || !HasColumn(**table, "DataType")) continue;
    // The steps of each thing, in their order.
    std::map<std::vector<int32_t>, std::map<std::vector<int32_t>, ContentRow>> things;
    for (const ContentRow& row : ContentRowsOf(**table)) {
      std::vector<int32_t> thing, step;
      for (const std::string& column : Split(key.columns, ',')) {
        (isStep(column) ? step : thing).push_back(row.fields[column].AsInt());
      }
      things[thing][step] = row;
    }
    for (const auto& [thing, steps] : things) {
      std::map<std::pair<int32_t, int32_t>, double> last;
      for (const auto& [step, row] : steps) {
        std::map<std::pair<int32_t, int32_t>, double> now;
        for (const Bonus& bonus : BonusesIn(row.fields)) now[{bonus.type, bonus.addType}] += bonus.value;
        for (const auto& [attribute, value] : last)
          EXPECT_GE(now[attribute], value) << row.place << ", attribute " << attribute.first;
        last = std::move(now);
      }
    }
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
