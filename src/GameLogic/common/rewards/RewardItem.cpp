/*
 * Fills a cell from show data: the overloads of InitItem convert what they are given through
 * BootyHelper and meet in the first, which draws icon, frame, texts and head frame effect. A cell
 * can be filled again, so drawing the icon and the frame also undoes what the reward before left
 * there. The two effects are separate: InitItem starts that of the head frame itself, while the
 * shine of the quality waits for a call of ShowEffect.
 */
#include "GameLogic/common/rewards/RewardItem.h"

#include "GameBase/ui/UIMotion.h"
#include "GameBase/ui/UIParticleMaskBehaviour.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/FragmentItemUI.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/mainui/head/HeadConfigMgr.h"
#include "GameLogic/ui/UISpriteHelper.h"
#include "GameLogic/ui/effects/UIEffectWidget.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using namespace ResDef;

constexpr Vector2 kRoundFrameSize{140, 140};
constexpr int kCellEffectSortOrder = 1;

// An id without a goods row counts as no fragment.
bool IsFragment(int32_t itemId) {
  const GoodsConfig* goods = ItemConfigMgr::Instance().GetGoodsConfig(itemId);
  return goods && static_cast<GoodsTypeDefine>(goods->ItemType) == GoodsTypeDefine::GOODS_TYPE_FRAGMENT;
}

// A reward without a picture must not show that of the cell's last one.
void ShowSpriteOrNothing(const ImageHandle& image, const std::string& spriteName) {
  if (image && !image->SetSpriteByName(spriteName)) image->SetSprite(nullptr);
}

}  // namespace

void RewardItem::InitItem(const BootyBaseShowData& reward, FrameShape shape) {
  // Kept for ShowEffect, which picks the shine by it. Called before any InitItem, that would go by
  // the default quality.
  m_quality = reward.Quality;
  DrawIcon(reward);
  DrawFrame(reward, shape);
  m_textNum.text(Format("x{0}", reward.Num));
  m_textName.text(UICommonCfg::GetColorDesc(reward.ItemName, reward.Quality));
  StartShowEffect(reward.ItemId);
}

void RewardItem::InitItem(const net::CSBootyAwardItem& award, FrameShape shape) {
  InitItem(BootyHelper::GetBaseShowData(award), shape);
}

void RewardItem::InitItem(const BootyConfig& booty) { InitItem(BootyHelper::GetBaseShowData(booty)); }

void RewardItem::InitItem(uint32_t itemId, int num, BootyItemType type) {
  InitItem(BootyHelper::GetBaseShowData(itemId, num, type));
}

void RewardItem::EnableIcon(bool enable) {
  if (m_imgIcon) m_imgIcon->SetEnabled(enable);
}

void RewardItem::EnableDefaultAni(bool enable) {
  if (UIMotion* entrance = FindChildComponent<UIMotion>("animeNode")) entrance->SetEnabled(enable);
}

void RewardItem::SetIconGray(bool gray) {
  m_imgIcon.grey(gray);  // with the fragment's icon below it
  UISpriteHelper::SetGray(m_imgQuality, gray);
}

void RewardItem::ShowEffect(bool show) {
  const CommonEffectID shine = UICommonCfg::GetRewardItemQualityEffectID(m_quality);
  // A quality without a shine creates nothing, so a later fill with one that has a shine can still
  // make it.
  if (!m_qualityEffect && shine != CommonEffectID::None) {
    m_qualityEffect = PlayEffect(*this, m_imgQuality.object(), shine);
  }
  if (m_qualityEffect) m_qualityEffect->SetActive(show);
}

void RewardItem::StartShowEffect(int itemId) {
  const GoodsConfig* goods = ItemConfigMgr::Instance().GetGoodsConfig(itemId);
  if (goods == nullptr) return;
  const CommonEffectID effectId = HeadConfigMgr::Instance().GetFrameEffectOfItem(goods->ItemID);
  // None hides the effect of an earlier head frame but keeps the object, ready to be shown again.
  effectId == CommonEffectID::None ? ShowHeadFrameEffect(false) : CreateEffect(effectId);
}

