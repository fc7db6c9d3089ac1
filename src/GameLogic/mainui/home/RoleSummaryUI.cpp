/*
 * Copies the current role into a sheet of texts. Any of the listed events runs the whole of Fill,
 * which first writes who the role is and then its numbers; nothing is kept between two runs.
 */
#include "GameLogic/mainui/home/RoleSummaryUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/CSActorAttrData.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

// Every row written here needs a text named "value" inside it, which is what the lookup goes by.
void ShowValue(const ObjectHandle& row, const std::string& value) { row.find<TextHandle>("value").text(value); }

void ShowCount(const ObjectHandle& row, uint64_t count) { ShowValue(row, ShortCount(count)); }

void ShowPercent(const ObjectHandle& row, float share) { ShowValue(row, Format("{0}%", RoundHalfEven(share * 100))); }

}  // namespace

void RoleSummaryUI::OnCreate() {
  m_btnLogout.click([] { DataCenterSys::Instance().AuthMgr().OnPlatformLogout(); });
  live(Bind<&RoleSummaryUI::Fill>(this), IActorLogicEvent::OnMainPlayerNameChange,
       IActorLogicEvent::OnMainPlayerLevelChange, IActorLogicEvent::OnMainPlayerExpChange,
       IActorLogicEvent::OnMainPlayerFightValChange, IActorLogicEvent::OnMainPlayerCurrencyChange);
}

void RoleSummaryUI::Fill() {
  const PlayerData* role = CurrentRole();
  // Without a role the sheet keeps what it last showed.
  if (role == nullptr) return;
  FillIdentity(*role);
  FillNumbers(*role);
}

void RoleSummaryUI::FillIdentity(const PlayerData& role) {
  m_imgHead.sprite(role.BodyType() == ResDef::RoleBodyType::ROLE_BODY_FEMALE ? "head_fairy" : "head_hero");
  m_textName.text(role.roleName());
  m_textLevel.number(role.Level());
  m_textFightVal.text(ShortCount(role.FightVal()));

  const WorldInfo* world = DataCenterSys::Instance().DirMgr().GetWorldInfo(static_cast<int>(role.WorldID()));
  // A world that the directory does not know is shown by its number, so the row is not left
  // without a value.
  ShowValue(m_goWorld, world ? world->name : ToText(role.WorldID()));
  ShowValue(m_goRoleNo, ToText(role.roleNo()));
}

// Currencies and experience go through ShortCount, while the attributes are written out in full
// and the critical ratio as a percentage.
void RoleSummaryUI::FillNumbers(const PlayerData& role) {
  ShowCount(m_goGold, role.Gold());
  ShowCount(m_goDiamond, role.Diamond());
  ShowCount(m_goStma, role.Stma());
  ShowCount(m_goExp, role.Exp());

  const net::CSActorAttrData& attributes = role.AttrData();
  ShowValue(m_goMaxHP, ToText(attributes.MaxHP));
  ShowValue(m_goMaxMP, ToText(attributes.MaxMP));
  ShowValue(m_goDamage, ToText(attributes.Damage));
  ShowPercent(m_goCritRatio, attributes.CritAtkRatio);
}

}  // namespace TzGame
