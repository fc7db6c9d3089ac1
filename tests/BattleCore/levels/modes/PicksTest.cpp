// What the content offers a hero within a battle, walked row by row in running battles.
#include <gmock/gmock.h>

#include <regex>

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SubSkillMgr.h"
#include "BattleCore/kernel/config/PvpConfigMgr.h"
#include "BattleCore/levels/items/CollectItemEntity.h"
#include "BattleCore/levels/rewards/LevelRandomSkillCtrl.h"
#include "GameProto/BattleCore/BootyConfig.h"
#include "GameProto/BattleCore/CollectItemWaveConfig.h"
#include "GameProto/BattleCore/MiJingMonsterConfig.h"
#include "GameProto/ResDef/BianShenBaseConfig.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelBaseConfig.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/RandomSkillConfig.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/ResDef/RandomSkillType.h"
#include "GameProto/ResDef/WeaponConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"
#include "Support/BattleCore/GameActors.h"

namespace BattleCore {
namespace {

using enum LevelLogicType;
using Picks = std::vector<uint32_t>;

constexpr int32_t kTicksPerSecond = 30;
// More levels than a fight of any mode brings.
constexpr int kMostLevels = 16;

// The chapter must have at least one row, since front() is taken of the result. Chapter types
// without a case of their own count as the normal mode.
LevelLogicType ModeOf(int32_t chapterId) {
  const auto rows = Table<ResDef::ChapterConfig>().Where(&ResDef::ChapterConfig::ChapterID, chapterId);
  switch (static_cast<ResDef::ChapterType>(rows.front()->ChapterType)) {
    case ResDef::ChapterType::CHAPTER_TYPE_PVP: return PVPLevelType;
    case ResDef::ChapterType::CHAPTER_TYPE_MIJING: return MiJingLevelType;
    case ResDef::ChapterType::CHAPTER_TYPE_GUARD_BLITZ: return GuardBlitzLevelType;
    default: return NormalLevelType;
  }
}

// The modes with all that any of their chapters offers.
std::map<LevelLogicType, std::set<uint32_t>> Offers() {
  // Chapters and difficulties of one mode are merged and repeats fall together, so a pair taken
  // from a set may be one that no single chapter offers.
  std::map<LevelLogicType, std::set<uint32_t>> offers;
  for (const ResDef::RandomSkillConfig& row : Table<ResDef::RandomSkillConfig>()) {
    offers[ModeOf(row.ChapterID)].insert(row.RandomSkillLibraryId);
  }
  return offers;
}

std::string NameOf(uint32_t pick) {
  return Format("{0} {1}", pick, Table<ResDef::RandomSkillLibraryConfig>().Get(pick)->Name);
}

// A hero who stands still before one foe, with another behind that one. All his blows are critical, so luck has no say.
class Duel {
 public:
  // The foes stand straight ahead at distance and distance + 2: for 4 that is 4 and 6. In a match
  // they are players with roles 2 and 3 on the two sides after SidePvp1, so that they are enemies
  // of the hero and of each other; in the other modes they are spawned monsters.
  Duel(LevelLogicType mode, const Picks& picks, FP distance, uint32_t attackSkill = 0)
      : m_battle({.fps = kTicksPerSecond, .start = {.LevelType = mode}}) {
    PlayerCreateParam role = Fighter(1);
    role.m_baseAttrData.Damage = 1000;
    role.m_baseAttrData.FireAtk = 1000;
    role.SelectSkillList.assign(picks.begin(), picks.end());
    hero = Enter(role, ActorEntitySide::SidePvp1, {});
    if (attackSkill != 0) hero->ChangeMainSkill({attackSkill});
    for (const FP place : {distance, distance + 2}) {
      if (mode == PVPLevelType) {
        const int number = static_cast<int>(m_foes.size()) + 1;
        const auto side = static_cast<ActorEntitySide>(static_cast<int>(ActorEntitySide::SidePvp1) + number);
        m_foes.push_back(Enter(Fighter(number + 1), side, {0, 0, place}));
      } else {
        m_foes.push_back(m_battle.Spawn({.position = {0, 0, place}, .maxHp = kHp}));
      }
    }
  }

