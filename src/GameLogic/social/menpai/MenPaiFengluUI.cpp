/*
 * Shows the salary that belongs to the role's sect and office, and asks the server for it on a
 * click. Fill reads sect, office level and rewards anew whenever the base or salary data change,
 * so a salary that has been taken shows in the amounts. The request leaves the window open;
 * MenPaiNetMsgMgr closes it with the answer.
 */
#include "GameLogic/social/menpai/MenPaiFengluUI.h"

#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/MenPaiBaseConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {

// What has been taken counts as nothing.
void MenPaiFengluUIItem::Fill(const ResDef::BootyConfig& reward) {
  const BootyBaseShowData shown = BootyHelper::GetBaseShowData(reward);
  m_imgIcon.sprite(shown.Icon);
  m_textNum.number(MenPaiDataMgr::Instance().CanGetFenglu() ? shown.Num : 0);
}

void MenPaiFengluUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnClose2.click([this] { Close(); });
  m_btnGet.click([] {
    // The same test turns the amounts to 0, so a click on an emptied salary gets a tip and sends
    // no request.
    if (!MenPaiDataMgr::Instance().CanGetFenglu()) return Tip(TextDefine::ID_TIPS_MENPAI_FENGLU_ALREADY_GET);
    MenPaiNetMsgMgr::Instance().MenPaiGetOfficeAwardReq();
  });
  live([this] { Fill(); }, IMenPaiLogic::OnMenPaiBaseDataChange, IMenPaiLogic::OnMenPaiFengluDataChange);
}

void MenPaiFengluUI::Fill() {
  const uint32_t menPaiId = MenPaiDataMgr::Instance().GetCurMenPaiId();
  const uint32_t officeLv = MenPaiDataMgr::Instance().GetCurMenPaiOfficeLv();
  // Without a config the scene keeps its picture, while office and rewards are still filled.
  if (const auto* sect = Table<ResDef::MenPaiBaseConfig>().Get(menPaiId)) m_imgScene.sprite(sect->IconName);
  m_imgOffice.sprite(MenPaiCfgMgr::GetMenPaiOfficeIcon(officeLv));
  m_textOffice.text(MenPaiCfgMgr::GetOfficeName(menPaiId, officeLv));
  const auto rewards = MenPaiCfgMgr::GetFengluRewardInfo(menPaiId, officeLv);
  const std::array items = {&m_itemReward1, &m_itemReward2};
  for (size_t i = 0; i < items.size(); ++i) {
    items[i]->show(i < rewards.size());
    if (i < rewards.size()) (*items[i])->Fill(*rewards[i]);
  }
}

}  // namespace TzGame
