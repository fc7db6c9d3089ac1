#include "GameLogic/role/OtherPlayerData.h"

#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/net/CSPublicRoleData.h"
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
  const GoodsInfoPtr weapon = m_equipData.GetEquippedEquipDataByPos(ResDef::EquipPosDefine::EquipWeapon);
  m_fashionData.UpdateCurWearWeaponFashionType(weapon->ItemID());

  m_fabaoData.UpdateFaBaoData(roleData.FaBaoData);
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
  m_playerHeadInfo = {.HeadID = ResBinUtil::Make64Key(static_cast<uint32_t>(base.Head), base.HeadSex),
                      .HeadFrameiD = base.HeadFrame,
                      .IsCustom = base.Head == 0,
                      .IconUrl = base.HeadURL};
}

int OtherPlayerData::GetMaxPassStage(ResDef::LevelDifficultType difficult, int chapterId) const {
  const ChapterInfo* chapter = m_levelData.GetChapterInfo(difficult, chapterId);
  return chapter != nullptr ? chapter->MaxPassStage : 0;
}

int OtherPlayerData::GetCurUnlockChapterID(ResDef::LevelDifficultType difficult, ResDef::ChapterType type) const {
  const ChapterGroupInfo* group = m_levelData.GetChapterGroupInfo(difficult, type);
  return group != nullptr ? group->UnlockChapterID : 0;
}

double OtherPlayerData::GetAttrVal(int attrId) const {
  using enum ResDef::ActorAttrDataType;
  switch (static_cast<ResDef::ActorAttrDataType>(attrId)) {
    case MaxHp: return m_attrData.MaxHP;
    case Damage: return m_attrData.Damage;
    case CritAtkRatio: return m_attrData.CritAtkRatio;
    case CritAtkMulti: return m_attrData.CritAtkMulti;
    case CollisionDamageReduce: return m_attrData.CollisionDamageReduce;
    case CollisionDamageReduceRatio: return m_attrData.CollisionDamageReduceRatio;
    case BulletDamageReduce: return m_attrData.BulletDamageReduce;
    case BulletDamageReduceRatio: return m_attrData.BulletDamageReduceRatio;
    case JianDamage: return m_attrData.JianDamage;
    case NuDamage: return m_attrData.NuDamage;
    case ShanDamage: return m_attrData.ShanDamage;
    case FeiDaoDamage: return m_attrData.FeiDaoDamage;
    case DodgeRatio: return m_attrData.DodgeRatio;
    case AttackSpeed: return m_attrData.AttackSpeed;
    case LevelUpRecoverHp: return m_attrData.LevelUpRecoverHp;
    case MoveSpeed: return m_attrData.MoveSpeed;
    case InitSkillCount: return m_attrData.InitSkillCount;
    case EquipAttrRatio: return m_attrData.EquipAttrRatio;
    case GuaJiRewardRatio: return m_attrData.GuaJiRewardRatio;
    case HitRatio: return m_attrData.HitRatio;
    case HeadShotRatio: return m_attrData.HeadShotRatio;
    case CollisionDamageAdd: return m_attrData.CollisionDamageAdd;
    case BulletDamageAdd: return m_attrData.BulletDamageAdd;
    case MagicPoisonRatio: return m_attrData.MagicPoisonRatio;
    case MagicThunderRatio: return m_attrData.MagicThunderRatio;
    case MagicFireRatio: return m_attrData.MagicFireRatio;
    case MagicIceRatio: return m_attrData.MagicIceRatio;
    case RecoveryHpPercent: return m_attrData.RecoveryHpPercent;
    case RecoveryHpVal: return m_attrData.RecoveryHpVal;
    case HPPercentAddAtkSpeed: return m_attrData.HPPercentAddAtkSpeed;
    case HPPercentAddAtkDamage: return m_attrData.HPPercentAddAtkDamage;
    case HPPercentAddRecoveryHp: return m_attrData.HPPercentAddRecoveryHp;
    case HPPercentAddDogeRatio: return m_attrData.HPPercentAddDogeRatio;
    case AddExpRatio: return m_attrData.AddExpRatio;
    case AddGetMoneyRatio: return m_attrData.AddGetoneyRatio;
    case BlockDamage: return m_attrData.BlockDamage;
    default: return 0;
  }
}

}  // namespace TzGame
