// The red points on the home screen's buttons.
#include "GameLogic/cultivation/herostate/HeroSateData.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IWuXueUI.h"
#include "GameLogic/mainui/home/GameMainUI.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/social/menpai/MenPaiSys.h"

namespace TzGame {
namespace {

// Guards the checks below: without a role it is false before FuncOpenMgr is asked. Once it has
// returned true, the caller may follow CurrentRole() without a test of its own.
bool IsOpenForRole(ResDef::FuncType function) {
  return CurrentRole() && FuncOpenMgr::Instance().CheckFuncOpen(function);
}

// The flag alone stands from the moment on which the player leaves the role page.
bool HasUnseenEquipment(const PlayerEquipData& equipment) {
  // Both must hold. With the flag set but no piece still marked new, the answer is false; with the
  // flag down, the bag is not searched.
  return equipment.CheckEquipBtnIsNew() &&
         std::ranges::any_of(equipment.GetItemListByType(net::ItemType::ITEM_EQUIP),
                             [](const GoodsInfoPtr& piece) { return piece->IsNewGoods(); });
}

// One cause is enough, and the first that holds ends the search. HeroSateData and the costumes
// count only while their own functions are open too; the pets need no more than the role page
// itself.
bool RolePageHasNews() {
  using enum ResDef::FuncType;
  // Has to stay first, since the lines below follow CurrentRole() unchecked.
  if (!IsOpenForRole(FUNC_TYPE_JUESE)) return false;
  const PlayerEquipData& equipment = CurrentRole()->EquipData();
  if (equipment.CheckCanEquip() || HasUnseenEquipment(equipment) || equipment.CheckCanStronger()) return true;
  if (IsOpenForRole(FUNC_TYPE_JINGJIE) && HeroSateData::Instance().NeedRed()) return true;
  PlayerFashionData& costumes = CurrentRole()->FashionData();
  if (IsOpenForRole(FUNC_TYPE_YIGUI) && (costumes.CheckAllCanActive() || costumes.CheckHaveCanUpStar())) return true;
  return CurrentRole()->PetData().CheckPetCanFight();
}

bool ShopHasNews() {
  return IsOpenForRole(ResDef::FuncType::FUNC_TYPE_MAIN_SHOP) && ShopDataMgr::Instance().CheckShopPageRedPoint();
}

bool SectHasNews() {
  return IsOpenForRole(ResDef::FuncType::FUNC_TYPE_MENPAI) && MenPaiSys::Instance().CheckMainRedPoint();
}

}  // namespace

// Pairs each red point with its check and with the events that can change the answer. When a check
// comes to read new data, the event for that data belongs in its list here, or the point will not
// follow it.
void GameMainUI::BindRedPoints() {
  const auto opened = IFuncOpenLogic::OnFuncOpenDataChange;
  const auto levelled = IActorLogicEvent::OnMainPlayerLevelChange;
  const auto bagChanged = IActorLogicEvent::OnMainPlayerEquipChange;

  red(m_btnEquip.m_goRed, RolePageHasNews, opened, levelled, bagChanged, IEquipUI::UpdateEquipRedNode,
      IHeroStateUI::HeroStateUIUpdate, IPetUI::UpdatePetData);
  // The only point here that also depends on the player's gold, hence the extra event.
  live(Bind<&GameMainUI::FillWuXueRedPoint>(this), opened, levelled, bagChanged,
       IActorLogicEvent::OnMainPlayerGoldChange, IWuXueUI::UpdateWuXueData);
  red(m_btnShop.m_goRed, ShopHasNews, opened, bagChanged, IShopLogicEvent::OnBuyBoxSrvDataChange);
  // Looks the page up at each call and does not keep it, because it is null while its function is
  // locked and can be added later.
  const auto jiangHuHasNews = [this] {
    HomeChildPage* page = GetChildPage(GameMainButton::BtnJiangHu);
    return page != nullptr && page->CheckRedNote();
  };
  // One event is enough: JiangHuPage::Fill listens to the many causes itself and sends this one
  // when it has gone through its places.
  red(m_btnJiangHu.m_goRed, jiangHuHasNews, ICommUI::UpdateGameMainJHRedNote);
  red(m_btnMenpai.m_goRed, SectHasNews, opened, IMenPaiLogic::OnMenPaiRedChange, IMenPaiUI::OnMenPaiEncouterChanged);
}

// The point for FUNC_TYPE_WUXUE sits on m_btnGift. The order of the two conditions matters, as the
// second follows CurrentRole().
void GameMainUI::FillWuXueRedPoint() {
  m_btnGift.m_goRed.show(IsOpenForRole(ResDef::FuncType::FUNC_TYPE_WUXUE) &&
                         CurrentRole()->WuXueData().CheckAllCanOperate());
}

}  // namespace TzGame