  int64_t DamageIn(int32_t seconds) {
    m_battle.Tick(seconds * kTicksPerSecond);
    return hero->RealTotalDamage();
  }
  // He learns as in a mode whose offers come in the midst of a fight.
  void Learn(uint32_t pick) {
    hero->LearnSkill(pick);
    hero->Caster->SubSkills()->ApplyAllSubSkill();
    m_battle.Tick(2 * kTicksPerSecond);
  }

  PlayerEntity* hero = nullptr;

 private:
  static constexpr int32_t kHp = 100'000'000;

  // The Damage of 0 is what the foes keep; the constructor raises it to 1000 for the hero alone.
  // HP and MaxHP are set together, so a fighter enters with full health.
  static PlayerCreateParam Fighter(uint64_t roleId) {
    PlayerCreateParam role = NewHero();
    role.roleId = roleId;
    role.HP = role.m_baseAttrData.MaxHP = kHp;
    role.m_baseAttrData.Damage = 0;
    role.m_baseAttrData.CritAtkRatio = 1;
    role.m_baseAttrData.CritAtkMulti = 1;
    role.m_baseAttrData.MagicFireRatio = role.m_baseAttrData.MagicIceRatio = 1;
    role.m_baseAttrData.MagicPoisonRatio = role.m_baseAttrData.MagicThunderRatio = 1;
    return role;
  }
  PlayerEntity* Enter(const PlayerCreateParam& role, ActorEntitySide pvpSide, const TSVector& place) {
    const bool isPvp = m_battle.Context().IsPvpBattle;
    auto data = ActorEntityCreateData::CreatePlayerCreateData(role, isPvp ? pvpSide : ActorEntitySide::SideAtk);
    data.SetBornPos(place, TSVector::forward);
    return dynamic_cast<PlayerEntity*>(m_battle.Actors().CreateActorEntity(data));
  }

  TestBattle m_battle;
  std::vector<ActorEntity*> m_foes;
};

class ContentPicks : public testing::Test {
 protected:
  // Two fresh duels of 20 seconds, with foes at 1 and 3 and at 4 and 6, are added up. A pick may
  // thus make good at one range what it costs at the other.
  static int64_t DealtWith(LevelLogicType mode, const Picks& picks, uint32_t attackSkill = 0) {
    return Duel(mode, picks, /*distance=*/1, attackSkill).DamageIn(20) +
           Duel(mode, picks, /*distance=*/4, attackSkill).DamageIn(20);
  }

  // One hero learns the same pick over and over, so gains pile up as in a real run, and a pick
  // that stops adding anything before the last time fails.
  static void ExpectToActEachTime(LevelLogicType mode, uint32_t pick, int times) {
    Duel duel(mode, {}, /*distance=*/4);
    ActorData& data = *duel.hero->Data;
    for (int time = 1; time <= times; ++time) {
      // Health is put at 1000 out of a hundred million in each round, so that a heal has room to
      // show; at full health it would change nothing.
      data.SetHP(1000);
      // A copy taken before learning: a reference could follow the change, and the comparison
      // would find no gain.
      const ActorAttrValues before = data.AttrData();
      duel.Learn(pick);
      const ActorAttrValues& after = data.AttrData();
      // One sign is enough: health, damage, maximum health or a shield up, or AttackSpeed down,
      // since a lower value counts as the gain there.
      EXPECT_TRUE(data.HP() > 1000 || after.Damage > before.Damage || after.MaxHP > before.MaxHP ||
                  after.AttackSpeed < before.AttackSpeed || data.Shield() > 0)
          << NameOf(pick) << " in mode " << static_cast<int>(mode) << ", time " << time;
    }
  }

