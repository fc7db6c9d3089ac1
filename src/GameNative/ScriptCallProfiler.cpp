/*
 * Mirrors the script's call stack from hook events and charges each function with the heap growth
 * that neither its callees nor the profiler explain.
 */
#include "GameNative/ScriptCallProfiler.h"

#include <algorithm>

#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

void AllocateAndDrop(double kilobytes) {
  // Freed at once, so the block costs no lasting memory; a growth above 10 MiB is allocated as 10
  // MiB.
  constexpr size_t kMaxBytes = size_t{10} << 20;
  ::operator delete(::operator new(std::min(Saturate<size_t>(kilobytes * 1024), kMaxBytes)));
}

}  // namespace

void ScriptCallProfiler::OnHookEvent(int event, int functionId, double heapKb) {
  // A tail call takes its caller's place, so one return event ends both; the mark makes Return pop
  // the caller too.
  if (event == kTailCall && !m_stack.empty()) m_stack.back().endsByTailReturn = true;
  if (event == kCall || event == kTailCall) PushCall(functionId, heapKb);
  if (event == kReturn) Return(functionId, heapKb);
}

void ScriptCallProfiler::PushCall(int functionId, double heapKb) {
  ++m_callCount;
  const double bookkeepingKb = m_heapSizeKb ? m_heapSizeKb() - heapKb : 0;
  m_stack.push_back({.functionId = functionId, .heapAtEntryKb = heapKb, .bookkeepingKb = bookkeepingKb});
}

void ScriptCallProfiler::Return(int functionId, double heapKb) {
  // Searching from the top closes the innermost of recursive calls. Records above it are popped as
  // well: with A, B, C stacked, a return from B leaves A.
  const auto newest = std::find_if(m_stack.rbegin(), m_stack.rend(),
                                   [&](const CallRecord& call) { return call.functionId == functionId; });
  if (newest == m_stack.rend()) return;
  const size_t callers = static_cast<size_t>(m_stack.rend() - newest) - 1;
  while (m_stack.size() > callers) PopCall(heapKb);
  while (!m_stack.empty() && m_stack.back().endsByTailReturn) PopCall(heapKb);
}

void ScriptCallProfiler::PopCall(double heapKb) {
  const CallRecord call = m_stack.back();
  m_stack.pop_back();
  // Entry at 100, return at 130, bookkeeping 2 and children 8 charge 20 here, and the caller's
  // childrenKb grows by 28. A heap that shrank counts as 0.
  const double growthKb = std::max(0.0, heapKb - call.heapAtEntryKb - call.bookkeepingKb - call.childrenKb);
  if (!m_stack.empty()) {
    m_stack.back().childrenKb += call.childrenKb + growthKb;
    m_stack.back().bookkeepingKb += call.bookkeepingKb;
  }
  m_chargedKb += growthKb;
  if (!m_silent && growthKb > 0) AllocateAndDrop(growthKb);
}

}  // namespace TzGame
