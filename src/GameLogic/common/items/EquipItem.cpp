/*
 * Draws one item cell from goods, a reward, a fashion, a pet or a dragon-soul piece. The refresh
 * methods hide the cell when their source is missing; otherwise they set picture, quality frame
 * and text, then the badges that suit the kind. The goods and reward paths keep their item in
 * m_curInfo, which the lock, star and costume helpers read afterwards, so it has to be set before
 * them. Fashions, pets and dragon-soul pieces leave m_curInfo as it was. Since cells are used
 * again, the icon is drawn first: it resets parts that later steps may hide.
 */
#include "GameLogic/common/items/EquipItem.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/FragmentItemUI.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/equip/longhun/LongHunInfo.h"
#include "GameLogic/mainui/head/HeadConfigMgr.h"
#include "GameLogic/pet/fashion/FashionInfo.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/pet/pets/PetInfo.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/ResDef/LongHunEquipConfig.h"
#include "GameProto/ResDef/PetBaseConfig.h"
#include "GameProto/ResDef/PetPromotionSkillConfig.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

constexpr int kRangeEffectSortOrder = 3;

// Without another player's equipment the piece's own worn flag decides. With it, the piece in the
// same slot must have the same ItemGID, so another copy of the same sword does not count as worn.
bool IsWornBy(const GoodsInfo& piece, const Wearer& wearer) {
  if (wearer.equipment == nullptr) return GoodsInfo::IsWearing(&piece);
  if (!GoodsInfo::IsEquip(&piece)) return false;
  const GoodsInfoPtr worn = wearer.equipment->GetEquippedEquipDataByPos(piece.EquipPos());
  return GoodsInfo::IsEquip(worn.get()) && worn->ItemGID() == piece.ItemGID();
}

// A costume changes the picture of a fighting pet only. If the costume has no row, the pet falls
// back to its varied or plain icon.
const std::string& PetIconOf(const PetInfo& pet, const ResDef::PetBaseConfig& kind) {
  const uint32_t fashionId = PetInfo::IsFighting(pet.PetGID()) ? pet.GetWearingFationID() : 0;
  const ResDef::FashionConfig* fashion = fashionId ? ItemConfigMgr::Instance().GetFashionConfig(fashionId) : nullptr;
  if (fashion != nullptr) return fashion->IconMale;
  return pet.IsVaried() ? kind.VariationIcon : kind.Icon;
}

// A pet with stars takes the frame of its promotion row, found by pet id and star count. With no
// stars, or no such row, the frame follows its quality.
std::string PetFrameOf(const PetInfo& pet) {
  const uint32_t stars = pet.PromotionStarLv();
  const auto* promotion = stars > 0 ? Table<ResDef::PetPromotionSkillConfig>().Find(pet.PetID(), stars) : nullptr;
  return promotion ? promotion->PetFramIcon : UICommonCfg::GetItemQualityImgName(pet.PetQuality());
}

}  // namespace

void EquipItem::RefreshData(const GoodsInfo& item, PinJieBadge pinJie, const Wearer& wearer) {
  // Stored before the call below, because that overload takes quality, lock and stars from
  // m_curInfo and not from its arguments.
  m_curInfo = item;
  RefreshData(GoodsInfo::IsNull(&item) ? nullptr : item.ConfigData(), item.ItemNum(), item.Level(), pinJie, wearer);
}

void EquipItem::RefreshData(const ItemConfigData* config, uint32_t count, uint32_t level, PinJieBadge pinJie,
                            const Wearer& wearer) {
  Show(config != nullptr);
  if (config == nullptr) return;
  // A piece of equipment has a quality of its own, which is preferred to the one in its row. Other
  // goods use the row's.
  const bool holdsPiece = m_curInfo && GoodsInfo::IsEquip(&*m_curInfo);
  DrawIcon(config->ItemID());
  m_imgQuality.sprite(UICommonCfg::GetItemQualityImgName(holdsPiece ? m_curInfo->EquipQuality() : config->Quality()));
  DrawCount(count, level, "Lv.");

  // A row is either goods or equipment here: one without a GoodsConfig must have an EquipCfg,
  // which the other branch reads unchecked.
  if (config->GoodsConfig() != nullptr) {
    HideEquipMarks();
    DrawGoodsRange();
  } else {
    DrawPinJie(pinJie, static_cast<uint32_t>(config->EquipCfg()->PinJie));
    // A costume's frame belongs to gear that is being worn, so for an unworn piece the frame left
    // by the previous item is cleared.
    DrawLockAndStars(wearer) ? UpdatePlayerEquipRange(wearer) : SetEquipFashionRange(0);
  }
  ShowFrameEffect(config->ItemID());
}

