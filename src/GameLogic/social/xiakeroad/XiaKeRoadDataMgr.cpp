/*
 * Keeps the server's latest config and progress of the road. Each push replaces its part whole and
 * then raises the event that redraws XiaKeRoadUI.
 */
#include "GameLogic/social/xiakeroad/XiaKeRoadDataMgr.h"

#include "GameLogic/events/IXiaKeRoadUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"

namespace TzGame {

void XiaKeRoadDataMgr::Init() {
  OnPush<net::CSNotifyXiaKeChapterConfig>([this](const auto& config) {
    m_state.config = config;
    IXiaKeRoadUI::OnXiaKeRoadDataChange();
  });
  OnPush<net::CSNotifyXiaKeChapterData>([this](const auto& data) {
    m_state.data = data;
    // The currency is set before the event, so that listeners read the new amount. Without a role
    // only the record is kept.
    if (CurrentRole()) CurrentRole()->UpdateCurrency(ResDef::CurrencyType::CURRENCY_XIAKE_VALUE, data.XiaKeValue);
    IXiaKeRoadUI::OnXiaKeRoadDataChange();
  });
}

// An entry without progress isn't an error and counts as 0.
uint32_t XiaKeRoadDataMgr::GainedOn(uint32_t entryId) const {
  for (const net::CSXiaKeValueDataEntry& entry : m_state.data.XiaKeValueList) {
    if (entry.ID == entryId) return entry.Value;
  }
  return 0;
}

}  // namespace TzGame