  TestDriver m_driver;
};

// A blow more or less within the time is no loss.
int64_t AtLeast(int64_t damage) { return damage * 97 / 100; }

// Pairs run in both orders, as it may matter what is learned first. The second pick is measured
// against the first alone and not against the bare hero, so a gain by the first cannot hide a loss
// by the second. Three picks make 1 + 3 + 6 = 10 measurements of two duels.
TEST_F(ContentPicks, NoneLowersWhatTheHeroDealsAloneOrAfterAnyOther) {
  for (const auto& [mode, picks] : Offers()) {
    const int64_t bare = DealtWith(mode, {});
    for (const uint32_t first : picks) {
      const int64_t withOne = DealtWith(mode, {first});
      // AtLeast forgives three per cent: with a bare 1000, a result of 970 passes and 969 fails.
      EXPECT_GE(withOne, AtLeast(bare)) << NameOf(first) << " in mode " << static_cast<int>(mode);
      for (const uint32_t second : picks) {
        if (second == first) continue;
        EXPECT_GE(DealtWith(mode, {first, second}), AtLeast(withOne))
            << NameOf(second) << " after " << NameOf(first) << " in mode " << static_cast<int>(mode);
      }
    }
  }
}

TEST_F(ContentPicks, NoneLowersWhatAWeaponOrATransformationDeals) {
  std::vector<uint32_t> attacks;
  for (const ResDef::WeaponConfig& weapon : Table<ResDef::WeaponConfig>()) attacks.push_back(weapon.AttackSkillID);
  for (const auto& form : Table<ResDef::BianShenBaseConfig>()) attacks.push_back(form.SkillID);
  // The set is copied out, because Offers() returns a temporary and a reference into it would
  // dangle.
  const std::set<uint32_t> picks = Offers()[NormalLevelType];
  for (const uint32_t attack : attacks) {
    const int64_t bare = DealtWith(NormalLevelType, {}, attack);
    // A skill that deals nothing would let the comparison below pass whatever the pick, as
    // AtLeast(0) is 0.
    EXPECT_GT(bare, 0) << attack;
    for (const uint32_t pick : picks) {
      EXPECT_GE(DealtWith(NormalLevelType, {pick}, attack), AtLeast(bare)) << NameOf(pick) << " with skill " << attack;
    }
  }
}

// A match lets a player be hurt only so often (PlayerMinImpactDurTime), so a weak blow may stand in a strong one's way:
// that depends on how long both fly.
TEST_F(ContentPicks, NoTreasureOrAutomatonLowersWhatItsOwnerDealsInAMatch) {
  for (int metres = 1; metres <= 12; ++metres) {
    const auto dealtWith = [&](const Picks& picks) { return Duel(PVPLevelType, picks, metres).DamageIn(40); };
    const int64_t bare = dealtWith({});
    for (const ResDef::RandomSkillLibraryConfig& gear : Table<ResDef::RandomSkillLibraryConfig>()) {
      // The library is walked as a whole, whether or not a chapter offers the row; entries for
      // pets are passed over.
      if (gear.Type != ResDef::RandomSkillType::AttachSkillIDType || gear.IsPetUse) continue;
      EXPECT_GE(dealtWith({gear.ID}), AtLeast(bare)) << NameOf(gear.ID) << " at " << metres << " m";
    }
  }
}

// The chapters' are the server's to add.
TEST_F(ContentPicks, ThoseThatMayBeTakenAgainActEachTime) {
  for (const ResDef::RandomSkillConfig& row : Table<ResDef::RandomSkillConfig>()) {
    const LevelLogicType mode = ModeOf(row.ChapterID);
    if (!row.CanRepeatSelect || mode == NormalLevelType) continue;
    ExpectToActEachTime(mode, row.RandomSkillLibraryId, kMostLevels);
  }
}

TEST_F(ContentPicks, WhatLiesAboutActsAsOftenAsItMayBeCollected) {
  std::map<uint32_t, LevelLogicType> modeOfItem;
  for (const CollectItemWaveConfig& wave : Table<CollectItemWaveConfig>()) {
    const CollectItemWaveType type{wave.WaveType};
    EXPECT_NE(type, CollectItemWaveType::GuardBlitzWaveType) << "nobody may collect there: wave " << wave.WaveID;
    for (const BootyConfig* thing : Table<BootyConfig>().Where(&BootyConfig::BootyID, wave.BootyID)) {
      modeOfItem[thing->ItemID] = type == CollectItemWaveType::PvpWaveType ? PVPLevelType : MiJingLevelType;
    }
  }
  // Without items the loop below would check nothing and still pass.
  EXPECT_FALSE(modeOfItem.empty());
  for (const auto& [itemId, mode] : modeOfItem) {
    const CollectItemConfig& item = *PvpConfigMgr::Instance().GetPvpItemCfg(itemId);
    const PvpItemFuncType type{item.FuncType};
    if (type != PvpItemFuncType::AddBuff && type != PvpItemFuncType::AddSkill) continue;
    // FuncParam is the id to learn for both kinds of item. A limit of 2 means two rounds; 0 means
    // no limit, and then kMostLevels rounds have to do.
    ExpectToActEachTime(mode, item.FuncParam, item.CollectTimesLimit > 0 ? item.CollectTimesLimit : kMostLevels);
  }
}

// Nothing is chosen between the calls, so one control must give 1 + 16 = 17 offers of three in a
// row for each pair of chapter and difficulty.
TEST_F(ContentPicks, EveryLevelOffersThree) {
  std::set<std::pair<int32_t, int32_t>> chapters;
  for (const ResDef::RandomSkillConfig& row : Table<ResDef::RandomSkillConfig>()) {
    chapters.emplace(row.ChapterID, row.Difficult);
  }
  TestBattle battle;
  for (const auto& [chapter, difficulty] : chapters) {
    LevelRandomSkillCtrl offers(battle.Context());
    offers.Init(chapter, difficulty);
    EXPECT_THAT(offers.GetFirstLevelRandomSkillParam(1).SkillList, testing::SizeIs(3)) << "chapter " << chapter;
    for (int level = 1; level <= kMostLevels; ++level) {
      EXPECT_THAT(offers.GetLvUpRandomSkillParam(1).SkillList, testing::SizeIs(3))
          << "chapter " << chapter << ", level " << level;
    }
  }
}

TEST_F(ContentPicks, InHellTwoOfAKindActivateTheSkillThatTheyName) {
  const Table<ResDef::RandomSkillLibraryConfig> picks;
  const std::vector hells = Table<ResDef::LevelBaseConfig>().Where(&ResDef::LevelBaseConfig::Difficult,
                                                                   ResDef::LevelDifficultType::DifficultHell);
  // The group captures the name between the corner brackets, which is looked up in the same
  // library further down. Descriptions without this sentence are passed over.
  const std::regex promise("炼成两重，再过一关便激活「(.*)」");
  int count = 0;
  for (const ResDef::RandomSkillLibraryConfig& pick : picks) {
    std::smatch named;
    if (!std::regex_search(pick.Desc, named, promise)) continue;
    ++count;
    for (const size_t times : {1u, 2u}) {
      TestBattle battle({.start = {.m_levelID = hells.front()->LevelID}});
      PlayerCreateParam role = NewHero();
      role.SelectSkillList.assign(times, pick.ID);
      const PlayerEntity& hero = *SpawnHero(battle, role);
      const uint32_t further = picks.Where(&ResDef::RandomSkillLibraryConfig::Name, named[1].str()).front()->ID;
      // It acts from the next stage on.
      EXPECT_EQ(Contains(hero.Data->m_activeFiveElemSkillIdList, further), times == 2)
          << NameOf(pick.ID) << ", times " << times;
    }
  }
  // If the wording in the table changed, no description might match and the loop would test
  // nothing; the fixed count turns that into a failure.
  EXPECT_EQ(count, 5);
}

TEST_F(ContentPicks, ABossOfTheRealmHitsHarderWithEachOfHisFuries) {
  for (const MiJingMonsterConfig& wave : Table<MiJingMonsterConfig>()) {
    for (const int32_t buff : wave.FuriousBuffID) {
      if (buff == 0) continue;
      TestBattle battle;
      ActorEntity* boss = battle.Spawn();
      for (int time = 1; time <= 3; ++time) {
        const FP before = boss->Data->AttrData().Damage;
        boss->BuffMgr->AddBuff(buff, nullptr);
        // The gain must still be there after ten seconds, and on top of what the rounds before
        // brought, since the old damage is read anew each time.
        battle.Tick(10 * kTicksPerSecond);
        EXPECT_GT(boss->Data->AttrData().Damage, before) << "wave " << wave.WaveID << ", time " << time;
      }
    }
  }
}

}  // namespace
}  // namespace BattleCore
