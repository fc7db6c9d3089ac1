/*
 * Gives windows their shared small parts: countdowns, a watch for the new day, cost labels,
 * questions, scroll views that fit, effects and sounds. Timers, the answer to a question asked
 * with an owner and the end of a sound are tied to that owner's scope. A countdown keeps its state
 * in a component on the label, so a new call for the same label replaces the old one instead of
 * running beside it.
 */
#include "GameLogic/common/UIHelpers.h"

#include "Engine/Ui/Layout.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/Palette.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/effects/UIEffectWidget.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/MainUiTexts.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

// Several times a second, so that no second is skipped or shown twice as long.
constexpr float kCountdownStepSeconds = 0.2f;

// Lies on the label, which is how a second countdown finds the first.
class Countdown : public Component {
 public:
  void Start(UIScope& scope, int64_t endServerTime, const CountdownOptions& options) {
    m_endServerTime = endServerTime;
    m_options = options;
    // The old timer would go on calling Step on this same component, so it goes first.
    GameTimerMgr::Instance().DestroyTimer(m_timer);
    m_timer = scope.Every(kCountdownStepSeconds, Bind<&Countdown::Step>(this));
    // Fills the label without waiting for the first step. It only displays: for a time already
    // past, onEnd is still left to Step.
    ShowTime();
  }

 private:
  // Worked out from the server's clock at each call, so late steps don't add up to an error. A
  // past end gives 0, and a very distant one is held within the range of int.
  int SecondsLeft() const { return Saturate<int>(std::max<double>(m_endServerTime - TimeUtil::GetServerSeconds(), 0)); }

  void ShowTime() {
    const int left = SecondsLeft();
    TextHandle(&Object()).text(m_options.format ? m_options.format(left) : TimeUtil::GetFormatTimeAuto(left));
  }

  void Step() {
    ShowTime();
    if (SecondsLeft() > 0) return;
    // Destroyed before onEnd is called, so that the end is told once.
    GameTimerMgr::Instance().DestroyTimer(m_timer);
    m_options.onEnd();
  }

  int64_t m_endServerTime = 0;
  CountdownOptions m_options;
  GameTimer m_timer;
};

}  // namespace

void ShowCountdown(UIBase& owner, const TextHandle& label, int64_t endServerTime, const CountdownOptions& options) {
  if (label) label.object()->GetOrAdd<Countdown>().Start(owner.Scope(), endServerTime, options);
}

void OnNewDay(UIBase& owner, const Delegate<void()>& action) {
  const auto today = [] {
    constexpr uint32_t kSecondsLate = 3;  // as the server's clock may be behind
    // Moves the change of day to 3 seconds after midnight: second 86402 still belongs to day 0,
    // and 86403 is the first of day 1.
    return (TimeUtil::GetSvrLocalSec() - kSecondsLate) / TimeUtil::kSecondsPerDay;
  };
  // The day is remembered from the moment of registration, so the timer doesn't act at the start.
  // It is also updated while the line is down, so the timer won't report that change later.
  owner.Scope().Every(1, [action, today, day = today()]() mutable {
    const auto now = today();
    // A day that begins while the line is down is told by OnReconnected.
    if (std::exchange(day, now) != now && GameClient::Instance().IsEntered()) action();
  });
  // Runs after every reconnection, even within the same day, so the action must bear being
  // repeated.
  owner.AddUIEvent(ILoginUI::OnReconnected, action);
}

std::string ShortTimeLeft(int secondsLeft) {
  using enum DateFormatParam::Unit;
  // Sixty seconds still count as the last minute and are shown in seconds; from 61 on there are
  // days, hours and minutes, and the seconds are left out.
  const bool isLastMinute = std::cmp_less_equal(secondsLeft, TimeUtil::kSecondsPerMinute);
  const DateFormatParam units = {.mask = isLastMinute ? uint32_t{kSecond} : kDay | kHour | kMinute,
                                 .strDay = Tr(TextDefine::ID_LABEL_COMM_DAY),
                                 .strHour = Tr(TextDefine::ID_LABEL_COMM_HOUR3),
                                 .strMin = Tr(TextDefine::ID_LABEL_COMM_MIN),
                                 .strSec = Tr(TextDefine::ID_LABEL_COMM_SECOND)};
  return TimeUtil::GetTimeLeftFormat(static_cast<uint32_t>(secondsLeft), units, {}, TimeUtil::LeadingZeroUnits::Skip);
}

