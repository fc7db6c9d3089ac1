/*
 * Lets the player pick a spirit for a formation place and sends the choice to the server. Init
 * fixes the place by formation and replaced spirit, while m_selectedId changes with each click on
 * a cell. Each such click runs Fill again, which redraws the marks and the line of text.
 */
#include "GameLogic/companion/spirit/SpiritFormatChoseUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/GrowthWindow.h"
#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/events/ISpiritUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/SpiritMessages.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CompanionTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void SpiritFormatChoseUI::Init(int formatId, uint32_t spiritId) {
  m_btnClose.click([this] { Close(); });
  // formationId and spiritId are copied as the window opens, but m_selectedId is read through this
  // at the click, so the latest choice is sent.
  m_btnBreak.click([this, formatId, spiritId] {
    if (m_selectedId == 0) return Tip(TextDefine::ID_LABEL_SPIRIT_CHOOSE_SPIRIT);
    // The fields are filled by position: the formation, the chosen spirit, then the one it
    // replaces. Swapping the last two would still compile.
    const net::CSSpiritAddFormatReq request{formatId, static_cast<int32_t>(m_selectedId),
                                            static_cast<int32_t>(spiritId)};
    Ask(request, [] { ISpiritUI::ShowSpiritFormatChooseUI(false); });
  });
  Fill();
}

// Every spirit of the strip. Whether this one may stand there is the server's to say.
void SpiritFormatChoseUI::Fill() {
  const SpiritData& spirits = CurrentRole()->SpiritData();
  m_spirits.fill(*this, m_gridSpirits, ListedUnits(spirits.GetSpiritInfos()),
                 [this](UnitCell& cell, const GrowthUnit& unit) {
                   const auto* spirit = Table<ResDef::SpiritBaseConfig>().Get(unit.id);
                   cell.Fill(LookOfUnit(unit, spirit->ActivateItemID, /*isRed=*/false), unit.id == m_selectedId);
                   // The id is copied because the handler outlives this call, and the unit comes
                   // from a list built only for this fill.
                   cell.click([this, id = unit.id] {
                     m_selectedId = id;
                     Fill();
                   });
                 });
  // Nothing is selected when the window opens, so the text is left untouched until the first
  // click.
  if (m_selectedId == 0) return;
  const auto* selected = Table<ResDef::SpiritBaseConfig>().Get(m_selectedId);
  const auto* star = Table<ResDef::SpiritUpStarLvConfig>().Get(m_selectedId, spirits.GetSpiritStarLv(m_selectedId));
  if (selected && star) m_textDesc.text(Tr(TextDefine::ID_LABEL_HOME_CHAT_LINE, selected->Name, star->StarName));
}

}  // namespace TzGame
