// The role's mails: the list, which grows by asking for what is newer than its newest, and the details of those read.
#pragma once

#include <map>
#include <vector>

#include "GameLogic/app/DataCenterModule.h"
#include "GameLogic/net/CSMsgDelegate.h"
#include "GameProto/net/CSMailData.h"
#include "GameProto/net/CSMailListData.h"

namespace net {
struct CSMailGetAllAttachRes;
struct CSMailQueryListRes;
}  // namespace net

namespace TzGame {

inline bool IsAttachmentWaiting(const net::CSMailListData& mail) { return mail.HaveAttach() && !mail.AttachFetched; }

class MailDataMgr : public DataCenterModule<MailDataMgr> {
 public:
  void Init() override;
  void OnLoginData() override;
  void OnRoleLogout() override { m_state = {}; }

  // `waitUI` is for a player who looks at his mails; otherwise he goes on playing.
  void QueryMailList(WaitUI waitUI = WaitUI::None);
  void QueryMailDetail(uint64_t mailId);
  void FetchMailAttach(uint64_t mailId);
  // The newest that wait, as many as one request holds.
  void FetchAllMailAttach();

  // The newest first.
  const std::vector<net::CSMailListData>& GetMailList() const { return m_state.mails; }
  // Null until it has been read or its attachment fetched.
  const net::CSMailData* GetMailData(uint64_t mailId) const;
  int GetUnReadMailCnt() const;

 private:
  struct State {
    std::vector<net::CSMailListData> mails;
    std::map<uint64_t, net::CSMailData> details;
  };

  void OnQueryMailList(const net::CSMailQueryListRes& answer);
  void OnFetchAllMailAttach(const net::CSMailGetAllAttachRes& answer);
  // A mail may have expired, or been emptied by a request whose answer was lost.
  void CompareList();
  void Keep(const net::CSMailData& detail);
  net::CSMailListData* FindListed(uint64_t mailId);

  State m_state;
};

}  // namespace TzGame
