// The base of the windows in which hell, the bosses and XiangYang offer their first skills: all are taken at once, and
// may be rolled again for a rising price. The battle stands still meanwhile. Its template is a copy of
// common/SkillOfferWindow.ui, and HellLevelLearnSkillUI is an example.
#pragma once

#include <optional>
#include <span>

#include "GameLogic/battle/windows/PauseUISkillItem.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/WindowEvents.h"
#include "UI/common/SkillOfferWindow.ui.h"

namespace TzGame {

class SkillOfferWindow : public SkillOfferWindow_tpl {
 public:
  // Only the server's answer closes it.
  bool IsFixedUI() const override { return true; }

  // Again after each re-roll; the countdown then runs on.
  void Init(uint32_t eventGid, std::span<const int32_t> skillIds, int reRollsMade);

  void ScriptGenerator(SceneObject& root) override;

 protected:
  // Names a row of LadderPriceConfig; without it a re-roll is free.
  virtual int ReRollPriceId() const = 0;
  // From the stage's start; then the skills are taken for him. Nothing for no limit.
  virtual std::optional<int> SecondsToChoose() const = 0;
  virtual bool AsksBeforePaying() const { return true; }
  virtual void SendReRoll(uint32_t eventGid) const = 0;
  virtual void SendConfirm(uint32_t eventGid) const = 0;

  uint32_t EventGid() const { return m_gid; }

 private:
  void StartCountdown();
  void RefreshLeftTime();
  void OnClickRerandomBtn();

  uint32_t m_gid = 0;
  Cells<PauseUISkillItem> m_skillItemList;
  float m_tallestList = 0;
  Cost m_cost;
  std::optional<int> m_secondsLeft;
  GameTimer m_leftTimeTimer;
};

// For the mode's controller: its three events open the window, fill the open one again, and close it.
template <class Window, class Skills>
void ShowSkillOfferOn(Event<uint32_t, int32_t, Skills> show, Event<uint32_t, int32_t, Skills, int32_t> refresh,
                      EventId close) {
  GameEvent::AddListener(show, [](uint32_t eventGid, int32_t, Skills skillIds) {
    if (Window* window = UISys::Mgr().ShowWindow<Window>()) window->Init(eventGid, skillIds, 0);
  });
  GameEvent::AddListener(refresh, [](uint32_t eventGid, int32_t, Skills skillIds, int32_t reRollsMade) {
    if (Window* window = UISys::Mgr().GetWindow<Window>()) window->Init(eventGid, skillIds, reRollsMade);
  });
  CloseOn<Window>(close);
}

}  // namespace TzGame
