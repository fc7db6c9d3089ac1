/*
 * Runs the page of places that lead to other windows. OnCreate gives each item a function and an
 * action through AddPlace, which also puts it in m_itemList. Fill goes through that list for the
 * lock and the red point of each place, gathers the points in m_hasRedNote and passes the result
 * on to the home screen's button. A tap is checked afresh and does not rely on what Fill has
 * drawn.
 */
#include "GameLogic/mainui/jianghu/JiangHuPage.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/companion/cards/QunYingLuType.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFriendUI.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/events/IXianYuanMainUI.h"
#include "GameLogic/mainui/jianghu/JiangHuPageItem.h"
#include "GameLogic/mainui/jianghu/JiangHuRedNotes.h"
#include "GameLogic/modes/mijing/MiJingSaveData.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/social/friends/FriendUITabType.h"
#include "GameLogic/social/menpai/XiaLvMainTabType.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"

namespace TzGame {
namespace {

// Its red point goes out for having looked in.
void EnterMiJing() {
  IBattleUI::ShowMiJingMainUI();
  auto& visit = ClientSaveData::Instance().GetSaveData<MiJingSaveData>();
  // The visit is stored before the event below is sent, because that event runs Fill, which asks
  // for the red points again. It is server time, so the device's clock has no say.
  visit.m_lastClickTime = TimeUtil::GetServerSeconds();
  visit.Save();
  IFuncOpenLogic::UpdateEnterRedNote(ResDef::FuncType::FUNC_TYPE_MIJING);
}

}  // namespace

void JiangHuPage::OnCreate() {
  using enum ResDef::FuncType;
  AddPlace(m_itemWLMZ.as<JiangHuPageItem>(), FUNC_TYPE_WLMZ, [] { IPvpUI::ShowPvpMainUI(); });
  // Unlike its neighbours, this place asks for data and does not call for a window directly.
  AddPlace(m_itemXYC.as<JiangHuPageItem>(), FUNC_TYPE_XYC,
           [] { PlayerRankDataMgr::Instance().RequestXiangYangData(); });
  AddPlace(m_itemSJG.as<JiangHuPageItem>(), FUNC_TYPE_SJG, [] { IBattleUI::ShowWorldBossMainUI(true); });
  // Go by the function and not by the item's name: m_itemCT stands for FUNC_TYPE_XIANYUAN, and
  // m_itemJJC below for FUNC_TYPE_MIJING.
  AddPlace(m_itemCT.as<JiangHuPageItem>(), FUNC_TYPE_XIANYUAN, [] { IXianYuanMainUI::ShowXianYuanMainUI(); });
  AddPlace(m_itemJJC.as<JiangHuPageItem>(), FUNC_TYPE_MIJING, EnterMiJing);
  AddPlace(m_itemShop.as<JiangHuPageItem>(), FUNC_TYPE_SHOP, [] { IShopUI::ShowShopUI(); });
  AddPlace(m_itemFriend.as<JiangHuPageItem>(), FUNC_TYPE_FIREND,
           [] { IFriendUI::ShowFriendUI(FriendUITabType::MyFriend); });
  AddPlace(m_itemQXL.as<JiangHuPageItem>(), FUNC_TYPE_QXL,
           [] { IQunYingLuUI::ShowQunYingLuUI(QunYingLuType::eQunYingPage); });
  AddPlace(m_itemJS.as<JiangHuPageItem>(), FUNC_TYPE_JIUSI,
           [] { IQunYingLuUI::ShowQunYingLuUI(QunYingLuType::eQunYingWine); });
  AddPlace(m_itemHY.as<JiangHuPageItem>(), FUNC_TYPE_HONGYAN,
           [] { IMenPaiUI::ShowXiaLvMainUI(XiaLvMainTabType::xialvType); });

  // Both effects hang in layers of their own, which OnCenterOn can show and hide apart from the
  // rest of the page.
  PlayEffect(*this, m_tfBkgLayer, CommonEffectID::EffectJianghuBkg, 0);
  PlayEffect(*this, m_tfBkgLayerTop, CommonEffectID::EffectJianghuTop, 2);
  live(Bind<&JiangHuPage::Fill>(this), IFuncOpenLogic::OnFuncOpenDataChange, IFuncOpenLogic::UpdateEnterRedNote,
       ICommUI::OnActivityOpenChg, IActorLogicEvent::OnMainPlayerLevelChange,
       IActorLogicEvent::OnMainPlayerLevelDataChange, IQunYingLuUI::UpdateTakeCardData,
       IShopLogicEvent::OnShopMysticalItemChange, IMenPaiLogic::OnMenPaiNpcDataChange,
       IXianYuanMainUI::UpdateXianYuanData);
}

// While charging is shielded, every place answers for a function that leads nowhere.
void JiangHuPage::AddPlace(JiangHuPageItem& item, ResDef::FuncType funcType, const Delegate<void()>& enter) {
  item.SetFuncType(funcType);
  // Both are captured by value, since the tap comes long after the parameters are gone.
  item.click([funcType, enter] {
    // Read at the tap and not at creation, so a change of the shield counts at once.
    const bool isShielded = WelfareDataMgr::Instance().IsShieldCharge();
    const ResDef::FuncType asked = isShielded ? ResDef::FuncType::FUNC_TYPE_CHAOTING : funcType;
    // The check may show a tip, so it runs first, even when shielded. The second condition keeps
    // enter() from running should the substitute function be open.
    if (FuncOpenMgr::Instance().CheckFuncOpen(asked, ShowTip::Yes) && !isShielded) enter();
  });
  m_itemList.emplace_back(&item);
}

void JiangHuPage::Fill() {
  // Cleared first, because the loop can only raise it: one red place would otherwise keep the flag
  // up after its point had gone out.
  m_hasRedNote = false;
  for (JiangHuPageItem* item : m_itemList) {
    const bool isRed = CheckRedNoteByFuncType(item->GetFuncType());
    item->CheckOpen();
    item->m_goRed.show(isRed);
    m_hasRedNote |= isRed;
  }
  // Sent after the loop, when the flag covers all places: with one red among ten it is true.
  ICommUI::UpdateGameMainJHRedNote(m_hasRedNote);
}

// The page stays visible while it lies beside the screen, so its effect layers have to be hidden
// here when another page is chosen.
void JiangHuPage::OnCenterOn(bool isSelf) {
  m_tfBkgLayer.show(isSelf);
  m_tfBkgLayerTop.show(isSelf);
}

}  // namespace TzGame
