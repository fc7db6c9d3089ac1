// The role's realm and XiuWei as the server last told them, and what the player can do next.
#pragma once

#include "GameLogic/cultivation/herostate/HeroStateConfigDataMgr.h"
#include "GameProto/ResDef/JINGJIE_OPERATE_TYPE.h"
#include "GameProto/ResDef/JingJieStateConfig.h"
#include "GameProto/net/CSJingJieDataNotify.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class HeroSateData : public Singleton<HeroSateData> {
 public:
  struct Realm : RealmRows {
    const ResDef::JingJieStateConfig* state;
  };

  void UpHeroStateData(const net::CSJingJieDataNotify& data);
  void OnRoleLogout();

  const net::CSJingJieDataNotify& Data() const { return m_data; }
  // Null before the first push, and while the tables lack one of its rows. All questions below then answer false.
  const Realm* Current() const { return m_realm ? &*m_realm : nullptr; }
  // What the end of the level asks for.
  ResDef::JINGJIE_OPERATE_TYPE GetOperateType() const;
  std::string GetNextJingJieName() const { return HeroStateConfigDataMgr::RealmName(m_data.Level + 1); }

  bool NeedPractive() const;
  // A minor and a major breakthrough are due.
  bool NeedTupo() const;
  bool NeedPojing() const;
  // The major one waits for a chapter to be cleared.
  bool ChallengeCurNeedLevel() const;
  bool NeedMostLevel() const;

  bool CanBreakThrough() const { return NeedTupo() || (NeedPojing() && !ChallengeCurNeedLevel()); }
  bool CanAffordPractice() const { return m_realm && m_data.XiuWei >= m_realm->state->ConsumeXiuWei; }
  bool IsRoleTooLow() const;
  bool NeedRed() const;

 private:
  bool IsFull() const { return m_realm && m_data.Exp >= m_realm->level->Exp; }

  net::CSJingJieDataNotify m_data;
  std::optional<Realm> m_realm;
};

}  // namespace TzGame
