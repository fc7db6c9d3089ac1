// Numbers asynchronous operations, so that a result which arrives after a cancel or a restart can be dropped.
#pragma once

#include <cstdint>

#include "QorProtoBase/Ref.h"

class BAsyncOper : public RefTarget {
 public:
  // Starts an operation; every earlier one is superseded.
  void Begin() { ++m_sessId; }
  void Cancel() { ++m_sessId; }

  uint32_t CurrOperId() const { return m_sessId; }
  bool IsCurrOperValid(uint32_t operId) const { return operId == m_sessId; }

 private:
  uint32_t m_sessId = 0;
};

// What an operation keeps of its optional guard. It is stale once the guard has moved on or is gone.
class BAsyncTicket {
 public:
  explicit BAsyncTicket(const BAsyncOper* oper)
      : m_oper(oper), m_operId(oper ? oper->CurrOperId() : 0), m_isGuarded(oper != nullptr) {}

  bool IsStale() const { return m_isGuarded && !(m_oper && m_oper->IsCurrOperValid(m_operId)); }

 private:
  Ref<const BAsyncOper> m_oper;
  uint32_t m_operId;
  bool m_isGuarded;
};
