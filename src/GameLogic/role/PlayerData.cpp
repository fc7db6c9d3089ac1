/*
 * Takes the server's records of the logged-in role and spreads them over the role's members. Base
 * data is stored field by field, and most fields that differ raise their event right after they
 * are stored, so a listener that runs at once still reads old values for the fields further down.
 * Larger subjects such as equipment, chapters and attributes live in one separately allocated
 * block, made with the role and handed out by the accessors at the end. A login and a notification
 * take the same path; the source only decides whether a rise in fight value is shown.
 */
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/app/ReportMilestone.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/cultivation/wuxingling/WuXingLingData.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/mainui/settings/SettingNetMgr.h"
#include "GameLogic/pet/bianshen/BianShenData.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/role/PlayerLevelData.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameLogic/treasure/lingqi/LingQiData.h"
#include "GameLogic/treasure/tiangong/TianGongData.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "GameProto/net/CSActorAttrData.h"
#include "GameProto/net/CSBagData.h"
#include "GameProto/net/CSEquipData.h"
#include "GameProto/net/CSLevelData.h"
#include "GameProto/net/CSRoleBaseData.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/ResBinUtil.h"

namespace TzGame {
namespace {

// Milestones that the platform's statistics ask for.
constexpr uint32_t kReportedLevel = 19;
constexpr uint32_t kReportedFightValue = 26000;

// Stores the value and answers whether it was another one.
template <class Held, class Value>
bool Change(Held& held, const Value& value) {
  // Equal values return before the assignment, so a caller that raises its event on true stays
  // silent when a record repeats itself. On true the new value is already stored, and a listener
  // can read it back.
  if (held == value) return false;
  held = value;
  return true;
}

}  // namespace

// Defined here so that the header can do with forward declarations of the parts.
struct PlayerData::Parts {
  PlayerLevelData level;
  PlayerEquipData equip;
  PlayerFashionData fashion;
  PlayerPetData pet;
  // The qualifier is needed where PlayerData has an accessor with the same name as the type:
  // inside this nested struct the plain name would find the function.
  TzGame::FaBaoData faBao;
  PlayerLongHunData longHun;
  TzGame::BianShenData bianShen;
  TzGame::WuXingLingData wuXingLing;
  PlayerWuXueData wuXue;
  TzGame::SpiritData spirit;
  TzGame::LingQiData lingQi;
  ActorAttrImpactMgr shownAttributes;
  TzGame::TianGongData tianGong;
  net::CSActorAttrData attributes;
};

// The block exists from construction to destruction, which is why the accessors use it without a
// null check.
PlayerData::PlayerData() : m_parts(std::make_unique<Parts>()) {}
// Must stay in this file, because deleting the block needs the complete type of Parts.
PlayerData::~PlayerData() = default;

void PlayerData::UpdateRoleBaseData(const net::CSRoleBaseData& base, RoleDataSource source) {
  m_roleId = base.RoleID;
  m_worldId = base.WorldID;
  m_createTime = base.CreateTime;
  // An empty name raises the event even when unchanged: the first record of a nameless role equals
  // the initial empty string and would otherwise pass unnoticed.
  if (Change(m_roleName, base.RoleName) || m_roleName.empty()) IActorLogicEvent::OnMainPlayerNameChange();
  m_roleNo = base.RoleNO;
  UpdateLevel(base.Level);
  if (Change(m_exp, base.Exp)) IActorLogicEvent::OnMainPlayerExpChange();

  // Repeated balances raise nothing for these eight, as none is on the list of currencies
  // announced when unchanged. Currencies not named here keep their balances.
  UpdateCurrency(CurrencyType::CURRENCY_DIAMOND, base.Diamond);
  UpdateCurrency(CurrencyType::CURRENCY_GOLD, base.Gold);
  UpdateCurrency(CurrencyType::CURRENCY_STMA, base.Stma);
  UpdateCurrency(CurrencyType::CURRENCY_EXTRA_STMA, base.ExtraStma);
  UpdateCurrency(CurrencyType::CURRENCY_MERIT, base.Merit);
  UpdateCurrency(CurrencyType::CURRENCY_XIANJUN_BAOJIN, base.XianJunBaoJing);
  UpdateCurrency(CurrencyType::CURRENCY_JADEITE_TOKEN, base.JadeiteToken);
  UpdateCurrency(CurrencyType::CURRENCY_SCORE_TOKEN, base.ScoreToken);

  if (Change(m_lastAddStmaTime, base.LastAddStmaTime)) IActorLogicEvent::OnMainPlayerLastAddStmaTimeChange();
  if (Change(m_dailyBuyStmaCount, base.DailyBuyStmaCount)) IActorLogicEvent::OnMainPlayerBuyStmaCntChange();
  UpdateFightVal(base.FightVal, source);
  if (Change(m_sign, base.Sign)) IActorLogicEvent::OnMainPlayerSignDataChange();
  // Shares the event of the signature, so a record that changes both raises it twice.
  if (Change(m_isHideInfo, base.IsHideInfo != 0)) IActorLogicEvent::OnMainPlayerSignDataChange();
  UpdataPlayerHeadInfo(base);

  // These last four are stored without an event of their own.
  m_freeReliveCnt = base.FreeRelive;
  IsFinGuide = base.IsFinGuide == 1;
  m_bodyType = static_cast<ResDef::RoleBodyType>(base.BodyType);
  m_dailyRoleRenameCount = base.DailyRoleRenameCount;
}

void PlayerData::UpdateLevel(uint32_t level) {
  if (!Change(m_level, level)) return;
  DQorLib::DealMessage(SdkMessage::RoleLevel, ToText(level));
  // The level starts at 0, so a login at level 19 counts as a change and reports too.
  if (level == kReportedLevel) ReportMilestone("RoleLevel19");
  IActorLogicEvent::OnMainPlayerLevelChange();
}

void PlayerData::UpdateFightVal(uint32_t fightVal, RoleDataSource source) {
  if (fightVal == m_fightVal) return;
  // The unsigned difference wraps on a fall, and the cast restores its sign: from 1000 to 900 it
  // is 4294967196, read as -100. This holds while the two values are less than 2^31 apart.
  const bool hasRisen = static_cast<int32_t>(fightVal - m_fightVal) > 0;
  if (hasRisen && source == RoleDataSource::Notification) {
    // Needs the old value as well, so it has to come before the store below.
    IBattleUI::OnShowFigthChange(static_cast<float>(m_fightVal), static_cast<float>(fightVal));
  }

  m_fightVal = fightVal;
  DQorLib::DealMessage(SdkMessage::FightValue, ToText(fightVal));
  // Every change that ends at or above the threshold gets here: 25900 to 26100 reports, and so
  // does 26100 to 26200.
  if (fightVal >= kReportedFightValue) ReportMilestone("FightVal26000");
  IActorLogicEvent::OnMainPlayerFightValChange();
}

void PlayerData::UpdataPlayerHeadInfo(const net::CSRoleBaseData& base) {
  // The record is built whole and compared as one, so several changed fields raise a single event.
  // A head of 0 marks a custom picture.
  const PlayerHeadInfo head = {.HeadID = ResBinUtil::Make64Key(static_cast<uint32_t>(base.Head), base.HeadSex),
                               .HeadFrameiD = base.HeadFrame,
                               .IsCustom = base.Head == 0,
                               .IconUrl = base.HeadURL,
                               .ChatFrameID = base.ChatFrame};
  if (Change(m_headInfo, head)) IHeadSettingUI::HeadInfoChange();
}

void PlayerData::SetPlayerHideInfoState(bool isHide) {
  // Choosing the same state again sends no request. When the server later repeats the flag in a
  // base record, it equals the stored one and raises no event.
  if (Change(m_isHideInfo, isHide)) SettingNetMgr::Instance().HideInfoReq(isHide);
}

void PlayerData::UpdataEquipData(const net::CSEquipData& equipData) {
  m_parts->equip.UpdateEquipData(equipData, PlayerEquipData::Owner::CurrentRole);
}

void PlayerData::UpdateBagItemData(const net::CSBagData& bagData) { m_parts->equip.UpdateBagItemData(bagData); }
uint32_t PlayerData::GetItemNum(uint32_t itemId) const { return m_parts->equip.GetItemNum(itemId); }
int PlayerData::GetItemCountByItemId(uint32_t itemId) const { return m_parts->equip.GetItemCountByItemId(itemId); }

void PlayerData::UpdataLevelData(const net::CSLevelData& levelData) {
  m_parts->level.InitData(levelData);
  // Raised after every record, without comparing it to the one before.
  IActorLogicEvent::OnMainPlayerLevelDataChange();
}

int PlayerData::GetMaxPassStage(ResDef::LevelDifficultType difficult, int chapterId) const {
  const ChapterInfo* chapter = GetChapterInfo(chapterId, difficult);
  // 0 therefore stands both for an unknown chapter and for one without a passed stage.
  return chapter != nullptr ? chapter->MaxPassStage : 0;
}

int PlayerData::GetCurUnlockChapterID(ResDef::LevelDifficultType difficult, ResDef::ChapterType type) const {
  const ChapterGroupInfo* group = m_parts->level.GetChapterGroupInfo(difficult, type);
  return group != nullptr ? group->UnlockChapterID : 0;
}

const ChapterInfo* PlayerData::GetChapterInfo(int chapterId, ResDef::LevelDifficultType difficult) const {
  // The arguments change places here: the level data takes the difficulty first.
  return m_parts->level.GetChapterInfo(difficult, chapterId);
}

int PlayerData::GetLeadStudentBootyCount() const { return m_parts->level.LeadStudentBootyCount; }

const net::CSActorAttrData& PlayerData::AttrData() const { return m_parts->attributes; }
net::CSActorAttrData& PlayerData::MutableAttrData() { return m_parts->attributes; }
ActorAttrImpactMgr& PlayerData::AttrImpactMgr() const { return m_parts->shownAttributes; }
// Constness does not reach through the pointer to the block, so even a const role hands out parts
// that can be changed. The attribute record is the exception: its public accessor is const, and
// the writable one is private.
PlayerEquipData& PlayerData::EquipData() const { return m_parts->equip; }
PlayerFashionData& PlayerData::FashionData() const { return m_parts->fashion; }
PlayerPetData& PlayerData::PetData() const { return m_parts->pet; }
PlayerLongHunData& PlayerData::LongHunData() const { return m_parts->longHun; }
PlayerWuXueData& PlayerData::WuXueData() const { return m_parts->wuXue; }
FaBaoData& PlayerData::FaBaoData() const { return m_parts->faBao; }
BianShenData& PlayerData::BianShenData() const { return m_parts->bianShen; }
WuXingLingData& PlayerData::WuXingLingData() const { return m_parts->wuXingLing; }
SpiritData& PlayerData::SpiritData() const { return m_parts->spirit; }
LingQiData& PlayerData::LingQiData() const { return m_parts->lingQi; }
TianGongData& PlayerData::TianGongData() const { return m_parts->tianGong; }

}  // namespace TzGame
