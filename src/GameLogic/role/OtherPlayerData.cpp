/*
 * Fills the record of another player's role from the public data the server sends. Plain values
 * are copied into fields, while levels, pets, equipment, costumes and FaBao go to their own data
 * objects. The order matters where one part is derived from another: the weapon costume needs the
 * equipment, and the two FaBao ids need the FaBao data. The getters answer 0 for what the data
 * lacks.
 */
#include "GameLogic/role/OtherPlayerData.h"

#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/net/CSPublicRoleData.h"
#include "GameProto/rules/RoleAttributes.h"
#include "QorProtoBase/ResBinUtil.h"

namespace TzGame {

void OtherPlayerData::ProcessRoleData(const net::CSPublicRoleData& roleData) {
  UpdateRoleBaseData(roleData.BaseData);
  MenPaiID = roleData.MenPaieData.MenPaiID;
  JingjieLevel = roleData.JingJieData.Level;
  PvpDivisionID = roleData.PvpData.DivisionID;
  WingFashionID = roleData.WingData.WingID;
  m_attrData = roleData.AttrData;
  m_levelData.InitData(roleData.LevelData);
  m_wuXueData.UpdateWuXueData(roleData.WuXueData);

  const net::CSPetDataRes& pets = roleData.PetData;
  m_petData.SetFightPetGID(pets.FirstFightPetGID, pets.SecondFightPetGID, PlayerPetData::Notify::No);
  for (const net::CSPetEntry& pet : pets.PetList) m_petData.UpdatePetData(pet, PlayerPetData::Notify::No);

  // Which weapon costume shows depends on his weapon, not on the own role's.
  m_equipData.UpdateEquipData(roleData.EquipData, PlayerEquipData::Owner::ViewedRole);
  m_fashionData.UpdateFashionData(roleData.FashionData);
  // The slot is read only after the equipment update; before it, the slot would not yet reflect
  // this data.
  const GoodsInfoPtr weapon = m_equipData.GetEquippedEquipDataByPos(ResDef::EquipPosDefine::EquipWeapon);
  m_fashionData.UpdateCurWearWeaponFashionType(weapon->ItemID());

  m_fabaoData.UpdateFaBaoData(roleData.FaBaoData);
  // These are copies, so they change only when the role data is processed again.
  FaBaoIDLeft = m_fabaoData.GetFightingFaBaoIDLeft();
  FaBaoIDRight = m_fabaoData.GetFightingFaBaoIDRight();
}

void OtherPlayerData::UpdateRoleBaseData(const net::CSRoleBaseData& base) {
  roleid = base.RoleID;
  roleNO = base.RoleNO;
  WorldID = base.WorldID;
  roleName = base.RoleName;
  Sign = base.Sign;
  BodyType = static_cast<ResDef::RoleBodyType>(base.BodyType);
  CreateTime = base.CreateTime;
  Level = base.Level;
  Exp = base.Exp;
  FightVal = base.FightVal;
  Diamond = base.Diamond;
  Gold = base.Gold;
  Stma = base.Stma;
  ExtraStma = base.ExtraStma;
  LastAddStmaTime = base.LastAddStmaTime;
  HaveXiaKeLing = base.IsBuyXaiKeLing == 1;
  // Head and sex together form the key of the portrait. Head 0 marks a custom picture, and the URL
  // is carried along in either case.
  m_playerHeadInfo = {.HeadID = ResBinUtil::Make64Key(static_cast<uint32_t>(base.Head), base.HeadSex),
                      .HeadFrameiD = base.HeadFrame,
                      .IsCustom = base.Head == 0,
                      .IconUrl = base.HeadURL};
}

int OtherPlayerData::GetMaxPassStage(ResDef::LevelDifficultType difficult, int chapterId) const {
  const ChapterInfo* chapter = m_levelData.GetChapterInfo(difficult, chapterId);
  // A chapter without a record counts as one with no stage passed.
  return chapter != nullptr ? chapter->MaxPassStage : 0;
}

int OtherPlayerData::GetCurUnlockChapterID(ResDef::LevelDifficultType difficult, ResDef::ChapterType type) const {
  const ChapterGroupInfo* group = m_levelData.GetChapterGroupInfo(difficult, type);
  return group != nullptr ? group->UnlockChapterID : 0;
}

double OtherPlayerData::GetAttrVal(int attrId) const {
  const auto type = static_cast<ResDef::ActorAttrDataType>(attrId);
  // The test relies on the order of the enum: everything up to AddGetMoneyRatio is shown, and
  // BlockDamage is the one exception beyond it. Other attributes read as 0 even if the server sent
  // a value, and a new enum entry placed before the limit becomes visible.
  const bool isShown =
      type <= ResDef::ActorAttrDataType::AddGetMoneyRatio || type == ResDef::ActorAttrDataType::BlockDamage;
  return isShown ? net::AttributeOf(m_attrData, type) : 0;
}

}  // namespace TzGame
