/*
 * Fixes the byte format of a recorded battle by comparing it with a known example, and checks its
 * limits and the form sent for a single tick. KnownRecord builds the same battle as kKnownBytes,
 * so the two must be changed together. Write and Read turn a refusal into an empty optional, which
 * the tests on damaged or oversized records rely on.
 */
#include <gmock/gmock.h>

#include "BattleCore/levels/input/FProtoUtil.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "GameProto/BattleCore/FrameCommands.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace BattleCore {
namespace {

using RecordBytes = std::vector<uint8_t>;

// Actor 2 moves in the ticks 1, 2, 3 and 6 of 10, and casts the skill 1001 in tick 2.
const RecordBytes kKnownBytes = {0, 0, 0, 1, 0, 0, 0,    10,   1,                       // the head
                                 0, 0, 0, 2, 0, 0, 0,    1,                             // the player
                                 0, 0, 0, 2, 3, 0, 0,    0x03, 0xE9,                    // his skill
                                 0, 0, 0, 2, 0, 0, 0,    20,                            // two runs in 20 bytes
                                 0, 0, 0, 1, 0, 3, 0,    0,    0x23, 0x28, 0x23, 0x28,  //
                                 0, 0, 0, 6, 0, 1, 0x46, 0x50};

// The bytes hold this as the tick, one byte for the kind and four for the skill: 0x03E9 is 1001.
BattleFrameCmd SkillCmd(uint32_t skillId) {
  BattleFrameCmd cmd = FProtoUtil::BuildFrameCmdData(FrameCmdType::FRAME_CMD_SKILL);
  cmd.Data.Skill.SkillID = skillId;
  return cmd;
}

InputCmdDataSet KnownRecord(uint32_t skillId = 1001) {
  InputCmdDataSet record;
  record.RecordFrame(1, 2, {.m_moveCmd = FrameCmdMove{0}});
  record.RecordFrame(2, 2, {.m_moveCmd = FrameCmdMove{9000}, .m_listOtherCmd = {SkillCmd(skillId)}});
  record.RecordFrame(3, 2, {.m_moveCmd = FrameCmdMove{9000}});
  // A tick without commands leaves nothing in the bytes. It ends the first run at three ticks, and
  // the move in tick 6 opens a second one.
  record.RecordFrame(4, 2, {});
  record.RecordFrame(6, 2, {.m_moveCmd = FrameCmdMove{18000}});
  record.TotalRunFrameCount = 10;
  return record;
}

// The default room is large enough for the 70,000 moves below, at two bytes each.
std::optional<RecordBytes> Write(const InputCmdDataSet& record, size_t room = 204'800) {
  PbWriteBuf out(room);
  int32_t moveCount = 0;
  if (!record.ToSerilizeData(out, moveCount)) return std::nullopt;
  return RecordBytes(out.getUsedBytes().begin(), out.getUsedBytes().end());
}

std::optional<InputCmdDataSet> Read(std::span<const uint8_t> bytes) {
  PbReadBuf in(bytes);
  InputCmdDataSet record;
  return record.FromSerilizeData(in) ? std::optional(record) : std::nullopt;
}

TEST(BattleRecordTest, WritesAndReadsTheBytesThatTheServerKnows) {
  EXPECT_EQ(Write(KnownRecord()), kKnownBytes);
  const InputCmdDataSet read = Read(kKnownBytes).value();
  EXPECT_EQ(read.TotalRunFrameCount, 10u);
  EXPECT_TRUE(read.Compare(KnownRecord()));
  // Two records that differ only in the skill cast must not count as equal.
  EXPECT_FALSE(read.Compare(KnownRecord(1002)));
}

TEST(BattleRecordTest, RefusesARecordThatIsCutShortOrWhoseRunsAreWrong) {
  // Tries all lengths short of the full 54 bytes, both as input and as room for the output.
  for (size_t size = 0; size < kKnownBytes.size(); ++size) {
    EXPECT_FALSE(Read(std::span(kKnownBytes).first(size))) << size;
    EXPECT_FALSE(Write(KnownRecord(), size)) << size;
  }
  // Offset 29 is the last byte of the number of runs, 2. Offset 33 ends the size of their section,
  // 20 bytes, and offset 49 the first tick of the second run, 6. Setting that to 3 makes it
  // overlap the first run, which covers ticks 1 to 3.
  const struct {
    const char* what;
    size_t offset;
    uint8_t value;
  } damages[] = {
      {"more runs than bytes", 29, 3}, {"runs beyond their section", 33, 18}, {"a run that goes back", 49, 3}};
  for (const auto& damage : damages) {
    RecordBytes bytes = kKnownBytes;
    bytes[damage.offset] = damage.value;
    EXPECT_FALSE(Read(bytes)) << damage.what;
  }
}

TEST(BattleRecordTest, ALongMoveBecomesTwoRunsAndAHundredOtherCommandsAreTheLimit) {
  InputCmdDataSet record;
  for (uint32_t tick = 1; tick <= 70'000; ++tick) record.RecordFrame(tick, 2, {.m_moveCmd = FrameCmdMove{7}});
  // A run counts its ticks in two bytes, 65,535 at most, so 70,000 need two runs. The sum is 9
  // bytes of head, 8 for the player and 8 for the section of runs, 6 to open each run and 2 for
  // each tick.
  EXPECT_EQ(Write(record)->size(), 9u + 16 + 2 * 6 + 2 * 70'000);

  record.RecordFrame(70'005, 2, {.m_listOtherCmd = std::vector(100, SkillCmd(1))});
  EXPECT_TRUE(Read(Write(record).value())->Compare(record));
  // The 101st command, though in a tick of its own, makes the whole record unwritable: the limit
  // counts over the battle, not per tick.
  record.RecordFrame(70'006, 2, {.m_listOtherCmd = {SkillCmd(1)}});
  EXPECT_FALSE(Write(record));
}

TEST(BattleRecordTest, AStepHoldsTheMoveAndAsManyOtherCommandsAsFit) {
  InputCmdDataSet record;
  record.RecordFrame(1, 2, {.m_moveCmd = FrameCmdMove{7}, .m_listOtherCmd = std::vector(12, SkillCmd(1))});
  PbWriteBuf out(1024);
  ASSERT_TRUE(record.GetCurrStepSerilizeData(1, out));
  PbReadBuf in(out.getUsedBytes());
  BattleStepFrameInputData step;
  step.unpack(in);
  // A step has room for ten commands. The move comes first, so nine of the twelve skills go along
  // and three are left out.
  EXPECT_EQ(step.PlayerData[0].CmdCount(), 10);
  EXPECT_EQ(step.PlayerData[0].CmdData[0].Data.Move.MoveDegree, 7);
}

}  // namespace
}  // namespace BattleCore
