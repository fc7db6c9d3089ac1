// Teams: invitations, the captain's choice of the chapter, and the computer's roles as teammates.
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "GameProto/net/CSSetNotAcceptInviteRes.h"
#include "GameProto/net/CSStartChapterRes.h"
#include "GameProto/net/TeamMessages.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/services/level/ChapterFlow.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/modes/pvp/PvpMatches.h"
#include "standin/services/role/RoleViews.h"
#include "standin/services/social/Friends.h"
#include "standin/services/social/Teams.h"
#include "standin/services/social/XiaKeRoad.h"

namespace StandIn {
namespace {

using namespace net;
using ResDef::FuncIdDef;
using ResDef::LevelDifficultType;

// Brings two roles together for a chapter and keeps them together until one leaves. An invitation
// is kept with the inviter; Accept, or AnswerAsComputer after a delay, uses it up through
// TakeInvitation, and Unite then adds a Team to the shared list. TeamOf searches that list, so
// whether a role has a team is never noted anywhere else. Changes are pushed to the members by
// TellTeam, and StartTogether hands the members to ChapterFlow. Leaving, a kick, login, logout and
// a mate long out of reach all end in Disband.
constexpr int32_t kTeamServerInstance = 1;
// A client that has been slow to count down may still answer.
constexpr uint32_t kSecondsOfGrace = 3;

// How computer roles behave in teams: how many seconds they take to answer and to start, who of
// them refuses each invitation, and how often they invite by themselves.
struct ComputerManners {
  int answerSeconds = 0;
  int startSeconds = 0;
  std::vector<std::string> loners;
  uint32_t firstInvitationSeconds = 0;
  uint32_t invitationSeconds = 0;
  STORED(ComputerManners, answerSeconds, startSeconds, loners, firstInvitationSeconds, invitationSeconds)
};

const DataFile<ComputerManners> kManners("social/team");

struct Teams {
  std::vector<Team> all;
  STORED(Teams, all)
};

// What a role has asked others, for one chapter. Another choice of chapter takes it back.
struct Invitations {
  // One chapter for all open invitations, so they can't be for different chapters at a time.
  ChapterInfo chapter;
  std::map<uint64_t, uint32_t> endTimes;  // by the invited
  STORED(Invitations, chapter, endTimes)
};

struct NextInvitation {
  uint32_t time = 0;
  STORED(NextInvitation, time)
};

bool IsCaptain(const Player& player) {
  const Team* team = TeamOf(player);
  // The captain is the first member because Unite puts the inviter there.
  return team != nullptr && team->members[0] == player.Id();
}

bool IsHell(const ChapterInfo& chapter) { return LevelDifficultType::DifficultHell == chapter.Difficult; }

bool AreLevelsClose(const Player& player, const Player& other) {
  // Both levels become int first, so that the difference can be negative before abs. With a limit
  // of 5, levels 30 and 35 may still team up.
  return std::abs(int{player.Base().Level} - int{other.Base().Level}) <= IntParam(FuncIdDef::FriendBattleLevelMaxDiff);
}

// Takes the members as an argument instead of looking up the team, so that it can also show a role
// as alone: a list with just that role tells its client that the team is gone.
void TellTeam(const Player& player, const std::vector<uint64_t>& members, const ChapterInfo& chapter) {
  CSNotifyTeamPlayerData push = {.Chapter = chapter};
  for (const uint64_t roleId : members) {
    push.TeamPlayerData.push_back({ShowDataOf(player.Other(roleId)), roleId == members[0]});
  }
  for (const uint64_t roleId : members) player.Other(roleId).PushAfter(push);
}

// Also that there is none any more.
void TellOwnTeam(Player& player) {
  const Team* team = TeamOf(player);
  if (team != nullptr) return TellTeam(player, team->members, team->chapter);
  TellTeam(player, {player.Id()}, {});
}

void Unite(Player& captain, const Player& mate, const ChapterInfo& chapter) {
  // The doubling that the mate agrees to by joining. Outside hell it is -1, below any count from 0
  // up, so ChangeChapter lets no such team move on to hell.
  const int doubling = IsHell(chapter) ? ProgressIn(captain, chapter).RedoubleCnt : -1;
  const Team& team = captain.Shared<Teams>().all.emplace_back(Team{{captain.Id(), mate.Id()}, chapter, doubling});
  TellTeam(captain, team.members, chapter);
}

void Disband(Player& player) {
  const Team* found = TeamOf(player);
  if (found == nullptr) return;
  // A copy, because erasing from the list makes the pointer from TeamOf invalid, and the members
  // are still needed to tell them.
  const Team team = *found;
  std::erase_if(player.Shared<Teams>().all, [&](const Team& each) { return each.members == team.members; });
  for (const uint64_t roleId : team.members) {
    // Each one left hears of a team with only himself in it, still at the old chapter.
    if (!player.GetServer().IsGone(roleId)) TellTeam(player, {roleId}, team.chapter);
  }
}

// Since when a role's mate can't be reached.
struct LostMates {
  // By the role that waits, not by the one who is lost.
  std::map<uint64_t, uint32_t> since;
};

// At home; in a fight both go on as they can.
void PartFromLostMate(Player& player) {
  constexpr uint32_t kPatienceSeconds = 60;
  std::map<uint64_t, uint32_t>& since = player.GetServer().State<LostMates>().since;
  const Team* team = TeamOf(player);
  const auto isLost = [&](uint64_t roleId) { return !IsOnline(player.Other(roleId)); };
  if (!team || player.Kept<ChapterRun>().IsUnderWay() || std::ranges::none_of(team->members, isLost)) {
    // Forgets the wait as soon as the mate is back, so that the next absence gets its full
    // patience again.
    since.erase(player.Id());
    return;
  }
  // try_emplace keeps the time of the first tick that missed the mate. If that was 1000, the team
  // ends with the first tick from 1060 on.
  const uint32_t begin = since.try_emplace(player.Id(), player.Now()).first->second;
  if (player.Now() >= begin + kPatienceSeconds) Disband(player);
}

// Gives the invitation up.
bool TakeInvitation(Player& inviter, const Player& invited, const ChapterInfo& chapter) {
  // Valid if it was sent, has not run out and is still for the same chapter and difficulty; the
  // second of endTime itself counts. An invitation that fails here stays where it is.
  Invitations& sent = inviter.Kept<Invitations>();
  const auto found = sent.endTimes.find(invited.Id());
  const bool isValid = found != sent.endTimes.end() && found->second >= inviter.Now() &&
                       sent.chapter.ChapterID == chapter.ChapterID && sent.chapter.Difficult == chapter.Difficult;
  if (isValid) sent.endTimes.erase(found);
  return isValid;
}

void AnswerAsComputer(Player& inviter, uint64_t computerId, const ChapterInfo& chapter) {
  const Player invited = inviter.Other(computerId);
  // The inviter may have chosen another chapter during the delay, which took the invitation back;
  // then there is nothing to answer.
  if (!TakeInvitation(inviter, invited, chapter)) return;
  const std::string& name = invited.Base().RoleName;
  const bool isLoner = std::ranges::count(kManners->loners, name) > 0;
  // Asked again here, since either of them may have found something else to do in the seconds
  // since Invite checked.
  if (isLoner || IsBusy(invited) || IsBusy(inviter)) {
    return inviter.PushAfter(CSNotifyRefuseInviteBattle{computerId, name});
  }
  Unite(inviter, invited, chapter);
}

void SendInvitation(Player& inviter, Player& invited, const ChapterInfo& chapter) {
  Invitations& sent = inviter.Kept<Invitations>();
  sent.chapter = chapter;
  // If the respond time is 20 seconds, the invitation holds for 23. Inviting the same role again
  // just moves its end.
  sent.endTimes[invited.Id()] = inviter.Now() + IntParam(FuncIdDef::TeamInviteRespondTime) + kSecondsOfGrace;
  invited.PushAfter(CSNotifyInviteBattle{.InviteRoleBaseData = ShowDataOf(inviter),
                                         .Chapter = chapter,
                                         .RedoubleCnt = ProgressIn(inviter, chapter).RedoubleCnt,
                                         .TeamSvrInstID = kTeamServerInstance});
}

void Invite(Player& player, const CSInviteFriendBattleReq& request) {
  // The row of the chapter, needed for its difficulty and for the unlock checks of both sides.
  const ResDef::ChapterConfig& chapter = ChapterRow(request.Chapter);
  Player other = player.Other(request.RoleID);
  Require(other.Id() != player.Id(), "一人成不了队");
  Require(chapter.Difficult != LevelDifficultType::DifficultNormal && IsUnlocked(player, chapter), "该章节不能组队");
  Require(!TeamOf(player), "你已有同伴");
  Require(IsOnline(other), "对方不在线");
  Require(!IsBusy(other), "对方另有要事");
  Require(AreLevelsClose(player, other), "你们的等级相差太大");
  const bool isUnwelcome = HasBlacklisted(other, player.Id());
  Require(!isUnwelcome && !std::as_const(other).Kept<CSSetNotAcceptInviteRes>().IsNotAccept, "对方谢绝一切邀请");
  // Checked before the invitation, so that the inviter reads why.
  Require(IsComputer(other) || IsUnlocked(other, chapter), "对方尚未解锁这一章");
  // Recorded for computer roles as well, because AnswerAsComputer takes the invitation like any
  // other answer.
  SendInvitation(player, other, request.Chapter);
  if (!other.GetRole().isComputer) return;
  // Runs later, when this request and these Player objects are gone. The id and the chapter are
  // therefore captured by value, and the inviter is passed in anew.
  player.Later(kManners->answerSeconds,
               [id = other.Id(), asked = request.Chapter](Player& later) { AnswerAsComputer(later, id, asked); });
}

void Accept(Player& player, const CSAccpetInviteBattleReq& request) {
  Player inviter = player.Other(request.RoleID);
  Require(!TeamOf(player), "你已有同伴");
  Require(!IsInPvp(player), "正在匹配论剑对手，暂时无法组队");
  // The invitation names the price, and the captain may have doubled it since.
  const bool isPriceKept = ProgressIn(inviter, request.Chapter).RedoubleCnt == request.RedoubleCnt;
  // The price comes first: if it has changed, TakeInvitation is not called and the invitation is
  // not used up.
  Require(isPriceKept && TakeInvitation(inviter, player, request.Chapter), "邀请已经过期");
  Require(!TeamOf(inviter), "对方已有同伴");  // somebody has been faster
  Require(IsOnline(inviter), "对方不在线");
  Require(!IsBusy(inviter), "对方另有要事");  // he has set out alone, or looks for rivals
  Require(IsUnlocked(player, ChapterRow(request.Chapter)), "该章节尚未解锁");
  // The inviter goes first and so becomes the captain, whoever sent the request.
  Unite(inviter, player, request.Chapter);
}

void RefuseInvitation(Player& player, const CSRefuseInviteBattleReq& request) {
  Player inviter = player.Other(request.InviteRoleID);
  // The request names no chapter, so the inviter's own is used. The comparison in TakeInvitation
  // then holds, and only a missing or expired invitation is left to fail.
  const ChapterInfo chapter = std::as_const(inviter).Kept<Invitations>().chapter;
  // A refusal that comes too late is dropped without an error, since the inviter no longer waits
  // for it.
  if (!TakeInvitation(inviter, player, chapter)) return;
  inviter.PushAfter(CSNotifyRefuseInviteBattle{player.Id(), player.Base().RoleName});
}

void Kick(Player& player, const CSKickBattleTeamPlayerReq& request) {
  Require(IsCaptain(player), "只有队长可以请人离队");
  // A team is a pair, so index 1 is the mate, and sending him away ends the team as a whole.
  Require(TeamOf(player)->members[1] == request.RoleID, "此人不在队中");
  Disband(player);
}

void ChangeChapter(Player& player, const CSTeamChangeSelectChapterReq& request) {
  const ResDef::ChapterConfig& chapter = ChapterRow(request.Chapter);
  Invitations& sent = player.Kept<Invitations>();
  // Comes before the look at the team, because those with open invitations are mostly still
  // without one. Choosing the same chapter again keeps them.
  if (sent.chapter.ChapterID != chapter.ChapterID || sent.chapter.Difficult != chapter.Difficult) sent = {};
  if (TeamOf(player) == nullptr) return;
  Require(IsCaptain(player), "只有队长可以更换章节");
  Require(chapter.Difficult != LevelDifficultType::DifficultNormal, "普通难度只能独自挑战");
  // Each of hell's chapters keeps its own doubling.
  const bool isPriceAgreed =
      !IsHell(request.Chapter) || ProgressIn(player, request.Chapter).RedoubleCnt <= TeamOf(player)->agreedDoubling;
  // If the mate agreed to a doubling of 2, a hell chapter that stands at 2 or less is fine and one
  // at 3 is refused.
  Require(isPriceAgreed, "那座炼狱的消耗更高，队友并未应允");
  const Player mate = player.Other(TeamOf(player)->members[1]);
  // Also one that the mate opens as soon as he sees the result of their last fight.
  Require(IsComputer(mate) || IsUnlocked(mate, chapter) || IsAboutToUnlock(mate, chapter),
          Format("队友{0}：{1}", mate.Base().RoleName, "该章节尚未解锁"));
  // Goes through the shared list itself, because TeamOf gives only a const team.
  for (Team& team : player.Shared<Teams>().all) {
    if (team.members[0] != player.Id()) continue;
    team.chapter = request.Chapter;
    TellTeam(player, team.members, team.chapter);
  }
}

void StartAsComputer(Player& player) {
  const Team* team = TeamOf(player);
  // Looked at again, since the team may have broken up during the delay in Urge.
  if (team == nullptr || IsCaptain(player)) return;
  Player captain = player.Other(team->members[0]);
  // Its Require checks apply here too; a refusal comes back to Urge as the result of Act.
  StartTogether(captain);
}

void Urge(Player& player) {
  const Team* team = TeamOf(player);
  if (team == nullptr || IsCaptain(player)) return;
  Player captain = player.Other(team->members[0]);
  // A real captain is only reminded. A computer captain sets out by himself after a delay, as the
  // code below arranges.
  if (!captain.GetRole().isComputer) return captain.PushAfter(CSNotifyUrgeBattleStart{});
  Server& server = player.GetServer();
  // Captures the server and the role but not the Player, which does not outlive this call.
  server.Later(kManners->startSeconds, [&server, role = server.FindRole(player.Id())] {
    const std::optional<Reason> refusal = server.Act(*role, StartAsComputer);
    if (!refusal) return;
    // No request is waiting for an answer by now, so the refusal goes out as the result of a
    // chapter start. It needs an Act of its own, since the first one was refused.
    server.Act(*role, [&](Player& later) { later.Push(CSStartChapterRes{.Result = refusal->AsResult()}); });
  });
}

// Somebody of about his level, for the last chapter that is open to both of them.
void InviteAsComputer(Player& player, int difficult) {
  const ChapterInfo chapter = {UnlockedChapterId(player, difficult), difficult};
  // A chapter of 0 means that none of this difficulty is open to the player.
  if (chapter.ChapterID == 0 || IsBusy(player) || player.Kept<CSSetNotAcceptInviteRes>().IsNotAccept) return;
  std::vector<Role*> roles = ComputerRoles(player.GetServer());
  std::erase_if(roles, [&](Role* role) {
    const Player other(player.GetServer(), *role);
    // Leaves only those who are in the game, free, of a close level, not on the player's blacklist
    // and not loners. Without these no invitation is sent.
    return !role->isInGame || IsBusy(other) || !AreLevelsClose(player, other) || HasBlacklisted(player, other.Id()) ||
           std::ranges::count(kManners->loners, role->Base().RoleName) > 0;
  });
  if (roles.empty()) return;
  Dice dice(player.Now());  // the player's own luck is left alone
  Player inviter(player.GetServer(), *dice.AnyOf(roles));
  // The computer role is the inviter here, so the invitation is kept with it, and the player
  // answers through Accept or RefuseInvitation as with any other.
  SendInvitation(inviter, player, chapter);
}

void InviteNowAndThen(Player& player) {
  const uint32_t due = std::as_const(player).Kept<NextInvitation>().time;
  if (!player.GetRole().isInGame || player.Now() < due) return;
  // Set before the attempt and whatever comes of it, so a busy player is not tried again at each
  // tick. With 300 seconds, a try at 1000 is followed by one at 1300.
  player.Kept<NextInvitation>().time = player.Now() + kManners->invitationSeconds;
  InviteAsComputer(player, static_cast<int>(LevelDifficultType::DifficultElite));
}

// Who leads a far weaker player through a chapter gets its rewards again, a few times a day. A XiaKe who takes none of
// them keeps that for another time.
void RewardLeader(Player& player, CSFinChapterRes& result) {
  if (!result.IsFinChapter || result.PlayerStatDataList.size() < 2 || XiaKeValueFor(player, result) > 0) return;
  // Starts from the player's own value, so one who is himself the weakest is compared with
  // himself.
  uint32_t weakest = player.Base().FightVal;
  for (const CSFinChapterStatDataEntry& fighter : result.PlayerStatDataList) {
    weakest = std::min(weakest, player.Other(fighter.RoleID).Base().FightVal);
  }
  int32_t& count = player.Data().LevelData.LeadStudentBootyCount;
  // The parameter is the lead over the weakest, not the ratio: at 1 the player needs twice the
  // value, so 10000 beside a fighter of 5000.
  const bool isFarStronger = player.Base().FightVal >= weakest * (Param(FuncIdDef::LeadStudentFightValDiff) + 1);
  if (!isFarStronger || count >= IntParam(FuncIdDef::LeadStudentDailyMaxCount)) return;
  // Counts chapters, not rolls: the loop below may add several rolls for this one.
  ++count;
  for (int i = 0; i < IntParam(FuncIdDef::LeadStudentAwardCount); ++i) {
    // Each roll is drawn anew at the player's own level and added to the list he already has.
    Rewards::Add(result.BootyAwardList,
                 Rewards::Roll(ChapterRow(result.Chapter).BootyID, player.Base().Level, player.Luck()));
  }
}

}  // namespace

// The pointer leads into the shared list and holds only until a team is added or removed; who
// needs the team beyond that must copy it.
const Team* TeamOf(const Player& player) {
  for (const Team& team : player.Shared<Teams>().all) {
    if (std::ranges::count(team.members, player.Id()) > 0) return &team;
  }
  return nullptr;
}

bool IsBusy(const Player& player) {
  // A team alone is enough to be busy, so a role in one can't be invited even while it is idle.
  return TeamOf(player) || player.Kept<ChapterRun>().IsUnderWay() || IsInPvp(player);
}

void RenewInvitations(Player& inviter) {
  // A copy, because SendInvitation writes to the same map that the loop would be walking through.
  const Invitations sent = std::as_const(inviter).Kept<Invitations>();
  for (const auto& [roleId, endTime] : sent.endTimes) {
    Player invited = inviter.Other(roleId);
    // Sent again with a new end time and the present doubling, so that Accept finds the price it
    // expects. Those that have run out stay so.
    if (endTime >= inviter.Now()) SendInvitation(inviter, invited, sent.chapter);
  }
}

void StartTogether(Player& captain) {
  Require(IsCaptain(captain), "由队长发起挑战");
  // A copy, so that the members and the chapter don't hang on the shared list while the chapter
  // starts.
  const Team team = *TeamOf(captain);
  for (const uint64_t roleId : team.members) {
    Player member = captain.Other(roleId);
    if (roleId == captain.Id()) continue;
    Require(member.GetRole().isInGame, "队友不在线");
    Require(!std::as_const(member).Kept<ChapterRun>().IsUnderWay(), "队友正在战斗");
    // The mate has sent no request for this start, so the answer is pushed to him. With one mate
    // in a team, both checks are behind us before anything is pushed.
    member.PushAfter(CSStartChapterRes{.Chapter = team.chapter});
  }
  ChapterFlow::Start(captain, team.chapter, team.members);
}

void RegisterTeamService(Server& server) {
  Serve<CSInviteFriendBattleReq>(server, Invite);
  Serve<CSAccpetInviteBattleReq>(server, Accept);
  Serve<CSRefuseInviteBattleReq>(server, RefuseInvitation);
  Serve<CSKickBattleTeamPlayerReq>(server, Kick);
  Serve<CSLeaveBattleTeamReq>(server, [](Player& player, const auto&) {
    Require(TeamOf(player), "你不在队中");
    Disband(player);
  });
  Serve<CSTeamChangeSelectChapterReq>(server, ChangeChapter);
  Serve<CSUrgeBattleStartReq>(server, [](Player& player, const auto&) { Urge(player); });

  BeforeLogin(server, [](Player& player) {
    // Set anew at each login, so that the first invitation waits its own time instead of one left
    // over from the last visit.
    player.Kept<NextInvitation>().time = player.Now() + kManners->firstInvitationSeconds;
  });
  OnLogin(server, [](Player& player) {
    Disband(player);  // a server that went down may have kept his team
    TellOwnTeam(player);
  });
  OnLogout(server, Disband);
  OnReconnect(server, TellOwnTeam);
  OnTick(server, InviteNowAndThen);
  OnTick(server, PartFromLostMate);
  // The team push carries each member's looks, so it has to go out again when they change.
  OnDeed(server, [](Player& player, const Deed& deed) {
    if (deed.kind == "changedLook" && TeamOf(player)) TellOwnTeam(player);
  });
  OnNewDay(server, [](Player& player) { player.Data().LevelData.LeadStudentBootyCount = 0; });
  OnChapterEnded(server, RewardLeader);
  OnGm(server, "teaminvite", [](Player& player, GmLine& line) {
    // Without a number the elite difficulty is meant. The wait of InviteNowAndThen doesn't apply
    // here, but the conditions of InviteAsComputer do.
    const int64_t difficult = line.Number(0, static_cast<int64_t>(LevelDifficultType::DifficultElite));
    InviteAsComputer(player, static_cast<int>(difficult));
  });
}

}  // namespace StandIn
