/*
 * Lists the costumes of the type that the window's growth kind names, and offers for each what its
 * state allows. The costume being tried on is kept by the WornWindow, not here: a tap passes an id
 * to it, and each row reads it back when filled to draw its selection mark. Activating, wearing
 * and taking off go out as requests through FashionNetMgr, and the rows themselves change nothing
 * in the costume's data. Refreshing the page fills all rows anew.
 */
#include "GameLogic/common/growth/CostumePage.h"

#include <algorithm>

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/SoulPage.h"
#include "GameLogic/common/growth/WornWindow.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/stars/FashionStarNode.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/pet/fashion/FashionNetMgr.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameProto/ResDef/ActorAttrAddType.h"
#include "GameProto/ResDef/ActorAttrDataType.h"

namespace TzGame {
namespace {

// The cast is to a reference, so it throws when the owner is another kind of window: rows and page
// work only inside a WornWindow.
WornWindow& WindowOf(const UIWindowWidget& part) { return dynamic_cast<WornWindow&>(*part.OwnerWindow()); }

// What he can have now, then what he has.
int RankOf(const FashionInfo& costume) {
  // Asked first, so an active costume ranks 1 whatever CanActive says.
  if (costume.IsActive()) return 1;
  return costume.CanActive() ? 0 : 2;
}

std::vector<const FashionInfo*> ListedCostumes(ResDef::FashionType type) {
  std::vector<const FashionInfo*> listed;
  if (!CurrentRole()) return listed;
  for (const FashionInfo* costume : CurrentRole()->FashionData().GetFashionInfosByFashionType(type)) {
    if (costume->IsListed()) listed.push_back(costume);
  }
  // Compares the rank, then the id. With 7 out of reach, 12 active and 30 ready to be activated,
  // the order is 30, 12, 7.
  std::ranges::sort(listed, {},
                    [](const FashionInfo* costume) { return std::pair(RankOf(*costume), costume->FashionID()); });
  return listed;
}

// The star keeps its speed in a field apart from ImpactData. Wrapped as an attribute, it can go
// through the same SetData as the gains.
ResDef::ResAttrImpactData SpeedOf(const ResDef::FashionUpQualityConfig& star) {
  return {static_cast<int16_t>(ResDef::ActorAttrDataType::MoveSpeed),
          static_cast<uint8_t>(ResDef::ActorAttrAddType::SUM_PERCENT_VAL), star.AddSpeed};
}

}  // namespace

void CostumeRow::UpdateUI(const FashionInfo& costume) {
  const ResDef::FashionConfig& row = costume.FashionConfig();
  m_imgQuality.sprite(UICommonCfg::GetItemQualityImgName(row.Quality));
  m_imgIcon.sprite(costume.FashionIcon());
  m_textName.text(row.Name);
  constexpr int kStarSpacing = 5;
  UICommonCfg::SetFashionStar(static_cast<int>(costume.FashionStar()), m_itemStars.as<FashionStarNode>(), kStarSpacing);
  constexpr size_t kShownGains = 2;
  const ResDef::FashionUpQualityConfig& star = costume.FashionUpQualityConfig();
  // Shows the first two gains only; first() requires that ImpactData holds at least that many.
  m_attrItems.fill(*this, m_tfAttrs, std::span(star.ImpactData).first(kShownGains),
                   [](SoulAttr& cell, const auto& gain) { cell.SetData(gain); });
  m_itemSpeed->SetData(SpeedOf(star));
  m_itemSpeed.show(star.AddSpeed != 0);
  // How it is to be had.
  m_textTips.show(!costume.IsActive() && !costume.CanActive());
  m_textTips.text(row.Description);
  m_goWorn.show(costume.IsWearing());
  m_goSelect.show(WindowOf(*this).TriedFashionId() == costume.FashionID());
  FillActions(costume);
}

// Of activate, wear and take off at most one shows: the first needs an inactive costume, the other
// two an active one and opposite answers from IsWearing. Raising the star may stand beside either
// of those two. The clicks capture the id, so they don't depend on the costume's object after the
// fill.
void CostumeRow::FillActions(const FashionInfo& costume) {
  const uint32_t id = costume.FashionID();
  m_btnActive.show(!costume.IsActive() && costume.CanActive());
  m_btnActive.click([this, id] {
    PlaySound(*this, SysEffectSoundID::SysSoundPopFashionActiveUI);
    FashionNetMgr::Instance().ActiveFashionReq(id);
  });
  m_btnRideOn.show(costume.IsActive() && !costume.IsWearing());
  m_btnRideOn.click([id] { FashionNetMgr::Instance().WearFashionReq(id); });
  m_btnRideOff.show(costume.IsActive() && costume.IsWearing());
  m_btnRideOff.click([id] { FashionNetMgr::Instance().UnWearFashionReq(id); });
  m_btnUpStar.show(costume.IsActive() && costume.IsCanUpStarType() && !costume.IsMaxStar());
  m_goUpStarRed.show(costume.IsCanUpStar());
  m_btnUpStar.click([id] { IFashionUI::ShowFashionUpStarUI(id); });
}

void CostumePage::OnCreate() { Follow(); }

void CostumePage::Fill() {
  m_rows.fill(*this, m_scrollCostumes.content(), ListedCostumes(Growth().Kind().costumeType),
              [this](CostumeRow& row, const FashionInfo* costume) {
                row.UpdateUI(*costume);
                // Keeps the id and not the pointer, which is needed only while the row is filled.
                row.click([this, id = costume->FashionID()] { OnClickItem(id); });
              });
}

// The second tap takes it off again.
void CostumePage::OnClickItem(uint32_t fashionId) {
  WornWindow& window = WindowOf(*this);
  // Id 0 stands for no costume. With 12 tried on, a tap on 12 passes 0, and a tap on 15 passes 15.
  window.TryOn(window.TriedFashionId() == fashionId ? 0 : fashionId);
}

}  // namespace TzGame
