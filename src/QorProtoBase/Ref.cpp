#include "QorProtoBase/Ref.h"

#include <vector>

#include "QorProtoBase/GameError.h"
#include "QorProtoBase/LivingTargets.h"

namespace {

struct Slots {
  std::vector<uint32_t> generations;
  std::vector<uint32_t> free;
};

// Never destroyed: targets may outlive every static object.
Slots& TheSlots() {
  static Slots& slots = *new Slots;
  return slots;
}

// Slot 0 belongs to no object. It stands here until the first target is born, so reading needs no start-up.
uint32_t g_endlessSlot = 1;

}  // namespace

constinit uint32_t* Lifeline::s_generations = &g_endlessSlot;

Lifeline Lifeline::Begin() {
  Slots& slots = TheSlots();
  if (slots.free.empty()) {
    if (slots.generations.empty()) slots.generations.push_back(kEndlessGeneration);
    slots.free.push_back(static_cast<uint32_t>(slots.generations.size()));
    slots.generations.push_back(0);
    s_generations = slots.generations.data();
  }
  const uint32_t slot = slots.free.back();
  slots.free.pop_back();
  return {slot, s_generations[slot]};
}

void Lifeline::End() const {
  if (!IsAlive()) return;
  ++s_generations[m_slot];
  TheSlots().free.push_back(m_slot);
}

size_t CountLivingTargets() { return TheSlots().generations.size() - TheSlots().free.size(); }

void ThrowEmptyRef() { throw GameError("use of an object that is missing or destroyed"); }