void EquipItem::RefreshDataByItemId(uint32_t itemId, uint32_t count, ResDef::BootyItemType type) {
  RefreshData(BootyHelper::GetBaseShowData(itemId, static_cast<int>(count), type), count);
}

void EquipItem::RefreshData(const BootyBaseShowData& reward, uint32_t count, uint32_t level) {
  const auto itemId = static_cast<uint32_t>(reward.ItemId);
  Show(true);
  // Starts from an empty item, so that nothing of the one shown before is left in fields that the
  // reward does not fill.
  GoodsInfo& item = m_curInfo.emplace();
  item.UpdateData(reward.type, itemId, count, reward.param);

  // A reward that is no item has only the picture that came with it; a pet's id is also that of the goods that call it,
  // and a bead's that of some piece of gear.
  using enum ResDef::BootyItemType;
  const bool isNumberedApart = reward.type == BOOTY_ITEM_TYPE_PET || reward.type == BOOTY_ITEM_TYPE_LINGZHU;
  // The reward's own picture comes first as a fallback. DrawIcon then replaces it if the id has an
  // item row, and otherwise leaves it alone.
  DrawPlainIcon(reward.Icon);
  if (!isNumberedApart) DrawIcon(itemId);
  // Has to follow the icon calls, since DrawPlainIcon turns the picture on and the card off again.
  const bool isCard = reward.type == BOOTY_ITEM_TYPE_CARD;
  m_imgIcon.show(!isCard);
  m_goCardType.show(isCard);
  if (isCard) m_imgCard.sprite(reward.Icon);

  DrawGoodsRange();
  // A piece whose quality is still COLOR_NONE would get the wrong frame, so the quality that came
  // with the reward is used for it.
  const bool hasOwnQuality = GoodsInfo::IsEquip(&item) && item.EquipQuality() != ResDef::ColorQuality::COLOR_NONE;
  m_imgQuality.sprite(UICommonCfg::GetItemQualityImgName(hasOwnQuality ? item.EquipQuality() : reward.Quality));
  DrawCount(count, level, "LV.");
  const ResDef::EquipConfig* piece = isNumberedApart ? nullptr : ItemConfigMgr::Instance().GetEquipCfg(itemId);
  if (piece != nullptr) {
    DrawPinJie(PinJieBadge::Show, static_cast<uint32_t>(piece->PinJie));
    // An empty Wearer makes the worn check rely on the item's own flag.
    DrawLockAndStars({});
  } else {
    HideEquipMarks();
  }
  ShowFrameEffect(itemId);
}

void EquipItem::RefreshDataByFashionInfo(const FashionInfo* fashion) {
  Show(fashion != nullptr);
  if (fashion == nullptr) return;
  if (const ResDef::FashionConfig* row = ItemConfigMgr::Instance().GetFashionConfig(fashion->FashionID())) {
    DrawPlainIcon(fashion->FashionIcon());
    m_imgQuality.sprite(UICommonCfg::GetItemQualityImgName(row->Quality));
    // Fashions of a range type show their frame around the cell; for the others 0 clears what an
    // earlier item left.
    const bool isRange = ItemConfigMgr::CheckFashionIsRange(static_cast<ResDef::FashionType>(row->FashionType));
    SetEquipFashionRange(isRange ? row->FashionID : 0);
  }
  m_goHasGet.show(false);
  m_textNum.show(false);
}

