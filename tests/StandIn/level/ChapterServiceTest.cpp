/*
 * Drives chapter runs through a Server and checks what it grants, refuses, pays and remembers. A
 * test starts a run, lets the pilot play the stage that was pushed and hands in the resulting
 * claim; the answer, the messages since the last TakeCommands and the kept run show what the
 * server made of it. Refusals come back as text, empty for success, while a claim that fails the
 * check is answered with kOutOfStep. The order matters: a start, a won stage, the gate to the next
 * one, and at last the result.
 */
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "Engine/Io/Files.h"
#include "GameProto/BattleCore/FrameCmdType.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/codec/RecordJson.h"
#include "GameProto/net/CSFinGuideReq.h"
#include "GameProto/net/GmBattleMessages.h"
#include "GameProto/net/LingQiMessages.h"
#include "GameProto/net/StageResult.h"
#include "GameProto/net/VerificationMessages.h"
#include "QorFixLib/FP.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "StandIn/level/ChapterFixture.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/level/StageCheck.h"

namespace StandIn {
namespace {

using BattleCore::FrameCmdType;
using testing::ElementsAre;
using testing::IsEmpty;
using Claim = net::CSLevelFinStageClientData;

// Gives the count of one entry and does not add up several of the same type; a missing type counts
// as 0.
int CountIn(const RewardList& rewards, ResDef::BootyItemType type) {
  const auto* found = FindIn(rewards.AwardItem, &net::CSBootyAwardItem::AwardItemType, type);
  return found != nullptr ? found->AwardItemCnt : 0;
}

class Chapters : public ChapterFixture {
 protected:
  // Stage 0 has no monsters.
  void EnterFirstFight() {
    // When ASSERT_EQ fails it leaves only this helper: gostage is skipped, but the calling test
    // goes on.
    ASSERT_EQ(Start(), "");
    Gm("gostage 1");
  }

