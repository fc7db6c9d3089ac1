/*
 * Keeps two maps: child ids with their tabs and page names, and page names with their page
 * objects. Binding fills both, then SetUpTab gives each id its tab, whose tap leads to SwichPage
 * unless the guard refuses. A switch creates the chosen pages where needed, shows them, hides the
 * others, marks the tabs and finally tells the listeners.
 */
#include "GameLogic/ui/SwitchPageMgr.h"

namespace TzGame {
namespace {

bool Lists(const std::vector<std::string_view>& names, std::string_view name) {
  return std::ranges::find(names, name) != names.end();
}

}  // namespace

void SwitchPageMgr::AdoptPage(std::string_view pageName, ChildPageBase* fresh) {
  m_pages.Add(pageName, std::shared_ptr<ChildPageBase>(fresh));
}

void SwitchPageMgr::AddToChild(int childId, std::string_view pageName, const std::string& tabName,
                               std::string_view tabIcon) {
  Child& child = m_children[childId];
  // Binding the same page to an id twice keeps one entry, but the later tab name and icon win.
  if (!Lists(child.pageNames, pageName)) child.pageNames.push_back(pageName);
  child.tabName = tabName;
  child.tabIcon = tabIcon;
}

void SwitchPageMgr::SetUpTab(int childId, SwitchTabItem* tab, CaptionWidth width, const TabGuard& guard) {
  if (tab == nullptr) return;
  Child& child = m_children.At(childId);
  child.tab = tab;
  tab->UpdateTabName(child.tabName, width);
  if (!child.tabIcon.empty()) tab->SetIcon(child.tabIcon);
  const auto switchUnlessRefused = [this, childId, guard](SwitchTabItem&) {
    if (!guard(childId)) SwichPage(childId);
  };
  tab->BindClickEvent({this, switchUnlessRefused}, childId);
}

void SwitchPageMgr::SwichPage(PageId page) {
  const int childId = page.value;
  if (childId != m_currentChildId) {
    // Comes first because it throws for an unbound id, which then leaves the tabs and the current
    // id as they were.
    ShowPagesOf(childId);
    for (const auto& [id, child] : m_children) {
      if (child.tab) child.tab->SetState(id == childId);
    }
  }
  // The current id changes before the listeners run, so they read the new id from CurrentChildId
  // and get the old one as an argument.
  m_onSwitch(std::exchange(m_currentChildId, childId), childId);
}

void SwitchPageMgr::ShowPagesOf(int childId) {
  // A copy, so the loop below stays valid even if a page being created binds another page to this
  // id.
  const std::vector<std::string_view> chosen = m_children.At(childId).pageNames;
  for (const std::string_view name : chosen) {
    ChildPageBase& page = *m_pages.At(name);
    const bool neverCreated = page.IsDestroyed() && page.Life().IsAlive();
    if (neverCreated && page.CreateByPath(UIResourcePath(name), m_owner, m_pageParent, Shown::Yes)) {
      // Only after a successful creation, and before OnPageShowed below, where pages may already
      // read the shared data.
      page.InitData(m_shareData);
    }
  }
  for (const auto& [name, page] : m_pages) {
    page->Show(Lists(chosen, name));
    // m_currentChildId is still the old id here, or kNoChild at the first switch. A page that
    // belongs to both ids stays shown and is told again.
    if (page->IsCreated() && Lists(chosen, name)) page->OnPageShowed(m_currentChildId, childId);
  }
}

void SwitchPageMgr::RefreshCurrentChildPage() {
  const Child* child = m_children.Find(m_currentChildId);
  if (child == nullptr) return;
  for (const std::string_view name : std::vector(child->pageNames)) {
    if (m_pages.At(name)->IsCreated()) m_pages.At(name)->RefreshCurrentChildPage();
  }
}

void SwitchPageMgr::SetShareParam(int index, std::any value) {
  // Pages hold this same array, so those created earlier also see the new value, but nothing
  // notifies them.
  if (index >= 0 && index < std::ssize(*m_shareData)) (*m_shareData)[index] = std::move(value);
}

void SwitchPageMgr::SetTabRedNode(PageId childId, bool show) {
  const Child* child = m_children.Find(childId.value);
  if (child != nullptr && child->tab) child->tab->SetRedNote(show);
}

void SwitchPageMgr::SetTabFontSize(int fontSize) {
  for (const auto& [id, child] : m_children) {
    if (child.tab) child.tab->SetITabTextFontSize(fontSize);
  }
}

void SwitchPageMgr::SetTabBg(std::string_view selectBg, std::string_view noSelectBg) {
  for (const auto& [id, child] : m_children) {
    if (child.tab) child.tab->SetTabBg(selectBg, noSelectBg);
  }
}

}  // namespace TzGame
