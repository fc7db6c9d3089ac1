// Animates the width of bars, through as many full bars as levels are gained or lost.
#pragma once

#include <map>

#include "Engine/Ui/Image.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

struct ProgressBarAnimeParam {
  // While that animation still runs, this one takes over from where it is, with the wraps that it has left.
  uint32_t LastId = 0;
  Ref<Image> PBarImage = {};
  float MaxWidth = 0;
  // Shares of a full bar. An end at exactly 1 counts as a wrap, and leaves the bar empty.
  float BeginValue = 0;
  float TargetValue = 0;
  int Count = 0;      // wraps; negative ones drain the bar
  float SumTime = 1;  // seconds
  bool isUnscale = false;
  Delegate<void(uint32_t id)> CB = {};          // at the end
  Delegate<void(uint32_t id)> CBWhenNext = {};  // at each wrap
};

// Callbacks may start and stop animations. One whose bar is destroyed ends without its callbacks.
class ProgressBarAnime : public Singleton<ProgressBarAnime> {
 public:
  ProgressBarAnime();

  // Answers the id, which is never 0.
  uint32_t StartProgressBarAnime(ProgressBarAnimeParam param);
  // No further callback comes.
  void StopProgressBarAnime(uint32_t id) { m_running.erase(id); }

 private:
  struct Animation {
    ProgressBarAnimeParam param;
    float beginTime = 0;
    int wraps = 0;
  };

  void TimerCheck();
  void Step(uint32_t id);

  std::map<uint32_t, Animation> m_running;
  uint32_t m_lastId = 0;
};

}  // namespace TzGame