bool ShowCost(const TextHandle& label, uint64_t have, uint64_t need) {
  // Compared before ShortCount formats the numbers, so the result rests on the exact amounts.
  // Having just what is needed is enough.
  const bool isEnough = have >= need;
  label.text(Tr(isEnough ? TextDefine::ID_LABEL_WUXUE_ITEM_ENOUGH_RGB : TextDefine::ID_LABEL_WUXUE_ITEM_NOT_ENOUGH_RGB,
                ShortCount(have), ShortCount(need)));
  label.color(Palette::kInk);
  return isEnough;
}

// A price stands on a button, where only what is missing calls.
bool ShowCost(const TextHandle& label, const ImageHandle& icon, ResDef::CurrencyType currency, uint32_t need) {
  icon.sprite(UICommonCfg::GetCurrencyIconName(currency));
  const PlayerData* role = CurrentRole();
  // Without a role the balance counts as 0, which is enough only for a price of 0.
  const bool isEnough = (role ? role->GetMoney(currency) : 0) >= need;
  label.text(ShortCount(need));
  label.color(isEnough ? Palette::kInk : Palette::kBad);
  return isEnough;
}

void AskToConfirm(UIBase& owner, const std::string& title, const std::string& question,
                  const Delegate<void()>& onConfirm, const QuestionOptions& options) {
  // Binds the answer to the owner's scope and leaves the rest to the overload below, which ties
  // its callback to no window by itself.
  AskToConfirm(title, question, {&owner.Scope(), [onConfirm] { onConfirm(); }}, options);
}

void AskToConfirm(const std::string& title, const std::string& question, const Delegate<void()>& onConfirm,
                  const QuestionOptions& options) {
  ButtonTipTitleConfirmUIParam param;
  param.m_title = title;
  param.m_content = question;
  param.m_showOnceTag = options.skipTag;
  param.m_defaultIsOn = false;
  param.m_pivotType = options.align;
  if (options.warns) param.Warn();
  param.SetClickAction(ButtonTipTitleConfirmUIParam::kConfirmButton, onConfirm);
  IConfirmUI::ShowTipTitleConfirmUI(param);
}

void FitToContent(const ScrollHandle& view, float tallest) {
  UiRect* content = view.content().rect();
  if (content == nullptr) return;
  // The height read next is up to date only after the rebuild. With a limit of 600, content of 450
  // makes the view 450 high, and content of 900 makes it 600.
  Layout::Rebuild(*content);
  view.rect()->SetExtent(Axis::Vertical, std::min(content->Height(), tallest));
  view.toStart();
}

SceneObject* PlayEffect(UIWindowBase& owner, SceneObject* node, CommonEffectID effectId, int sortOrder) {
  if (node == nullptr || owner.IsDestroyed()) return nullptr;
  UiRect& holder = UiRect::Create("effect", node);
  // Anchors at opposite corners and no extra size make the holder exactly as large as the node,
  // and keep it so when the node changes.
  holder.SetAnchors({0, 0}, {1, 1});
  holder.SetSizeDelta({});
  UIEffectWidget* host = owner.CreateWidget<UIEffectWidget>(&holder.Object());
  if (host->CreateUIEffectGo(&holder.Object(), effectId, sortOrder) == nullptr) host->Destroy();
  return host->rootObject();
}

void PlaySound(UIBase& owner, SysEffectSoundID sound) {
  const uint32_t playId = AudioSys::Instance().GameMgr().PlayUISoundEffect(sound);
  // An id of 0 leaves nothing to stop. Any other sound is cut off when the owner's scope ends, so
  // that it doesn't outlast its window.
  if (playId != 0) owner.Scope().AtEnd([playId] { AudioSys::Instance().GameMgr().StopAudioClip(playId); });
}

}  // namespace TzGame
