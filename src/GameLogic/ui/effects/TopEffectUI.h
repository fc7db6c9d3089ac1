// Plays short effects above all other windows, such as the shower of coins when gold is gained.
#pragma once

#include "GameLogic/ui/effects/CommonEffectID.h"
#include "QorProtoBase/Singleton.h"
#include "UI/common/Effects.ui.h"

namespace TzGame {

// Stays open once it has been needed. Its effects run on while the game is paused.
class TopEffectUI : public TopEffectUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NoneType; }

  // A source that gives its name has each effect playing once at most.
  void PlayUIEffect(CommonEffectID effectId, const std::string& source);
  bool CheckRepeat(CommonEffectID effectId, const std::string& source) const;

 private:
  struct TopEffectData {
    std::string source;
    CommonEffectID effectId;
    Ref<SceneObject> object;
    float endTime;
  };

  void OnCreate() override;
  void OnUpdate() override;

  std::vector<TopEffectData> m_effects;
  float m_lastTime = 0;
};

class TopEffectUIMgr : public Singleton<TopEffectUIMgr> {
 public:
  void PlayUIEffect(CommonEffectID effectId, const std::string& source = {});
};

}  // namespace TzGame
