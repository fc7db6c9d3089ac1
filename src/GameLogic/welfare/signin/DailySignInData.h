// The daily sign-in: one reward for each day signed in this round, and more for so many of them.
#pragma once

#include "GameProto/net/CSGetDailySignActDataRes.h"

namespace TzGame {

class DailySignInData {
 public:
  void Update(const net::CSGetDailySignActDataRes& data) { m_data = data; }

  int CurSignDayNum() const { return m_data.SignDay; }
  // Their State is a SignInStateType.
  const auto& Days() const { return m_data.SignAwardBootyList; }
  const auto& Totals() const { return m_data.TotalSignAwardBootyList; }

  // Every day is signed and the round is over; also before the server has told anything.
  bool IsSignInEnd() const;
  bool IsCanSignIn(bool isDailyOnly) const;

 private:
  net::CSGetDailySignActDataRes m_data;
};

}  // namespace TzGame
