// Numbers asynchronous operations, so that a result which arrives after a cancel or a restart can be dropped.
#pragma once

#include <cstdint>

class BAsyncOper {
 public:
  // Starts an operation; every earlier one is superseded.
  void Begin() { ++m_sessId; }
  void Cancel() { ++m_sessId; }

  uint32_t CurrOperId() const { return m_sessId; }
  bool IsCurrOperValid(uint32_t operId) const { return operId == m_sessId; }

 private:
  uint32_t m_sessId = 0;
};
