/*
 * Keeps a headless run of a battle in step with the relay's frames and decides what the computer's
 * roles do in it. For each frame, Play asks Decide for every fighter's commands, adds them to
 * those already in the frame, and then ticks the battle, which reads them all back through
 * FrameInput. The fighters therefore act on the state that the previous frame left. Players are
 * known by their number, which is their place in the battle's player list counted from 1, so that
 * list must keep its order.
 */
#include "standin/services/relay/ComputerFighters.h"

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/start/LevelLogicType.h"
#include "BattleCore/levels/input/FProtoUtil.h"
#include "BattleCore/levels/modes/ModeLevelLogic.h"
#include "BattleCore/verify/BattleHelper.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "battlerunner/Dodger.h"

namespace StandIn {

using namespace BattleCore;

namespace {

// He turns his stick no oftener than a hand would, and lies still for a moment before he gets up.
constexpr uint32_t kTicksBetweenTurns = 6;
constexpr uint32_t kTicksBeforeRelive = 90;
constexpr uint32_t kTicksBetweenSkills = 60;
// A stage's record holds a hundred commands of each player, reliving among them.
constexpr int kMostSkills = 50;

// The order is that of PlayerData. CollectInput finds a role by its player's number in this list,
// so sorting or filtering it would hand commands to the wrong hero.
std::vector<uint64_t> RoleIdsOf(const net::CSBattleLevelStartParam& battle) {
  std::vector<uint64_t> ids;
  for (const net::CSBattleLevelPlayData& player : battle.PlayerData) ids.push_back(player.BaseData.RoleID);
  return ids;
}

// He strikes with the first that he can pay for. Where moves lie about, he has only those that he has picked up, and
// they cost nothing.
std::optional<uint32_t> ReadySkill(const ActorEntity& hero, const net::CSLevelActorBaseData& role) {
  if (hero.Target() == nullptr) return std::nullopt;
  // Where there is a record of pickups, it alone decides: an entry with id 0 is passed over, and
  // with no other entry he does not strike at all, whatever his own skills are.
  if (const PlayerPickups* pickups = hero.Context().logic->GetBattleLogicData().FindPickups(role.RoleID)) {
    for (const ZhaoShiEntry& move : pickups->CurEquipZhaoShi) {
      if (move.m_id != 0) return move.m_skillID;
    }
    return std::nullopt;
  }
  for (const net::ZhaoShiSkillEntry& entry : role.ZhaoShiSkillList) {
    const auto skillId = static_cast<uint32_t>(entry.SkillID);
    const SkillBaseConfg* config = SkillConfigMgr::Instance().GetSkillBaseConfig(skillId);
    // The comparison goes by value even if one side is signed and the other is not. A skill
    // without a config is skipped.
    const bool isPaidFor = config != nullptr && std::cmp_greater_equal(hero.Data->MP(), config->CostMP);
    if (isPaidFor && !hero.Caster->IsSkillInCD(skillId)) return skillId;
  }
  return std::nullopt;
}

// Any of the three will do: each offer has been drawn by lot. He chooses at once, as one who loses the level before he
// has chosen would later learn the skill twice.
std::optional<BattleFrameCmd> ChoiceOfSkill(const ActorEntity& hero) {
  // The cast gives null in any level whose logic is of another kind, and then there is simply no
  // offer.
  const auto* mode = dynamic_cast<const ModeLevelLogic*>(hero.Context().logic);
  const LevelEventParam* offer = mode ? mode->RandomSkillCtrl().OpenOfferTo(hero.CreateData.RoleId()) : nullptr;
  if (offer == nullptr) return std::nullopt;
  BattleFrameCmd cmd = FProtoUtil::BuildFrameCmdData(FrameCmdType::FRAME_CMD_SELECT_RANDOM_SKILL);
  cmd.Data.SelectRandomSkill = {offer->GID, offer->SkillList.front()};
  return cmd;
}

// Against players he minds what is announced, as a beginner does.
BattleRunner::Steering SteeringIn(const net::CSBattleLevelStartParam& battle) {
  using namespace BattleRunner;
  // Each call builds a new pilot that lives inside the returned function, so fighters share no
  // steering state.
  if (battle.BattleType == static_cast<int32_t>(LevelLogicType::PVPLevelType)) {
    return [pilot = Dodger(Dodger::kRival)](ActorEntity& hero) mutable { return pilot.Steer(hero); };
  }
  return [pilot = Pilot()](ActorEntity& hero) mutable { return pilot.Steer(hero); };
}

BattleFrameCmd CastOf(uint32_t skillId) {
  BattleFrameCmd cmd = FProtoUtil::BuildFrameCmdData(FrameCmdType::FRAME_CMD_SKILL);
  cmd.Data.Skill.SkillID = skillId;
  return cmd;
}

}  // namespace

// Reads through the frame pointer, which Play must have set before the tick. Player 1 is the first
// role id, hence the subtraction, and a number outside the list throws from at().
void ComputerFighters::FrameInput::CollectInput(uint32_t) {
  for (const CSRelayOnePlayerFrameCmd& player : frame->PlayerFrameData) {
    const ActorEntity* hero = Context().actorMgr->FindPlayerEntityByRoleId(m_roleIds.at(player.PlayerID - 1));
    for (const BattleFrameCmd& cmd : player.FrameCmdData) AddCmdData(cmd, hero);
  }
}

// Fighters are made only for the players named in roleIds, but their number counts all players: if
// only the second of three is the computer's, his number is 2. With no roleIds at all the battle
// still runs, fed by the clients' commands alone.
ComputerFighters::ComputerFighters(const net::CSBattleLevelStartParam& battle, const std::vector<uint64_t>& roleIds,
                                   int relives)
    : m_input(RoleIdsOf(battle)), m_battle(battle) {
  const std::vector<uint64_t> all = RoleIdsOf(battle);
  for (size_t index = 0; index < all.size(); ++index) {
    if (std::ranges::count(roleIds, all[index]) == 0) continue;
    m_fighters.push_back({.number = static_cast<uint8_t>(index + 1),
                          .role = battle.PlayerData[index].BaseData,
                          .relivesLeft = relives,
                          .skillsLeft = kMostSkills,
                          .steer = SteeringIn(battle)});
  }
  if (!m_battle.Start(BattleHelper::CreateBattleParam(battle), m_input)) {
    throw GameError(Format("the battle on map {0} does not start", battle.MapID));
  }
}

// Only the steering changes hands; reliving, choosing and casting stay with Decide. A role that is
// not among the fighters is ignored.
void ComputerFighters::Lead(uint64_t roleId, BattleRunner::Steering steering) {
  const auto led = std::ranges::find(m_fighters, roleId, [](const Fighter& fighter) { return fighter.role.RoleID; });
  if (led != m_fighters.end()) led->steer = std::move(steering);
}

void ComputerFighters::Play(CSRelaySyncOneFrameData& frame) {
  for (Fighter& fighter : m_fighters) {
    std::vector<BattleFrameCmd> commands = Decide(fighter, frame.FrameID);
    // A fighter with nothing to do gets no entry in the frame.
    if (commands.empty()) continue;
    CSRelayOnePlayerFrameCmd& entry = frame.PlayerFrameData.add();
    entry.PlayerID = fighter.number;
    entry.FrameCmdData.assign(commands);
  }
  // The pointer is set after the fighters' commands have been added and before the tick, so that
  // the battle receives the complete frame.
  m_input.frame = &frame;
  m_battle.Tick();
}

// Gives at most one command a tick, in a fixed order: reliving, choosing an offered skill, moving,
// casting.
std::vector<BattleFrameCmd> ComputerFighters::Decide(Fighter& fighter, uint32_t tick) {
  ActorEntity* hero = m_battle.Context().actorMgr->FindPlayerEntityByRoleId(fighter.role.RoleID);
  if (!alive(hero)) return {};
  if (hero->IsDied()) {
    // The order of the two tests matters: a relive is spent only on the 90th dead tick, not on
    // each one. As the count then runs past 90, there is one command for each death. With one
    // relive left, the first death sends it and the next finds 0 and sends none.
    if (++fighter.deadTicks != kTicksBeforeRelive || fighter.relivesLeft-- <= 0) return {};
    return {FProtoUtil::BuildFrameCmdData(FrameCmdType::FRAME_CMD_RELIVE)};
  }
  // The next death must count its ticks from the start again.
  fighter.deadTicks = 0;
  if (const auto choice = ChoiceOfSkill(*hero)) return {*choice};
  // The pilot is asked on each tick that gets this far, but his answer is taken over only on every
  // sixth. A heading taken on tick 12 is thus repeated until tick 17.
  const std::optional<uint16_t> heading = fighter.steer(*hero);
  if (tick % kTicksBetweenTurns == 0) fighter.heading = heading;
  if (fighter.heading) return {FProtoUtil::BuildMoveCmd({*fighter.heading})};
  // He casts only while standing, as a heading has already returned a move. Skill ticks are
  // multiples of 6 too, so the heading has just been renewed.
  if (tick % kTicksBetweenSkills != 0 || fighter.skillsLeft == 0) return {};
  const std::optional<uint32_t> skill = ReadySkill(*hero, fighter.role);
  if (!skill) return {};
  // Counted only when a cast is really sent, so ticks without a ready skill cost nothing.
  --fighter.skillsLeft;
  return {CastOf(*skill)};
}

}  // namespace StandIn
