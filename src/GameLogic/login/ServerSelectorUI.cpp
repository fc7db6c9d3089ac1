/*
 * Fills a window with tabs for ranges of world ids, the worlds of the chosen tab, and a second
 * page of suggested worlds. The rows come from the WorldDirMgr that DataCenterSys holds, and are
 * filled again when their page is opened or a directory arrives. A click on a world writes its id
 * back to that manager and closes the window. Click handlers keep ids and not pointers, because
 * the next successful load replaces the worlds.
 */
#include "GameLogic/login/ServerSelectorUI.h"

#include <algorithm>

#include "Engine/Ui/Layout.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/ui/UISpriteHelper.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/texts/LoginTexts.h"

namespace TzGame {
namespace {

// The wait gives the layout time to place new rows before the list is scrolled.
constexpr float kScrollDelaySeconds = 0.04f;

WorldDirMgr& Directory() { return DataCenterSys::Instance().DirMgr(); }

}  // namespace

class SvrSelectItem : public SvrSelectItem_tpl {
 public:
  void UpdateUI(const WorldInfo& world) {
    m_textSvrName.text(world.name);
    UISpriteHelper::SetSprite(m_imgSvrState, world.StateIconName());
    const AccoundLoginInfo* role = Directory().GetAccoundSvrLoginInfo(world.world_id);
    m_rectLevelLayout.show(role != nullptr);
    if (role != nullptr) m_textHeroLv.number(role->m_playerLevel);
  }

  void SetState(bool isSelected) {
    m_selectNode.show(isSelected);
    m_noSelectNode.show(!isSelected);
  }
};

class SvrSelectTab : public SvrSelectTab_tpl {
 public:
  void UpdateUI(int areaIdx, int firstId, int lastId) {
    m_areaIdx = areaIdx;
    const std::string label = Tr(TextDefine::ID_LABEL_SELECT_SVR_GROUP, firstId, lastId);
    m_selectText.text(label);
    m_noSelectText.text(label);
  }

  void SetState(bool isSelected) {
    m_selectNode.show(isSelected);
    m_noSelectNode.show(!isSelected);
  }

  int AreaIdx() const { return m_areaIdx; }

