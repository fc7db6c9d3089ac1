// A row of tabs with the pages that they switch between. A page is created when it is first chosen, and then kept.
//
//   m_pages.emplace(m_tfTabs, m_tfPages, *this);
//   m_pages->BindChildPage<PetBasePage>(PetTab::Base, TextDefine::ID_PET_BASE);
//   m_pages->CreatTab<SheetTab>(PetTab::Base);
#pragma once

#include "GameLogic/app/TextConfigMgr.h"
#include "GameLogic/ui/ChildPageBase.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "QorProtoBase/OrderedMap.h"

namespace TzGame {

// A member of the window's own enumeration of pages, or a plain number. It converts back to either.
struct PageId {
  constexpr PageId(int number) : value(number) {}
  template <class Enum>
  requires std::is_enum_v<Enum>
  constexpr PageId(Enum page) : value(static_cast<int>(page)) {}

  constexpr operator int() const { return value; }
  template <class Enum>
  requires std::is_enum_v<Enum>
  constexpr operator Enum() const {
    return static_cast<Enum>(value);
  }

  int value;
};

class SwitchPageMgr : public RefTarget {
 public:
  static constexpr int kNoChild = -100;
  // True refuses a tap on that child id's tab; the guard says why by itself.
  using TabGuard = Delegate<bool(PageId childId)>;

  SwitchPageMgr(SceneObject* tabGrid, SceneObject* pageParent, UIWindowBase& owner)
      : m_tabGrid(tabGrid), m_pageParent(pageParent), m_owner(owner) {}
  virtual ~SwitchPageMgr() = default;

  // A page class may belong to several child ids, and a child id may show several pages.
  template <class Page>
  void BindChildPage(PageId childId, const std::string& tabName, std::string_view tabIcon = {}) {
    if (!m_pages.Contains(Page::kClassName)) AdoptPage(Page::kClassName, new Page());
    AddToChild(childId, Page::kClassName, tabName, tabIcon);
  }
  template <class Page>
  void BindChildPage(PageId childId, TextId tabText, std::string_view tabIcon = {}) {
    BindChildPage<Page>(childId, TextConfigMgr::Instance().GetText(tabText), tabIcon);
  }

  // Makes the tabs that are still missing, from `tabTemplate` or else from the class's own, and switches.
  template <class Tab>
  void CreatTab(PageId initChildId, const SceneObject* tabTemplate = nullptr,
                CaptionWidth width = CaptionWidth::FitText, const TabGuard& guard = {}) {
    for (auto& [childId, child] : m_children) {
      if (!child.tab) SetUpTab(childId, m_owner.CreateCell<Tab>(tabTemplate, m_tabGrid), width, guard);
    }
    SwichPage(initChildId);
  }

  // Throws GameError for a child id that was never bound.
  virtual void SwichPage(PageId childId);
  template <class Id = int>
  Id CurrentChildId() const {
    return static_cast<Id>(m_currentChildId);
  }
  // Also called when the current tab is chosen again, with equal ids.
  void AddSwitchAction(const Delegate<void(PageId oldChildId, PageId newChildId)>& listener) { m_onSwitch += listener; }
  void RefreshCurrentChildPage();

  // The page's object, whether or not it has been created yet; null for a class that is not bound.
  template <class Page>
  Page* GetChildPage() const {
    const auto* page = m_pages.Find(Page::kClassName);
    return page ? dynamic_cast<Page*>(page->get()) : nullptr;
  }

  // An index other than 0, 1 or 2 is ignored.
  void SetShareParam(int index, std::any value);
  void SetTabRedNode(PageId childId, bool show);
  void SetTabFontSize(int fontSize);
  void SetTabBg(std::string_view selectBg, std::string_view noSelectBg);

 private:
  struct Child {
    std::vector<std::string_view> pageNames;
    std::string tabName;
    std::string tabIcon;
    Ref<SwitchTabItem> tab;
  };

  void AdoptPage(std::string_view pageName, ChildPageBase* fresh);
  void AddToChild(int childId, std::string_view pageName, const std::string& tabName, std::string_view tabIcon);
  void SetUpTab(int childId, SwitchTabItem* tab, CaptionWidth width, const TabGuard& guard);
  void ShowPagesOf(int childId);

  Ref<SceneObject> m_tabGrid;
  Ref<SceneObject> m_pageParent;
  UIWindowBase& m_owner;
  OrderedMap<int, Child> m_children;
  OrderedMap<std::string_view, std::shared_ptr<ChildPageBase>> m_pages;
  std::shared_ptr<ChildPageSharData> m_shareData = std::make_shared<ChildPageSharData>();
  Multicast<void(PageId, PageId)> m_onSwitch;
  int m_currentChildId = kNoChild;
};

}  // namespace TzGame
