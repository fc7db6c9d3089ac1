/*
 * Turns the entry last sent by the server into the values that the windows and the forge show.
 * Whatever the entry does not hold is looked up in the config tables at the time of the call, so
 * nothing derived has to be refreshed after UpdateData. Most lookups start from EquipCfg, the row
 * of the item id, and a missing row becomes 0, 1 or an empty text. The star questions go through
 * StagesOf, which takes the slot and star level.
 */
#include "GameLogic/equip/longhun/LongHunInfo.h"

#include "GameLogic/app/QorMath.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/StarStages.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LongHunRows.h"

namespace TzGame {
namespace {

StarStages<ResDef::LongHunEquipUpStarLvConfig, ResDef::LongHunEquipStarLvSuitConfig> StagesOf(
    const LongHunInfo& piece) {
  return {static_cast<uint32_t>(piece.EquipPos()), piece.EquipStarLv()};
}

}  // namespace

void LongHunInfo::UpdateData(const net::CSLongHunItemEntry& entry) {
  m_item = entry;
  // The kept attributes may belong to a refining already decided on. HasXiLianResult reads the
  // newest entry, so it tells whether they still count.
  if (entry.HaveXiLianTmpData) m_extraXiLianAttrData = entry.XiLianTmpExtraAttrData;
}

std::string LongHunInfo::GetLongHunEquipIcon(const ResDef::LongHunEquipConfig* config) {
  if (config == nullptr) return {};
  const bool isFemale = CurrentRole() && CurrentRole()->BodyType() == ResDef::RoleBodyType::ROLE_BODY_FEMALE;
  // Without a role the ordinary icon is used, as it is for a female role when the row has no icon
  // of its own for her.
  return isFemale && !config->IconFemale.empty() ? config->IconFemale : config->Icon;
}

bool LongHunInfo::IsWearing(const LongHunInfo* piece) {
  // The gid is compared, not the address, so a copy of a worn piece counts as worn too.
  return piece && CurrentRole() && CurrentRole()->LongHunData().GetEquipLongHunInfoByGid(piece->ItemGID());
}

ResDef::LongHunEquipPosDefine LongHunInfo::EquipPos() const {
  return static_cast<ResDef::LongHunEquipPosDefine>(EquipCfg() ? EquipCfg()->Type : 0);
}

uint32_t LongHunInfo::PinJie() const { return static_cast<uint32_t>(EquipCfg() ? EquipCfg()->PinJie : 0); }

uint32_t LongHunInfo::WearMinLv() const {
  // The lowest level is 1: a table value of 0 or a missing row gives 1, and 20 stays 20.
  return static_cast<uint32_t>(EquipCfg() ? std::max(EquipCfg()->WearMinLv, 1) : 1);
}

uint32_t LongHunInfo::MingKeSuitID() const { return static_cast<uint32_t>(EquipCfg() ? EquipCfg()->MingKeSuitID : 0); }

std::string LongHunInfo::FullName() const {
  std::string name = EquipCfg() ? EquipCfg()->Name : "";
  const auto* prefix = GetEquipPrefixParamConfig();
  const auto* suit = GetEquipMingKeSuitConfig();
  // The prefix is joined first and the engraving second, so the suit name is set against the
  // already prefixed name. A part that is missing or empty leaves the name as it was.
  if (prefix != nullptr && !prefix->PrefixName.empty()) name = TitledName(prefix->PrefixName, name);
  if (suit != nullptr && !suit->SuitName.empty()) name = TitledName(name, suit->SuitName);
  return name;
}

int LongHunInfo::ReforgeReturnLongShi() const {
  const float rate = Param(ResDef::FuncIdDef::LongHunEquipReforgeQiHunBackRate);
  // Rounded down, so a fraction is lost: at a rate of 0.8, 101 spent gives 80.8 and returns 80.
  return QorMath::FloorToInt(rate * static_cast<float>(m_item.ReforgeUseQiHun));
}

const ResDef::LongHunEquipConfig* LongHunInfo::EquipCfg() const {
  return Table<ResDef::LongHunEquipConfig>().Find(ItemID());
}

const ResDef::LongHunEquipPrefixParamConfig* LongHunInfo::GetEquipPrefixParamConfig() const {
  return Table<ResDef::LongHunEquipPrefixParamConfig>().Find(EquipQuality(), EquipPrefix());
}

const ResDef::LongHunEquipUpLevelConfig* LongHunInfo::GetEquipUpLevelConfig() const {
  return Table<ResDef::LongHunEquipUpLevelConfig>().Find(Level());
}

const ResDef::LongHunEquipReforgeConfig* LongHunInfo::GetEquipReforgeConfig() const {
  return Table<ResDef::LongHunEquipReforgeConfig>().Find(PinJie(), EquipQuality(), EquipPrefix());
}

const ResDef::LongHunEquipMingKeSuitCfg* LongHunInfo::GetEquipMingKeSuitConfig() const {
  // The suit id comes from the item's row and the type from the server's entry; both are needed to
  // find the suit.
  return Table<ResDef::LongHunEquipMingKeSuitCfg>().Find(MingKeSuitID(), MingKeSuitType());
}

const ResDef::LongHunEquipMingKeActiveCfg* LongHunInfo::GetEquipMingKeActiveCfg() const {
  // Keyed by the suit id alone, so a row here does not prove that the piece is engraved.
  // MingKeSuitType tells that.
  return Table<ResDef::LongHunEquipMingKeActiveCfg>().Find(MingKeSuitID());
}

const ResDef::LongHunEquipUpStarLvConfig* LongHunInfo::GetEquipUpStarLvConfig() const {
  return Table<ResDef::LongHunEquipUpStarLvConfig>().Find(EquipPos(), EquipStarLv());
}

int LongHunInfo::EquipWakeUpLv() const { return StagesOf(*this).Stage(); }

// Asks for the stage first and then for the stars that lie before it.
uint32_t LongHunInfo::EquipWakeUpMinStarLv() const { return StagesOf(*this).StarsBefore(EquipWakeUpLv()); }

uint32_t LongHunInfo::EquipWakeUpStarLv() const { return StagesOf(*this).PointReached(); }

uint32_t LongHunInfo::EquipNextWakeUpStarLv() const { return StagesOf(*this).PointAbove(); }

}  // namespace TzGame
