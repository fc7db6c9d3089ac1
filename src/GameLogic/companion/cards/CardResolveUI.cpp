/*
 * Lets the player choose how many copies of a card to resolve and shows what they yield. Init
 * stores the id and begins with every held copy chosen, while the bag event redraws with one. Each
 * ReFresh sets up the count chooser anew with the held number as its limit, and the chooser's
 * callback writes the yield. Resolve reads the count back from the chooser and sends the request;
 * it changes no numbers itself, so the window is redrawn when the event comes.
 */
#include "GameLogic/companion/cards/CardResolveUI.h"

#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/companion/cards/CardConfigMgr.h"
#include "GameLogic/companion/cards/CardItem.h"
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/companion/cards/QunYingNetMgr.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/shop/use/CountChooser.h"
#include "GameProto/texts/CompanionTexts.h"

namespace TzGame {

void CardResolveUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnResolve.click([this] { Resolve(); });
  // Afterwards only one card is chosen, as the others were left on purpose.
  AddUIEvent(IQunYingLuUI::UpdateQunYingBagUI, [this] { ReFresh(1); });
  live([this] { m_textCurHave.text(Tr(TextDefine::ID_LABEL_QYL_CUR_HAVE, QunYingDataMgr::Instance().CardChipNum())); },
       IQunYingLuUI::RefreshCardChip);
}

void CardResolveUI::Init(uint32_t cardId) {
  m_cardId = cardId;
  CardConfigMgr::Instance().GetCardCfgById(cardId) != nullptr ? ReFresh(QunYingDataMgr::Instance().HadNum(cardId))
                                                              : Close();
}

void CardResolveUI::ReFresh(uint32_t chosenCount) {
  const ResDef::CardConfig* card = Table<ResDef::CardConfig>().Find(m_cardId);
  if (card == nullptr) return;
  const int heldCount = QunYingDataMgr::Instance().HadNum(m_cardId);
  m_itemCard->SetValue(*card);
  m_textCardName.text(UICommonCfg::GetColorDesc(card->CardName, card->Quality));
  m_textyuanfen.text(BondCountText(*card));
  m_btnResolve.grey(heldCount < 1);
  // Without a copy there is nothing to choose, so the chooser and the yield disappear and the card
  // stays visible in grey.
  m_itemCount.show(heldCount > 0);
  m_textResolveAward.show(heldCount > 0);
  m_itemCount->Init({.most = static_cast<uint32_t>(heldCount),
                     .first = chosenCount,
                     .tipAtMost = {},
                     .tipAtLeast = {},
                     .canBeTyped = true,
                     .tipTypedTooFew = TextDefine::ID_LABEL_QYL_LESS_RESOLVE,
                     .onChange = [this, gain = card->ResolveGot] {
                       // A card that yields 20 shows 60 for three copies. The product is formed in
                       // 64 bits, so a large count doesn't overflow an int.
                       m_textResolveAward.text(
                           Tr(TextDefine::ID_LABEL_QYL_RESOLVE_GET, int64_t{gain} * m_itemCount->Count()));
                     }});
}

void CardResolveUI::Resolve() {
  // Asks for the number held at the moment of the tap, so that no request goes out without a copy,
  // whatever the button looks like.
  if (QunYingDataMgr::Instance().HadNum(m_cardId) < 1) return;
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundCardDecompose);
  QunYingNetMgr::Instance().SendCardResolveReq(m_cardId, static_cast<int>(m_itemCount->Count()));
}

}  // namespace TzGame
