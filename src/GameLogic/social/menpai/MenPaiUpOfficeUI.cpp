/*
 * Shows the sect's offices above the lowest and lets the member ask for the next one. FillOffices
 * gives each office to a row, UpdataUI sets it against the member's own level, and a click goes to
 * Choose, which refuses with a tip or asks for a confirmation, spends and sends the request. The
 * window doesn't raise the level itself; the rows are filled again when the base data change.
 */
#include "GameLogic/social/menpai/MenPaiUpOfficeUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/MenPaiBaseConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

uint32_t OwnLevel() { return MenPaiDataMgr::Instance().GetCurMenPaiOfficeLv(); }

// It is what leaving the present office upwards costs.
uint32_t CostOfRising() {
  const ResDef::MenPaiOfficeConfig* office = MenPaiDataMgr::Instance().GetCurOfficeCfg();
  return office ? office->NeedGongXian : 0;
}

void Choose(UIBase& owner, const ResDef::MenPaiOfficeConfig& office) {
  // This test must come before the subtraction below, which is unsigned: at level 3, an office of
  // level 2 would give a huge difference and be refused as too high instead of as already reached.
  if (OwnLevel() >= office.OfficeLevel) {
    return Tip(TextDefine::ID_TIPS_MENPAI_UP_OFFICE_NO_NEED, MenPaiCfgMgr::GetOfficeName(office.MenPaiID, OwnLevel()));
  }
  if (office.OfficeLevel - OwnLevel() > 1) {
    return Tip(TextDefine::ID_TIPS_MENPAI_UP_OFFICE_CANT,
               MenPaiCfgMgr::GetOfficeName(office.MenPaiID, office.OfficeLevel - 1), office.OfficeName);
  }
  AskToConfirm(owner, Tr(TextDefine::ID_LABEL_COMM_TIP),
               Tr(TextDefine::ID_LABEL_MENPAI_UP_OFFICE_CONFIRM, CostOfRising(), office.OfficeName),
               [officeLv = office.OfficeLevel] {
                 // The cost is asked for again on confirming, so it is that of the office held
                 // then. The request goes out only from within Spend, and the level is copied
                 // because the reference to the office is not kept.
                 Cost::Money(ResDef::CurrencyType::CURRENCY_MENPAI_GONGXIAN, CostOfRising()).Spend([officeLv] {
                   MenPaiNetMsgMgr::Instance().MenPaiUpOfficeReq(officeLv);
                 });
               });
}

}  // namespace

void MenPaiUpOfficeUIItem::UpdataUI(const ResDef::MenPaiOfficeConfig* office) {
  // At level 2, the offices 1 and 2 are held, 3 is next and 4 is later, which is greyed.
  const bool isNext = office->OfficeLevel == OwnLevel() + 1;
  m_imgIcon.sprite(MenPaiCfgMgr::GetMenPaiOfficeIcon(office->OfficeLevel));
  m_textOffice.text(Tr(TextDefine::ID_LABEL_MENPAI_UP_OFFICE_REQ, office->OfficeName));
  // The same sum is written into every row, since it depends on the member's own office. It is
  // true only for the next one, so the others hide it.
  m_textCost.text(Tr(TextDefine::ID_LABEL_MENPAI_UP_OFFICE_COST, CostOfRising()));
  m_textCost.show(isNext);
  m_goSelect.show(isNext);
  m_goHeld.show(office->OfficeLevel <= OwnLevel());
  const bool isLater = office->OfficeLevel > OwnLevel() + 1;
  m_goLater.show(isLater);
  m_imgIcon.grey(isLater);
}

void MenPaiUpOfficeUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  live([this] { FillOffices(); }, IMenPaiLogic::OnMenPaiBaseDataChange);
  live([this] { m_textGongXian.number(MenPaiDataMgr::Instance().GetCurMenPaiGongXian()); },
       IMenPaiLogic::OnMenPaiGongXianChange);
}

void MenPaiUpOfficeUI::FillOffices() {
  const uint32_t menPaiId = MenPaiDataMgr::Instance().GetCurMenPaiId();
  if (const auto* sect = Table<ResDef::MenPaiBaseConfig>().Get(menPaiId)) m_imgScene.sprite(sect->IconName);
  m_imgCurIcon.sprite(MenPaiCfgMgr::GetMenPaiOfficeIcon(OwnLevel()));
  m_textCurOffice.text(MenPaiCfgMgr::GetOfficeName(menPaiId, OwnLevel()));
  auto offices = MenPaiCfgMgr::GetOfficeCfgs(menPaiId);
  // Relies on the lowest office coming first. The test is needed because erasing from an empty
  // list is undefined.
  if (!offices.empty()) offices.erase(offices.begin());
  m_items.fill(*this, m_tfItemRoot, offices, [this](MenPaiUpOfficeUIItem& row, const auto* office) {
    row.UpdataUI(office);
    // The pointer is captured by value, since the local list ends with this method while the click
    // comes later.
    row.click([this, office] { Choose(*this, *office); });
  });
}

}  // namespace TzGame
