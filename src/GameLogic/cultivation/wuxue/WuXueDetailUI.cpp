/*
 * Fills two cards about one art. Both work on a copy from InfoOrUnlearnt, so an art the role has
 * not learnt can be shown as well. WuXueDetailUI has two faces, the effects at this and the next
 * level or the place the art comes from, and each entry point sets all the panels so that nothing
 * of the other face remains. WuXueItemDetailUI goes from the art through NextCost to the goods
 * row.
 */
#include "GameLogic/cultivation/wuxue/WuXueDetailUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/cultivation/wuxue/WuXueConfigMgr.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {
namespace {

void ShowCardHead(const auto& head, const WuXueInfo& art, const std::string& name, const std::string& note) {
  head.sprite(UICommonCfg::GetEquipTipQualityImgName(art.Base().Quality));
  head.m_itemIcon->Init(art);
  head.m_textName.text(name);
  head.m_textTap.text(note);
}

// A move is described by its skill; other arts get one line for each bonus. The break goes before
// every line but the first, so the text does not end in an empty line.
std::string EffectText(const WuXueInfo& art, const ResDef::WuXueLevelUpConfig& level) {
  if (art.IsMove()) return WuXueConfigMgr::SkillDescOf(level);
  std::string text;
  for (const ResDef::ResAttrImpactData& bonus : WuXueConfigMgr::BonusesOf(level)) {
    if (!text.empty()) text += '\n';
    text += Tr(TextDefine::ID_LABEL_WUXUE_PROPERTY_RGB_GREEN, AttrHelper::NameOf(bonus.DataType),
               WuXueConfigMgr::SignedValueOf(bonus));
  }
  return text;
}

}  // namespace

void WuXueDetailUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
}

void WuXueDetailUI::Init(const PlayerWuXueData* data, uint32_t wuXueId) {
  const WuXueInfo info = data->InfoOrUnlearnt(wuXueId);
  ShowCardHead(m_itemHead, info, info.NameWithLevel(), PlayerWuXueData::GetWuXueTapName(info.Type()));
  m_goCur.show(true);
  m_textCurEffect.text(EffectText(info, info.LevelRow()));
  m_textMaxLv.show(info.IsMaxLevel());
  m_goNext.show(!info.IsMaxLevel());
  // IsMaxLevel is true exactly when NextLevelRow is null, so this test is what allows the
  // dereference.
  if (!info.IsMaxLevel()) m_textNextEffect.text(EffectText(info, *info.NextLevelRow()));
  m_goFrom.show(false);
}

void WuXueDetailUI::ShowFrom(uint32_t wuXueId) {
  const WuXueInfo art = CurrentRole()->WuXueData().InfoOrUnlearnt(wuXueId);
  // An unlearnt art stands at level 1 by default, so its level is left out here.
  ShowCardHead(m_itemHead, art, art.IsActive() ? art.NameWithLevel() : art.Base().Name,
               PlayerWuXueData::GetWuXueTapName(art.Type()));
  m_goCur.show(false);
  m_goNext.show(false);
  m_textMaxLv.show(false);
  m_goFrom.show(true);
  m_textFrom.text(art.Base().FromDesc);
}

void WuXueItemDetailUI::Init(uint32_t wuXueId) {
  const WuXueInfo art = CurrentRole()->WuXueData().InfoOrUnlearnt(wuXueId);
  const auto* goods = Table<ResDef::GoodsConfig>().Find(art.NextCost().itemId);
  // Without a goods row there is nothing to explain, and the card closes before any field is
  // filled.
  if (goods == nullptr) return Close();
  m_btnClose.click([this] { Close(); });
  // The icon is that of the art, while the name is that of the item.
  ShowCardHead(m_itemHead, art, goods->Name, "");
  m_textNum.number(CurrentRole()->GetItemNum(goods->ItemID));
  m_textDesc.text(goods->FuncDesc);
  m_textGetWay.text(goods->GetDesc);
}

}  // namespace TzGame
