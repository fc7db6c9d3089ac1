/*
 * Captures log lines and visual events in memory, where a test can read them during and after a
 * battle.
 */
#include "Support/BattleCore/BattleSpies.h"

#include "BattleCore/kernel/battle/BattleContext.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

struct BattleLog::Lines final : BIDLogHandler {
  void Log(const BLogEvent& event) override { text += event.Message + "\n"; }

  std::string text;
};

BattleLog::BattleLog() : m_lines(std::make_shared<Lines>()) {
  // The logger is global, so this handler receives the lines of all code that logs, not of one
  // battle alone.
  BLogger::SetLogHandler(m_lines);
  BLogger::SetLevel(static_cast<uint32_t>(BLogLevel::ALL));
}

BattleLog::~BattleLog() { BLogger::SetLevel(static_cast<uint32_t>(BLogLevel::NONE)); }

std::string BattleLog::Text() const { return m_lines->text; }

void RecordingVisual::OnEntityEvent(EntityVisualEvent eventId, const EntityVisualEventParam& param) {
  events.push_back(eventId);
  params.push_back(param);
}

void RecordVisuals(BattleContext& context) {
  // A deque does not move its elements when it grows at the end, so the pointers handed to
  // entities stay valid. Freeing only sets a flag, which leaves the recorded events readable.
  auto& visuals = context.Shared<std::deque<RecordingVisual>>();
  const auto first = static_cast<int32_t>(EntityTypeDefine::EntityHero);
  const auto last = static_cast<int32_t>(EntityTypeDefine::EntitySummonPet);
  for (int32_t type = first; type <= last; ++type) {
    context.visualFactory.RegVisualFactory(
        static_cast<EntityTypeDefine>(type), [&visuals](EntityTypeDefine, Entity&) { return &visuals.emplace_back(); },
        [](EntityTypeDefine, IEntityVisual* visual) { static_cast<RecordingVisual*>(visual)->freed = true; });
  }
}

// Throws std::bad_cast if the entity has another kind of visual.
RecordingVisual& VisualOf(const Entity& entity) { return dynamic_cast<RecordingVisual&>(*entity.visual); }

}  // namespace BattleCore