 private:
  int m_areaIdx = 0;
};

void ServerSelectorUI::OnCreate() {
  m_btnClose.click(Bind<&ServerSelectorUI::Close>(this));
  m_btnAllSvr.click([this] { ShowPage(Page::All); });
  m_btnRecommendSvr.click([this] { ShowPage(Page::Recommended); });
  AddUIEvent(ILoginUI::OnLoadDirSuccess, Bind<&ServerSelectorUI::OnLoadDirSuccess>(this));

  m_textNormalTips.text(Tr(TextDefine::ID_LABEL_SVR_STATE_NEW));
  m_textHotTips.text(Tr(TextDefine::ID_LABEL_SVR_STATE_HOT));
  m_textStopTips.text(Tr(TextDefine::ID_LABEL_SVR_STATE_MAINTENANCE));
  ShowPage(Page::All);
}

void ServerSelectorUI::ShowPage(Page page) {
  m_goAllSvrNode.show(page == Page::All);
  m_goRecommendSvrNode.show(page == Page::Recommended);
  page == Page::All ? RefreshAllNode() : RefreshRecommendNode();
}

// Refills the hidden page as well, since the rows of both came from the directory that has just
// been replaced.
void ServerSelectorUI::OnLoadDirSuccess() {
  RefreshAllNode();
  RefreshRecommendNode();
}

// A tab's label counts by its place, also when the directory leaves an area out.
void ServerSelectorUI::RefreshAllNode() {
  const std::vector<const ServerAreaData*> areas = Directory().GetServerAreaList();
  const int span = IntParam(ResDef::FuncIdDef::SelectSvrGroupSpan);
  std::optional<size_t> selected;
  const auto fillTab = [&](SvrSelectTab& tab, const ServerAreaData* area, int index) {
    // With a span of 10, the tab at index 2 reads 21 to 30, whatever its area number is.
    tab.UpdateUI(area->m_areaIdx, index * span + 1, (index + 1) * span);
    tab.click([this, areaIdx = area->m_areaIdx] { ShowArea(areaIdx); });
    if (area->IsWorldInArea(Directory().SelectWorldId())) selected = index;
  };
  m_svrSelectTabItems.fill(*this, m_rectRootLeft, areas, fillTab, m_itemLeftBtn);
  // When no area holds the selected world, no tab is opened and the list of worlds stays as it
  // was.
  if (!selected) return;
  ShowArea(areas[*selected]->m_areaIdx);
  ScrollSoonTo(m_gameTimerLeft, m_scrollLeft, m_svrSelectTabItems[*selected], *selected);
}

void ServerSelectorUI::ShowArea(int areaIdx) {
  for (SvrSelectTab* tab : m_svrSelectTabItems.all()) tab->SetState(tab->AreaIdx() == areaIdx);

  const ServerAreaData* area = Directory().GetSvrAreaData(areaIdx);
  // An area that is gone gives an empty list. The copy is sorted by rising id, because the
  // directory's own order puts running worlds first.
  WorldDirMgr::Worlds worlds = area ? area->m_listServer : WorldDirMgr::Worlds();
  std::ranges::stable_sort(worlds, {}, &WorldInfo::world_id);
  FillWorlds(m_allSvrItems, worlds, m_rectSvrList, m_itemSvr);

  // A world outside this area gives the list's size as its index, which the next test turns away,
  // so nothing is scrolled.
  const size_t selected = std::ranges::find(worlds, Directory().SelectWorldId(), &WorldInfo::world_id) - worlds.begin();
  if (selected < m_allSvrItems.size()) ScrollSoonTo(m_gameTimerRight, m_scrollSvr, m_allSvrItems[selected], selected);
}

void ServerSelectorUI::RefreshRecommendNode() {
  WorldDirMgr::Worlds worlds = Directory().GetAllHaveRoleDataSvrInfo();
  // An account without roles on the listed worlds is shown the new worlds instead.
  if (worlds.empty()) worlds = Directory().GetAllRecommendSvrInfo();
  FillWorlds(m_recommendSvrItems, worlds, m_rectReSvrList, m_itemReSvr);
}

void ServerSelectorUI::FillWorlds(Items& items, const WorldDirMgr::Worlds& worlds, SceneObject* list,
                                  SceneObject* original) {
  const auto fillItem = [this](SvrSelectItem& item, const WorldInfo* world) {
    item.UpdateUI(*world);
    item.SetState(world->world_id == Directory().SelectWorldId());
    // A world in any state can be selected; the start button decides whether it can be entered.
    item.click([this, worldId = world->world_id] {
      Directory().SetSelectWorldId(worldId);
      Close();
    });
  };
  items.fill(*this, list, worlds, fillItem, original);
}

void ServerSelectorUI::ScrollSoonTo(GameTimer& timer, const ScrollHandle& scroll, const UIWindowWidget& entry,
                                    size_t index) {
  // The offset is the entry's height times its index: at height 80, index 5 gives 400. With a
  // scroll range of 300 the list stops at 300, its end.
  const float offset = entry.transform()->Height() * static_cast<float>(index);
  const auto putOnTop = [scroll, offset] {
    Layout::Update();  // after a long frame none has run yet
    scroll->SetScrolled(Axis::Vertical, std::min(offset, scroll->ScrollRange(Axis::Vertical)));
    scroll->StopMovement();
  };
  // A second call within the delay drops the first, so an offset for rows that have since been
  // refilled is not applied.
  GameTimerMgr::Instance().DestroyTimer(timer);
  timer = Scope().After(kScrollDelaySeconds, putOnTop, TimeBase::Game);
}

}  // namespace TzGame
