// What a description counts is what the thing does: its numbers are read out of the text as a player sees it, and
// measured in a battle on the skills, buffs and picks that its row names.
#include <gmock/gmock.h>

#include <deque>
#include <filesystem>
#include <regex>
#include <set>

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/bullets/Bullet.h"
#include "BattleCore/combat/bullets/BulletMgr.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SubSkillMgr.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/ResDef/RandomSkillType.h"
#include "GameProto/ResDef/SkillBaseConfg.h"
#include "GameProto/Table.h"
#include "GameProto/codec/Catalog.h"
#include "StandIn/content/ContentRows.h"
#include "Support/BattleCore/GameActors.h"
#include "Support/Paths.h"

namespace StandIn {
namespace {

using BattleCore::ActorAttrValues;
using BattleCore::ActorEntity;
using BattleCore::ActorEntityEventType;
using BattleCore::BattleContext;
using BattleCore::DamageInfo;
using BattleCore::EntityTypeDefine;
using BattleCore::FP;
using BattleCore::SkillImpactData;
using BattleCore::SkillImpactSource;

constexpr int32_t kTicksPerSecond = 30;
constexpr int32_t kAttack = 100'000;
constexpr uint32_t kSword = 1001;

// What a row gives, itself or through the rows that it names.
struct Gifts {
  std::set<uint32_t> skills, buffs, changesOfTheAttack;
  std::vector<JsonValue> attributes;
  double growthOfTokens = 0;
  bool isTimed = false;  // chances come by the clock, not with each blow
  bool isSpent = false;  // a shot loses force with every foe that it goes through

  bool IsEmpty() const { return skills.empty() && buffs.empty() && changesOfTheAttack.empty() && attributes.empty(); }
};

class GiftFinder {
 public:
  GiftFinder() {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(TestPaths::Content() + "/tables")) {
      if (entry.path().filename() != "references.json") continue;
      const JsonValue references = ReadContent(std::filesystem::relative(entry.path(), TestPaths::Content()));
      for (const auto& [from, to] : references.Members()) {
        const std::vector<std::string> names = Split(to.AsString(), '.');
        if (kGifts.contains(names[0])) m_references.emplace(from, std::pair(names[0], names[1]));
      }
    }
    for (const RecordType* table : Catalog::BattleTables()) {
      if (kGifts.contains(table->name)) m_rows[table->name] = ContentRowsOf(*table, TableFamily::Battle);
    }
    for (const RecordType* table : Catalog::ClientTables()) {
      if (kGifts.contains(table->name)) m_rows[table->name] = ContentRowsOf(*table);
    }
  }

  Gifts Of(const std::string& table, const JsonValue& row) const {
    Gifts gifts{.growthOfTokens = row["AttrValue"].AsDouble()};
    Collect(table, row, gifts);
    return gifts;
  }

 private:
  static inline const std::set<std::string, std::less<>> kGifts = {
      "SkillBaseConfg", "BuffConfig", "RandomSkillLibraryConfig", "BianShenSkillIDConfig", "SpiritSkillEffectConfig"};

  void Collect(const std::string& table, const JsonValue& row, Gifts& gifts) const {
    const auto follow = [&](const std::string& toTable, const std::string& column, int32_t id) {
      for (const ContentRow& named : m_rows.at(toTable)) {
        if (id != 0 && named.fields[column].AsInt() == id) Collect(toTable, named.fields, gifts);
      }
    };
    if (table == "BuffConfig") {
      gifts.buffs.insert(row["BuffID"].AsInt());
      return;
    }
    // Without display data a skill is only told of, on a hero card.
    if (table == "SkillBaseConfg" && row["SkillDispID"].AsInt() != 0) gifts.skills.insert(row["SkillID"].AsInt());
    if (table == "RandomSkillLibraryConfig") {
      using enum ResDef::RandomSkillType;
      const ResDef::RandomSkillType type{row["Type"].AsInt()};
      if (type == SubSkillIDType) gifts.changesOfTheAttack.insert(row["SkillID"].AsInt());
      if (type == AttachSkillIDType) follow("SkillBaseConfg", "SkillID", row["SkillID"].AsInt());
      if (type == BuffIDType) follow("BuffConfig", "BuffID", row["BuffID"].AsInt());
      return;
    }
    for (const JsonMember& column : row.Members()) {
      ForEachValue(column.value, [&](std::string_view, const JsonValue& value) {
        if (value["DataType"].AsInt() != 0 && value["Value"].AsDouble() != 0) gifts.attributes.push_back(value);
        const auto [first, last] = m_references.equal_range(table + "." + column.key);
        // A skill that is referred to is a condition.
        for (auto it = first; it != last && !column.key.starts_with("Refer"); ++it)
          follow(it->second.first, it->second.second, value.AsInt());
      });
    }
  }

