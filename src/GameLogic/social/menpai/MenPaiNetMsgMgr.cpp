/*
 * Sends each action of the sect through Ask and, where the player has to be told something,
 * handles the answer in a callback. The callbacks show tips and rewards or open and close windows,
 * but write no sect state; where they need it, they read what MenPaiDataMgr already holds.
 * Starting a task may put a question to the player first, and finishing one can lead straight back
 * to starting it.
 */
#include "GameLogic/social/menpai/MenPaiNetMsgMgr.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/MenPaiMessages.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

// Takes any answer that has a BootyList, so tasks, gifts, talks and greetings can share it.
void ShowRewards(const auto& answer) { ICommUI::ShowGetRewardUI(answer.BootyList, /*bShowExp=*/false); }

}  // namespace

void MenPaiNetMsgMgr::JoinMenPaiReq(uint32_t menPaiId) {
  Ask(net::CSJoinMenPaiReq{menPaiId}, [] { IMenPaiUI::ShowEnterTipsUI(); });
}

void MenPaiNetMsgMgr::LeaveMenPaiReq() { Ask(net::CSLeaveMenPaiReq{}); }

void MenPaiNetMsgMgr::MenPaiDonateReq(uint8_t donateType) {
  Ask(net::CSMenPaiDonateReq{donateType}, [] { Tip(TextDefine::ID_TIPS_MENPAI_DONATE_SUCC); });
}

void MenPaiNetMsgMgr::MenPaiUpOfficeReq(uint32_t officeLv) {
  Ask(net::CSMenPaiUpOfficeReq{officeLv}, [officeLv] {
    // The sect is read when the answer arrives, while the office is the one that was asked for.
    const uint32_t menPaiId = MenPaiDataMgr::Instance().GetCurMenPaiId();
    Tip(TextDefine::ID_TIPS_MENPAI_UP_OFFICE_SUCC, MenPaiCfgMgr::GetOfficeName(menPaiId, officeLv));
    // At the top office there is nothing more to rise to, so the window closes; below it, it stays
    // open for the next rise.
    if (MenPaiSys::Instance().IsMaxOffLv(menPaiId, officeLv)) IMenPaiUI::CloseMenPaiUpOfficeUI();
  });
}

void MenPaiNetMsgMgr::MenPaiGetOfficeAwardReq() {
  Ask(net::CSMenPaiGetOfficeAwardReq{}, [] { IMenPaiUI::CloseMenPaiFengluUI(); });
}

void MenPaiNetMsgMgr::MenPaiStartTaskReq(uint32_t taskId) {
  const auto* task = Table<ResDef::MenPaiTaskConfig>().Get(taskId);
  if (task == nullptr) return;
  const uint32_t office = MenPaiDataMgr::Instance().GetCurMenPaiOfficeLv();
  // A task with MinOffice 3 starts at once for offices up to 3. For office 4 it lies below the
  // role, and the player is asked.
  if (task->MinOffice >= office) {
    Ask(net::CSMenPaiStartTaskReq{taskId});
    return;
  }
  AskToConfirm(Tr(TextDefine::ID_LABEL_COMM_TIP), Tr(TextDefine::ID_LABEL_MENPAI_TASK_HIGHT_OFFICE_TASK),
               [taskId, office] {
                 // The office is the one held when the question was put. If no task is found for
                 // it, the task first chosen is started after all.
                 const auto* ownTask = MenPaiCfgMgr::GetSelfMaxTaskCfg(office);
                 Ask(net::CSMenPaiStartTaskReq{ownTask ? ownTask->TaskID : taskId});
               });
}

void MenPaiNetMsgMgr::MenPaiFinishTaskReq(uint32_t taskId, const Delegate<void()>& onFinished) {
  // Having no callback is itself the sign to begin anew, so it is noted here, before the request
  // goes out.
  const bool beginsAnew = !onFinished;
  Ask(net::CSMenPaiFinishTaskReq{taskId}, [this, taskId, onFinished, beginsAnew](const auto& answer) {
    onFinished();
    ShowRewards(answer);
    // Goes through the full start again, so a role whose office has risen meanwhile may now get
    // the question.
    if (beginsAnew) MenPaiStartTaskReq(taskId);
  });
}

void MenPaiNetMsgMgr::MenPaiStartXiuLianReq(net::XiuLianType type) {
  Ask(net::CSMenPaiStartXiuLianReq{static_cast<uint8_t>(type)});
}

void MenPaiNetMsgMgr::MenPaiFinishXiuLianReq() { Ask(net::CSMenPaiFinishXiuLianReq{}); }

void MenPaiNetMsgMgr::MenPaiSendNpcGiftReq(uint32_t itemId, uint32_t npcId) {
  Ask(net::CSMenPaiSendNpcGiftReq{itemId, npcId}, [itemId, npcId](const net::CSMenPaiSendNpcGiftRes& answer) {
    // Listeners hear of the gift before the tip and the rewards come up.
    IMenPaiLogic::OnSendNpcGiftSucc(itemId, npcId, answer);
    if (MenPaiSys::Instance().IsNpcHaoGanMax(npcId)) Tip(TextDefine::ID_TIPS_MENPAI_GIFT_HAOGAN_MAX);
    ShowRewards(answer);
  });
}

void MenPaiNetMsgMgr::MenPaiNpcTalkReq(uint32_t npcId) {
  Ask(net::CSMenPaiNpcTalkReq{npcId}, [](const auto& answer) { ShowRewards(answer); });
}

void MenPaiNetMsgMgr::MenPaiNpcQingAnReq(uint32_t npcId) {
  Ask(net::CSMenPaiNpcQingAnReq{npcId}, [](const auto& answer) { ShowRewards(answer); });
}

void MenPaiNetMsgMgr::XiaLvMakeReq(uint32_t npcId) {
  Ask(net::CSMakeXiaLvReq{npcId}, [] { Tip(TextDefine::ID_LABEL_XIALV_JIEJIAO_SUCC_TIPS); });
}

void MenPaiNetMsgMgr::XiaLvShuangXiuReq(uint32_t npcId) {
  // Both outcomes end in the same event: success passes the whole answer, a refusal one with just
  // Result set and the rest at its defaults. A listener has to look at Result before it uses the
  // other fields.
  Ask(net::CSXiaLvShuangXiuReq{npcId}, [](const auto& answer) { IMenPaiUI::UpdateFinShuangXiu(answer); },
      {.onRefused = [](const net::ProtoResult& why) { IMenPaiUI::UpdateFinShuangXiu({.Result = why}); }});
}

void MenPaiNetMsgMgr::XiaLvRmvReq(uint32_t npcId) {
  Ask(net::CSXiaLvRmvReq{npcId}, [] { IMenPaiUI::UpdateYuanJin(); });
}

void MenPaiNetMsgMgr::RequestEncouterAward(uint32_t encounterId, uint32_t optionId) {
  Ask(net::CSMenPaiQiYuSelectReq{encounterId, optionId});
}

}  // namespace TzGame
