#include "GameLogic/battle/windows/ExtraPickAdvert.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/LevelEventType.h"
#include "GameProto/texts/BattleTexts.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

// A chapter of hell may have offers of its own for the reel.
bool IsOfBox(const net::CSLevelEventData& offer) {
  return offer.EventType == net::LevelEventType::LevelEventOpenBox ||
         offer.EventType == net::LevelEventType::LevelEventAdSupplySkill;
}

}  // namespace

void ExtraPickAdvert::Init(ResDef::AdType type, std::string skipTag) {
  m_type = type;
  m_skipTag = std::move(skipTag);
  const int64_t left = WatchesLeft();
  m_textLeftCnt.number(left);
  m_btnAD.show(left > 0);

  m_btnAD.click([this] { Watch(); });
  // It may come long after the wait for it has ended. The reel may open over the box, and both hear of every offer.
  AddUIEvent(IADLogic::AdWatchLevelUpSkillNotify, [this](const net::CSLevelEventData& offer) {
    const bool isOwn = IsOfBox(offer) == (m_type == ResDef::AdType::AD_TYPE_OPEN_BOX_SKILL);
    if (!isOwn || !std::exchange(m_isAwaitingOffer, false)) return;
    m_grantedOffer = offer;
    m_btnAD.show(false);
  });
}

// In this chapter and today.
int64_t ExtraPickAdvert::WatchesLeft() const {
  const AdDataMgr& adverts = AdDataMgr::Instance();
  // Its offers are the running battle's own, and the server adds to none.
  if (BattleSys::Instance().IsGuardBlitz()) return 0;
  const bool isSwitchedOff = BattleSys::Instance().IsHellLevel() && IntParam(ResDef::FuncIdDef::HellADSwitch) == 0;
  if (isSwitchedOff || !adverts.CanShowAd(m_type)) return 0;
  const net::CSAdTypeDataEntry* watched = adverts.GetAdData(m_type);
  const int64_t leftInChapter =
      int64_t{adverts.GetAdConfigDataEntry(m_type)->BootyParam[0]} - (watched ? watched->InsideWatchCnt : 0);
  return std::min<int64_t>(leftInChapter, adverts.GetADRemainCnt(m_type));
}

void ExtraPickAdvert::Watch() {
  const auto mapId = static_cast<int>(LevelMgr::Instance().GetCurMapId());
  if (AdDataMgr::Instance().ShowAd(m_type, BattleSys::Instance().GetCurProcess(), mapId)) m_isAwaitingOffer = true;
}

void ExtraPickAdvert::ConfirmPick(const Delegate<void()>& pick) {
  if (!m_btnAD.shown()) return pick();

  ButtonTipTitleConfirmUIParam dialog;
  dialog.m_title = Tr(TextDefine::ID_LABEL_CHALLENGE_TITLE);
  dialog.m_content = Tr(TextDefine::ID_LABEL_GET_EXTRA_SKILL);
  dialog.m_pivotType = TextPivotType::Left;
  dialog.m_showOnceTag = m_skipTag;
  dialog.m_defaultIsOn = false;
  const auto doWithout = [this, pick] {
    m_btnAD.show(false);
    pick();
  };
  dialog.SetClickAction(ButtonTipTitleConfirmUIParam::kConfirmButton, {this, doWithout});
  IConfirmUI::ShowTipTitleConfirmUI(dialog);
}

}  // namespace TzGame
