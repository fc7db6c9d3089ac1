// What a role could wear, improve or compose with what it owns, and how much a piece is worth in a fight.
#include "GameLogic/config/ItemConfigData.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PieceFight.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/EquipOpenHoleConfig.h"
#include "GameProto/ResDef/EquipPrefixParamConfig.h"
#include "GameProto/ResDef/EquipReforgeConfig.h"
#include "GameProto/ResDef/EquipUpLevelConfig.h"
#include "GameProto/ResDef/EquipUpStarLvConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/ResAttrLvImpactData.h"
#include "GameProto/ResDef/StoneType.h"
#include "GameProto/net/CSEquipHoleStone.h"
#include "GameProto/net/CSExtraAttrEntry.h"

namespace TzGame {
namespace {

uint32_t RoleLevel() {
  const PlayerData* role = CurrentRole();
  // Without a role the level counts as 1, so the checks still give an answer.
  return role != nullptr ? role->Level() : 1;
}

bool RoleMayWear(const GoodsInfo& piece) {
  return piece.ConfigData() != nullptr && RoleLevel() >= piece.ConfigData()->WearMinLv();
}

template <class CostRow>
bool RoleCanPay(const CostRow* row) {
  // A missing row means that there is nothing to pay for, and reads as not payable. The template
  // serves the level and reforge rows, which name their price fields alike.
  return row != nullptr && ActorHelper::CheckCurrencyEnough(static_cast<ResDef::CurrencyType>(row->MoneyType),
                                                            static_cast<uint32_t>(row->MoneyNum));
}

bool HasStoneInHole(const GoodsInfo& piece, int holeNumber) {
  return std::any_of(piece.EquipHoleStone().begin(), piece.EquipHoleStone().end(),
                     [holeNumber](const net::CSEquipHoleStone& stone) { return stone.HoleID == holeNumber; });
}

}  // namespace

bool PlayerEquipData::CheckCanEquip() const {
  // Position 0 is left out; the real positions start at 1.
  for (size_t position = 1; position < kSlotCount; ++position) {
    if (CheckCanEquipByPos(static_cast<EquipPosDefine>(position))) return true;
  }
  return false;
}

// Only the first piece found for the position is judged.
bool PlayerEquipData::CheckCanEquipByPos(EquipPosDefine position) const {
  // Only an empty position counts here. Whether a piece beats the one already worn is decided by
  // CheckCanChangeEquippingEquip.
  if (GoodsInfo::IsWearing(GetEquippedEquipDataByPos(position).get())) return false;
  const GoodsInfoPtr piece = GetEquipItemDataByPos(position);
  return !GoodsInfo::IsNull(piece.get()) && RoleMayWear(*piece);
}

bool PlayerEquipData::CheckCanStronger() const {
  // Levelling is considered for worn pieces only, reforging and inlaying for every piece in the
  // list below. Each price is held against the full balance on its own.
  for (const GoodsInfoPtr& slot : WearSlots()) {
    if (CheckCanLevelUpByData(slot.get())) return true;
  }
  for (const GoodsInfoPtr& piece : GetAllEquipDatas()) {
    if (CheckCanReforgeByData(piece.get()) || CheckCanInlayByData(piece.get())) return true;
  }
  return false;
}

bool PlayerEquipData::CheckCanLevelUpByData(const GoodsInfo* piece) {
  // The piece must be strictly below the role's level: at role level 30 a piece of level 29 can
  // rise, one of level 30 cannot.
  return GoodsInfo::IsEquip(piece) && piece->Level() < RoleLevel() && RoleCanPay(piece->GetEquipUpLevelConfig());
}

// The row of the last reforging has no price, since none follows it.
bool PlayerEquipData::CheckCanReforgeByData(const GoodsInfo* piece) {
  if (!GoodsInfo::IsEquip(piece)) return false;
  const ResDef::EquipReforgeConfig* reforge = piece->GetEquipReforgeConfig();
  return reforge != nullptr && reforge->MoneyNum > 0 && RoleCanPay(reforge);
}

bool PlayerEquipData::CheckCanInlayByData(const GoodsInfo* piece) {
  const PlayerData* role = CurrentRole();
  if (role == nullptr || !GoodsInfo::IsEquip(piece) || piece->EquipCfg() == nullptr) return false;

  int holeNumber = 0;
  for (const ResDef::EquipOpenHoleConfig& hole : piece->EquipCfg()->OpenHoleList) {
    // Counted before any hole is skipped, so the number stays in step with the list. Holes are
    // numbered from 1, as in the stones' HoleID.
    ++holeNumber;
    if (hole.StoneType == 0 || HasStoneInHole(*piece, holeNumber) || int64_t{piece->Level()} < hole.OpenLevel) continue;
    const auto stoneType = static_cast<ResDef::StoneType>(hole.StoneType);
    // The stones are those of the logged-in role, whichever piece is asked about.
    if (!role->EquipData().GetStoneConfigsByStoneType(stoneType).empty()) return true;
  }
  return false;
}

bool PlayerEquipData::CheckCanCompoundByData(const GoodsInfo* goods) const {
  if (goods == nullptr || GoodsInfo::IsEquip(goods)) return false;
  if (goods->GoodsCfg() == nullptr || goods->GoodsCfg()->CanCompose != 1) return false;

  const GoodsList* stacks = GetBagItemByItemID(goods->ItemID());
  // Counts the entries under this item id without reading the amount in any of them. With a
  // required number of 3, two entries are not enough.
  const int stackCount = stacks != nullptr ? static_cast<int>(stacks->size()) : 0;
  return stackCount >= IntParam(ResDef::FuncIdDef::StoneCompoundNeedNum);
}

bool PlayerEquipData::CheckCanCombound() const {
  for (const auto& [itemId, stacks] : m_stacksByItemId) {
    // Relies on no id being kept with an empty list, since the first entry is read unchecked. One
    // entry is enough, as the check looks up the others by item id.
    if (CheckCanCompoundByData(stacks.front().get())) return true;
  }
  return false;
}

float PlayerEquipData::GetFightByGoodsInfo(const GoodsInfo* piece, uint32_t level) {
  return piece != nullptr ? FightOfPiece(*piece, level) : 0;
}

bool PlayerEquipData::CheckCanChangeEquippingEquip(const GoodsInfo* piece) const {
  if (!GoodsInfo::IsEquip(piece) || !RoleMayWear(*piece)) return false;
  const GoodsInfoPtr worn = GetEquippedEquipDataByPos(piece->EquipPos());
  // With nothing worn there is no piece to change.
  if (worn == nullptr) return false;

  // A piece that is put on is rated at the level of the one that it replaces, if that is higher.
  const auto fightWhenWorn = [&worn](const GoodsInfo& candidate) {
    // With a worn piece of level 20, a candidate of level 5 is rated at 20 and one of level 30 at
    // its own 30.
    return GetFightByGoodsInfo(&candidate, std::max(candidate.Level(), worn->Level()));
  };
  const float fight = fightWhenWorn(*piece);
  const auto isBetter = [&](const GoodsInfo& rival) {
    // Strictly better is required, so the piece does not rule itself out when it is in the bag,
    // and equal rivals do not exclude each other. A stronger rival that the role may not wear yet
    // is ignored.
    return rival.EquipPos() == piece->EquipPos() && fight < fightWhenWorn(rival) && RoleMayWear(rival);
  };
  for (const auto& [gid, entry] : m_bag) {
    if (entry->ItemType() == net::ItemType::ITEM_EQUIP && isBetter(*entry)) return false;
  }
  // The worn piece is rated at its own level. A tie is no reason to change.
  return fight > GetFightByGoodsInfo(worn.get(), 0);
}

}  // namespace TzGame
