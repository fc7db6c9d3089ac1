/*
 * Turns the text of an .anim file into clips and controllers. Parse runs a Reader over the lines:
 * an unindented head opens a clip or a controller, and the indented lines below add tracks and
 * events to the one or states to the other. Names are looked up while reading, so whatever a line
 * refers to must stand above it. A GameError is caught per line and kept as a mistake. AddFile
 * logs the mistakes and puts the controllers into a process-wide map, which Find searches.
 */
#include "Engine/Animation/AnimationFile.h"

#include "Engine/Frame/Log.h"
#include "Engine/Template/SourceText.h"
#include "Engine/Template/TemplateLibrary.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

using Words = std::span<const std::string>;

// One number stands for all three.
Vector3 ReadVector(std::string_view text) {
  const std::vector<float> numbers = ReadNumbers(text);
  if (numbers.size() == 1) return Vector3::One() * numbers[0];
  if (numbers.size() != 3) throw GameError("expected one number or three, not " + std::string(text));
  return {numbers[0], numbers[1], numbers[2]};
}

float ReadShare(std::string_view text) {
  const float share = ReadNumber(text);
  if (share < 0 || share > 1) throw GameError("a share of a clip lies from 0 to 1, unlike " + std::string(text));
  return share;
}

Channel ReadChannel(const std::string& word) {
  constexpr std::string_view kNames[kChannelCount] = {"at", "rot", "scale", "alpha"};
  const auto* found = std::ranges::find(kNames, word);
  if (found == std::end(kNames)) throw GameError("expected at, rot, scale or alpha, not " + word);
  // The names stand in the order of the enumerators, so the index is the channel: scale is at 2,
  // like Channel::Scale.
  return static_cast<Channel>(found - kNames);
}

void AddKey(AnimationTrack& track, float share, Vector3 value) {
  // Sample searches the keys by share and needs them sorted. Equal shares are refused too, so 0.5
  // after 0.5 is a mistake.
  if (!track.keys.empty() && share <= track.keys.back().share) throw GameError("the keys must rise in time");
  track.keys.push_back({share, value});
}

// Makes the left side's track from the right one's, as in a mirror across x = 0: places flip x,
// turns flip y and z, scale and alpha stay. The lag shifts only the wave: a rot wave of 30 10 0
// with a lag of 0.5 becomes 30 -10 0, half a period apart.
AnimationTrack Mirrored(AnimationTrack track, float lag) {
  constexpr Vector3 kSigns[kChannelCount] = {{-1, 1, 1}, {1, -1, -1}, {1, 1, 1}, {1, 1, 1}};
  const Vector3 sign = kSigns[static_cast<size_t>(track.channel)];
  for (AnimationTrack::Key& key : track.keys) key.value = Scaled(key.value, sign);
  track.wave = Scaled(track.wave, sign);
  track.phase += lag;
  return track;
}

// It replaces what the clip has said of that node and channel before.
void SetTrack(AnimationClip& clip, std::string node, AnimationTrack track) {
  track.node = std::move(node);
  std::erase_if(clip.tracks,
                [&](const AnimationTrack& old) { return old.node == track.node && old.channel == track.channel; });
  clip.tracks.push_back(std::move(track));
}

void ReadTrack(AnimationClip& clip, Words words) {
  // Nothing reaches the clip until the whole line has been read, so a faulty word leaves an
  // inherited track as it was.
  AnimationTrack track{.node = words[0], .channel = ReadChannel(words[1])};
  float lag = 0;
  for (const std::string& word : words.subspan(2)) {
    const auto [key, value] = SplitKeyValue(word);
    if (word == "linear") {
      track.isLinear = true;
    } else if (key.empty()) {
      // A bare value is the key at the start, so it must come before the other keys.
      AddKey(track, 0, ReadVector(word));
    } else if (key == "wave") {
      track.wave = ReadVector(value);
    } else if (key == "phase" || key == "beats" || key == "lag") {
      (key == "phase" ? track.phase : key == "beats" ? track.beats : lag) = ReadNumber(value);
    } else {
      AddKey(track, ReadShare(key), ReadVector(value));
    }
  }
  // Arm* stands for a pair: ArmR gets the track as written, ArmL its mirror image.
  if (!words[0].ends_with('*')) return SetTrack(clip, words[0], track);
  const std::string stem = words[0].substr(0, words[0].size() - 1);
  SetTrack(clip, stem + "R", track);
  SetTrack(clip, stem + "L", Mirrored(track, lag));
}

class Reader {
 public:
  explicit Reader(std::string_view fileName) : m_fileName(fileName) {}

  AnimationFile Read(std::string_view text) && {
    for (const SourceLine& line : ReadSourceLines(text)) {
      try {
        line.indentation == 0 ? ReadHead(line.words) : ReadPart(line.words);
      } catch (const GameError& error) {
        m_file.mistakes.push_back(DescribeMistake(m_fileName, line.number, error.what()));
      }
    }
    return std::move(m_file);
  }

 private:
  void ReadHead(Words words) {
    // Cleared before the head is checked; otherwise the lines under a faulty head would go to the
    // clip or controller above it.
    m_clip = nullptr;
    m_controller = nullptr;
    if (words[0] == "clip" && words.size() >= 3) return ReadClipHead(words);
    if (words[0] == "controller" && words.size() >= 2) return ReadControllerHead(words);
    throw GameError("expected: clip NAME SECONDS, or controller NAME");
  }

