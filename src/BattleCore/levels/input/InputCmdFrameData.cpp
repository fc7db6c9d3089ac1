/*
 * Gathers one player's commands of one tick and tells whether two such ticks are equal. AddCmd
 * sets the move apart from the list, so a tick has at most one direction while the other commands
 * keep their order. Compare relies on that split: it checks the move by its degree and the list
 * command by command, each by the fields that belong to its type.
 */
#include "BattleCore/levels/input/InputCmdFrameData.h"

#include <algorithm>

#include "GameProto/BattleCore/FrameCmdType.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

// The type tells which part of the data is filled in, so the types must agree before a body is
// read.
bool CompareCmdData(const BattleFrameCmd& cmd1, const BattleFrameCmd& cmd2) {
  if (cmd1.Type != cmd2.Type) return false;
  const BattleFrameData& a = cmd1.Data;
  const BattleFrameData& b = cmd2.Data;
  switch (static_cast<FrameCmdType>(cmd1.Type)) {
    case FrameCmdType::FRAME_CMD_GM: return a.Gm.GmString == b.Gm.GmString;
    case FrameCmdType::FRAME_CMD_RELIVE: return a.Relive.ReliveType == b.Relive.ReliveType;
    case FrameCmdType::FRAME_CMD_SKILL: return a.Skill.SkillID == b.Skill.SkillID;
    case FrameCmdType::FRAME_CMD_BIANSHEN_START: return a.BianShen.BianShenType == b.BianShen.BianShenType;
    case FrameCmdType::FRAME_CMD_USE_LIGNQI_SKILL: return a.UseLingQiSkill.SkillID == b.UseLingQiSkill.SkillID;
    case FrameCmdType::FRAME_CMD_YUANSHEN_SKILL:
    // These two are equal as soon as their types are.
    case FrameCmdType::FRAME_CMD_SUMMON_PET: return true;
    case FrameCmdType::FRAME_CMD_SET_WORLDBOSS_HP:
      return a.SetWorldBossHP.CurrHP == b.SetWorldBossHP.CurrHP &&
             a.SetWorldBossHP.CurrHPCount == b.SetWorldBossHP.CurrHPCount;
    case FrameCmdType::FRAME_CMD_SELECT_RANDOM_SKILL:
      return a.SelectRandomSkill.EventGID == b.SelectRandomSkill.EventGID &&
             a.SelectRandomSkill.SkillID == b.SelectRandomSkill.SkillID;
    // Moves don't get here from ticks filled by AddCmd, which keeps them out of the list. Another
    // type without a case counts as different even from an identical command, so a new command
    // type needs its own case.
    default: BLogger::EditorAssert(false, "not support cmd: {0}", cmd1.Type); return false;
  }
}

}  // namespace

void InputCmdFrameData::AddCmd(const BattleFrameCmd& cmdData) {
  if (cmdData.Type == FrameCmdType::FRAME_CMD_MOVE) {
    m_moveCmd = cmdData.Data.Move;
  } else {
    m_listOtherCmd.push_back(cmdData);
  }
}

bool InputCmdFrameData::Compare(const InputCmdFrameData& frame2) const {
  const std::vector<BattleFrameCmd>& others2 = frame2.m_listOtherCmd;
  // The order of the checks matters: both ticks must have a move before the degrees are read, and
  // the lists must be equally long before std::equal runs, as it takes its length from the first
  // list alone. The same commands in another order count as a difference.
  if (m_frameId != frame2.m_frameId) {
    BLogger::Error("frameId not match: {0}", m_frameId);
  } else if (m_moveCmd.has_value() != frame2.m_moveCmd.has_value()) {
    BLogger::Error("move data not match, frameId: {0}", m_frameId);
  } else if (m_moveCmd && m_moveCmd->MoveDegree != frame2.m_moveCmd->MoveDegree) {
    BLogger::Error("move data check failed");
  } else if (m_listOtherCmd.size() != others2.size()) {
    BLogger::Error("other cmd count check failed: {0}, {1}", m_listOtherCmd.size(), others2.size());
  } else if (!std::equal(m_listOtherCmd.begin(), m_listOtherCmd.end(), others2.begin(), CompareCmdData)) {
    BLogger::Error("other cmd check failed: {0}, {1}", m_listOtherCmd.size(), others2.size());
  } else {
    return true;
  }
  return false;
}

}  // namespace BattleCore