void EquipItem::RefreshDataByPetInfo(const PetInfo* pet, QualityFrame frame) {
  Show(pet != nullptr);
  if (pet == nullptr) return;
  if (const ResDef::PetBaseConfig* kind = pet->GetPetBaseConfig()) {
    DrawPlainIcon(PetIconOf(*pet, *kind));
    // Comes after DrawPlainIcon, which turns the frame on and would undo QualityFrame::None.
    m_imgQuality.show(frame != QualityFrame::None);
    m_imgQuality.sprite(PetFrameOf(*pet));
    m_textNum.text(Format("Lv.{0}", pet->PetLevel()));
  }
  HideEquipMarks();
  m_goHasGet.show(false);
  // Needed in a reused cell, because a fashion hides this text.
  m_textNum.show(true);
}

void EquipItem::RefreshDataByLongHunInfo(const LongHunInfo* piece, PinJieBadge pinJie, QualityFrame frame) {
  Show(piece != nullptr);
  if (piece == nullptr) return;
  const ResDef::LongHunEquipConfig* row = piece->EquipCfg();
  const ResDef::ColorQuality quality = piece->EquipQuality();
  DrawPlainIcon(LongHunInfo::GetLongHunEquipIcon(row));
  m_imgQuality.show(true);
  m_imgQuality.sprite(frame == QualityFrame::Round ? UICommonCfg::GetSkillQualityImgName(quality)
                                                   : UICommonCfg::GetItemQualityImgName(quality));
  m_textNum.text(Format("Lv.{0}", piece->Level()));
  m_textNum.show(true);
  // Without a row the badge shows grade 1.
  DrawPinJie(pinJie, row ? static_cast<uint32_t>(row->PinJie) : 1);
  DrawStars(piece->EquipStarLv(), piece->EquipWakeUpMinStarLv(),
            UICommonCfg::GetLongHunStarImageName(static_cast<uint32_t>(piece->EquipWakeUpLv())),
            piece->EquipLockState());
  m_goHasGet.show(false);
}

void EquipItem::SetItemScale(float scale) {
  if (UiRect* rect = transform()) rect->SetLocalScale(Vector3::One() * scale);
}

void EquipItem::UpdatePlayerEquipRange(const Wearer& wearer) {
  const PlayerFashionData* fashions = wearer.fashions;
  // The current role's costumes stand in only when the Wearer is wholly empty. If another player's
  // equipment comes without fashions, no frame is drawn, so the role's own costume does not appear
  // on someone else's gear.
  if (wearer.equipment == nullptr && fashions == nullptr && CurrentRole()) fashions = &CurrentRole()->FashionData();
  if (fashions == nullptr || !m_curInfo) return SetEquipFashionRange(0);
  SetEquipFashionRange(fashions->GetWearingWeaponFashion(GoodsInfo::GetEquipRangeFashionType(m_curInfo->EquipPos())));
}

// Both 0 and an id without a range row hide the frame picture. The effect is updated in either
// case, so it cannot outlast the picture it belongs to.
void EquipItem::SetEquipFashionRange(uint32_t fashionId) {
  const auto* range = fashionId != 0 ? ItemConfigMgr::Instance().GetFashionRangeCfg(fashionId) : nullptr;
  m_imgFahionRange.show(range != nullptr);
  if (range != nullptr) m_imgFahionRange.sprite(range->Icon);
  m_rangeEffect.ShowPath(*this, m_tfFashionRangeEffectRoot, range ? range->EffectPath : "", kRangeEffectSortOrder);
}

// Leaves the cell untouched when the id has no row, which lets a reward keep its own picture. A
// fragment is first drawn as a plain icon, which resets the cell, and then its own widget takes
// over.
void EquipItem::DrawIcon(uint32_t itemId) {
  const ItemConfigData* config = ItemConfigDataMgr::Instance().GetItemConfig(itemId);
  if (config == nullptr || !m_imgIcon) return;
  DrawPlainIcon(config->IconName());
  if (!config->GoodsConfig() || ResDef::GoodsTypeDefine::GOODS_TYPE_FRAGMENT != config->SubType()) return;

  // Created on the first fragment and kept, so later fragments in this cell reuse it.
  if (!m_fragmentItemUI) m_fragmentItemUI = CreateWidgetByType<FragmentItemUI>(m_imgIcon.object());
  if (!m_fragmentItemUI) return;
  // Turns off the image and not its object: the fragment widget is created under that object and
  // would vanish with it.
  m_imgIcon->SetEnabled(false);
  m_fragmentItemUI->Show(true);
  m_fragmentItemUI->RefreshIcon(config->IconName());
}

