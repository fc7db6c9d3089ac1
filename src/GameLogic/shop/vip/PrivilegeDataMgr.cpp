/*
 * Keeps the privileges that the server pushed last and answers questions from them. A push
 * replaces the whole list, and a linear search finds an entry by its type. The numeric readers
 * build on that search and divide the stored value by kOne.
 */
#include "GameLogic/shop/vip/PrivilegeDataMgr.h"

#include "GameLogic/events/IXiaKeXingLogic.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/net/PrivilegeVal.h"

namespace TzGame {
void PrivilegeDataMgr::Init() {
  OnPush<net::CSNotifyPrivilegeData>([this](const net::CSNotifyPrivilegeData& privileges) {
    // The list is stored before the event goes out, so that listeners already read the new values.
    m_privileges = privileges;
    IXiaKeXingLogic::OnPrivilegeDataChange();
  });
}

// The result points into m_privileges, so it must not be kept beyond the next push or a logout.
const net::CSPrivilegeEntry* PrivilegeDataMgr::GetPrivilegeData(ResDef::PrivilegeType type) const {
  for (const net::CSPrivilegeEntry& privilege : m_privileges.PrivilegeList) {
    if (privilege.PrivilegeType == static_cast<int>(type)) return &privilege;
  }
  return nullptr;
}

std::optional<float> PrivilegeDataMgr::GetPrivilegeDiscount(ResDef::PrivilegeType type) const {
  const std::optional<float> share = GetPrivilegeFloatVal(type);
  if (!share) return std::nullopt;
  // A share of 0.25 gives 0.75, and a share above 1 gives 0 instead of a negative price.
  return std::max(0.f, 1 - *share);
}

std::optional<float> PrivilegeDataMgr::GetPrivilegeFloatVal(ResDef::PrivilegeType type) const {
  const net::CSPrivilegeEntry* privilege = GetPrivilegeData(type);
  if (privilege == nullptr) return std::nullopt;
  return static_cast<float>(privilege->Val) / net::PrivilegeVal::kOne;
}

std::optional<uint32_t> PrivilegeDataMgr::GetPrivilegeUIntVal(ResDef::PrivilegeType type) const {
  const net::CSPrivilegeEntry* privilege = GetPrivilegeData(type);
  if (privilege == nullptr) return std::nullopt;
  // The fraction is dropped: a value worth two and a half reads as 2.
  return privilege->Val / net::PrivilegeVal::kOne;
}

}  // namespace TzGame