void RewardItem::CreateEffect(CommonEffectID effectId) {
  if (!m_headFrameHost) m_headFrameHost = CreateWidget<UIEffectWidget>(m_tfEffectRoot.object());
  if (!m_headFrameHost) return;
  // The id counts only while there is no effect; after that a call just shows the one that is
  // there. DestroyEffect empties the field, and the next call then creates one for its own id.
  if (!m_headFrameEffect) {
    m_headFrameEffect = m_headFrameHost->CreateUIEffectGo(m_tfEffectRoot, effectId, kCellEffectSortOrder);
    if (m_headFrameEffect) m_headFrameEffect->GetOrAdd<UIParticleMaskBehaviour>();
  }
  ShowHeadFrameEffect(true);
  m_headFrameHost->ResetSortingLayer();
}

void RewardItem::ShowHeadFrameEffect(bool show) {
  if (!m_headFrameEffect) return;
  m_tfEffectRoot.show(show);
  m_headFrameEffect->SetActive(show);
}

// The field is emptied as the object is handed back, so ShowHeadFrameEffect then does nothing
// instead of touching an object that the cell no longer owns.
void RewardItem::DestroyEffect() { UIEffectWidget::RecoveryUIEffectGo(std::exchange(m_headFrameEffect, nullptr)); }

void RewardItem::SetScrollRect(ScrollView* scrollView) {
  // The host exists only once CreateEffect has run, so a call before the cell is filled with a
  // head frame has no effect.
  if (!m_headFrameHost) return;
  ShowHeadFrameEffect(true);
  m_headFrameHost->SetScrollRect(scrollView);
  m_headFrameHost->ResetSortingLayer();
}

void RewardItem::DrawIcon(const BootyBaseShowData& reward) {
  const bool isFragment = IsFragment(reward.ItemId);
  // Made for the first fragment that the cell shows and reused afterwards; for other items it is
  // merely hidden.
  if (isFragment && !m_fragment && m_imgIcon) m_fragment = CreateWidgetByType<FragmentItemUI>(m_imgIcon.object());
  if (m_fragment) m_fragment->Show(isFragment);
  if (m_fragment && isFragment) m_fragment->RefreshIcon(reward.Icon);
  // This turns off the picture alone and not its object, because the fragment's widget is built on
  // that object and would disappear with it.
  EnableIcon(!isFragment);
  ShowSpriteOrNothing(m_imgIcon, reward.Icon);

  const bool isCard = reward.type == BootyItemType::BOOTY_ITEM_TYPE_CARD;
  // For a card the whole icon object gives way to the card's own image, which takes the same
  // sprite name.
  m_imgIcon.show(!isCard);
  m_goCardType.show(isCard);
  if (isCard) ShowSpriteOrNothing(m_imgCard, reward.Icon);
}

void RewardItem::DrawFrame(const BootyBaseShowData& reward, FrameShape shape) {
  if (!m_imgQuality) return;
  UiRect& frame = *m_imgQuality.rect();
  if (shape == FrameShape::Round) {
    // Saved only on the change from square to round. A second round fill in a row would otherwise
    // store 140 by 140 as the square size.
    if (!m_squareFrameSize) m_squareFrameSize = frame.SizeDelta();
    m_imgQuality.sprite(UICommonCfg::GetSkillQualityImgName(reward.Quality));
    frame.SetSize(kRoundFrameSize);
    return;
  }
  // A frame named by the reward wins over the one that its quality suggests. The round shape goes
  // by quality alone.
  const bool namesFrame = !reward.QualityIconName.empty();
  m_imgQuality.sprite(namesFrame ? reward.QualityIconName : UICommonCfg::GetItemQualityImgName(reward.Quality));
  // Restoring also empties the saved size, so the next change to round saves it anew. A cell that
  // was never round keeps the size of its template.
  if (const std::optional<Vector2> size = std::exchange(m_squareFrameSize, {})) frame.SetSizeDelta(*size);
}

}  // namespace TzGame
