/*
 * Shows one spirit artefact at a time and keeps the header, the hole pattern and the child pages
 * on the same one. A choice travels as the event SetCurSelectLingQi: the handler in OnCreate
 * stores the id and calls Fill, which draws from the type table and the role's data and hands the
 * id on to the pages. Changes of artefact data, equipment, currency or level run the same Fill.
 */
#include "GameLogic/treasure/lingqi/LingQiUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/lingqi/LingQiBasePageUI.h"
#include "GameLogic/treasure/lingqi/LingQiData.h"
#include "GameLogic/treasure/lingqi/LingQiJueXinPageUI.h"
#include "GameLogic/treasure/lingqi/LingQiLianXiePageUI.h"
#include "GameLogic/treasure/lingqi/LingQiLingZhuBagPageUI.h"
#include "GameLogic/treasure/lingqi/LingQiPatternWidget.h"
#include "GameLogic/treasure/lingqi/LingZhuBagDecomposeUI.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/LingQiTypeConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {

void LingQiUI::OnCreate() {
  using enum TopDisplayItemType;
  enum class Tab { Base, JueXin, LianXie, LingZhuBag };

  HideModelsBeneath(*this);
  ShowHelp(TextDefine::ID_LABEL_LINGQI_RULE_TEXT);
  ShowCurrencies({TOP_DIS_ITEM_TYPE_GOLD, TOP_DIS_ITEM_TYPE_DIAMOND, TOP_DIS_ITEM_TYPE_LINGZHU_CRYSTAL});
  // Fill picks a pattern by its place, so these children must stand in the order of the
  // LingQiTypeConfig rows. They start hidden until Fill shows one.
  for (SceneObject* pattern : m_tfPatterns->Children())
    m_patterns.push_back(CreateWidget<LingQiPatternWidget>(pattern, Shown::No));
  for (const auto& [button, direction] : {std::pair{&m_btnLeft, -1}, {&m_btnRight, +1}}) {
    // The arrows set nothing themselves; the event carries the new id to the handler below and to
    // other listeners.
    button->click([this, direction] { ILingQiUI::SetCurSelectLingQi(Neighbour(direction)); });
  }
  AddUIEvent(ILingQiUI::SetCurSelectLingQi, [this](uint32_t lingQiId) {
    m_curLingQiID = lingQiId;
    Fill();
  });
  m_btnGongFeng.click([] { UISys::Mgr().ShowWindow<LingZhuBagDecomposeUI>(); });

  Pages().BindChildPage<LingQiBasePageUI>(Tab::Base, TextDefine::ID_LABEL_LINGQI_TABNAME_BASE, "it_lq_core");
  Pages().BindChildPage<LingQiJueXinPageUI>(Tab::JueXin, TextDefine::ID_LABEL_LINGQI_TABNAME_AWAKE, "it_fire");
  Pages().BindChildPage<LingQiLianXiePageUI>(Tab::LianXie, TextDefine::ID_LABEL_LINGQI_TABNAME_LIANCXIE, "lq_link");
  Pages().BindChildPage<LingQiLingZhuBagPageUI>(Tab::LingZhuBag, TextDefine::ID_LABEL_LINGQI_TABNAME_LINGZHU,
                                                "ic_bead");
  ShowTabs(Tab::Base);

  const auto types = Table<ResDef::LingQiTypeConfig>().All();
  m_curLingQiID = CurrentRole() ? CurrentRole()->LingQiData().GetFightingLingQiID() : 0;
  // Without a fighting artefact the first row is taken. An empty table leaves 0, for which Fill
  // finds no row and draws nothing.
  if (m_curLingQiID == 0 && !types.empty()) m_curLingQiID = types.front().LingQiType;
  live([this] { Fill(); }, ILingQiUI::LingQiDataChange, IActorLogicEvent::OnMainPlayerEquipChange,
       IActorLogicEvent::OnMainPlayerCurrencyChange, IActorLogicEvent::OnMainPlayerLevelChange);
}

void LingQiUI::Fill() {
  const auto types = Table<ResDef::LingQiTypeConfig>().All();
  const auto type = std::ranges::find(types, m_curLingQiID, &ResDef::LingQiTypeConfig::LingQiType);
  if (type == types.end() || !CurrentRole()) return;
  const LingQiData& data = CurrentRole()->LingQiData();
  m_imgBg.sprite(type->BackgroundUrl);
  m_itemName.m_textName.text(type->LingQiName);
  m_itemName.m_textStep.text(Tr(TextDefine::ID_LABEL_COMM_LV_EN, data.UnitOf(m_curLingQiID).level));
  m_itemPower.m_textFight.number(data.GetTotalFight());

  const auto place = static_cast<size_t>(type - types.begin());
  // A pattern forgets its count of shown holes when it is hidden, so on its return it doesn't play
  // openings that were missed.
  for (size_t i = 0; i < m_patterns.size(); ++i) m_patterns[i]->Show(i == place);
  // The table may have more rows than the window has patterns; the rest of the window is still
  // filled.
  if (place < m_patterns.size()) m_patterns[place]->Fill(m_curLingQiID);

  // Must come before the refresh, so that the page draws with the new id.
  Pages().SetShareParam(0, m_curLingQiID);
  Pages().RefreshCurrentChildPage();
}

uint32_t LingQiUI::Neighbour(int direction) const {
  const auto types = Table<ResDef::LingQiTypeConfig>().All();
  const auto current = std::ranges::find(types, m_curLingQiID, &ResDef::LingQiTypeConfig::LingQiType);
  // An empty table also ends here, so the remainder below is never taken by zero.
  if (current == types.end()) return m_curLingQiID;
  const auto count = std::ssize(types);
  // Adding count keeps a step back from turning negative: with 5 rows, (0 - 1 + 5) % 5 = 4 leads
  // from the first to the last, and (4 + 1 + 5) % 5 = 0 back again.
  return types[static_cast<size_t>((current - types.begin() + direction + count) % count)].LingQiType;
}

}  // namespace TzGame
