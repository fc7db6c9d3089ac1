/*
 * Shows the details of one bead and sends the requests to wear, take off, strengthen, lock or
 * unlock it. The window keeps only the GID and the options, and looks the bead up anew for each
 * drawing, since the role's data may change or lose it meanwhile. Strengthening and locking change
 * nothing here: the window redraws when LingZhuBagDataChange or LingQiDataChange tells of new
 * data.
 */
#include "GameLogic/treasure/lingqi/LingZhuAttrTipsUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/items/ItemTipsPanel.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/lingqi/LingZhuCells.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/net/LingQiMessages.h"
#include "GameProto/rules/LingZhuWorth.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {
namespace {

// Null without a role too, so a bead that is found also proves that CurrentRole() is there; Fill,
// FillButtons and Strengthen rely on this.
const net::CSLingZhuEntry* FindLingZhu(uint32_t gid) {
  return CurrentRole() ? CurrentRole()->LingQiData().FindLingZhu(gid) : nullptr;
}

}  // namespace

void LingZhuAttrTipsUI::Open(uint32_t gid, const LingZhuTipOptions& options) {
  ShowWith(&LingZhuAttrTipsUI::Init, gid, options);
}

void LingZhuAttrTipsUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_itemPanel.m_btnLock.click([this] { SetLock(); });
  m_btnStrengthen.click([this] { Strengthen(); });
  m_btnUnwear.click([this] {
    Ask(net::CSLingZhuUnWearReq{static_cast<int32_t>(m_options.hole.lingQiId),
                                static_cast<int32_t>(m_options.hole.order), m_gid});
    Close();
  });
  m_btnEquipBtn.click([this] {
    // This window closes at once, but the choose window only with the answer. That callback
    // captures nothing, so it doesn't need this window any more.
    Ask(net::CSLingZhuWearReq{static_cast<int32_t>(m_options.hole.lingQiId), static_cast<int32_t>(m_options.hole.order),
                              m_gid},
        [] { ILingQiUI::CloseLingQiLingZhuChooseUI(); });
    Close();
  });
  live([this] { Fill(); }, ILingQiUI::LingZhuBagDataChange, ILingQiUI::LingQiDataChange);
}

void LingZhuAttrTipsUI::Init(uint32_t gid, const LingZhuTipOptions& options) {
  m_gid = gid;
  m_options = options;
  Fill();
}

void LingZhuAttrTipsUI::Fill() {
  const net::CSLingZhuEntry* bead = FindLingZhu(m_gid);
  if (bead == nullptr) return;
  FillButtons();
  FillPanel(*bead);
}

void LingZhuAttrTipsUI::FillPanel(const net::CSLingZhuEntry& bead) {
  const BootyBaseShowData look = LookOfLingZhu(bead);
  ShowLingZhu(m_itemPanel.m_itemEquipTemp.m_itemEquip.as<EquipItem>(), bead);
  m_itemPanel.m_btnLock.show(true);
  m_itemPanel.m_imgLock.sprite(UICommonCfg::GetLockImgName(bead.IsLock != 0));

  const bool isAtTop = LingQiData::IsLingZhuAtTopLevel(bead);
  m_btnStrengthen.grey(isAtTop);
  // At the top level there is no next level to look up, so an empty worth gives the attribute list
  // nothing to compare with, and a note takes the place of the price.
  const ResDef::LingZhuWorth next = isAtTop ? ResDef::LingZhuWorth() : ResDef::LingZhuWorth::AtNextLevel(bead);
  isAtTop ? m_itemCost->FillNote(Tr(TextDefine::ID_LABEL_STRONGTHEN_MAX_LEVEL))
          : m_itemCost->Fill(LingQiData::PriceOfNextLevel(bead));
  const std::string kind = UICommonCfg::GetGoodTypeName(ResDef::GoodsTypeDefine::GOODS_TYPE_RES);
  m_itemPanel.as<ItemTipsPanel>().Draw(
      {.name = look.ItemName,
       .quality = look.Quality,
       .facts = {Tr(TextDefine::ID_LABEL_EQUIP_PRO_TYPE, kind),
                 Tr(TextDefine::ID_LABEL_EQUIP_PRO_QUALITY, UICommonCfg::GetEquipQualityName(look.Quality))},
       .count = bead.Level,  // the template calls it the level
       .baseAttrs = EquipProTipItemParam::OfLevel(ResDef::LingZhuWorth::Of(bead).attributes, next.attributes),
       .description = look.Des});
}

void LingZhuAttrTipsUI::FillButtons() {
  // Wear and unwear exclude each other: a hole that holds a bead offers to take it off, an empty
  // one to put this bead in.
  const bool isInHole = CurrentRole()->LingQiData().LingZhuIn(m_options.hole) != nullptr;
  // Orders count from 1, so 0 means that no hole was given.
  m_goActions.show(m_options.hole.order != 0);
  m_btnStrengthen.show(m_options.showStrengthen);
  m_btnUnwear.show(isInHole);
  m_btnEquipBtn.show(!isInHole);
}

// The price is tested without the share that its quality adds; the server decides.
void LingZhuAttrTipsUI::Strengthen() const {
  const net::CSLingZhuEntry* bead = FindLingZhu(m_gid);
  // The row of the present level holds both the price of leaving it and the artefact level needed
  // for that.
  const auto* level = bead ? Table<ResDef::LingZhuLevelConfig>().Get(bead->LingZhuType, bead->Level) : nullptr;
  if (level == nullptr) return;
  const net::CSLingQiEntry* wearer = CurrentRole()->LingQiData().WearerOf(m_gid);
  // Only a bead in a hole has a wearer to test; a loose one goes straight to the price. If the row
  // asks for level 20, an artefact of level 19 gets the tip and one of level 20 passes.
  if (wearer && wearer->Level < level->MinLingQiLv)
    return Tip(TextDefine::ID_LABEL_LINGQI_MIN_LEVEL_UNREACH, level->MinLingQiLv);
  if (Cost::Of(*level).Check()) Ask(net::CSLingZhuUpLvReq{m_gid});
}

void LingZhuAttrTipsUI::SetLock() const {
  const net::CSLingZhuEntry* bead = FindLingZhu(m_gid);
  if (bead == nullptr) return;
  // The stored state decides which request goes out. It isn't flipped here, so the lock icon
  // follows only when new data arrives.
  if (bead->IsLock != 0) {
    Ask(net::CSLingZhuUnLockReq{m_gid});
  } else {
    Ask(net::CSLingZhuLockReq{m_gid});
  }
}

}  // namespace TzGame
