/*
 * Creates windows from templates, holds one per type name, and decides which are drawn, and in
 * what order. A new window goes through AdoptAndShow and CreateWindowByType to ShowWindow, where
 * an open one joins directly. m_typeToInst owns the windows, while the stacks and m_allWindows
 * hold handles that read null after destruction. A change to a stack is followed by ResortStackUI
 * for the drawing orders and ShowTopUI for visibility. Create has to run first, since windows are
 * placed below its canvas. Hooks of a window may call back into the manager, so lists are copied
 * or searched anew around them.
 */
#include "GameLogic/ui/UIManager.h"

#include <algorithm>

#include "Engine/Frame/Input.h"
#include "Engine/Frame/Log.h"
#include "Engine/Ui/Canvas.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameRuntime.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/ui/tips/LogUI.h"
#include "GameLogic/ui/tips/TipUI.h"
#include "QorProtoBase/Abridged.h"
#include "QorProtoBase/ScopeExit.h"

namespace TzGame {
namespace {

// Of raised windows: the orders of both stacks lie below theirs.
constexpr int kRaisedBy = 2000;

void Remove(std::vector<Ref<UIWindow>>& windows, const UIWindow& window) {
  std::erase_if(windows, [&window](const Ref<UIWindow>& listed) { return listed.Get() == &window; });
}

// Past the end for a window that is not listed.
size_t PositionIn(const std::vector<Ref<UIWindow>>& windows, const UIWindow& window) {
  return std::ranges::find(windows, &window, &Ref<UIWindow>::Get) - windows.begin();
}

}  // namespace

void UIManager::Create() {
  SceneObject* root = DResources::AllocObject("UI/UIRoot", nullptr);
  if (root == nullptr) return;
  root->KeepAcrossScenes();
  if (const Canvas* canvas = root->GetBelow<Canvas>()) m_canvasObject = canvas->Object();
}

UIWindow* UIManager::AdoptAndShow(UIWindow* fresh, std::string_view typeName) {
  // This share keeps the window's memory valid through both calls, even if it closes itself in one
  // of them; afterwards the map's share owns it.
  const std::shared_ptr<UIWindow> window(fresh);
  return CreateWindowByType(window, typeName) && ShowWindow(*window) ? fresh : nullptr;
}

bool UIManager::CreateWindowByType(const std::shared_ptr<UIWindow>& window, std::string_view typeName) {
  const std::string path = UIResourcePath(typeName);
  const Ref<SceneObject> root = DResources::AllocObject(path, m_canvasObject);
  if (!root) {
    DLogger::Fatal("window {0} has no template at {1}", typeName, path);
    return false;
  }
  root->SetName(typeName);
  window->AllocWindowId();
  CloseWindow(typeName);  // that of another class which shares the template
  // Windows already open with depth ranges of 100 and 250 put this one at -350. The sum is taken
  // after the close above and before the entry below, so that neither the replaced window nor the
  // new one counts.
  root->GetTransform().SetLocalPosition({0, 0, -ZOffset()});
  // The key is only a view, so its text must outlive the entry, as a class's kClassName does.
  m_typeToInst[typeName] = window;

  bool created = false;
  // As a guard it also covers an exception from a creation hook, which would otherwise leave a
  // half-made window in the map.
  const ScopeExit undoOnFailure([&] {
    if (created) return;
    DLogger::Warning("window create failed, typeName:{0}", typeName);
    DestroyWindowObject(*window);
  });
  created = window->Create(*this, *root);
  // A window can be created and yet have closed itself on the way; it must not enter the list
  // then.
  if (!created || window->IsDestroyed()) return false;
  m_allWindows.emplace_back(window.get());
  return true;
}

bool UIManager::ShowWindow(UIWindow& window) {
  WindowStack& stack = GetUIWindowStack(window);
  // For B in [A, B, C] this is 1: the stack becomes [A, C, B], and C and B get new orders. For an
  // unlisted window it is the old size, which is just the index that the window gets.
  const size_t position = PositionIn(stack.windows, window);
  Remove(stack.windows, window);
  stack.windows.emplace_back(window);
  // While a window is foremost, whatever opens after it must join the raised orders, or it would
  // appear underneath.
  window.m_isRaised = m_foremost != nullptr;
  ResortStackUI(stack, position);
  if (window.OpensInFront()) Raise(&window);
  ShowTopUI(stack);
  return window.IsCreated();
}

void UIManager::CloseWindow(std::string_view typeName) {
  if (UIWindow* window = GetUIWindowByType(typeName)) CloseWindow(*window);
}

void UIManager::CloseWindow(UIWindow& window) {
  if (window.IsDestroyed()) return;
  const WindowStack& stack = GetUIWindowStack(window);
  // The position and the foremost test must be taken before the destruction, which removes the
  // window from its stack and turns handles to it null.
  const size_t position = PositionIn(stack.windows, window);
  const bool wasForemost = m_foremost.Get() == &window;
  DestroyWindowObject(window);
  ResortStackUI(stack, position);
  if (wasForemost) Raise(nullptr);
  ShowTopUI(stack);
}

void UIManager::CloseAllWindow(CloseReason reason) {
  // Raise reaches windows through the stacks, so it must run before they are emptied.
  if (m_foremost) Raise(nullptr);
  m_normalStack.windows.clear();
  m_topStack.windows.clear();
  const auto mustGo = [reason](const Ref<UIWindow>& window) {
    return window && (reason == CloseReason::Logout || window->IsCanClear());
  };
  // A window may open another when it closes, as a wheel does that still has prizes to show. That one goes too.
  for (auto next = std::ranges::find_if(m_allWindows, mustGo); next != m_allWindows.end();
       next = std::ranges::find_if(m_allWindows, mustGo)) {
    // This erases from m_allWindows and so invalidates the iterator, which is why the search
    // starts again from the front.
    DestroyWindowObject(**next);
  }
}

void UIManager::DestroyWindowObject(UIWindow& window) {
  // The map may hold the last other share, and erasing it would free the window while the lines
  // below still use it.
  const auto keptUntilDestroyed = window.shared_from_this();
  std::erase_if(m_typeToInst, [&window](const auto& entry) { return entry.second.get() == &window; });
  Remove(m_allWindows, window);
  Remove(GetUIWindowStack(window).windows, window);
  // Comes last, so that hooks which run during destruction no longer find the window in the
  // manager.
  window.Destroy();
}

UIManager::WindowStack& UIManager::GetUIWindowStack(const UIWindow& window) {
  return window.GetWindowType() == UIWindowType::WindowTop ? m_topStack : m_normalStack;
}

void UIManager::ResortStackUI(const WindowStack& stack, size_t start) {
  for (size_t i = start; i < stack.windows.size(); ++i) {
    UIWindow* window = stack.windows[i];
    if (window == nullptr) continue;
    const int baseOrder = stack.baseOrder + (window->m_isRaised ? kRaisedBy : 0);
    // The third window of a stack based at 1000 gets 1000 plus two steps, or 3000 plus two steps
    // when raised. A null entry still uses up its place.
    window->SetSortingOrder(baseOrder + kSortingOrdersPerWindow * static_cast<int>(i));
  }
}

void UIManager::Raise(UIWindow* foremost) {
  m_foremost = foremost;
  // Notices must stay readable above the foremost window: raised, the top stack starts at 4000 and
  // the normal one at 3000.
  const auto isTip = [](const UIWindow& window) {
    return window.GetWindowType() == UIWindowType::WindowTop && window.GetModalType() == ModalType::NoneType;
  };
  for (const WindowStack* stack : {&m_normalStack, &m_topStack}) {
    for (UIWindow* window : stack->windows) {
      if (window) window->m_isRaised = foremost && (window == foremost || isTip(*window));
    }
    ResortStackUI(*stack, 0);
  }
}

void UIManager::ShowTopUI(const WindowStack& stack) {
  // Showing a window can change the stack, so the loop walks a copy and stops as soon as the two
  // differ.
  const std::vector<Ref<UIWindow>> windows = stack.windows;
  bool covered = false;
  // A window that opens or closes another on being shown has had a newer pass run, which holds.
  for (size_t i = windows.size(); i-- > 0 && stack.windows == windows;) {
    UIWindow* window = windows[i];
    if (window == nullptr || window->IgnoreStackTopShow()) continue;
    // Covering plays no part in this mode: a special window is shown even below a full-screen one.
    if (m_specUIOnlyMode) {
      if (window->IsSpecUI()) m_specCacheUI.insert(window->WindowId());
      window->Show(window->IsSpecUI());
      continue;
    }
    // From the top down, windows are shown up to and including the first full-screen one. With B
    // full-screen in [A, B, C], C and B are shown and A is hidden. Each stack is judged by itself.
    window->Show(!covered);
    covered = covered || window->IsFullScreen();
  }
  if (!windows.empty()) onWindowVisibleChanged();
}

float UIManager::ZOffset() const {
  float offset = 0;
  for (const auto& [typeName, window] : m_typeToInst) offset += window->m_zRange;
  return offset;
}

void UIManager::SetSpecUIOnlyMode(bool isOn) {
  m_specUIOnlyMode = isOn;
  ShowTopUI(m_normalStack);
  ShowTopUI(m_topStack);
}

UIWindow* UIManager::GetUIWindowByType(std::string_view typeName) const {
  const auto found = m_typeToInst.find(typeName);
  return found == m_typeToInst.end() ? nullptr : found->second.get();
}

UIWindow* UIManager::GetWindowById(uint32_t id) const {
  for (UIWindow* window : m_allWindows) {
    if (window != nullptr && window->WindowId() == id) return window;
  }
  return nullptr;
}

// It goes by creation, not by stacking, so bringing an older window to the top does not change the
// answer.
UIWindow* UIManager::GetCurTopWindow() const {
  for (auto window = m_allWindows.rbegin(); window != m_allWindows.rend(); ++window) {
    if (*window && !(*window)->IsBattleMainUI()) return *window;
  }
  return nullptr;
}

bool UIManager::IsCovered(const UIWindow& window) const {
  return std::ranges::any_of(m_allWindows, [&window](const Ref<UIWindow>& other) {
    // Windows that are hidden or not modal do not count. The order must be strictly higher, so a
    // window never covers itself.
    return other && other->Visible() && other->GetModalType() != ModalType::NoneType &&
           other->SortingOrder() > window.SortingOrder();
  });
}

void UIManager::Update() {
  // An update may open or close windows, which would upset a walk over the list itself. One opened
  // meanwhile waits for the next run, and one closed meanwhile reads null and is skipped.
  m_updateRun = m_allWindows;
  for (const Ref<UIWindow>& window : m_updateRun) {
    if (window) Guarded([&window] { window->Update(); });
  }
  if (QorPlatform::IsEditorPlatform() && Input::WentDown(Key::Escape)) CloseWindow<LogUI>();
}

void UIManager::LateUpdate() { UIScope::RunDueFills(); }

void UIManager::ShowTipMsg(const std::string& text) {
  if (TipUI* tips = ShowWindow<TipUI>()) tips->ShowNewTip(Abridged(text));
  // Listeners get the full text, not the abridged one, and get it even if the tip window could not
  // be opened.
  onTipShown(text);
}

void UIManager::ShowTipMsg(const net::ProtoResult& result) { ShowTipMsg(TextConfigMgr::Instance().GetText(result)); }

void UIManager::ShowDeveloperTip(const std::string& text) {
  if (QorPlatform::IsPcOrEditorPlatform()) ShowTipMsg(text);
}

void UIManager::ShowLogUI(const std::string& message) {
  if (!QorPlatform::IsPcOrEditorPlatform()) return;
  if (LogUI* log = ShowWindow<LogUI>()) log->Init(message);
}

}  // namespace TzGame
