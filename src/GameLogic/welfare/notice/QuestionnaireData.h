// A survey on the web, which is rewarded once.
#pragma once

#include <optional>

#include "GameProto/net/CSQuestionnaireCfg.h"
#include "GameProto/net/CSQuestionnaireData.h"

namespace TzGame {

class QuestionnaireData {
 public:
  void Update(const net::CSQuestionnaireCfg& config) { m_config = config; }
  void Update(const net::CSQuestionnaireData& data) { m_isAwarded = data.IsAward == 1; }

  bool IsDoneQuestionAward() const { return m_isAwarded; }
  // Null until the server has told of it.
  const net::CSQuestionnaireCfg* GetQuestionnaireCfg() const { return m_config ? &*m_config : nullptr; }

  // Makes its button red until that is tapped.
  bool IsShowQuestionRed = false;

 private:
  std::optional<net::CSQuestionnaireCfg> m_config;
  bool m_isAwarded = false;
};

}  // namespace TzGame
