/*
 * Shows the details of an item in one wide panel, or of two items in narrow panels side by side.
 * Init keeps the item and its mode, because SetOtherInfo throws the first panel away and builds
 * the pair from them; it therefore has to come after Init. The window closes when an item has been
 * used or when its panels or others send the close event.
 */
#include "GameLogic/common/items/EquipPropertyTipsUI.h"

#include "Engine/Ui/Layout.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

void EquipPropertyTipsUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  AddUIEvent(IShopUI::UseItemSuccessRes, [this] { Close(); });
  AddUIEvent(IEquipUI::CloseEquipProTipUI, [this] { Close(); });
}

void EquipPropertyTipsUI::Open(const GoodsInfo& item, ItemTipsMode mode, const ItemTipOptions& options) {
  auto* tips = UISys::Mgr().ShowWindow<EquipPropertyTipsUI>();
  if (tips == nullptr) return;
  // The panel must exist before the lines below: the position depends on its height, and the count
  // is hidden on the panel itself.
  tips->Init(item, mode);
  // An offset of 0 stands for the centre and cannot be asked for as a height.
  options.yOffset != 0 ? tips->SetPosY(static_cast<float>(options.yOffset)) : tips->SetPosOnCenter();
  tips->SetIconNumActive(false);
  tips->SetCloseBtnState(options.activeCloseBtn);
}

void EquipPropertyTipsUI::Init(const GoodsInfo& item, ItemTipsMode mode) {
  m_item = item;
  m_mode = mode;
  DestroyAllChild();
  m_curTipsWidget = AddPanel(ItemTipsPanel_tpl::kClassName);
  if (m_curTipsWidget) m_curTipsWidget->Init(item, mode);
}

void EquipPropertyTipsUI::SetOtherInfo(const GoodsInfo& worn) {
  if (GoodsInfo::IsNull(&worn)) return;
  DestroyAllChild();
  // Added first, so it takes the first place in the layout. m_curTipsWidget then points to the
  // other panel, the one that SetIconNumActive changes.
  if (auto* wornPanel = AddPanel(ItemTipsPanelNarrow_tpl::kClassName)) wornPanel->Init(worn, {.showBtn = true});
  m_curTipsWidget = AddPanel(ItemTipsPanelNarrow_tpl::kClassName);
  if (m_curTipsWidget) m_curTipsWidget->Init(m_item, {.showBtn = true, .isOtherPlayer = m_mode.isOtherPlayer}, &worn);
}

void EquipPropertyTipsUI::SetPosY(float y) {
  constexpr float kRoomForHint = 70;
  UiRect* panels = m_hlayPanels.rect();
  if (panels == nullptr) return;
  // The height is read right below and would be out of date without this, as panels have just been
  // added.
  Layout::Rebuild(*panels);
  // In a window 1600 high with panels of 800, they may move 400 - 70 = 330 either way. A y of 0
  // asks for 400 and gets 330; -500 gives -100. Panels too tall for the window get 0, which keeps
  // the clamp's limits in order.
  const float farthest = std::max((transform()->Height() - panels->Height()) / 2 - kRoomForHint, 0.0f);
  panels->SetAnchoredPosition({0, std::clamp(y - kCenterY, -farthest, farthest)});
}

void EquipPropertyTipsUI::SetIconNumActive(bool shown) {
  if (m_curTipsWidget) m_curTipsWidget->SetIconNumActive(shown);
}

void EquipPropertyTipsUI::SetCloseBtnState(bool shown) {
  m_btnClose.show(shown);
  m_itemHint.show(shown);
}

EquipPropertyTipsWidget* EquipPropertyTipsUI::AddPanel(std::string_view templateName) {
  return CreateWidgetByResPath<EquipPropertyTipsWidget>(UIResourcePath(templateName), m_hlayPanels);
}

}  // namespace TzGame