  std::multimap<std::string, std::pair<std::string, std::string>> m_references;
  std::map<std::string, std::vector<ContentRow>, std::less<>> m_rows;
};

enum class Company { Foes, Nobody };

// A hero with a sword, among foes who neither fall nor move nor strike. No blow of his is critical.
class Trial {
 public:
  explicit Trial(Company company = Company::Foes)
      : m_battle({.fps = kTicksPerSecond, .prepare = [this](BattleContext& context) { WatchShots(context); }}) {
    BattleCore::PlayerCreateParam role = BattleCore::NewHero();
    role.m_baseAttrData.Damage = kAttack;
    role.m_baseAttrData.MaxHP = 1'000'000;
    role.m_baseAttrData.MagicFireRatio = 1;
    role.MP = role.m_baseAttrData.MaxMP = 1000;
    hero = BattleCore::SpawnHero(m_battle, role);
    for (int x = -2; x <= 2 && company == Company::Foes; ++x) {
      for (int z = -2; z <= 3; ++z) {
        if (x == 0 && z == 0) continue;
        ActorEntity* foe = m_battle.Spawn({.position = {FP(x) * 2, 0, FP(z) * 2}, .maxHp = 2'000'000'000});
        Foe& place = m_foes.emplace_back(Foe{*this, *foe, foe->Position()});
        foe->Event.AddEventListener<ActorEntityEventType::SkillImpacted, &Foe::OnHit>(&place);
      }
    }
  }

  void Run(FP seconds) {
    const FP end = m_battle.Context().time + seconds;
    while (m_battle.Context().time < end) {
      m_battle.Tick();
      for (Foe& foe : m_foes) {
        m_hasPushed |= foe.actor.Position() != foe.place;
        m_hasSlowed |= foe.actor.Data->AttrData().MoveSpeed < foe.speed;
        foe.actor.SetPosition(foe.place);
      }
      for (BattleCore::Bullet* bullet : m_battle.Context().bulletMgr->Bullets()) {
        Flight& flight = m_flights.try_emplace(bullet, Flight{bullet->transform.Position()}).first->second;
        const auto step = bullet->transform.Position() - std::exchange(flight.position, bullet->transform.Position());
        if (BattleCore::TSVector::Dot(step, std::exchange(flight.step, step)) < 0) ++Of(bullet->SkillId()).returns;
      }
    }
  }

  struct Shots {
    int count = 0;
    std::map<FP, int> volleys;  // by the time at which they were fired
    std::set<const ActorEntity*> struck;
    std::set<int32_t, std::greater<>> strengths;  // of blows, in thousandths of a percent of the attack
    int blows = 0;
    int returns = 0;  // from walls
    FP firstBlow, lastBlow;
  };
  Shots& Of(uint32_t skill) { return m_shots[skill]; }

  bool HasPushed() const { return m_hasPushed; }
  bool HasSlowed() const { return m_hasSlowed; }
  bool HasBurnt() const { return m_hasBurnt; }
  bool IsOnAFoe(int32_t buff) const {
    return std::ranges::any_of(m_foes, [=](const Foe& foe) { return foe.actor.BuffMgr->FindBuff(buff) != nullptr; });
  }
  ActorEntity* NearestFoe() { return m_foes.empty() ? nullptr : &m_foes[m_foes.size() / 2].actor; }

  BattleCore::PlayerEntity* hero = nullptr;

 private:
  struct Foe {
    void OnHit(ActorEntity*, DamageInfo& damage, const SkillImpactData&, const SkillImpactSource* source) {
      if (source == nullptr) return;
      trial.m_hasBurnt |= source->m_buffId != 0 && damage.damage > 0;
      Shots& shots = trial.Of(source->m_skillId);
      const FP now = trial.m_battle.Context().time;
      if (shots.blows++ == 0) shots.firstBlow = now;
      shots.lastBlow = now;
      shots.struck.insert(&actor);
      shots.strengths.insert(damage.damage);
    }
    Trial& trial;
    ActorEntity& actor;
    BattleCore::TSVector place;
    FP speed = actor.Data->AttrData().MoveSpeed;
  };

  struct Flight {
    BattleCore::TSVector position, step{};
  };

  void WatchShots(BattleContext& context) {
    using enum EntityTypeDefine;
    const auto note = [this, &context](EntityTypeDefine, BattleCore::Entity& bullet) -> BattleCore::IEntityVisual* {
      Shots& shots = Of(dynamic_cast<BattleCore::Bullet&>(bullet).SkillId());
      m_flights.erase(&bullet);
      ++shots.count;
      ++shots.volleys[context.time];
      return nullptr;
    };
    for (const auto kind : {EntityFlyBullet, EntityLightChainBullet, EntityRayBullet, EntityShootPointBullet}) {
      context.visualFactory.RegVisualFactory(kind, note, [](EntityTypeDefine, BattleCore::IEntityVisual*) {});
    }
  }

  std::map<uint32_t, Shots> m_shots;
  std::map<const BattleCore::Entity*, Flight> m_flights;
  std::deque<Foe> m_foes;
  bool m_hasPushed = false;
  bool m_hasSlowed = false;
  bool m_hasBurnt = false;
  BattleCore::TestBattle m_battle;
};

constexpr std::array kNumerals = {"一", "二", "三", "四", "五", "六", "七", "八", "九"};

// "三成" becomes "30%", "两成半" 25%, "五道" 5道.
std::string WithDigits(std::string text) {
  text = ReplaceAll(text, "两", "二");
  for (size_t i = 0; i < kNumerals.size(); ++i) text = ReplaceAll(text, kNumerals[i], std::to_string(i + 1));
  text = std::regex_replace(text, std::regex("([0-9])成半"), "$015%");
  text = std::regex_replace(text, std::regex("([0-9])成"), "$010%");
  return std::regex_replace(text, std::regex("[|\n]"), "");
}

// What a row's gifts do, measured when somebody asks for it.
class Measured {
 public:
  Measured(const Gifts& gifts, int seconds, Company company) : m_gifts(gifts), m_seconds(seconds), m_company(company) {}

  // The skills' shots, or else those of the sword that the gifts change.
  Trial::Shots& Shots() {
    if (!m_trial) Begin();
    for (const uint32_t skill : m_gifts.skills) {
      if (m_trial->Of(skill).count > 0) return m_trial->Of(skill);
    }
    return m_trial->Of(kSword);
  }
  int Seconds() const { return m_seconds; }
  int SwordBlows() { return Shots(), m_trial->Of(kSword).blows; }

  const Trial& Fight() { return Shots(), *m_trial; }

  // What a blow takes, in percent of the attack. All are of one strength, unless the text says that they get weaker.
  double Strength() {
    const auto& strengths = Shots().strengths;
    return strengths.size() == 1 || m_gifts.isSpent ? 100.0 * *strengths.begin() / kAttack : 0;
  }
  double LossFromFoeToFoe() { return 100 - 100.0 * *std::next(Shots().strengths.begin()) / *Shots().strengths.begin(); }
  // Counts one cast, one occasion or one attack.
  double ShotsAtOnce() {
    const Trial::Shots& shots = Shots();
    if (m_gifts.skills.empty()) {
      Trial bare;
      bare.Run(m_seconds);
      return 1.0 * shots.count / bare.Of(kSword).count;
    }
    const bool isCastOnce = Table<ResDef::SkillBaseConfg>().Find(*m_gifts.skills.begin())->SkillType == 0 &&
                            !m_gifts.skills.contains(kSword);
    return isCastOnce ? shots.count : 1.0 * shots.count / shots.volleys.size();
  }
  double SecondsBetweenVolleys() {
    FP least = m_seconds;
    FP last = -m_seconds;
    for (const auto& [time, count] : Shots().volleys) least = std::min(least, time - std::exchange(last, time));
    return least.AsFloat();
  }
  // For each chance that the hero has.
  double Luck() {
    const double chances = m_gifts.isTimed ? m_seconds / SecondsBetweenVolleys() : SwordBlows();
    return 100 * Shots().volleys.size() / chances;
  }

  ActorEntity& Wearer() {
    if (m_wearer) return *m_wearer->hero;
    m_wearer.emplace(Company::Nobody);
    ActorEntity& hero = *m_wearer->hero;
    m_bare = hero.Data->AttrData();
    hero.Data->SetHP(1);  // so that he can be healed
    for (const uint32_t buff : m_gifts.buffs) hero.BuffMgr->AddBuff(buff, &hero);
    m_worn = hero.Data->AttrData();
    for (const JsonValue& bonus : m_gifts.attributes) {
      m_worn.AddAttrElem(static_cast<ResDef::ActorAttrDataType>(bonus["DataType"].AsInt()),
                         FP::FromFloat(bonus["Value"].AsFloat()),
                         static_cast<ResDef::ActorAttrAddType>(bonus["AddType"].AsInt()));
    }
    return hero;
  }
  double GrowthOfTokens() const { return m_gifts.growthOfTokens; }
  double Gain(auto ActorAttrValues::* attribute) {
    Wearer();
    return FP(m_worn.*attribute - m_bare.*attribute).AsFloat();
  }
  // In percent of what a bare hero has.
  double Growth(auto ActorAttrValues::* attribute) { return 100 * Gain(attribute) / FP(m_bare.*attribute).AsFloat(); }
  struct Healing {
    double seconds = 0;  // until it comes
    double percent = 0;
  };
  Healing NextHealing() {
    BattleCore::ActorData& data = *Wearer().Data;
    double seconds = 0;
    for (; data.HP() == 1 && seconds < 20; seconds += 0.1) m_wearer->Run(FP::EN1);
    return {seconds, 100.0 * data.HP() / data.AttrData().MaxHP};
  }
  // None for one that a skill names but never gives.
  double SecondsOfBuff() {
    if (!m_gifts.skills.empty() && (Shots(), !m_trial->IsOnAFoe(*m_gifts.buffs.begin()))) return 0;
    const BattleCore::BuffManger& buffs = *Wearer().BuffMgr;
    double seconds = 0;
    for (; buffs.FindBuff(*m_gifts.buffs.begin()) != nullptr && seconds < 20; seconds += 0.1) m_wearer->Run(FP::EN1);
    return seconds;
  }
  // The part of his life, in percent, below which every blow against a foe is critical.
  double LifeOfEasyPrey() {
    Trial foes;
    int percent = 0;
    ActorEntity& prey = *foes.hero;
    do prey.Data->SetHP(prey.Data->AttrData().MaxHP / 100 * ++percent);
    while (percent < 100 && Wearer().BuffMgr->ProcessCritRatio(&prey) >= 1);
    return percent;
  }

 private:
  void Begin() {
    m_trial.emplace(m_company);
    BattleCore::SkillCaster& caster = *m_trial->hero->Caster;
    for (const uint32_t change : m_gifts.changesOfTheAttack) caster.SubSkills()->AddSubSkillId(change);
    caster.SubSkills()->ApplyAllSubSkill();
    for (const uint32_t skill : m_gifts.skills) caster.PlaySkill(skill, m_trial->NearestFoe());
    if (m_company == Company::Nobody && m_gifts.skills.empty()) caster.PlaySkill(kSword);
    m_trial->Run(m_seconds);
  }

  const Gifts& m_gifts;
  int m_seconds;
  Company m_company;
  std::optional<Trial> m_trial, m_wearer;
  ActorAttrValues m_bare, m_worn;
};

struct Claim {
  const char* words;  // "#" is the number; without one, it only has to be so
  std::function<double(Measured&)> measure;
  double tolerance = 0.02;  // of the number
};

// An earlier one takes its words out of the text.
const std::vector<Claim>& Claims() {
  using A = ActorAttrValues;
  using M = Measured;
  static const std::vector<Claim> claims = {
      {"每剑的伤害降低#%", [](M& it) { return 100 - it.Strength(); }},
      {"逐敌减#%", &M::LossFromFoeToFoe},
      {"护罩，可抵挡相当于生命上限#%的伤害",
       [](M& it) { return 100.0 * it.Wearer().Data->Shield() / it.Wearer().Data->AttrData().MaxHP; }},
      {"#%(?:攻击)?(?:的)?伤害", &M::Strength},
      {"每隔#秒", &M::SecondsBetweenVolleys},
      {"有#%几率", &M::Luck, 0.2},
      {"(?:再连跳|再折射|跃向另外)#", [](M& it) { return it.Shots().struck.size() - 1.0; }},
      {"(?:至多|连击)#(?:个|名)", [](M& it) { return 1.0 * it.Shots().struck.size(); }},
      {"绕身#秒", [](M& it) { return (it.Shots().lastBlow - it.Shots().firstBlow).AsFloat(); }, 0.1},
      {"各多发#道", [](M& it) { return (it.ShotsAtOnce() - 1) / 2; }, 0.1},
      {"(?:多出|多攻)#(?:道|轮)", [](M& it) { return it.ShotsAtOnce() - 1; }, 0.1},
      {"#(?:圈|扇)", [](M& it) { return 1.0 * it.Shots().volleys.size(); }},
      {"#(?:道|团|片|枚|柄|口|朵|镖|剑)", &M::ShotsAtOnce, 0.1},

      {"行令的属性提升#%", [](M& it) { return 100 * it.GrowthOfTokens(); }},
      {"攻击与生命上限各提高#%", [](M& it) { return std::min(it.Growth(&A::Damage), it.Growth(&A::MaxHP)); }},
      {"攻击(?:力|再|便)*(?:提高|\\+)#%", [](M& it) { return it.Growth(&A::Damage); }},
      {"生命(?:上限提高|\\+)#%", [](M& it) { return it.Growth(&A::MaxHP); }},
      {"生命上限降低#%", [](M& it) { return -it.Growth(&A::MaxHP); }},
      {"移动速度提高#%|移速\\+#%", [](M& it) { return it.Growth(&A::MoveSpeed); }},
      {"移动速度降低#%", [](M& it) { return -it.Growth(&A::MoveSpeed); }},
      {"间隔缩短#%", [](M& it) { return -it.Growth(&A::AttackSpeed); }},
      {"#%攻击造成双倍伤害", [](M& it) { return 100 * it.Gain(&A::CritAtkRatio) * it.Gain(&A::CritAtkMulti); }},
      {"暴击(?:率|几率)(?:提高|\\+)#%", [](M& it) { return 100 * it.Gain(&A::CritAtkRatio); }},
      {"暴击伤害(?:提高|\\+)#%", [](M& it) { return 100 * it.Gain(&A::CritAtkMulti); }},
      {"闪避(?:率|几率)(?:提高|\\+)#%|#%攻击会被它闪过", [](M& it) { return 100 * it.Gain(&A::DodgeRatio); }},
      {"触发率提高#%", [](M& it) { return 100 * it.Gain(&A::RuleAddFaBaoTriggerRatio); }},
      {"伤害(?:再)?(?:降低|减少)#%",
       [](M& it) {
         return 100 * std::min(it.Gain(&A::BulletDamageReduceRatio), it.Gain(&A::CollisionDamageReduceRatio));
       }},
      {"撞击造成的伤害提高#点", [](M& it) { return it.Gain(&A::CollisionDamageAdd); }},
      {"火系攻击提高#点", [](M& it) { return it.Gain(&A::FireAtk); }},
      {"金系攻击提高#点", [](M& it) { return it.Gain(&A::MetalAtk); }},
      {"木系攻击提高#点", [](M& it) { return it.Gain(&A::WoodAtk); }},
      {"水系攻击提高#点", [](M& it) { return it.Gain(&A::WaterAtk); }},
      {"土系攻击提高#点", [](M& it) { return it.Gain(&A::EarthAtk); }},
      {"每#秒恢复", [](M& it) { return it.NextHealing().seconds; }, 0.05},
      {"恢复#%|恢复生命#%|1条血的#%|^#%的生命", [](M& it) { return it.NextHealing().percent; }},
      {"持续#秒|#秒内", &M::SecondsOfBuff, 0.1},
      {"生命不足#%的敌人", &M::LifeOfEasyPrey, 0.05},

      {"终日绕身", [](M& it) { return it.Shots().lastBlow > it.Seconds() - 1; }},
      {"[向往]8方", [](M& it) { return it.Shots().count >= 8; }},
      {"穿透|贯穿", [](M& it) { return it.Shots().blows > it.Shots().count; }},
      {"弹向附近|之间跳跃|连锁", [](M& it) { return it.Shots().struck.size() - 1.0; }},
      {"步履迟缓", [](M& it) { return it.Fight().HasSlowed(); }},
      {"点燃", [](M& it) { return it.Fight().HasBurnt(); }},
      {"震退|击退", [](M& it) { return it.Fight().HasPushed(); }},
  };
  return claims;
}

class Descriptions : public testing::Test {
 protected:
  // Gives each description with what it describes.
  static void ForEach(const std::function<void(std::string text, const Gifts& gifts)>& check) {
    const GiftFinder finder;
    std::set<std::tuple<std::string, decltype(Gifts::skills), decltype(Gifts::buffs)>> seen;
    for (const RecordType* table : Catalog::ClientTables()) {
      for (const ContentRow& row : ContentRowsOf(*table)) {
        Gifts gifts = finder.Of(table->name, row.fields);
        const bool isPick = table == &ResDef::RandomSkillLibraryConfig::kType && row.fields["RewardID"].AsInt() == 0;
        EXPECT_FALSE(isPick && gifts.IsEmpty()) << row.place;
        for (const JsonMember& column : row.fields.Members()) {
          const std::string& text = column.value.AsString();
          if (gifts.IsEmpty() || !Contains(column.key, "Des") || text.empty()) continue;
          if (!seen.emplace(text, gifts.skills, gifts.buffs).second) continue;
          SCOPED_TRACE(row.place + ": " + text);
          gifts.isTimed = Contains(text, "每隔");
          gifts.isSpent = Contains(text, "逐敌减");
          check(WithDigits(text), gifts);
        }
      }
    }
    const JsonValue cellar = ReadContent("standin/cellar/floors.json");
    for (const JsonValue& buff : cellar["buffs"].Items()) {
      SCOPED_TRACE("standin/cellar/floors.json: " + buff["text"].AsString());
      check(buff["text"].AsString(), {.buffs = {static_cast<uint32_t>(buff["id"].AsInt())}});
    }
  }

  // Takes the claim out of the text.
  static void Check(const Claim& claim, std::string& text, Measured& measured) {
    const std::regex words(ReplaceAll(claim.words, "#", "([0-9.]+)"));
    std::smatch found;
    if (!std::regex_search(text, found, words)) return;
    const auto number = std::find_if(found.begin() + 1, found.end(), [](const auto& group) { return group.matched; });
    const double is = claim.measure(measured);
    if (number == found.end()) {
      EXPECT_GT(is, 0) << found.str();
    } else {
      const double said = std::stod(*number);
      EXPECT_NEAR(is, said, said * claim.tolerance) << found.str();
    }
    text = found.prefix().str() + found.suffix().str();
  }

  BattleCore::TestDriver m_driver;
};

TEST_F(Descriptions, CountWhatTheirThingsDo) {
  ForEach([](std::string text, const Gifts& gifts) {
    Measured measured(gifts, Contains(text, "几率") ? 300 : 10, Company::Foes);
    for (const Claim& claim : Claims()) Check(claim, text, measured);
    EXPECT_FALSE(!gifts.skills.empty() && measured.Shots().strengths.contains(0)) << "a blow that hurts nobody";
    EXPECT_FALSE(std::regex_search(text, std::regex("[0-9](?:%|秒)"))) << "nobody measures " << text;
  });
}

TEST_F(Descriptions, CountHowOftenWallsThrowAShotBack) {
  for (const int side : {-1, 1}) {
    m_driver.AddBox({side * 3, 0}, {1, 9});
    m_driver.AddBox({0, side * 3}, {9, 1});
  }
  const Claim returns = {"折返(?:，至多)?#次",
                         [](Measured& it) { return 1.0 * it.Shots().returns / it.Shots().count; }};
  ForEach([&](std::string text, const Gifts& gifts) {
    Measured measured(gifts, 3, Company::Nobody);
    Check(returns, text, measured);
  });
}

}  // namespace
}  // namespace StandIn
