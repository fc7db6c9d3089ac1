// A play written as one line: the steps that samples and the viewer's command line share.
#include "Engine/Frame/Frame.h"
#include "Engine/Template/SourceText.h"
#include "Engine/Ui/Screen.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"
#include "Support/startup/play/PlayError.h"
#include "Support/startup/play/Playthrough.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/Server.h"

namespace TzGame {
namespace {

using Engine::Vector2;
using Rest = const std::string&;

std::pair<std::string, std::string> SplitOffWord(std::string_view text) {
  const size_t blank = std::min(text.find(' '), text.size());
  return {std::string(text.substr(0, blank)), std::string(Trim(text.substr(blank)))};
}

bool IsPoint(std::string_view word) {
  return Contains(word, ",") && word.find_first_not_of("0123456789,") == word.npos;
}

Vector2 ReadPoint(std::string_view word) {
  const std::vector<float> numbers = Engine::ReadNumbers(word);
  if (numbers.size() != 2) throw PlayError(Format("expected x,y and not {0}", word));
  return {numbers[0], numbers[1]};
}

double ReadSeconds(std::string_view word) {
  constexpr std::pair<char, double> kUnits[] = {{'s', 1}, {'m', 60}, {'h', 3600}, {'d', 86400}};
  for (const auto& [letter, seconds] : kUnits) {
    if (word.ends_with(letter)) return Engine::ReadNumber(word.substr(0, word.size() - 1)) * seconds;
  }
  return Engine::ReadNumber(word);
}

void Drag(Playthrough& game, Rest rest) {
  const auto [place, way] = SplitOffWord(rest);
  IsPoint(place) ? game.DragFrom(ReadPoint(place), ReadPoint(way)) : game.Drag(place, ReadPoint(way));
}

void Type(Playthrough& game, Rest rest) {
  const auto [place, text] = SplitOffWord(rest);
  IsPoint(place) ? game.TapAt(ReadPoint(place)) : game.Tap(place);
  game.Write(text);
}

void Await(Playthrough& game, Rest rest) {
  const auto [node, limit] = SplitOffWord(rest);
  limit.empty() ? game.Await(node) : game.Await(node, ReadSeconds(limit));
}

// The device sleeps while the server's clock goes on. "skip" differs in that the game's own time leaps too.
void Sleep(Playthrough& game, Rest time) {
  const double seconds = ReadSeconds(time);
  game.Server().Skip(static_cast<int64_t>(seconds));
  Engine::Frame::Wake(seconds);
  game.Wait(1);
}

// What befalls the line to the server: "line drop 3", "line repeat 3", "line delay 0.4" (seconds), "line cut", "line
// dead", "line well".
void SpoilLine(Playthrough& game, Rest rest) {
  const auto [trouble, amount] = SplitOffWord(rest);
  StandIn::GameServer& line = game.Server().Game();
  if (trouble == "drop") line.Faults().dropNext = static_cast<int>(ReadSeconds(amount));
  if (trouble == "repeat") line.Faults().repeatNext = static_cast<int>(ReadSeconds(amount));
  if (trouble == "delay") line.Faults().delaySeconds = ReadSeconds(amount);
  if (trouble == "well") line.Faults() = {};
  line.SetAccepting(trouble != "dead");
  if (trouble == "cut" || trouble == "dead") line.CloseAll();
}

// What impatient hands do: nobody waits for an answer between these.
void TapTwice(Playthrough& game, Rest place) {
  for (int tap = 0; tap < 2; ++tap) {
    game.Hold(ReadPoint(place));
    game.Release();
  }
  game.Wait(0.5);
  game.CheckLayout();
}

// "both 100,200 300,400": the second finger comes while the first is down, and lifts after it.
void TapBoth(Playthrough& game, Rest places) {
  const auto [first, second] = SplitOffWord(places);
  game.Hold(ReadPoint(first), 0);
  game.Hold(ReadPoint(second), 1);
  game.Release(0);
  game.Release(1);
  game.Wait(0.5);
  game.CheckLayout();
}

int ReadInteger(std::string_view word) { return static_cast<int>(Engine::ReadNumber(word)); }

// "chapter 1", or with its difficulty: "chapter 1 2".
void StartChapter(Playthrough& game, Rest rest) {
  const auto [id, difficulty] = SplitOffWord(rest);
  StagePlay::StartChapter(game, ReadInteger(id),
                          ResDef::LevelDifficultType(difficulty.empty() ? 1 : ReadInteger(difficulty)));
}

// A step that begins with none of these words is a row of nodes and points to tap.
const std::map<std::string, void (*)(Playthrough&, Rest)> kSteps = {
    {"gm", [](Playthrough& game, Rest line) { game.Gm(line); }},
    {"give", [](Playthrough& game, Rest rewards) { game.Give(rewards); }},
    {"wait", [](Playthrough& game, Rest time) { game.Wait(ReadSeconds(time)); }},
    {"skip", [](Playthrough& game, Rest time) { game.Skip(ReadSeconds(time)); }},
    {"sleep", Sleep},
    {"await", Await},
    {"drag", Drag},
    {"type", Type},
    {"twice", TapTwice},
    {"both", TapBoth},
    // A phone that is unfolded, or a desktop's window that is drawn taller. Home puts its pages there a frame later.
    {"screen",
     [](Playthrough& game, Rest size) {
       Engine::Screen::SetSize(ReadPoint(size));
       game.Wait(0.1);
     }},
    {"hold", [](Playthrough& game, Rest place) { game.Hold(IsPoint(place) ? ReadPoint(place) : game.PlaceOf(place)); }},
    {"move", [](Playthrough& game, Rest point) { game.MoveTo(ReadPoint(point)); }},
    {"release", [](Playthrough& game, Rest) { game.Release(); }},
    {"signin", [](Playthrough& game, Rest account) { game.SignIn(account); }},
    {"restart", [](Playthrough& game, Rest) { game.Restart(); }},
    {"reboot", [](Playthrough& game, Rest) { game.RestartServer(); }},
    {"line", SpoilLine},
    {"back", [](Playthrough& game, Rest) { game.PressBack(); }},
    {"chapter", StartChapter},
    {"stage", [](Playthrough& game, Rest stage) { StagePlay::JumpToStage(game, ReadInteger(stage)); }},
    {"fight", [](Playthrough& game, Rest time) { StagePlay::Fight(game, ReadSeconds(time)); }},
    {"advance", [](Playthrough& game, Rest time) { StagePlay::Advance(game, ReadSeconds(time)); }},
    {"win", [](Playthrough& game, Rest) { StagePlay::WinStage(game); }},
    {"meet", [](Playthrough& game, Rest) { StagePlay::MeetEncounter(game); }},
    {"die", [](Playthrough& game, Rest) { StagePlay::Die(game); }},
    {"gate", [](Playthrough& game, Rest) { StagePlay::PassGate(game); }},
};

void TapEach(Playthrough& game, std::string_view step) {
  for (const std::string& word : Split(step, ' ')) {
    if (!word.empty()) IsPoint(word) ? game.TapAt(ReadPoint(word)) : game.Tap(word);
  }
}

}  // namespace

void Playthrough::Play(std::string_view line) {
  for (const std::string& step : Split(line, ';')) {
    const auto [word, rest] = SplitOffWord(Trim(step));
    if (const auto known = kSteps.find(word); known != kSteps.end()) {
      known->second(*this, rest);
    } else if (!onOtherStep || !onOtherStep(word, rest)) {
      TapEach(*this, step);
    }
  }
}

}  // namespace TzGame