  void ReadPart(Words words) {
    if (m_controller) return ReadState(words);
    if (!m_clip) return;
    if (words.size() < 3) throw GameError("expected: NODE CHANNEL KEYS, or event SHARE ID");
    if (words[0] != "event") return ReadTrack(*m_clip, words);
    m_clip->events.push_back({ReadShare(words[1]), static_cast<int>(ReadNumber(words[2]))});
  }

  void ReadClipHead(Words words) {
    const auto clip = std::make_shared<AnimationClip>(AnimationClip{words[1], ReadNumber(words[2])});
    if (clip->seconds <= 0) throw GameError("a clip must last longer than 0 seconds");
    for (const std::string& word : words.subspan(3)) {
      if (word == "loop") {
        clip->loops = true;
      } else if (word.starts_with('=')) {
        const auto& base = FindClip(word.substr(1));
        // The base's tracks are copied as they stand. Lines below this head then replace them by
        // node and channel, while events add to the inherited ones.
        for (const AnimationTrack& track : base->tracks) SetTrack(*clip, track.node, track);
        clip->events.insert(clip->events.end(), base->events.begin(), base->events.end());
      } else {
        throw GameError("expected loop or =CLIP, not " + word);
      }
    }
    // Entered only after the whole head has been read, so a clip cannot be its own base. The map
    // keeps the clip alive for m_clip, through which the lines below still fill it.
    if (!m_clips.emplace(clip->name, clip).second) throw GameError("there is another clip " + clip->name);
    m_clip = clip.get();
  }

  void ReadControllerHead(Words words) {
    const auto controller = std::make_shared<AnimatorController>();
    for (const std::string& word : words.subspan(2)) {
      if (word.starts_with('=')) {
        // This replaces the whole list, so it must precede every STATE=CLIP. States from the lines
        // below rank behind the inherited ones.
        controller->states = FindController(word.substr(1)).states;
      } else {
        ExchangeClip(*controller, word);
      }
    }
    if (!m_file.controllers.emplace(TemplateLibrary::PathOf(m_fileName, words[1]), controller).second) {
      throw GameError("there is another controller " + words[1]);
    }
    m_controller = controller.get();
  }

  // Swaps the clip but keeps the state's name: after Walk=Limp, Walk is still the name to play.
  // Every state of that name changes, as one clip may serve several conditions.
  void ExchangeClip(AnimatorController& controller, const std::string& word) const {
    const auto [stateName, clipName] = SplitKeyValue(word);
    if (!controller.FindState(stateName)) throw GameError("expected =CONTROLLER and then STATE=CLIP, not " + word);
    for (AnimatorController::State& state : controller.states) {
      if (state.name == stateName) state.clip = FindClip(std::string(clipName));
    }
  }

  void ReadState(Words words) {
    AnimatorController::State state{words[0], FindClip(words[0])};
    for (const std::string& word : words.subspan(1)) {
      const auto [key, value] = SplitKeyValue(word);
      if (word == "hold") {
        state.holds = true;
      } else if (key == "speed") {
        state.speedParameter = AnimatorParameterId(value);
      } else if (state.IsConditional()) {
        throw GameError("a state has one condition, and " + word + " is a second");
      } else {
        // A word such as Moving is met by anything but 0, Mode=2 by 2 alone.
        state.parameter = AnimatorParameterId(key.empty() ? word : key);
        if (!key.empty()) state.value = ReadNumber(value);
      }
    }
    m_controller->states.push_back(std::move(state));
  }

  const std::shared_ptr<const AnimationClip>& FindClip(const std::string& name) const {
    const auto found = m_clips.find(name);
    if (found == m_clips.end()) throw GameError("no clip " + name + " above this line");
    return found->second;
  }

  const AnimatorController& FindController(const std::string& name) const {
    const auto found = m_file.controllers.find(TemplateLibrary::PathOf(m_fileName, name));
    if (found == m_file.controllers.end()) throw GameError("no controller " + name + " above this line");
    return *found->second;
  }

  std::string_view m_fileName;
  AnimationFile m_file;
  std::map<std::string, std::shared_ptr<const AnimationClip>> m_clips;
  // What the indented lines belong to; neither below a faulty head.
  AnimationClip* m_clip = nullptr;
  AnimatorController* m_controller = nullptr;
};

// Made at first use and never destroyed, so that static objects can use it in whatever order they
// start and end.
auto& AllControllers() {
  static auto& controllers = *new std::map<std::string, std::shared_ptr<const AnimatorController>>;
  return controllers;
}

}  // namespace

AnimationFile AnimationFile::Parse(std::string_view fileName, std::string_view text) {
  return Reader(fileName).Read(text);
}

void AnimatorLibrary::AddFile(std::string_view fileName, std::string_view text) {
  const AnimationFile file = AnimationFile::Parse(fileName, text);
  for (const std::string& mistake : file.mistakes) Log::Error(mistake);
  // Whoever holds a replaced controller keeps it alive and goes on with it; the new one comes with
  // the next Find.
  for (const auto& [path, controller] : file.controllers) AllControllers()[path] = controller;
}

std::shared_ptr<const AnimatorController> AnimatorLibrary::Find(const std::string& path) {
  const auto found = AllControllers().find(path);
  return found == AllControllers().end() ? nullptr : found->second;
}

}  // namespace Engine
