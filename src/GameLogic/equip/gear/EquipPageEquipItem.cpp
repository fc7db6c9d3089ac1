/*
 * Draws one slot of the equipment page: the piece's cell, and a picture of the slot that is shown
 * only while the slot is empty. InitShow does the drawing for a given wearer and leaves the
 * level-up sign off; Init builds on it and then decides the sign.
 */
#include "GameLogic/equip/gear/EquipPageEquipItem.h"

#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/role/PlayerEquipData.h"

namespace TzGame {
namespace {

const char* EmptySlotSpriteOf(ResDef::EquipPosDefine position) {
  using enum ResDef::EquipPosDefine;
  switch (position) {
    case EquipCloth: return "zb_img_shangyi";
    case EquipTrousers: return "zb_img_kuzi";
    case EquipShoe: return "zb_img_xiezi";
    case EquipNecklace: return "zb_img_yupei";
    case EquipRing: return "zb_img_jiezhi";
    default: return "zb_img_wyqi";
  }
}

}  // namespace

void EquipPageEquipItem::Init(const GoodsInfo& piece, ResDef::EquipPosDefine position) {
  InitShow(piece, position, {});
  // Has to follow InitShow, which hides the sign again.
  m_goCanLvUp.show(PlayerEquipData::CheckCanLevelUpByData(&piece));
}

void EquipPageEquipItem::InitShow(const GoodsInfo& piece, ResDef::EquipPosDefine position, const Wearer& wearer) {
  m_itemEquip->RefreshData(piece, PinJieBadge::Show, wearer);
  m_goBg.show(GoodsInfo::IsNull(&piece));
  m_imgBg.sprite(EmptySlotSpriteOf(position));
  m_textPlace.text(UICommonCfg::GetEquipPosName(position));
  m_goCanLvUp.show(false);
}

}  // namespace TzGame
