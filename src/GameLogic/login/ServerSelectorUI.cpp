#include "GameLogic/login/ServerSelectorUI.h"

#include <algorithm>

#include "Engine/Ui/Layout.h"
#include "GameLogic/app/TextConfigMgr.h"
#include "GameLogic/config/ParamConfigMgr.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/ui/UISpriteHelper.h"
#include "GameProto/TextDefine.h"

namespace TzGame {
namespace {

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
  void UpdateUI(int firstId, int lastId) {
    const std::string label = TextConfigMgr::Instance().GetText(TextDefine::ID_LABEL_SELECT_SVR_GROUP, firstId, lastId);
    m_selectText.text(label);
    m_noSelectText.text(label);
  }

  void SetState(bool isSelected) {
    m_selectNode.show(isSelected);
    m_noSelectNode.show(!isSelected);
  }

  int AreaIdx() const { return EventParam1<int>(); }
};

void ServerSelectorUI::OnCreate() {
  m_btnClose.click(Bind<&ServerSelectorUI::Close>(this));
  m_btnAllSvr.click([this] { ShowPage(Page::All); });
  m_btnRecommendSvr.click([this] { ShowPage(Page::Recommended); });
  AddUIEvent(ILoginUI::OnLoadDirSuccess, Bind<&ServerSelectorUI::OnLoadDirSuccess>(this));

  const TextConfigMgr& texts = TextConfigMgr::Instance();
  m_textNormalTips.text(texts.GetText(TextDefine::ID_LABEL_SVR_STATE_NEW));
  m_textHotTips.text(texts.GetText(TextDefine::ID_LABEL_SVR_STATE_HOT));
  m_textStopTips.text(texts.GetText(TextDefine::ID_LABEL_SVR_STATE_MAINTENANCE));
  ShowPage(Page::All);
}

void ServerSelectorUI::ShowPage(Page page) {
  m_goAllSvrNode.show(page == Page::All);
  m_goRecommendSvrNode.show(page == Page::Recommended);
  page == Page::All ? RefreshAllNode() : RefreshRecommendNode();
}

void ServerSelectorUI::OnLoadDirSuccess() {
  RefreshAllNode();
  RefreshRecommendNode();
}

// A tab's label counts by its place, also when the directory leaves an area out.
void ServerSelectorUI::RefreshAllNode() {
  const std::vector<const ServerAreaData*> areas = Directory().GetServerAreaList();
  const int span = ParamConfigMgr::Instance().GetIntParam(ResDef::FuncIdDef::SelectSvrGroupSpan);
  AdjustIconNum(m_svrSelectTabItems, areas.size(), m_rectRootLeft, m_itemLeftBtn);

  std::optional<size_t> selected;
  for (size_t index = 0; index < m_svrSelectTabItems.size(); ++index) {
    SvrSelectTab& tab = *m_svrSelectTabItems[index];
    const int firstId = 1 + static_cast<int>(index) * span;
    tab.UpdateUI(firstId, firstId + span - 1);
    tab.BindClickEvent([this](SvrSelectTab& tapped) { ShowArea(tapped.AreaIdx()); }, areas[index]->m_areaIdx);
    if (areas[index]->IsWorldInArea(Directory().SelectWorldId())) selected = index;
  }
  if (!selected) return;
  ShowArea(areas[*selected]->m_areaIdx);
  ScrollSoonTo(m_gameTimerLeft, m_scrollLeft, *m_svrSelectTabItems[*selected], *selected);
}

void ServerSelectorUI::ShowArea(int areaIdx) {
  for (const Ref<SvrSelectTab>& tab : m_svrSelectTabItems) tab->SetState(tab->AreaIdx() == areaIdx);

  const ServerAreaData* area = Directory().GetSvrAreaData(areaIdx);
  WorldDirMgr::Worlds worlds = area ? area->m_listServer : WorldDirMgr::Worlds();
  std::ranges::stable_sort(worlds, {}, &WorldInfo::world_id);
  FillWorlds(m_allSvrItems, worlds, m_rectSvrList, m_itemSvr);

  const size_t selected = std::ranges::find(worlds, Directory().SelectWorldId(), &WorldInfo::world_id) - worlds.begin();
  if (selected < m_allSvrItems.size()) ScrollSoonTo(m_gameTimerRight, m_scrollSvr, *m_allSvrItems[selected], selected);
}

void ServerSelectorUI::RefreshRecommendNode() {
  WorldDirMgr::Worlds worlds = Directory().GetAllHaveRoleDataSvrInfo();
  if (worlds.empty()) worlds = Directory().GetAllRecommendSvrInfo();
  FillWorlds(m_recommendSvrItems, worlds, m_rectReSvrList, m_itemReSvr);
}

void ServerSelectorUI::FillWorlds(Items& items, const WorldDirMgr::Worlds& worlds, SceneObject* list,
                                  const SceneObject* original) {
  AdjustIconNum(items, worlds.size(), list, original);
  for (size_t index = 0; index < items.size(); ++index) {
    const WorldInfo& world = *worlds[index];
    items[index]->UpdateUI(world);
    items[index]->SetState(world.world_id == Directory().SelectWorldId());
    items[index]->BindClickEvent(Bind<&ServerSelectorUI::OnClickWorld>(this), world.world_id);
  }
}

// A world in any state can be selected; the start button decides whether it can be entered.
void ServerSelectorUI::OnClickWorld(SvrSelectItem& item) {
  Directory().SetSelectWorldId(item.EventParam1<int>());
  Close();
}

void ServerSelectorUI::ScrollSoonTo(GameTimer& timer, const ScrollHandle& scroll, const UIWindowWidget& entry,
                                    size_t index) {
  const float offset = entry.transform()->Height() * static_cast<float>(index);
  const auto putOnTop = [scroll, offset] {
    Layout::Update();  // after a long frame none has run yet
    scroll->SetScrolled(Axis::Vertical, std::min(offset, scroll->ScrollRange(Axis::Vertical)));
    scroll->StopMovement();
  };
  GameTimerMgr::Instance().DestroyTimer(timer);
  timer = Scope().After(kScrollDelaySeconds, putOnTop, TimeBase::Game);
}

}  // namespace TzGame
