/*
 * Shows one dragon-soul piece, or two side by side, in tip panels with buttons to lock, wear,
 * decompose and forge. The window clears its old panels, and AddPiece then creates a widget for
 * each piece. The widget keeps its own copy of the piece, which the buttons act on and which is
 * renewed when the player's dragon-soul data changes.
 */
#include "GameLogic/equip/longhun/LongHunEquipAttrTipsUI.h"

#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/stars/FashionStarNode.h"
#include "GameLogic/equip/forge/ForgeWindows.h"
#include "GameLogic/equip/longhun/LongHunForge.h"
#include "GameLogic/equip/longhun/LongHunNetMgr.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {

void LongHunAttrTipsWidget::OnCreate() {
  m_btnLock.click([this] { OnClickLockBtn(); });
  m_btnWear.click([this] { OnClickWearBtn(); });
  m_btnResolve.click([this] { OnClickResolveBtn(); });
  m_btnForge.click([this] {
    // The gid is read at the tap, so the handler can be bound before Init has set a piece. Closing
    // the tip comes last, because the widget whose copy is read here belongs to it.
    ForgeWindows::ShowForge(LongHunForge(), m_longHunInfo.ItemGID());
    ILongHunUI::CloseLongHunAttrTipUI();
  });
  AddUIEvent(ILongHunUI::PlayerLongHunDataChange, [this] { RefreshLockState(); });
}

void LongHunAttrTipsWidget::Init(const LongHunInfo& piece, const LongHunTipOptions& options,
                                 const LongHunInfo* comparedWith) {
  // Has to precede RefreshLockState, which finds the held piece by the gid of this copy.
  m_longHunInfo = piece;
  m_itemEquipTemp->Init(piece);
  // The cell's own lock sign is off because the panel has a lock picture of its own.
  m_itemEquipTemp->SetLockState(false);
  m_goStar.show(PlayerLongHunData::EquipMaxUpStarNum(&piece) > 0);
  UICommonCfg::SetEquipStar(piece, m_itemStars.as<FashionStarNode>());
  m_btnLock.show(options.activeLock);
  RefreshLockState();

  // A worn piece offers only the forge; one that is not worn offers wearing and decomposing
  // instead.
  const bool isWorn = LongHunInfo::IsWearing(&piece);
  m_goBtn.show(options.showBtn);
  m_btnForge.show(isWorn);
  m_btnWear.show(!isWorn);
  m_btnWear.text(Tr(TextDefine::ID_LABEL_EQUIP));
  m_btnResolve.show(!isWorn);
  m_textReforge.text(Tr(TextDefine::ID_LABEL_LONG_HUN_HAS_SHENG_PIN));
  Draw(DescribeItem(piece, comparedWith));
}

void LongHunAttrTipsWidget::RefreshLockState() {
  const LongHunInfo* held = CurrentRole() ? CurrentRole()->LongHunData().FindPiece(m_longHunInfo.ItemGID()) : nullptr;
  // Takes over the whole piece and not just its lock, so the buttons work with its latest state. A
  // piece that is no longer held keeps the last copy.
  if (held != nullptr) m_longHunInfo = *held;
  m_imgLock.sprite(UICommonCfg::GetLockImgName(m_longHunInfo.EquipLockState()));
}

void LongHunAttrTipsWidget::OnClickLockBtn() const {
  const uint32_t gid = m_longHunInfo.ItemGID();
  // Only sends the request; the picture follows when the data change event calls RefreshLockState.
  m_longHunInfo.EquipLockState() ? LongHunNetMgr::LongHunEquipUnLockReq(gid) : LongHunNetMgr::LongHunEquipLockReq(gid);
}

void LongHunAttrTipsWidget::OnClickWearBtn() const {
  if (LongHunInfo::IsWearing(&m_longHunInfo)) return LongHunNetMgr::UnWearLongHunEquipReq(m_longHunInfo.ItemGID());
  const uint32_t needed = m_longHunInfo.WearMinLv();
  // With a needed level of 40, a role at 39 gets the tip and one at 40 sends the request.
  if (CurrentRole()->Level() < needed) return Tip(TextDefine::ID_LABEL_EQUIP_MIN_PLAYER_LV, needed);
  LongHunNetMgr::WearLongHunEquipReq(m_longHunInfo.ItemGID());
}

void LongHunAttrTipsWidget::OnClickResolveBtn() const {
  if (m_longHunInfo.EquipLockState()) return Tip(TextDefine::ID_LABEL_EQUIP_CAN_NOT_DEC_LOCK_ITEM);
  // The callback captures this array and not the widget, since the tip is closed right after the
  // offer is shown.
  const std::array gids = {m_longHunInfo.ItemGID()};
  ForgeWindows::ShowDecomposeOffer({.returns = ReturnsOfLongHun(gids),
                                    .skipTag = kLongHunDecomposeSkipTag,
                                    .send = [gids] { LongHunNetMgr::LongHunEquipDecomposeReq(gids); }});
  ILongHunUI::CloseLongHunAttrTipUI();
}

// Without a piece the window closes. An offset of 0 means centred, so it cannot be used to ask for
// a position of 0.
void LongHunEquipAttrTipsUI::ShowPiece(const LongHunInfo* piece, const LongHunTipOptions& options) {
  if (piece == nullptr) return Close();
  DestroyAllChild();
  AddPiece(ItemTipsPanel_tpl::kClassName, *piece, options);
  options.yOffset != 0 ? SetPosY(static_cast<float>(options.yOffset)) : SetPosOnCenter();
  SetCloseBtnState(options.activeCloseBtn);
}

void LongHunEquipAttrTipsUI::Compare(const LongHunInfo& piece, const LongHunInfo* worn) {
  constexpr LongHunTipOptions kOwn = {.activeLock = true, .showBtn = true};
  if (worn == nullptr) return ShowPiece(&piece, kOwn);
  DestroyAllChild();
  // The worn piece is added first and drawn on its own; only the other one is described in
  // comparison with it.
  AddPiece(ItemTipsPanelNarrow_tpl::kClassName, *worn, kOwn);
  AddPiece(ItemTipsPanelNarrow_tpl::kClassName, piece, kOwn, worn);
}

void LongHunEquipAttrTipsUI::AddPiece(std::string_view templateName, const LongHunInfo& piece,
                                      const LongHunTipOptions& options, const LongHunInfo* comparedWith) {
  auto* panel = CreateWidgetByResPath<LongHunAttrTipsWidget>(UIResourcePath(templateName), m_hlayPanels);
  if (panel != nullptr) panel->Init(piece, options, comparedWith);
}

}  // namespace TzGame
