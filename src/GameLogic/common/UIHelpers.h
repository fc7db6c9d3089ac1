// One line each for what hundreds of windows do. Whatever takes an owner ends when that window or widget does.
//
//   ShowCountdown(*this, m_textTime, activity.EndTime, {.onEnd = [this] { Close(); }});
//   ShowCost(m_textCost, m_imgCost, level.NeedMoneyType, level.NeedMoneyCnt);
//   m_btnReset.click([this] { AskToConfirm(*this, title, question, SendResetReq); });
#pragma once

#include "Engine/Ui/Handles.h"
#include "GameBase/ui/RTIParam.h"
#include "GameLogic/ui/UIWindowBase.h"
#include "GameLogic/ui/effects/CommonEffectID.h"
#include "GameProto/ResDef/CurrencyType.h"

namespace TzGame {

enum class SysEffectSoundID : uint32_t;

struct CountdownOptions {
  // Without one, TimeUtil::GetFormatTimeAuto writes the time.
  Delegate<std::string(int secondsLeft)> format = {};
  // Called once at 0, and never from within ShowCountdown.
  Delegate<void()> onEnd = {};
};

// Counts down to a time of the server. It replaces a countdown that the label already has.
void ShowCountdown(UIBase& owner, const TextHandle& label, int64_t endServerTime, const CountdownOptions& options = {});

// For what is asked of the server: after each of its midnights, by when it answers for the new day, and after a cut
// line.
void OnNewDay(UIBase& owner, const Delegate<void()>& action);

// Days, hours and minutes, "2小时5分"; in the last minute the seconds.
std::string ShortTimeLeft(int secondsLeft);

// "have/need" on paper, with what he has in the colour of enough or of missing. Both answer whether it is enough.
bool ShowCost(const TextHandle& label, uint64_t have, uint64_t need);
// The amount, coloured by what the role has, and the currency's icon.
bool ShowCost(const TextHandle& label, const ImageHandle& icon, ResDef::CurrencyType currency, uint32_t need);

struct QuestionOptions {
  // With a tag there is a box to be asked no more, which the player has to tick by himself.
  std::string skipTag = {};
  TextPivotType align = TextPivotType::Left;
  bool warns = false;  // as ButtonTipTitleConfirmUIParam::Warn does
};

// A dialog with a cancel and a confirm button.
void AskToConfirm(UIBase& owner, const std::string& title, const std::string& question,
                  const Delegate<void()>& onConfirm, const QuestionOptions& options = {});
// For a question that belongs to no window.
void AskToConfirm(const std::string& title, const std::string& question, const Delegate<void()>& onConfirm,
                  const QuestionOptions& options = {});

// Makes an upright scroll view as tall as its content, but `tallest` at most, and shows the start.
void FitToContent(const ScrollHandle& view, float tallest);

// Below `node`, and `sortOrder` above the window whenever that moves. Null when the row or the template is missing.
SceneObject* PlayEffect(UIWindowBase& owner, SceneObject* node, CommonEffectID effectId, int sortOrder = 1);

// It fades when its owner is gone. What should outlast a window goes to AudioMgr::PlayUISoundEffect.
void PlaySound(UIBase& owner, SysEffectSoundID sound);

}  // namespace TzGame
