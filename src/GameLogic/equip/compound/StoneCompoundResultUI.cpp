/*
 * Shows the old stone in the three merging cells and as the former one, and the new stone as the
 * outcome, with their attributes side by side. Init fills everything at once from the two item
 * ids. An event of the merge animation later shows the close button and the bottom part, so the
 * window has its button only once the stones have merged.
 */
#include "GameLogic/equip/compound/StoneCompoundResultUI.h"

#include "GameBase/agents/AnimEventBehaviour.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/LongHunStoneConfig.h"
#include "GameProto/ResDef/StoneConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

constexpr int kStonesMergedEvent = 1;
constexpr size_t kShownAttributes = 2;

// A stone is looked up as a LongHun stone first, of whose attributes only the first two are used,
// then as an ordinary one with all of them. An id in neither table gives an empty span. The spans
// point into the table rows and own nothing.
std::span<const ResDef::ResAttrImpactData> AttributesOfStone(uint32_t itemId) {
  if (const auto* stone = Table<ResDef::LongHunStoneConfig>().Find(itemId))
    return std::span(stone->ImpactData).first(kShownAttributes);
  if (const auto* stone = Table<ResDef::StoneConfig>().Find(itemId)) return stone->ImpactData;
  return {};
}

// Gives nothing both past the end and for an unset attribute, so the caller can treat the two
// alike. That also allows lists of different length to be compared by index.
std::optional<AttrDisplayInfo> StoneAttributeAt(std::span<const ResDef::ResAttrImpactData> attributes, int index) {
  const auto place = static_cast<size_t>(index);
  if (place >= attributes.size() || !AttrHelper::IsSet(attributes[place])) return std::nullopt;
  return AttrHelper::GetAttrDisplayInfo(attributes[place]);
}

}  // namespace

void StoneCompoundResultUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_goMerge->GetOrAdd<AnimEventBehaviour>().AddEventHandle(Bind<&StoneCompoundResultUI::OnAnimationEvent>(this));
}

void StoneCompoundResultUI::OnAnimationEvent(int eventId) {
  // The animation may send other events; they change nothing.
  if (eventId != kStonesMergedEvent) return;
  m_btnClose.show(true);
  m_goBottomNode.show(true);
}

void StoneCompoundResultUI::Init(uint32_t oldItemId, uint32_t newItemId) {
  for (const auto* cell : {&m_itemLeft, &m_itemMiddle, &m_itemRight, &m_itemPre})
    (*cell)->RefreshDataByItemId(oldItemId, 0);
  for (const auto* cell : {&m_itemMain, &m_itemCur}) (*cell)->RefreshDataByItemId(newItemId, 0);
  const auto* goods = Table<ResDef::GoodsConfig>().Find(newItemId);
  // An item without a config row leaves the name and the quality empty.
  m_textEquipName.text(goods ? goods->Name : "");
  m_textEquipQuality.text(goods ? UICommonCfg::GetEquipQualityName(goods->Quality) : "");
  FillAttributes(oldItemId, newItemId);
}

void StoneCompoundResultUI::FillAttributes(uint32_t oldItemId, uint32_t newItemId) {
  const auto before = AttributesOfStone(oldItemId);
  const auto after = AttributesOfStone(newItemId);
  // Rows follow the new stone, and the old value is the one at the same index. If the old stone
  // has one attribute set and the new one two, the first row shows both values and the second is
  // announced as new. An attribute that only the old stone has at an index gets no row.
  m_proList.fill(*this, m_vlayProperty, after, [&](StoneResultProperty& row, const auto&, int index) {
    const std::optional<AttrDisplayInfo> was = StoneAttributeAt(before, index);
    const std::optional<AttrDisplayInfo> is = StoneAttributeAt(after, index);
    // Places that are unset in the new stone still have a row from the fill, so it is hidden here.
    row.Show(is.has_value());
    if (!is) return;
    row.m_goNotNewPro.show(was.has_value());
    row.m_textNewName.show(!was);
    row.m_textNewName.text(Tr(TextDefine::ID_LABEL_EQUIP_COMPBOUND_NEW_PRO_RGB, is->Gain()));
    row.m_textName.text(is->attrName);
    row.m_textPre.text(was ? was->strVal : "");
    row.m_textCur.text(is->strVal);
  });
}

}  // namespace TzGame
