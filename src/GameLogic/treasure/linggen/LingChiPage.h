// The spirit pool, which fills by itself, and the five roots that its LingQi raises; and the dialog in which a root
// breaks through.
#pragma once

#include "Engine/Frame/Tween.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "GameProto/ResDef/FiveElemType.h"
#include "GameProto/net/CSLingChiFiveEleEntry.h"
#include "UI/treasure/LingGen.ui.h"

namespace ResDef {
struct LingChiLevelConfig;
}

namespace TzGame {

class LingChiTextItem : public LingChiTextItem_tpl {
 public:
  void SetText(const std::string& content) { m_textAttr.text(content); }
};

// One root: its level, what it gives and what its next step takes. A tap takes that step.
class LingChiItem : public LingChiItem_tpl {
 public:
  void Init(const net::CSLingChiFiveEleEntry& root);
  ResDef::FiveElemType Element() const { return static_cast<ResDef::FiveElemType>(m_root.FiveEleType); }
  void PlayHitEffect();

 private:
  void OnCreate() override;
  void OnClickItem() const;

  net::CSLingChiFiveEleEntry m_root;
  Cells<LingChiTextItem> m_texts;
  EffectSlot m_normalEffect;
  EffectSlot m_hitEffect;
};

class LingChiPage : public LingChiPage_tpl {
 private:
  void OnCreate() override;
  void Fill();
  void ShowPoolLevel();
  void ShowMaterials(const ResDef::LingChiLevelConfig& level);
  // From the share of the interval that has passed up to the full ring, when the pool will be fed again.
  void AnimateProgress();
  void ShowGain(int lingQi);
  // A light flies to the root that has risen.
  void PlayFlyEffect(int element);

  std::vector<Ref<LingChiItem>> m_roots;
  Engine::TweenId m_progressTween = 0;
  GameTimer m_gainTimer;
  GameTimer m_flyTimer;
  EffectSlot m_poolEffect;
  EffectSlot m_flyEffect;
};

class LingChiItemTipUI : public LingChiItemTipUI_tpl {
 public:
  void Init(const net::CSLingChiFiveEleEntry& root);
};

}  // namespace TzGame
