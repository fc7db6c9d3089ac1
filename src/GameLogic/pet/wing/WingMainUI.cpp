/*
 * Builds the wing window out of page types shared with other growth windows, each bound to a tab
 * and given the wings' data or soul type. The window itself adds only the model, the rules text
 * and two buttons. A second window shows the present suit bonus beside the next one; it is worked
 * out from the suit level of the role's souls and the suit table.
 */
#include "GameLogic/pet/wing/WingMainUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/SuitCard.h"
#include "GameLogic/common/growth/CostumePage.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/growth/SoulPage.h"
#include "GameLogic/common/growth/WornAwakePage.h"
#include "GameLogic/common/growth/WornLevelPage.h"
#include "GameLogic/companion/soul/SoulSys.h"
#include "GameLogic/equip/gear/EquipPropertyDetailUIType.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IWingUI.h"
#include "GameLogic/pet/wing/EnumWingMainUITabType.h"
#include "GameLogic/pet/wing/WingDataMgr.h"
#include "GameProto/ResDef/WingAccessorySuitConfig.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

using ResDef::WingAccessorySuitConfig;

const WingAccessorySuitConfig* NextSuitAfter(uint32_t level) {
  const WingAccessorySuitConfig* next = nullptr;
  for (const WingAccessorySuitConfig& suit : Table<WingAccessorySuitConfig>()) {
    // Keeps the lowest suit level above the given one, so the table need not be sorted. For level
    // 10 and rows 10, 30, 20, it takes 30 first and then replaces it with 20. Null means that no
    // higher suit exists.
    if (suit.AccessoryLv > level && (next == nullptr || suit.AccessoryLv < next->AccessoryLv)) next = &suit;
  }
  return next;
}

std::optional<SuitBonus> BonusOf(const WingAccessorySuitConfig* suit) {
  // No suit is passed on as no bonus, which happens below the lowest suit and, for the next one,
  // at the highest.
  if (suit == nullptr) return std::nullopt;
  return SuitBonus{suit->SuitName, suit->AttrList};
}

}  // namespace

void WingMainUI::OnCreate() {
  using enum EnumWingMainUITabType;
  Pages().BindChildPage<WornPageOf<WornLevelPage, WingDataMgr>>(TYPE_BASE_INFO, TextDefine::ID_LABEL_WING_MAIN_TAB_INFO,
                                                                "wing_white");
  Pages().BindChildPage<WornPageOf<WornAwakePage, WingDataMgr>>(TYPE_WAKE_UP, TextDefine::ID_LABEL_HORSE_UI_TAB_WAKEUP,
                                                                "it_plume_gold");
  Pages().BindChildPage<SoulPageOf<ResDef::ResSoulType::SOUL_RES_WING>>(
      TYPE_SOUL, TextDefine::ID_LABEL_WING_MAIN_TAB_HUAYU, "it_soul_swan");
  Pages().BindChildPage<WornPageOf<CostumePage, WingDataMgr>>(TYPE_FASHION, TextDefine::ID_LABEL_WING_MAIN_TAB_FASHION,
                                                              "wing_butterfly");
  m_btnDetail.click([] { ICommUI::ShowPropertyDetailUI(EquipPropertyDetailUIType::wing); });
  m_btnQuality.click([] { IWingUI::ShowWingSuitAttrUI(); });
  m_itemStand.m_itemModel.as<ModelView>().ShowBy(IFashionUI::ShowFashionUIModel);
  // Comes last, when the pages are bound and the model has its event.
  Start(WingDataMgr::Instance());
}

// Worn or not.
void WingMainUI::ShowModel(ModelView& view, uint32_t fashionId) {
  // The role is drawn at 84 percent of the usual scale, which leaves room in the view for the
  // wings.
  constexpr float kRoomForWings = .84f;
  view.ShowRole({.m_wingID = fashionId}, {.scale = kRoomForWings});
}

TextId WingMainUI::RulesOf(int page) const {
  // Awakening has rules of its own; the other pages share one text.
  return page == WornGrowth::kAwakePage ? TextDefine::ID_TIPS_WING_WAKEUP_RULE
                                        : TextDefine::ID_LABEL_WING_MAIN_HELP_CONTENT;
}

void WingSuitAttrUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  // Read once, as the window is created. It listens to no event, so a later change of the suit
  // level appears only when it is created again.
  const uint32_t level = SoulSys::Instance().Souls().WingSuitLevel();
  const auto* current = Table<WingAccessorySuitConfig>().Find(level);
  const WingAccessorySuitConfig* next = NextSuitAfter(level);
  // With suits at 10, 20 and 30, level 20 gives the condition for 30; at level 30 there is no next
  // suit and the text is empty.
  const std::string condition =
      next ? Tr(TextDefine::ID_LABEL_WING_SUIT_ACTIVE_TIP, next->AccessoryNum, next->AccessoryLv) : "";
  m_itemCur->Fill(BonusOf(current), condition);
  // The next suit's card also receives the current bonus, and a note for the case that the highest
  // suit is reached.
  m_itemNext->Fill(BonusOf(next), Tr(TextDefine::ID_LABEL_EQUIP_MAX_QUALITY_SUIT), BonusOf(current));
}

}  // namespace TzGame
