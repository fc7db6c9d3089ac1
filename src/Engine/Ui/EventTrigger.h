// Lets code listen to any pointer action on an object without a class of its own.
#pragma once

#include <utility>
#include <vector>

#include "Engine/Scene/Component.h"
#include "Engine/Ui/PointerHandler.h"
#include "QorProtoBase/Delegate.h"

namespace Engine {

class EventTrigger : public Component, public PointerHandler {
 public:
  static constexpr std::string_view kTypeName = "EventTrigger";
  using Callback = Delegate<void(const PointerEvent&)>;

  // Entries are appended, never replaced, and called in their order.
  void Add(PointerAction action, const Callback& callback) { m_entries.emplace_back(action, callback); }
  void Clear() { m_entries.clear(); }

  bool Wants(PointerAction action) const override;
  void OnPointer(PointerAction action, const PointerEvent& event) override;

 private:
  std::vector<std::pair<PointerAction, Callback>> m_entries;
};

}  // namespace Engine
