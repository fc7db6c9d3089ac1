// The results of the current batch of sweeps, in the order of their arrival. ICommUI::RefreshSaoDang follows each.
#pragma once

#include <vector>

#include "GameProto/net/CSBootyAwardList.h"
#include "QorProtoBase/Singleton.h"

namespace ResDef {
struct ChapterConfig;
}
namespace net {
struct CSLevelSaoDangRes;
}

namespace TzGame {

class SaoDangDataMgr : public Singleton<SaoDangDataMgr> {
 public:
  void OnRoleLogout() { ClearSaoDang(); }
  void ClearSaoDang() { m_batch = {}; }

  // Begins a new batch, and sends all its requests at once.
  void Sweep(const ResDef::ChapterConfig& chapter, int runs);
  void HandSaoDangAward(const net::CSLevelSaoDangRes& answer);
  // One run of a batch was refused or lost.
  void OnSaoDangFailed();

  const std::vector<net::CSBootyAwardList>& SaoDangAwardList() const { return m_batch.awards; }
  bool IsBatchComplete() const { return m_batch.awaitedRuns <= 0; }

 private:
  struct Batch {
    int awaitedRuns = 0;
    std::vector<net::CSBootyAwardList> awards;
  };

  Batch m_batch;
};

}  // namespace TzGame
