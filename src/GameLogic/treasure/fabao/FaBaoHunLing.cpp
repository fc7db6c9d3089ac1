/*
 * Turns a spirit's entry into what cells and tips show. Quality and look come from its table row,
 * found by FaBaoSpiritID, while level, aptitude and echoes are read from the entry itself. The
 * cell class at the end puts these helpers together for a single place.
 */
#include "GameLogic/treasure/fabao/FaBaoHunLing.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/fabao/FaBaoConfigMgr.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameProto/ResDef/FaBaoSpiritConfig.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {
namespace FaBaoHunLing {
namespace {

const ResDef::FaBaoSpiritConfig* RowOf(const net::CSFaBaoSpiritEntry& spirit) {
  return FaBaoConfigMgr::Instance().GetFaBaoHunLingConfig(static_cast<int>(spirit.FaBaoSpiritID));
}

}  // namespace

// Having no current role gives null as well, so callers need just one test.
const net::CSFaBaoSpiritEntry* Find(uint32_t gid) {
  return CurrentRole() ? CurrentRole()->FaBaoData().GetFaBaoHunLingEntry(gid) : nullptr;
}

ResDef::ColorQuality QualityOf(const net::CSFaBaoSpiritEntry& spirit) {
  const auto* row = RowOf(spirit);
  if (row == nullptr) return {};
  return row->Quality;
}

BootyBaseShowData LookOf(const net::CSFaBaoSpiritEntry& spirit) {
  const auto* row = RowOf(spirit);
  // Without a row the look of item ID 0 is asked for.
  return BootyHelper::GetBaseShowData(row ? row->ItemID : 0, 1, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
}

void Show(EquipItem& cell, const net::CSFaBaoSpiritEntry& spirit) {
  cell.RefreshData(LookOf(spirit), 1);
  // Written after RefreshData, so that the refresh can't overwrite the level.
  cell.SetTextNumString(Tr(TextDefine::ID_LABEL_COMM_LV_EN, spirit.Level));
}

std::string AptitudeText(const net::CSFaBaoSpiritEntry& spirit) {
  return Tr(TextDefine::ID_LABEL_FABAO_ZIZHI, spirit.Quilification);
}

std::string BonusText(const std::string& words, const ResDef::ResAttrImpactData& bonus) {
  const bool isPercent = AttrHelper::ShowsAsPercent(bonus.DataType, bonus.AddType);
  return words + (isPercent ? PercentText(bonus.Value) : GeneralText(bonus.Value));
}

}  // namespace FaBaoHunLing

void FaBaoFuHunCondiItem::Fill(const net::CSFaBaoSpiritEntry* spirit) {
  m_goActive.show(spirit != nullptr);
  // Hidden on each fill because cells are used again; a window that marks chosen spirits has to
  // show it after calling Fill.
  m_goGou.show(false);
  if (spirit == nullptr) return;
  FaBaoHunLing::Show(m_itemSpirit.as<EquipItem>(), *spirit);
  m_textDesc.text(FaBaoHunLing::AptitudeText(*spirit));
  m_ImgGonMing.show(!spirit->EchoAttrList.empty());
}

}  // namespace TzGame
