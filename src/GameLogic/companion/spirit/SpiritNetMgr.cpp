/*
 * Passes four kinds of server push into the current role's spirit data, then announces the change
 * to listeners.
 */
#include "GameLogic/companion/spirit/SpiritNetMgr.h"

#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/events/ISpiritUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/SpiritMessages.h"

namespace TzGame {
namespace {

template <class Message>
void HearSpirits(void (SpiritData::*update)(const Message& push)) {
  OnPush<Message>([update](const Message& push) {
    // Without a current role the push is dropped, though the change is still announced. Updating
    // first lets listeners read the new state.
    if (CurrentRole()) (CurrentRole()->SpiritData().*update)(push);
    ISpiritUI::SpiritDataChange();
  });
}

}  // namespace

void SpiritNetMgr::Init() {
  HearSpirits(&SpiritData::UpdateSpiritData);
  HearSpirits(&SpiritData::UpdateSpiritSkillSlotDAta);
  HearSpirits(&SpiritData::UpdateSpiritSkillBagDAta);
  HearSpirits(&SpiritData::UpdateSpiritFormatDAta);
}

}  // namespace TzGame
