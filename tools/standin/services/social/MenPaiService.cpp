// Sects: joining and leaving, donations, offices with their salary, and tasks.
#include "GameProto/net/CSNotifyMenPaiGongXian.h"
#include "GameProto/net/CSNotifyMenPaiQiYu.h"
#include "GameProto/net/CSPublicRoleData.h"
#include "GameProto/net/CSRoleBaseShowData.h"
#include "GameProto/net/MenPaiMessages.h"
#include "GameProto/net/PrivilegeVal.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/role/RoleViews.h"
#include "standin/services/shop/Privileges.h"
#include "standin/services/social/Mail.h"
#include "standin/services/social/MenPai.h"

namespace StandIn {
namespace {

using namespace ResDef;
using net::CSNotifyMenPaiData;

// Handles a player's sect life by changing one synced CSNotifyMenPaiData in place: each request
// checks its conditions with Require, then writes to that data. A MenPaiID of 0 in its base data
// means no sect; JoinSect asks for it and LeaveSect brings it back. Donations earn the
// contribution currency, which offices and leaving cost. A task is just an id and a start time,
// compared with the clock when FinishTask or LeaveSect looks at it. BeginSectDay clears what is
// counted by the day, and JoinLikelySect gives computer roles a sect without these requests.
constexpr auto kContribution = CurrencyType::CURRENCY_MENPAI_GONGXIAN;

// All nine blocks.
CSNotifyMenPaiData WithoutSect() {
  // The flags say that each block is there, though the blocks hold only default values; a MenPaiID
  // of 0 is what marks a player without a sect.
  CSNotifyMenPaiData data = {.HaveBaseData = 1,
                             .HaveDonateData = 1,
                             .HaveXiuLianData = 1,
                             .HaveFengLuData = 1,
                             .HaveTaskData = 1,
                             .HaveNpcData = 1,
                             .HaveEventData = 1,
                             .HaveShuangXiuRecordData = 1,
                             .HaveMenPaiOfficeRecordData = 1};
  data.MenPaiNpcData.IsTotal = data.MenPaiEventData.IsTotal = data.ShuangXiuRecordData.IsTotal = 1;
  return data;
}

void JoinSect(Player& player, const net::CSJoinMenPaiReq& request) {
  const auto& sect = Require(Table<MenPaiBaseConfig>().Find(request.MenPaiID), "江湖中没有这个门派");
  Require(player.Synced<CSNotifyMenPaiData>().MenPaiBaseData.MenPaiID == 0, "须先离开现在的门派");
  // Strictly less: a sect with UnlockChapter 10 opens once the player's unlocked chapter is 11.
  // cmp_less compares by value even if one side is signed and the other is not.
  Require(!sect.IsLocked && std::cmp_less(sect.UnlockChapter, UnlockedChapterId(player)), "尚不得其门而入");
  // Asked before Join, so that it tells whether this sect was known to the player earlier.
  const bool isNew = MenPai::RecordOf(player, sect.MenPaiID) == nullptr;
  MenPai::Join(player, sect.MenPaiID);
  // Only once, or leaving and coming back would pay.
  const auto encounters = MenPai::EncountersInSect(player);
  if (isNew && !encounters.empty()) MenPai::OfferEncounter(player, encounters.front()->QiYuID);
}

// The moment itself counts: a task started at 1000 with a TaskTime of 600 is done from 1600 on. An
// id without a row is never done, which also covers a task dropped from the table.
bool IsDone(const Player& player, const net::CSMenPaiTaskData& running) {
  const auto* task = Table<MenPaiTaskConfig>().Find(running.TaskID);
  return task != nullptr && player.Now() >= running.StartTaskTime + task->TaskTime;
}

// Rolled when the task is paid, not when it starts, so the player's level and privilege of that
// moment decide.
RewardList RewardsOf(Player& player, const net::CSMenPaiTaskData& done) {
  const auto& task = Require(Table<MenPaiTaskConfig>().Get(done.TaskID), Refusal::ServerFault);
  RewardList rewards = Rewards::Roll(task.BootyID, player.Base().Level, player.Luck());
  const int64_t extra = PrivilegeOf(player, PrivilegeType::PRIVILEGE_MENPAI_TASK);
  for (net::CSBootyAwardItem& reward : rewards.AwardItem) {
    // Multiplied before it is divided, so that only the final remainder is lost: with an extra of
    // half kOne, 3 items become 4 and 10 become 15.
    reward.AwardItemCnt =
        static_cast<int32_t>(reward.AwardItemCnt * (net::PrivilegeVal::kOne + extra) / net::PrivilegeVal::kOne);
  }
  return rewards;
}

// The friends and the offices stay, and practice that is paid for goes on in the next sect. An errand that is done is
// paid; one that is not ends.
void LeaveSect(Player& player, const net::CSLeaveMenPaiReq&) {
  const auto& sect = Require(Table<MenPaiBaseConfig>().Get(MenPai::Membership(player).MenPaiID), Refusal::ServerFault);
  player.Pay(kContribution, Discounted(player, PrivilegeType::PRIVILEGE_LEAVE_MENPAI, sect.NeedGongXian));
  CSNotifyMenPaiData& data = player.Synced<CSNotifyMenPaiData>();
  // Has to come before the task data is cleared below, since both the check and the rewards read
  // it.
  if (IsDone(player, data.MenPaiTaskData)) SendLeftovers(player, sect.Name, RewardsOf(player, data.MenPaiTaskData));
  data.MenPaiBaseData = {};
  data.MenPaiTaskData = {};
  data.MenPaiEventData.MenPaiEventList.clear();
  player.Synced<net::CSNotifyMenPaiQiYu>().QiYuList.clear();
}

void Donate(Player& player, const net::CSMenPaiDonateReq& request) {
  MenPai::Membership(player);
  const auto& donation = Require(Table<MenPaiDonateConfig>().Find(request.DonateType), "没有这种捐献");
  // A reference into the synced list; the first donation of a type adds its entry.
  uint32_t& count = FindOrAdd(player.Synced<CSNotifyMenPaiData>().MenPaiDonateData.MenPaiDonateList,
                              &net::CSMenPaiDonateEntry::DonateType, request.DonateType)
                        .TodayDonateCnt;
  // Only whole multiples of kOne count: twice kOne allows two more donations a day, anything under
  // kOne none.
  const int64_t extra = PrivilegeOf(player, PrivilegeType::PRIVILEGE_MENPAI_DONATE) / net::PrivilegeVal::kOne;
  ++count;
  // The count already includes this donation. With 3 a day and 1 extra, the fourth arrives here as
  // 4 and passes, the fifth as 5 and is refused. A DailyDonateTimes of 0 sets no limit.
  Require(donation.DailyDonateTimes == 0 || count <= donation.DailyDonateTimes + extra, "今日捐献的次数已用完");
  player.Pay(Price::Money(donation.MoneyType, donation.MoneyCnt));
  player.Grant(kContribution, donation.AddGongXian);
  player.Did({"donated"});
}

void RaiseOffice(Player& player, const net::CSMenPaiUpOfficeReq& request) {
  const MenPaiOfficeConfig& office = MenPai::OfficeOf(player);
  Require(Table<MenPaiOfficeConfig>().Find(office.MenPaiID, office.OfficeLevel + 1), "已居最高职司");
  // A repeated request is refused too, because the office has moved on by then.
  Require(request.DesOfficeLv == office.OfficeLevel + 1, "职司须逐级晋升");
  // The price stands in the row of the office held now, not of the next one: rising from 2 to 3
  // costs what row 2 says.
  player.Pay(kContribution, office.NeedGongXian);
  MenPai::SetOffice(player, request.DesOfficeLv);
  MenPai::Log(player, net::MenPaiEventType::MENPAI_EVENT_OFFICE_UP, request.DesOfficeLv);
}

RewardList PaySalary(Player& player) {
  const MenPaiOfficeConfig& office = MenPai::OfficeOf(player);
  // One flag for all offices, so a promotion later in the day brings no second salary.
  // BeginSectDay resets it.
  uint8_t& isPaid = player.Synced<CSNotifyMenPaiData>().MenPaiFengluData.TodayFenglu;
  Require(isPaid == 0, "今日俸禄已领");
  isPaid = 1;
  return player.GrantBooty(office.DailyFengLuBootyID);
}

// It takes the place of a task that is under way.
void StartTask(Player& player, const net::CSMenPaiStartTaskReq& request) {
  const net::CSMenPaiBaseData& membership = MenPai::Membership(player);
  const auto& task = Require(Table<MenPaiTaskConfig>().Find(request.TaskID), "没有这桩差事");
  Require(task.MenPaiID == membership.MenPaiID, "这不是本派的差事");
  Require(membership.OfficeLevel >= task.MinOffice, "职司不足");
  // No timer is set; IsDone works out the end from this start time.
  player.Synced<CSNotifyMenPaiData>().MenPaiTaskData = {task.TaskID, player.Now()};
}

RewardList FinishTask(Player& player, const net::CSMenPaiFinishTaskReq& request) {
  net::CSMenPaiTaskData& running = player.Synced<CSNotifyMenPaiData>().MenPaiTaskData;
  // Without a task the stored id is 0, so a request for task 0 would match if 0 were not ruled out
  // first.
  Require(running.TaskID != 0 && running.TaskID == request.TaskID, "并未领这桩差事");
  Require(IsDone(player, running), "差事还未办完");
  // Logged while the id is still there; the exchange below empties it.
  MenPai::Log(player, net::MenPaiEventType::MENPAI_EVENT_TASK_FINISH, running.TaskID);
  // The exchange hands the old task to RewardsOf and leaves an empty one, so a second request
  // finds nothing to finish.
  return player.Grant(RewardsOf(player, std::exchange(running, {})));
}

void BeginSectDay(Player& player) {
  CSNotifyMenPaiData& data = player.Synced<CSNotifyMenPaiData>();
  data.MenPaiDonateData = {};
  data.MenPaiFengluData = {};
  // Only the day's count goes back to 0; the rest of the practice data carries over, unlike the
  // two blocks above.
  data.MenPaiXiuLianData.TodayXiuLianCnt = 0;
}

// Most have joined one, and rise with their level.
void JoinLikelySect(Player& player) {
  constexpr int kLoners = 5;
  constexpr int kLevelsForAnOffice = 12;
  const auto sects = Table<MenPaiBaseConfig>().All();
  if (sects.empty() || !IsFunctionOpen(player, FuncType::FUNC_TYPE_MENPAI) || player.Luck().Below(kLoners) == 0) return;
  MenPai::Join(player, player.Luck().AnyOf(sects).MenPaiID);
  // Level 30 gives 1 + 30 / 12 = 3; from level 48 on it stays at 5.
  MenPai::SetOffice(player, std::min(1 + player.Base().Level / kLevelsForAnOffice, 5));
}

}  // namespace

void RegisterMenPaiService(Server& server) {
  Sync<CSNotifyMenPaiData>(server, WithoutSect());
  // Read from the balance of the currency, so there is no second copy of the contribution to keep
  // in step.
  Sync<net::CSNotifyMenPaiGongXian>(server, [](const Player& player) {
    return net::CSNotifyMenPaiGongXian{static_cast<uint32_t>(player.Balance(kContribution))};
  });
  Serve<net::CSJoinMenPaiReq>(server, JoinSect);
  Serve<net::CSLeaveMenPaiReq>(server, LeaveSect);
  Serve<net::CSMenPaiDonateReq>(server, Donate);
  Serve<net::CSMenPaiUpOfficeReq>(server, RaiseOffice);
  Serve<net::CSMenPaiGetOfficeAwardReq>(server, [](Player& player, const auto&) {
    return net::CSMenPaiGetOfficeAwardRes{.BootyList = PaySalary(player)};
  });
  Serve<net::CSMenPaiStartTaskReq>(server, StartTask);
  Serve<net::CSMenPaiFinishTaskReq>(server, [](Player& player, const auto& request) {
    return net::CSMenPaiFinishTaskRes{.BootyList = FinishTask(player, request)};
  });
  OnNewDay(server, BeginSectDay);
  OnPublicData(server, [](const Player& player, net::CSPublicRoleData& role) {
    role.MenPaieData = player.Synced<CSNotifyMenPaiData>().MenPaiBaseData;
  });
  OnShowData(server, [](const Player& player, net::CSRoleBaseShowData& role) {
    role.MenPaiID = player.Synced<CSNotifyMenPaiData>().MenPaiBaseData.MenPaiID;
  });
  OnComputerRole(server, JoinLikelySect);
  // joinsect SECT [OFFICE]
  OnGm(server, "joinsect", [](Player& player, GmLine& line) {
    const auto& sect = Require(Table<MenPaiBaseConfig>().Find(line.Number(0)), "there is no such sect");
    MenPai::Join(player, sect.MenPaiID);
    // Without OFFICE the level that the player has after Join is used, so Join must come first.
    const int64_t office = line.Number(1, player.Synced<CSNotifyMenPaiData>().MenPaiBaseData.OfficeLevel);
    Require(Table<MenPaiOfficeConfig>().Find(sect.MenPaiID, office), "there is no such office");
    MenPai::SetOffice(player, static_cast<uint32_t>(office));
  });
}

}  // namespace StandIn
