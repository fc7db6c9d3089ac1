/*
 * Turns the answer to a draw into a window with the drawn cards, the number of chips and a button
 * that repeats the draw. Init drives it: it lists the cards, fills the cells, then starts the
 * flight and the sounds and at last makes the new offer. The flight needs the cells to be filled
 * first, as it walks over them. m_again and m_soundId outlast Init, because the event and end
 * handlers read them later.
 */
#include "GameLogic/companion/cards/QunYingAwardUI.h"

#include "Engine/Ui/TapGuard.h"
#include "GameLogic/companion/cards/CardConfigMgr.h"
#include "GameLogic/companion/cards/CardItem.h"
#include "GameLogic/companion/cards/QunYingDrawButton.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using enum ResDef::BootyItemType;

// Five cards stand on a pentagon about the chips.
constexpr Vector2 kPentagon[] = {{0, 175}, {170, 60}, {100, -155}, {-100, -155}, {-170, 60}};
// One card stands at the origin, where the chips are otherwise, so the chips move 150 units down.
constexpr Vector3 kChipsBelowOneCard{0, -150, 0};

// Keeps the order of the answer and any duplicates, since the size of the list serves as the card
// count of the draw. Awards without a card row are dropped.
std::vector<const ResDef::CardConfig*> CardsIn(const net::CSTakeCardTakeRes& answer) {
  std::vector<const ResDef::CardConfig*> cards;
  for (const net::CSBootyAwardItem& award : answer.AwardList.AwardItem) {
    if (award.AwardItemType != BOOTY_ITEM_TYPE_CARD) continue;
    if (const auto* card = CardConfigMgr::Instance().GetCardCfgById(award.AwardItemID)) cards.push_back(card);
  }
  return cards;
}

int ChipsIn(const net::CSTakeCardTakeRes& answer) {
  const auto& awards = answer.AwardList.AwardItem;
  // Takes the first chip entry only; an answer without chips shows as X 0.
  const auto* chips = FindIf(
      awards, [](const net::CSBootyAwardItem& award) { return award.AwardItemType == BOOTY_ITEM_TYPE_CARDCHIP; });
  return chips != nullptr ? chips->AwardItemCnt : 0;
}

}  // namespace

void QunYingAwardUIItem::SetValue(const ResDef::CardConfig& card, Vector2 place) {
  m_itemCard->SetIcon(card);
  rootObject()->GetTransform().SetLocalPosition({place.x, place.y, 0});
  m_effect.Clear();
  m_effect.Show(*this, m_tfEffectNode, CommonEffectID::EffectCard);
}

void QunYingAwardUI::OnCreate() {
  m_btnGet.click([this] { Close(); });
  // Reads m_soundId when the window ends, so it stops the clip of the latest draw.
  Scope().AtEnd([this] { AudioSys::Instance().GameMgr().StopAudioClip(m_soundId); });
  AddUIEvent(IActorLogicEvent::OnMainPlayerEquipChange, [this] { m_btnAgain.as<QunYingDrawButton>().Offer(m_again); });
}

void QunYingAwardUI::Init(const net::CSTakeCardTakeRes& answer) {
  const std::vector<const ResDef::CardConfig*> cards = CardsIn(answer);
  m_textSPNum.text(Format("X {0}", ChipsIn(answer)));
  m_tfSuipian->GetTransform().SetLocalPosition(cards.size() == 1 ? kChipsBelowOneCard : Vector3());
  m_cards.fill(
      *this, m_tfAwardNode, cards,
      [&](QunYingAwardUIItem& cell, const ResDef::CardConfig* card, int index) {
        // The index stays within the pentagon because this branch needs exactly five cards.
        cell.SetValue(*card, cards.size() == std::size(kPentagon) ? kPentagon[index] : Vector2());
      },
      m_goAwardItem);
  FlyIn();
  Sound(cards.size() == 1);

  m_again = {static_cast<ResDef::TakeCardType>(answer.TakeCardType), static_cast<int>(cards.size()), /*isAgain=*/true};
  m_btnAgain.as<QunYingDrawButton>().Offer(m_again);
}

void QunYingAwardUI::FlyIn() {
  TapGuard::LetBeSeen();
  m_flight.emplace(*this, Delegate<void()>());
  m_flight->SetAnimationData({.distance = 680, .inBatches = true, .limit = 12});
  for (QunYingAwardUIItem* cell : m_cards.all()) {
    m_flight->SetAnimatioinItem(cell->rootObject(), UIANIMATIONTYPE::ANIMAT_TORIGHT);
  }
  m_flight->StartAnimation();
}

void QunYingAwardUI::Sound(bool isOneCard) {
  using enum SysEffectSoundID;
  AudioMgr& audio = AudioSys::Instance().GameMgr();
  // The old id must be used before it is overwritten below, or the earlier reward clip could no
  // longer be stopped. The id of the first sound is not kept.
  audio.StopAudioClip(m_soundId);
  audio.PlayUISoundEffect(isOneCard ? SysSoundTakeCardOne : SysSoundTakeCardFive);
  m_soundId = audio.PlayUISoundEffect(isOneCard ? SysSoundTakeCardOneReward : SysSoundTakeCardFiveReward);
}

}  // namespace TzGame