// Also undoes what a fragment, a card or a pet without a frame has left in a cell that is used again.
void EquipItem::DrawPlainIcon(const std::string& spriteName) {
  if (m_fragmentItemUI) m_fragmentItemUI->Show(false);
  if (m_imgIcon) m_imgIcon->SetEnabled(true);
  m_imgIcon.show(true);
  // With an empty name the cell keeps the sprite it had.
  if (!spriteName.empty()) m_imgIcon.sprite(spriteName);
  m_goCardType.show(false);
  m_imgQuality.show(true);
}

// A count of 2 or more takes the place of the level. Count 1 with level 30 gives the prefix and
// 30; count 1 with level 0 gives no text.
void EquipItem::DrawCount(uint32_t count, uint32_t level, std::string_view levelPrefix) {
  if (count >= 2) return m_textNum.text("X" + ShortCount(count));
  m_textNum.text(level > 0 ? Format("{0}{1}", levelPrefix, level) : "");
}

void EquipItem::DrawPinJie(PinJieBadge badge, uint32_t pinJie) {
  m_goPinJie.show(badge == PinJieBadge::Show);
  m_textPinJie.text(UICommonCfg::GetEquipPinJieName(pinJie));
}

// The number counts stars within the current stage: star level 12 in a stage that starts at 10
// shows 2. Padlock and star exclude each other, so a locked piece with stars shows the star alone.
void EquipItem::DrawStars(uint32_t starLv, uint32_t stageStartLv, const std::string& spriteName, bool isLocked) {
  m_goLock.show(isLocked && starLv == 0);
  m_imgStar.show(starLv > 0);
  m_imgStar.sprite(spriteName);
  // Widened before the subtraction, so a star level below the stage start gives a negative number
  // and does not wrap round to a huge one.
  m_textStar.number(int64_t{starLv} - stageStartLv);
}

// An unworn piece can show its padlock but gets no stars drawn. The answer tells the caller
// whether a costume frame may follow.
bool EquipItem::DrawLockAndStars(const Wearer& wearer) {
  if (!m_curInfo || !IsWornBy(*m_curInfo, wearer)) {
    m_goLock.show(m_curInfo && m_curInfo->EquipLockState());
    return false;
  }
  const GoodsInfo& piece = *m_curInfo;
  DrawStars(piece.EquipStarLv(), piece.EquipWakeUpMinStarLv(),
            UICommonCfg::GetEquipStarImageName(static_cast<uint32_t>(piece.EquipWakeUpLv())), piece.EquipLockState());
  return true;
}

void EquipItem::DrawGoodsRange() {
  const bool isRangeItem = m_curInfo && GoodsInfo::IsFashionRangeItem(&*m_curInfo);
  // The goods row is read unchecked, which relies on IsFashionRangeItem holding just for items
  // that have one. Other items clear the frame.
  SetEquipFashionRange(isRangeItem ? m_curInfo->GoodsCfg()->ActiveFashionID : 0);
}

// For goods, pets and rewards that are no equipment, whose cell may still carry the marks of a
// piece shown earlier.
void EquipItem::HideEquipMarks() {
  m_goPinJie.show(false);
  m_goLock.show(false);
  m_imgStar.show(false);
}

void EquipItem::ShowFrameEffect(uint32_t itemId) {
  m_frameEffect.Show(*this, m_tfEffectRoot2, HeadConfigMgr::Instance().GetFrameEffectOfItem(itemId));
}

void EquipLockNode::RefreshLockState(bool isLocked) { m_imgLock.sprite(UICommonCfg::GetLockImgName(isLocked)); }

void PropertyEquipItem::Init(const GoodsInfo& item) {
  m_itemEquip->RefreshData(item);
  // Asks the piece itself, so the mark does not depend on what the cell inside has drawn.
  m_imgHasEquip.show(GoodsInfo::IsWearing(&item));
}

void PropertyEquipItem::Init(const LongHunInfo& piece) {
  m_itemEquip->RefreshDataByLongHunInfo(&piece);
  m_imgHasEquip.show(LongHunInfo::IsWearing(&piece));
}

}  // namespace TzGame
