/*
 * Sets a window up on its root object and keeps its canvases in order. Create() needs a canvas on
 * the root, runs the creation hooks, and only then adds the modal sheet and swaps in translated
 * sprites, so images made by the hooks are translated too. Closing is left to the manager.
 */
#include "GameLogic/ui/UIWindow.h"

#include "Engine/Ui/Button.h"
#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/Image.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/ui/UIManager.h"
#include "GameLogic/ui/UISpriteHelper.h"

namespace TzGame {
namespace {

constexpr float kDarkModalAlpha = 0.86f;

}  // namespace

ModalType UIWindow::GetModalType() const {
  const bool showsWhatIsBehind = IsFullScreen() || GetWindowType() == UIWindowType::WindowTop;
  return showsWhatIsBehind ? ModalType::TransparentType : ModalType::NormalType;
}

void UIWindow::Close() {
  if (UIManager* manager = UIMgr()) manager->CloseWindow(*this);
}

void UIWindow::AllocWindowId() {
  static uint32_t lastId = 0;
  // The counter wraps to 0 after 4294967295. That value marks a window without an id, so it is
  // skipped.
  if (++lastId == 0) ++lastId;
  m_windowId = lastId;
}

bool UIWindow::Create(UIManager& manager, SceneObject& root) {
  if (!CreateBase(&root)) return false;
  m_canvas = root.Get<Canvas>();
  if (!m_canvas) {
    DLogger::Error("{0} have not a canvas!!", root.Name());
    return false;
  }
  m_ownUIManager = &manager;
  m_canvas->SetOverridesSorting(true);
  RunCreationHooks();
  // A hook may have destroyed the window, and the sheet and the sprites need its root. Create()
  // still returns true then, so the result does not prove that the window lives.
  if (IsCreated()) {
    SetModalState(GetModalType());
    TranslateSprites();
  }
  return true;
}

void UIWindow::SetModalState(ModalType type) {
  const bool dark = type == ModalType::NormalType || type == ModalType::NormalHaveClose;
  const bool closes = type == ModalType::NormalHaveClose || type == ModalType::TransparentHaveClose;
  // NoneType ends here, without a sheet.
  if (!dark && !closes && type != ModalType::TransparentType) return;

  SceneObject* sheet = DResources::AllocObject("UI/ModalSprite", m_root);
  if (sheet == nullptr) return;
  // The first sibling lies behind the content, so the sheet gets only the taps that the content
  // misses.
  sheet->SetSiblingIndex(0);
  if (closes) {
    Button& button = sheet->GetOrAdd<Button>();
    button.SetTransition(ButtonTransition::None);
    button.onClick += Bind<&UIWindow::Close>(this);
  }
  // A clear sheet catches taps too, and costs the graphics card nothing.
  sheet->GetOrAdd<Image>().SetColor(Color::Black().WithAlpha(dark ? kDarkModalAlpha : 0));
}

void UIWindow::TranslateSprites() {
  const LocalizationManager& localization = LocalizationManager::Instance();
  if (!localization.NeedTranslate()) return;
  for (Image* image : m_root->GetAllBelow<Image>(Search::IncludeInactive)) {
    if (!image->GetSprite()) continue;
    const OptionalText translated = localization.TryGetTranslateAtlas(image->GetSprite()->name);
    if (translated) UISpriteHelper::SetSprite(image, *translated);
  }
}

int UIWindow::SortingOrder() const { return m_canvas ? m_canvas->SortingOrder() : 0; }

void UIWindow::SetSortingOrder(int order) {
  const int shift = order - SortingOrder();
  if (!m_canvas || shift == 0) return;
  for (Canvas* canvas : m_root->GetAllBelow<Canvas>(Search::IncludeInactive)) {
    // Moving a window from 100 to 250 shifts by 150, so a nested canvas at 103 goes to 253 and
    // keeps its distance of 3.
    canvas->SetSortingOrder(canvas->SortingOrder() + shift);
  }
  // A hidden window is not told now, because Show(true) notifies it anyway.
  if (Visible()) NotifySortingOrderChg();
}

}  // namespace TzGame
