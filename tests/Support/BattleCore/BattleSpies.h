// What a test sees of a battle from outside: its log, and the events that reach its visuals.
#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "BattleCore/kernel/entity/Entity.h"
#include "Support/QorFixLib/Numbers.h"

namespace BattleCore {

// Collects every line of BLogger while it lives.
class BattleLog {
 public:
  BattleLog();
  ~BattleLog();

  std::string Text() const;
  bool Has(std::string_view piece) const { return Text().find(piece) != std::string::npos; }

 private:
  struct Lines;

  std::shared_ptr<Lines> m_lines;
};

struct RecordingVisual final : IEntityVisual {
  void OnEntityEvent(EntityVisualEvent eventId, const EntityVisualEventParam& param) override;

  // The parameters of type T that have come so far.
  template <class T>
  std::vector<T> ParamsOf() const {
    std::vector<T> found;
    for (const EntityVisualEventParam& param : params) {
      if (const T* value = std::get_if<T>(&param)) found.push_back(*value);
    }
    return found;
  }

  std::vector<EntityVisualEvent> events;
  std::vector<EntityVisualEventParam> params;  // one for each event
  bool freed = false;
};

// Gives every entity that is made from now on a RecordingVisual, which lasts as long as the context.
void RecordVisuals(BattleContext& context);
RecordingVisual& VisualOf(const Entity& entity);

}  // namespace BattleCore