  void ReportHp(int hp) { m_role->Try(net::CSReportLevelRunDataReq{{.Hp = hp, .Shield = 500}}); }
  std::string Relive() { return m_role->Refusal(net::CSLevelReliveReq{Stage().Stage, Stage().MapID}); }
};

TEST_F(Chapters, AStartTakesStaminaAndBringsTheRolesOwnHero) {
  OnBattleData(*m_server, [](const Player&, net::CSBattleLevelPlayData& hero) { hero.BaseData.WingData.WingID = 7; });
  // Read before the refused starts, so the difference of exactly 5 further down also shows that
  // none of them cost anything.
  const uint32_t stamina = Base().Stma;
  for (const net::ChapterInfo closed : {net::ChapterInfo{0, 1}, {2, 1}, {1, 2}}) {
    EXPECT_EQ(Start(closed.ChapterID, closed.Difficult), "该章节尚未解锁");
  }
  EXPECT_EQ(Start(99), "没有这个章节");
  m_role->TakeCommands();

  ASSERT_EQ(Start(), "");
  EXPECT_THAT(m_role->TakeCommands({2021, 4101, 4122}), ElementsAre(2021, 4101, 4122));
  EXPECT_EQ(Base().Stma, stamina - 5);
  EXPECT_EQ(Stage().BattleStatus, 4);
  EXPECT_EQ(Stage().StartTime, m_server->Now());
  EXPECT_EQ(Hero().BaseData.RoleID, Base().RoleID);
  EXPECT_EQ(Hero().BaseData.WingData.WingID, 7u);
  EXPECT_EQ(Hero().ActorRunData.Hp, m_role->Role().data.AttrData.MaxHP);
  // The raw value of a fixed-point number with 32 fraction bits: a damage of 3 is 3 << 32. It is
  // widened to 64 bits first, as a 32-bit value cannot be shifted that far.
  EXPECT_EQ(Hero().AttrData.Damage, int64_t{m_role->Role().data.AttrData.Damage} << 32);
  EXPECT_EQ(Hero().AttrData.CritAtkRatio, BattleCore::FP::FromFloat(0.05f).RawValue());

  // One less than the 5 that a start costs. The refused start must not touch the open run, which
  // is still being fought afterwards.
  Act([](Player& player) { player.Base().Stma = 4; });
  EXPECT_EQ(Start(), "体力不足");
  EXPECT_TRUE(Kept().IsFighting());
}

TEST_F(Chapters, WhoseLineBrokeAtTheGuidesLastGateGetsItsRewardWithHisFirstChapter) {
  // Puts the role back to an unfinished guide. The first start settles it with 500 gold, and
  // neither the late request nor a second start may pay that again.
  Act([](Player& player) { player.Base().IsFinGuide = 0; });
  const uint32_t gold = Base().Gold;
  ASSERT_EQ(Start(), "");
  EXPECT_EQ(Base().Gold, gold + 500);
  EXPECT_EQ(m_role->Refusal(net::CSFinGuideReq{}), "");
  ASSERT_EQ(Start(), "");
  EXPECT_EQ(Base().Gold, gold + 500);
}

TEST_F(Chapters, TheResultComesBeforeItsRewardsWhichArePaidOnceAndOpenTheNextChapter) {
  Gm("setlevel 30");
  Act([](Player& player) { player.Data().EquipData.EquipList[0].Detail.EquipDetail.Level = 100; });
  const uint32_t gold = Base().Gold;
  Start();
  m_role->TakeCommands();
  const net::CSFinChapterRes result = PlayOn();
  ASSERT_EQ(result.IsFinChapter, 1);
  const std::vector<uint16_t> commands = m_role->TakeCommands();
  const auto resultPlace = std::ranges::find(commands, 4106);
  // find gives the first 2021, so a distance of 1 means that none came before the result and that
  // one follows it directly. Without a 4106 the distance could not be positive.
  EXPECT_EQ(std::ranges::find(commands, 2021) - resultPlace, 1);
  EXPECT_EQ(result.Stage, 6);
  EXPECT_THAT(result.DefeatGlobal, testing::AllOf(testing::Gt(10), testing::Lt(50))) << "many have cleared it before";
  EXPECT_EQ(CountIn(result.BootyAwardList, ResDef::BootyItemType::BOOTY_ITEM_TYPE_EXP), 6 * 8 + 20);
  EXPECT_GT(result.PlayerStatDataList[0].TotalDamage, 3000);

  // Asking for the end again must give the same result in each field. The gold is compared only
  // after that, so a second payment would show.
  EXPECT_TRUE(ToJson(End()) == ToJson(result));
  EXPECT_EQ(Base().Gold, gold + CountIn(result.BootyAwardList, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOLD));
  EXPECT_EQ(m_role->Role().data.LevelData.ChapterDataList[0].MaxPassStage, 6);
  EXPECT_EQ(Start(2), "");
  EXPECT_EQ(Start(1, 2), "该章节尚未解锁");
  Gm("finchapter 2");
  EXPECT_EQ(Start(1, 2), "");
}

TEST_F(Chapters, WhoHasBeatenNobodyHasClearedNothingButLeavesTheFirstLevel) {
  Start();
  // Stage 0 has no monsters and can be won without a kill. It counts as no progress, yet the role
  // ends up at level 2.
  Report(PlayStage(Kept().open.push).claim);
  const net::CSFinChapterRes result = End();
  EXPECT_EQ(result.Stage, 0);
  EXPECT_EQ(result.DefeatGlobal, 0);
  EXPECT_EQ(m_role->Role().data.LevelData.ChapterDataList[0].MaxPassStage, 0);
  EXPECT_EQ(Base().Level, 2);
}

TEST_F(Chapters, TheRolesBonusesGivePicksHealthGoldAndExperience) {
  using enum ResDef::ActorAttrDataType;
  // A quarter on top of three gains, and two skills to begin with. 400 gold becomes 400 * 1.25 =
  // 500, the healing is maxHp / 4, and the three events are the level's own and the two extra.
  OnAttributes(*m_server, [](const Player&, Attributes& sum) {
    for (const auto type : {LevelUpRecoverHp, AddExpRatio, AddGetMoneyRatio}) sum.Add(type, 0.25f);
    sum.Add(InitSkillCount, 2);
  });
  Gm("setlevel 2");
  Start();
  // Changes the kept run, and the stage is then played from that kept push. Played from the one
  // sent earlier, the hero would begin with other HP than the server counts with.
  Act([](Player& player) {
    ChapterRun& run = player.Kept<ChapterRun>();
    run.open.push.PlayerData[0].PlayerData.ActorRunData.Hp = 100;
    run.booty = Rewards::Money(ResDef::CurrencyType::CURRENCY_GOLD, 400);
  });
  const int32_t maxHp = Hero().AttrData.MaxHP;

  // The first stage gives one level.
  EXPECT_EQ(Report(PlayStage(Kept().open.push).claim).PlayerList[0].EventList.size(), 3u);
  EXPECT_EQ(m_role->Last<net::CSNotifyLevelAttrKvData>().PlayerData[0].ActorRunData.Hp, 100 + maxHp / 4);
  const RewardList booty = End().BootyAwardList;
  EXPECT_EQ(CountIn(booty, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOLD), 500);
  EXPECT_EQ(CountIn(booty, ResDef::BootyItemType::BOOTY_ITEM_TYPE_EXP), 10);
}

TEST_F(Chapters, ARunPaysNoMoreThanItsChapterAllows) {
  Start();
  Act([](Player& player) { player.Kept<ChapterRun>().booty = Rewards::Parse("铜钱×999999, 元宝×9999"); });
  const ResDef::ChapterConfig& chapter = Kept().Row();
  const RewardList booty = End().BootyAwardList;
  EXPECT_EQ(CountIn(booty, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOLD), chapter.FinMaxGold);
  EXPECT_EQ(CountIn(booty, ResDef::BootyItemType::BOOTY_ITEM_TYPE_DIAMOND), chapter.FinMaxDiamond);
}

// Without MP for it the skill changes nothing, and still it is no command that he could have given.
void AddCast(Claim& claim, uint32_t skillId) {
  // Unpacks the claim's own record, adds one cast and packs it again, so the record stays well
  // formed and only the cast can be objected to. A failed ASSERT returns early and leaves the
  // claim as it was.
  BattleCore::InputCmdDataSet record;
  PbReadBuf bytes({claim.InputData.Data.data(), claim.InputData.Data.size()});
  ASSERT_TRUE(record.FromSerilizeData(bytes));
  BattleCore::BattleFrameCmd cmd;
  cmd.Type = static_cast<uint8_t>(FrameCmdType::FRAME_CMD_SKILL);
  cmd.Data.Skill.SkillID = skillId;
  record.PlayerSets().at(0).AddCmd(5, cmd);
  PbWriteBuf packed(1 << 16);
  int32_t moveTicks = 0;
  ASSERT_TRUE(record.ToSerilizeData(packed, moveTicks));
  claim.InputData.Data.assign(packed.getUsedBytes());
}

TEST_F(Chapters, EveryForgeryIsRefusedAndTheHonestClaimStillCounts) {
  EnterFirstFight();
  const Claim honest = PlayStage(Stage()).claim;
  const auto forged = [&](void (*change)(Claim&)) {
    Claim claim = honest;
    change(claim);
    return claim;
  };
  // Here the pilot plays from an altered push. Record and result then agree with each other, and
  // only a comparison with what the server itself sent can tell the difference.
  const auto playedFrom = [&](void (*change)(net::CSLevelNotifyEnterStage&)) {
    net::CSLevelNotifyEnterStage push = Stage();
    change(push);
    return PlayStage(push).claim;
  };
  const std::pair<const char*, Claim> forgeries[] = {
      {"HP", forged([](Claim& c) { ++c.PlayerRunCheckData.PlayerRunData[0].HP; })},
      {"more gold",
       forged([](Claim& c) { c.PlayerRunCheckData.PlayerRunData[0].BootyAwardList.AwardItem[0].AwardItemCnt *= 2; })},
      {"more drops", forged([](Claim& c) {
         c.PlayerRunCheckData.PlayerRunData[0].BootyAwardList.AwardItem.push_back({1, 2005, 1});
       })},
      {"version", forged([](Claim& c) { ++c.BattleVersion; })},
      {"tick rate", forged([](Claim& c) { c.StartParam.Fps = 0; })},
      {"a cut record", forged([](Claim& c) { c.InputData.Data.resize(c.InputData.Data.size() - 1); })},
      {"an endless record", forged([](Claim& c) { c.InputData.Data[4] = 0x7f; })},
      {"a record without its moves", forged([](Claim& c) { c.InputData.Data[8] = 0; })},
      {"a skill never learnt", forged([](Claim& c) { AddCast(c, 1003); })},
      {"not finished", PlayStage(Stage(), {.lastTick = 60}).claim},
      {"seed", playedFrom([](auto& push) { ++push.RandSeed; })},
      {"attack", playedFrom([](auto& push) { push.PlayerData[0].PlayerData.AttrData.Damage *= 10; })},
      {"map", playedFrom([](auto& push) { push.MapID = 2; })},
  };
  // All are sent while the same stage is open. None may count or close it, or the honest claim
  // further down would no longer be taken.
  for (const auto& [name, claim] : forgeries) EXPECT_EQ(Report(claim).Result.Ret, net::StageResult::kOutOfStep) << name;
  EXPECT_EQ(m_role->Ask<net::CSLevelFailStageRes>(net::CSLevelFailStageReq{forgeries[1].second}).Result.Ret,
            net::StageResult::kOutOfStep);
  // The request is granted, but the stage is still 1, so no refused claim was taken for a win.
  EXPECT_EQ(m_role->Ask<net::CSLevelOpenNextStageRes>(net::CSLevelOpenNextStageReq{}).Result.Ret, 0);
  EXPECT_EQ(Stage().Stage, 1);

  // The verdict does not look at these; nothing is taken from them.
  Claim embellished = honest;
  net::CSBattlePlayerRunData& reported = embellished.PlayerRunCheckData.PlayerRunData[0];
  reported.BootyAwardList.AwardItem[0].AwardItemType = static_cast<int>(ResDef::BootyItemType::BOOTY_ITEM_TYPE_DIAMOND);
  reported.Damage = reported.MP = 1'000'000;
  EXPECT_EQ(Report(embellished).PlayerList[0].RunData.Mp, honest.PlayerRunCheckData.PlayerRunData[0].MP);
  const net::CSFinChapterRes result = End();
  EXPECT_EQ(CountIn(result.BootyAwardList, ResDef::BootyItemType::BOOTY_ITEM_TYPE_DIAMOND), 0);
  EXPECT_EQ(result.PlayerStatDataList[0].TotalDamage, honest.PlayerRunCheckData.PlayerRunData[0].Damage);
}

TEST_F(Chapters, AnArtefactsSkillTakesTheArtefactAndFullRage) {
  constexpr uint32_t kSword = 1, kSwordSkill = 30001;
  EnterFirstFight();
  // Plays from the kept push, because enrage changes that one and not the push that the client
  // has.
  const auto report = [this] { return Report(PlayStage(Kept().open.push, {.artefactSkill = kSwordSkill}).claim); };
  const auto enrage = [this](int rage) {
    Act([rage](Player& player) {
      player.Kept<ChapterRun>().open.push.PlayerData[0].PlayerData.ActorRunData.Rage = rage;
    });
  };
  // Each of the first two attempts lacks just one condition: full rage without the artefact, then
  // the artefact with 99 rage. A refused report leaves the stage open, so the third can still win
  // it.
  enrage(100);
  EXPECT_EQ(report().Result.Ret, net::StageResult::kOutOfStep) << "another's";
  Act([](Player& player) { player.Kept<net::CSNotifyLingQiData>().LingQiList = {{.LingQiType = kSword, .Level = 1}}; });
  enrage(99);
  EXPECT_EQ(report().Result.Ret, net::StageResult::kOutOfStep) << "one is missing";
  enrage(100);
  EXPECT_EQ(report().Result.Ret, 0);
}

TEST_F(Chapters, ARepeatIsAnsweredAsBeforeAndAdvancesNothingEvenAfterARestart) {
  Start();
  EXPECT_EQ(m_role->Ask<net::CSLevelOpenNextStageRes>(net::CSLevelOpenNextStageReq{}).Result.Ret,
            net::StageResult::kOutOfStep);
  Gm("gostage 1");
  const Claim claim = PlayStage(Stage()).claim;
  const net::CSBattlePlayerRunData& left = claim.PlayerRunCheckData.PlayerRunData[0];
  const JsonValue won = ToJson(Report(claim));
  // The answer has to outlast the session: the same claim must bring the same answer, field for
  // field.
  Open();
  EXPECT_TRUE(ToJson(Report(claim)) == won);

  PassGate();
  const JsonValue next = ToJson(Stage());
  EXPECT_EQ(Stage().Stage, 2);
  EXPECT_EQ(Hero().ActorRunData.Hp, left.HP);
  EXPECT_EQ(Hero().ActorRunData.Mp, left.MP);
  EXPECT_EQ(Stage().PlayerData[0].Gold, left.BootyAwardList.AwardItem[0].AwardItemCnt);
  // Passing the gate again must give the same stage 2 as before, since the whole push is compared.
  // Even then the old claim for stage 1 gets its old answer.
  Open();
  PassGate();
  EXPECT_TRUE(ToJson(Stage()) == next);
  EXPECT_TRUE(ToJson(Report(claim)) == won);

  const net::CSLevelFailStageReq giveUp{PlayStage(Stage(), {.lastTick = 300}).claim};
  EXPECT_EQ(m_role->Refusal(giveUp), "");
  // Taken after the first surrender, so the total in the result shows whether the second one added
  // its damage again.
  const int64_t damage = Kept().damageOf.at(Base().RoleID);
  EXPECT_EQ(m_role->Refusal(giveUp), "");
  const net::CSFinChapterRes result = End();
  EXPECT_EQ(result.PlayerStatDataList[0].TotalDamage, damage);
  EXPECT_EQ(result.Stage, 2);
  EXPECT_EQ(result.IsFinChapter, 0);
  EXPECT_EQ(m_role->Refusal(giveUp), "");
  EXPECT_EQ(Start(2), "该章节尚未解锁");
}

TEST_F(Chapters, OneLeftOpenIsOfferedAtTheNextLoginAndGoesOnWithTheReportedHp) {
  EnterFirstFight();
  const int seed = Stage().RandSeed;
  uint32_t loginTime = ServedRole::kStartTime;
  // The reported HP and the HP that the stage is resumed with: 400 stays 400, 0 is raised to 1,
  // and 99'999 is cut to MaxHP.
  for (const auto& [reported, entered] : {std::pair{400, 400}, {0, 1}, {99'999, Hero().AttrData.MaxHP}}) {
    m_role->TakeCommands();
    ReportHp(reported);
    EXPECT_THAT(m_role->TakeCommands(), IsEmpty());
    // Each login comes 60 seconds after the one before. The unfinished run is not offered among
    // the first messages but within the 3 seconds skipped below; until then a start is refused.
    Open(1, "ann", loginTime += 60);
    EXPECT_THAT(m_role->TakeCommands(), testing::Not(testing::Contains(4124)));
    EXPECT_EQ(Start(), "上次的挑战尚未了结") << "a quick tap must not end it";
    m_role->Skip(3);
    EXPECT_EQ(m_role->Last<net::CSNotifyUnFinishLevelData>().Stage, 1);
    EXPECT_EQ(m_role->Ask<net::CSStartChapterRes>(net::CSContinueChapterReq{}).Stage, 1);
    EXPECT_EQ(Hero().ActorRunData.Hp, entered);
    EXPECT_EQ(Hero().ActorRunData.Shield, 0);
    EXPECT_EQ(Stage().StartTime, m_server->Now()) << "a world boss leaves him the full time";
    EXPECT_EQ(Stage().RandSeed, seed);
  }
  EXPECT_EQ(Win().Result.Ret, 0);

  // A start elsewhere ends it, and loses nothing.
  const uint32_t gold = Base().Gold;
  // The run has been offered by now, so this start is not refused. The old run's gold goes to the
  // role, and the new run begins with none.
  Start();
  EXPECT_GT(Base().Gold, gold);
  EXPECT_EQ(Stage().PlayerData[0].Gold, 0);
}

TEST_F(Chapters, AfterALostLineTheClientLearnsWhereItStands) {
  const auto reconnect = [&] {
    m_role->TakeCommands();
    Act([&](Player& player) { OnReconnect.Run(*m_server, player); });
    return m_role->TakeCommands();
  };
  const auto room = [&] {
    const auto& status = m_role->Last<net::CSNotifyLevelRoomStatus>();
    return std::pair(status.Stage, status.BattleStatus);
  };
  EXPECT_THAT(reconnect(), testing::Not(testing::Contains(4181)));
  EnterFirstFight();
  EXPECT_THAT(reconnect(), testing::Contains(4181).Times(1));
  EXPECT_EQ(room(), std::pair(1, 4));
  Win();
  reconnect();
  // After the win the status already names stage 2, with 5 in place of 4, although the gate has
  // not been passed.
  EXPECT_EQ(room(), std::pair(2, 5));

  // Brings back stage 1, which is already won: it is marked as finishing by itself and has no
  // monsters, and its gate leads on to stage 2 as usual.
  m_role->Try(net::CSForceEnterStageReq{});
  EXPECT_THAT((std::vector<int>{Stage().Stage, Stage().BattleStatus, Stage().IsCurrStageAutoFin}),
              ElementsAre(1, 4, 1));
  EXPECT_EQ(PlayStage(Stage()).claim.PlayerRunCheckData.MonsterCount, 0);
  PassGate();
  EXPECT_EQ(Stage().Stage, 2);

  m_role->Try(net::CSLevelFailStageReq{PlayStage(Stage(), {.lastTick = 30}).claim});
  EXPECT_EQ(m_role->Ask<net::CSFinChapterRes>(net::CSQueryUnFinishLevelData{}).Stage, 2);
  EXPECT_FALSE(Kept().IsUnderWay());
}

TEST_F(Chapters, OnlyARelivePaidForPassesTheCheck) {
  Start();
  Gm("gostage 5");
  // With one HP left the hero soon falls, and the pilot needs its relive. The forced entry makes
  // the next push start from that HP.
  ReportHp(1);
  m_role->Try(net::CSForceEnterStageReq{});
  const net::CSLevelFailStageReq relivedOnce{PlayStage(Stage(), {.relives = 1}).claim};
  ASSERT_EQ(relivedOnce.ClientData.PlayerRunCheckData.PlayerRunData[0].TotalReliveNum, 1);
  EXPECT_EQ(m_role->Ask<net::CSLevelFailStageRes>(relivedOnce).Result.Ret, net::StageResult::kOutOfStep);

  const uint32_t diamonds = Base().Diamond;
  // Two requests with no report of 0 HP between them count as one: the free relive is used up and
  // no diamonds are taken. After such a report the next costs 40 diamonds, and the one after that
  // is refused.
  EXPECT_EQ(Relive(), "");
  EXPECT_EQ(Relive(), "");
  EXPECT_EQ(std::pair(Base().FreeRelive, Base().Diamond), std::pair(0u, diamonds));
  ReportHp(0);
  EXPECT_EQ(Relive(), "");
  EXPECT_EQ(Base().Diamond, diamonds - 40);
  ReportHp(0);
  EXPECT_EQ(Relive(), "复活次数已用完");
  // The very claim that was refused above passes now: it uses one relive, and two have been
  // granted.
  EXPECT_EQ(m_role->Refusal(relivedOnce), "");
}

TEST_F(Chapters, EachCheckedStageLeavesAFileThatReplaysAndTestbattleGivesTheVerdict) {
  m_server->State<BattleFiles>().folder = m_folder.Path() + "/EditorData";
  EnterFirstFight();
  Win();
  const Bytes bytes = Engine::Files::Read(m_folder.Path() + "/EditorData/last");
  PbReadBuf reader(bytes);
  net::CSLevelVerifyBattleReq file;
  ASSERT_EQ(file.unpack(reader), PbError::PB_NO_ERROR);

  // Filled from the file alone, so a verdict of 0 shows that the file holds all that a replay
  // needs. One HP too many makes the verdict 4.
  net::CSGmTestBattleReq test = {0, file.StartParam, file.InputData, file.PlayerRunCheckData, file.BattleVersion};
  EXPECT_EQ(m_role->Ask<net::CSGmTestBattleRes>(test).CheckResult, 0);
  ++test.PlayerRunCheckData.PlayerRunData[0].HP;
  EXPECT_EQ(m_role->Ask<net::CSGmTestBattleRes>(test).CheckResult, 4);
}

TEST_F(Chapters, AModeBringsItsOwnEntryStartDataGatesAndResult) {
  // Holds no state of its own; the chosen gate is read from the kept run. The server calls it at
  // the entry, before a stage is sent, after a win and at the end.
  struct Hell : ChapterMode {
    void Admit(Player& player, const ResDef::ChapterConfig&) const override { player.Pay(Price::Goods(2102, 1)); }
    void PrepareStage(Player& player, net::CSLevelNotifyEnterStage& push) const override {
      push.HasHellMonsterExtAddData = 1;
      // As a fixed-point number with 32 fraction bits, 1 << 26 is 1/64.
      push.HellMonsterExtAddData = {int64_t{1} << 26, static_cast<uint8_t>(player.Kept<ChapterRun>().gateType)};
    }
    void OnStageWon(Player&, net::CSLevelFinStageRes& answer) const override { answer.StageTypeList = {1, 2, 3}; }
    void Finish(Player&, net::CSFinChapterRes& result) const override {
      // Replaces the list instead of adding to it. The role owns one 2005 afterwards, so what is
      // paid is what Finish has left in the result.
      result.BootyAwardList = Rewards::Parse("流云锦");
    }
  };
  SetHellMode(*m_server, nullptr);
  EXPECT_EQ(Start(1, 3), "该玩法尚未开放");
  SetHellMode(*m_server, std::make_shared<Hell>());
  EXPECT_EQ(Start(1, 3), "炼狱令不足");
  m_role->Give("炼狱令");
  ASSERT_EQ(Start(1, 3), "");
  EXPECT_THAT(Win().StageTypeList, ElementsAre(1, 2, 3));
  // Picks the 3 out of the types that OnStageWon offered. It reaches the next push by way of
  // gateType in the run.
  m_role->Try(net::CSLevelOpenNextStageReq{3});
  EXPECT_EQ(Stage().HellMonsterExtAddData.CurHellLevelType, 3);
  EXPECT_EQ(Win().Result.Ret, 0);  // which only monsters so weakened allow
  End();
  EXPECT_EQ(m_role->Player().CountOf(2005), 1);
}

}  // namespace
}  // namespace StandIn
