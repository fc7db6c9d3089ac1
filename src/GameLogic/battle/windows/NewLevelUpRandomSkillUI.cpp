/*
 * Spins a column of cards down to the three offered skills and passes on the one picked. Init
 * checks the offer, fills the cards and starts the spin; the advert item comes back when the reel
 * stops. A tap asks the advert item first, then SelectSkill applies the pick in the battle core or
 * sends it to the server. OnLearnSkillSuccess leads to CheckUIClose, which starts again with an
 * offer granted for an advert or closes the window.
 */
#include "GameLogic/battle/windows/NewLevelUpRandomSkillUI.h"

#include "Engine/Ui/TapGuard.h"
#include "Engine/Ui/UiRect.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/windows/ExtraPickAdvert.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/events/LevelEventMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameProto/texts/BattleTexts.h"

namespace TzGame {
namespace {

constexpr int kSkillsInOffer = 3;
constexpr int kCardsOnReel = 20;
constexpr float kSpinSeconds = 1;

std::string ReelTitle() {
  // The mode decides first, then the level; without run data the title is that of a first choice.
  BattleSys& battle = BattleSys::Instance();
  if (battle.IsChapterType(ResDef::ChapterType::CHAPTER_TYPE_XY)) return Tr(TextDefine::ID_LABEL_XY_SELECT_SKILL);
  if (battle.IsMiJing()) return Tr(TextDefine::ID_LABEL_MIJJING_SELECT_SKILL);
  const BattleRunData* hero = battle.GetRunData();
  return Tr(hero && hero->m_heroLv > 1 ? TextDefine::ID_LABEL_HAS_LEVELUP_TO : TextDefine::ID_LABEL_CHOOSE_NEW_ABILITY);
}

// In PvP, MiJing and guard blitz the core takes the skill's id and no server answer is awaited, so
// the events that follow a pick are raised here. Elsewhere the server gets the index in the offer.
void SelectSkill(uint32_t gid, int index, int skillId) {
  const BattleSys& battle = BattleSys::Instance();
  const bool isOfferOfCore = battle.IsPvp() || battle.IsMiJing() || battle.IsGuardBlitz();
  if (!isOfferOfCore) return LevelNetMsgMgr::Instance().SelectLevelEventReq(gid, index);
  BattleCoreSys::Instance().SelectRandomSkill(gid, skillId);
  IBattleUI::OnLearnSkillSuccess();
  LevelMgr::Instance().Events().OnSelectLevelEvent();
}

}  // namespace

void NewLevelUpRandomSkillUI::OnCreate() {
  m_itemAdvert->Init(ResDef::AdType::AD_TYPE_LEVEL_UP_SKILL, "ADWatchLevelUpSkill");
  AddUIEvent(IBattleUI::OnLearnSkillSuccess, [this] { CheckUIClose(); });
}

void NewLevelUpRandomSkillUI::Init(const net::CSLevelEventData& offer) {
  LevelMgr& level = LevelMgr::Instance();
  // ShowSkillList indexes SkillList modulo three, so another count must not get past here.
  if (offer.SkillCount() != kSkillsInOffer || level.Status() == LevelStatus::StatusWaitExitHome) {
    level.Events().Offers().GiveUpShown();
    return Close();
  }
  m_textTitle.text(ReelTitle());
  ScaleIn(m_goReel);
  ShowSkillList(offer);
  Spin();
}

void NewLevelUpRandomSkillUI::ShowSkillList(const net::CSLevelEventData& offer) {
  const BattleRunData* hero = BattleSys::Instance().GetRunData();
  m_cards.resize(*this, m_rectContent, kCardsOnReel);
  for (int i = 0; i < static_cast<int>(m_cards.size()); ++i) {
    const int skillId = offer.SkillList[i % kSkillsInOffer];
    // The first three cards are the offer and alone take taps; the others show random skills.
    // Without a decoy the offer repeats, so card 7 shows the skill at 7 % 3 = 1.
    const int decoy = i >= kSkillsInOffer && hero ? hero->GetRandomSkillID() : 0;
    m_cards[i].RefreshData(decoy != 0 ? decoy : skillId);
    if (i >= kSkillsInOffer) continue;
    m_cards[i].click([this, gid = offer.EventGID, i, skillId] {
      m_itemAdvert->ConfirmPick([gid, i, skillId] { SelectSkill(gid, i, skillId); });
    });
  }
}

void NewLevelUpRandomSkillUI::Spin() {
  StopReel();
  if (m_cards.empty()) return;
  const auto showFromCard = [this, step = m_cards[0].transform()->Height()](float card) {
    // With cards 200 high the column starts at 19 * 200 = 3800 and runs back to 0, where the
    // offered cards are.
    m_rectContent.rect()->SetAnchoredPosition({0, step * card});
    // Nothing can be picked before the offered cards can be read.
    if (card > 0) TapGuard::LetBeSeen(TapGuard::Place::WholeScreen);
  };
  const auto onEnd = [this] {
    StopReel();
    m_cards.resize(*this, m_rectContent, kSkillsInOffer);
    m_itemAdvert.show(true);
  };
  // Hidden while the reel turns, since the advert's button lies over that of a move.
  m_itemAdvert.show(false);
  showFromCard(kCardsOnReel - 1);
  m_spinTween =
      Tweens::Value(Scope(), kCardsOnReel - 1, 0,
                    {.seconds = kSpinSeconds, .ease = Ease::Out, .unscaled = true, .onEnd = onEnd}, showFromCard);
  m_loopSound = AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundSelectSkill2);
}

void NewLevelUpRandomSkillUI::StopReel() {
  // Swapping in 0 forgets the ids, so a repeated call, as from OnDestroy after the end, doesn't
  // stop anything twice.
  Tweens::Cancel(std::exchange(m_spinTween, 0));
  AudioSys::Instance().GameMgr().StopAudioClip(std::exchange(m_loopSound, 0));
}

void NewLevelUpRandomSkillUI::CheckUIClose() {
  // Taking the offer empties it, so the pick from the second reel closes the window unless another
  // has been granted meanwhile.
  const std::optional<net::CSLevelEventData> granted = m_itemAdvert->TakeGrantedOffer();
  if (!granted) return Close();
  LevelMgr::Instance().Events().Offers().Hold();
  m_textChoose.show(false);
  m_textOneMore.show(true);
  Init(*granted);
}

}  // namespace TzGame
