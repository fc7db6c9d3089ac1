/*
 * Draws one practice state and plays the light that leaves it after a practice. SetValue chooses
 * the look, while CretaAddExpEffect starts a timed chain through FlyTo that ends by raising
 * HeroStateSliderAddExp. The timers and the tween belong to the item's Scope.
 */
#include "GameLogic/cultivation/herostate/HeroStateUIItem.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {
namespace {

struct StateLook {
  const char* sprite;
  uint32_t nameColor;
  CommonEffectID effect;
};

// By the state's number; the first is for all that are not current.
constexpr StateLook kStateLooks[] = {
    {"re_icon_huitai", 0x929392, CommonEffectID::None},
    {"re_icon_lvse", 0x008d35, CommonEffectID::EffectJingJieLv},
    {"re_icon_lanse", 0x0030b9, CommonEffectID::EffectJingJieLan},
    {"re_icon_zise", 0x9800b9, CommonEffectID::EffectJingJieZi},
    {"re_icon_chengse", 0xb96d00, CommonEffectID::EffectJingJieCheng},
    {"re_icon_hongse", 0xcc0202, CommonEffectID::EffectJingJieHong},
};

}  // namespace

void HeroStateUIItem::SetValue(const ResDef::JingJieStateConfig* state, bool isCurrent) {
  // The state's number indexes the looks, so a number beyond the table falls back to the grey
  // first entry. The next state also gets grey, but keeps its name.
  const bool isLit = isCurrent && state != nullptr && state->ID < std::size(kStateLooks);
  const StateLook& look = kStateLooks[isLit ? state->ID : 0];
  m_imgState.sprite(look.sprite);
  m_stateEffect.Show(*this, m_tfEffectRoot, look.effect);
  m_goName.show(state != nullptr);
  // Without a row there is no text to fill, and the name node is already hidden.
  if (state == nullptr) return;
  m_textStateName.text(state->Name);
  m_textStateName.color(Color::FromRgb(look.nameColor));
  m_textAdd.text(Format("{0} +{1}", Tr(TextDefine::ID_LABEL_HEROSTATE_ADDEXP), state->Exp));
}

void HeroStateUIItem::CretaAddExpEffect(Vector3 barPosition) {
  PlaySound(*this, SysEffectSoundID::SysSoundHeroStateXiuLian);
  m_gatherEffect.Clear();
  m_gatherEffect.Show(*this, m_tfEffectRoot, CommonEffectID::EffectJingJieExpShow);
  // Counted from the start, the flight begins at 0.15 s, reaches the bar at 0.45 s and is reported
  // at 0.65 s.
  Scope().After(0.15f, [this, barPosition] { FlyTo(barPosition); });
}

void HeroStateUIItem::FlyTo(Vector3 barPosition) {
  // Read once, so the path runs between two fixed points. A share of 0.5 lies halfway.
  const Vector3 start = m_tfEffectRoot.rect()->Position();
  m_tfFlyRoot.rect()->SetPosition(start);
  m_flyEffect.Show(*this, m_tfFlyRoot, CommonEffectID::EffectJingJieExpFly);
  Tweens::Value(Scope(), 0, 1, {.seconds = 0.3f}, [this, start, barPosition](float share) {
    m_tfFlyRoot.rect()->SetPosition(start + (barPosition - start) * share);
  });
  // Waits 0.2 s longer than the flight takes. The event goes out before the two effects are
  // cleared.
  Scope().After(0.5f, [this] {
    IHeroStateUI::HeroStateSliderAddExp();
    m_flyEffect.Clear();
    m_gatherEffect.Clear();
  });
}

}  // namespace TzGame
