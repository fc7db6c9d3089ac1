/*
 * Reads a script's text line by line into a Script. It starts from a ready first stage, so a
 * script names only what should differ. A line that begins with a number becomes a command for
 * that tick, and one that doesn't changes a setting. ParseAction reads the arguments at once and
 * packs them into a function, so an unknown verb or a bad number shows before the battle starts,
 * while a refusal by the battle shows only when the function is called.
 */
#include "battlerunner/Script.h"

#include "BattleCore/levels/input/BattleRuntimeInput.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace BattleRunner {

using namespace BattleCore;

namespace {

// 18000 ticks, at 30 a second.
constexpr uint32_t kTenMinutesOfTicks = 10 * 60 * 30;
constexpr uint32_t kDegreesInCircle = 360;

// A new hero with the first sword, in the first stage.
StartLevelParam FirstStage() {
  StartLevelParam start;
  start.LevelType = LevelLogicType::NormalLevelType;
  start.m_levelID = 1;
  start.m_mapID = 1;
  start.m_needRecordInputSet = true;

  PlayerCreateParam& hero = start.m_playerCreateParam.emplace_back();
  hero.roleId = 1;
  hero.playerLv = 1;
  hero.weaponID = 1;
  ActorAttrData& attributes = hero.m_baseAttrData;
  hero.HP = attributes.MaxHP = 1000;
  attributes.MaxMP = 100;
  attributes.Damage = 50;
  attributes.CritAtkRatio = FP::One / 20;
  attributes.CritAtkMulti = 2;
  attributes.MoveSpeed = 3;
  return start;
}

// Cuts the first word off the caller's line: "move 90" gives "move" and leaves "90". Without a
// blank the whole line is the word and nothing is left. Both are views into the script's text.
std::string_view TakeWord(std::string_view& line) {
  const std::string_view word = line.substr(0, line.find(' '));
  line = Trim(line.substr(word.size()));
  return word;
}

int32_t CountIn(std::string_view text) {
  const std::optional<int32_t> number = ParseNumber<int32_t>(text);
  if (!number || *number < 0) throw GameError(Format("'{0}' is no whole number from 0 up", text));
  return *number;
}

void Set(Script& script, std::string_view name, std::string_view value) {
  PlayerCreateParam& hero = script.start.m_playerCreateParam.front();
  if (name == "level") {
    script.start.m_levelID = CountIn(value);
  } else if (name == "map") {
    script.start.m_mapID = CountIn(value);
  } else if (name == "ticks") {
    script.maxTicks = CountIn(value);
  } else if (name == "hp") {
    hero.HP = hero.m_baseAttrData.MaxHP = CountIn(value);
  } else if (name == "mp") {
    hero.MP = CountIn(value);
  } else if (name == "attack") {
    hero.m_baseAttrData.Damage = CountIn(value);
  } else if (name == "learn") {
    // Each such line adds a skill, whereas for the other settings the last line wins.
    hero.SelectSkillList.push_back(CountIn(value));
  } else {
    throw GameError(Format("'{0}' is neither a setting nor a tick", name));
  }
}

decltype(Command::send) ParseAction(std::string_view line) {
  const std::string_view verb = TakeWord(line);
  if (verb == "move" || verb == "stop") {
    const bool isHeld = verb == "move";
    // The remainder is taken before the factor, so the result stays below 36000 and fits 16 bits:
    // 450 becomes 90 and then 9000. A stop reads no number.
    const auto degree100 = static_cast<uint16_t>(isHeld ? CountIn(line) % kDegreesInCircle * 100 : 0);
    return [=](BattleRuntimeInput& input, ActorEntity* hero) {
      input.SetInputMoveCmd(hero, isHeld, degree100);
      return true;
    };
  }
  if (verb == "skill") {
    return [skillId = CountIn(line)](BattleRuntimeInput& input, ActorEntity* hero) {
      return input.SendSkillCmd(hero, skillId) == SendCmdResult::Sent;
    };
  }
  if (verb == "relive") {
    return [](BattleRuntimeInput& input, ActorEntity* hero) {
      return input.SendReliveCmd(hero, /*cmdReliveType=*/0) == SendCmdResult::Sent;
    };
  }
  if (verb == "gm") {
    // The function keeps a copy of its own, because the line is only a view into the text being
    // parsed.
    return [text = std::string(line)](BattleRuntimeInput& input, ActorEntity* hero) {
      return input.SendGmCmd(text, hero) == SendCmdResult::Sent;
    };
  }
  throw GameError(Format("'{0}' is no command", verb));
}

void ParseLine(Script& script, std::string_view line) {
  const std::string_view first = TakeWord(line);
  const std::optional<uint32_t> tick = ParseNumber<uint32_t>(first);
  if (!tick) return Set(script, first, line);
  // Play counts from 1 and waits for the next command's tick, so a command for tick 0, or for one
  // already past, would never be sent and would hold up those behind it. Equal ticks are allowed.
  const uint32_t earliest = script.commands.empty() ? 1 : script.commands.back().tick;
  if (*tick < earliest) throw GameError(Format("the tick must be {0} or later", earliest));
  // ParseAction gets its own copy of the view, so the line still holds the whole action, which is
  // kept for messages.
  script.commands.push_back({*tick, ParseAction(line), std::string(line)});
}

}  // namespace

Script Script::Parse(const std::string& text) {
  Script script{.text = text, .start = FirstStage(), .maxTicks = kTenMinutesOfTicks, .commands = {}};
  int32_t number = 0;
  for (const std::string_view wholeLine : Split(text, '\n')) {
    // Blank lines and comments count too, so that the number in an error matches the text.
    ++number;
    // The cut comes before any parsing, so a gm command can't contain this sign either.
    const std::string_view line = Trim(wholeLine.substr(0, wholeLine.find('#')));
    try {
      if (!line.empty()) ParseLine(script, line);
    } catch (const GameError& error) {
      throw GameError(Format("line {0}: {1}", number, error.what()));
    }
  }
  return script;
}

}  // namespace BattleRunner
