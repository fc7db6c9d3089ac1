/*
 * Routes a role's changes, deeds, messages and delayed work through the server's current
 * Transaction. OpenRole joins the role to it before handing out anything that can be changed,
 * whereas the const getters read without joining. A deed is first added to the role's counters and
 * then announced through OnDeed.
 */
#include "standin/play/Player.h"

#include "standin/Service.h"
#include "standin/play/Resets.h"
#include "standin/play/Transaction.h"

namespace StandIn {
namespace {

std::string CountNameOf(std::string_view kind, int64_t subject) {
  return subject == 0 ? Format("did {0}", kind) : Format("did {0} {1}", kind, subject);
}

}  // namespace

uint32_t Player::Now() const { return m_server->Now(); }
Dice& Player::Luck() { return Transaction::Current(*m_server).Luck(); }

Player Player::Other(uint64_t roleId) const {
  return Player(*m_server, Require(m_server->FindRole(roleId), Refusal::NoSuchRole));
}

Role& Player::OpenRole() {
  Transaction::Current(*m_server).Join(*m_role);
  return *m_role;
}

net::CSRoleData& Player::Data() { return OpenRole().data; }
Store& Player::SharedStore() const { return Transaction::SharedStore(*m_server); }

void Player::ExpectSynced(const RecordType& type) const {
  if (!IsSynced(*m_server, type.cmd)) throw GameError(Format("no service has called Sync<{0}>", type.name));
}

int64_t& Player::Count(Period period, const std::string& name) { return Kept<Counts>().of[period][name]; }

// Looks up without inserting, unlike the overload above, which opens the role and creates the
// entry.
int64_t Player::Count(Period period, const std::string& name) const {
  const auto& periods = Kept<Counts>().of;
  const auto counts = periods.find(period);
  return counts != periods.end() && counts->second.contains(name) ? counts->second.at(name) : 0;
}

// Counted up before it is returned, so the first id is 1 and 0 stays free.
uint32_t Player::NewGid() { return static_cast<uint32_t>(++Count(Period::Ever, "gids")); }

void Player::Did(const Deed& deed) {
  // Counted first, so that a handler that asks Done already finds this deed included.
  CountDeed(deed);
  OnDeed.Run(*m_server, *this, deed);
}

void Player::CountDeed(const Deed& deed) {
  // A kSpent deed of 50 with subject 2 adds 50 to "did spent" and to "did spent 2" in each period.
  // That is why Done with subject 0 gives the sum over all subjects.
  for (const Period period : {Period::Day, Period::Week, Period::Ever}) {
    Count(period, CountNameOf(deed.kind, 0)) += deed.amount;
    if (deed.subject != 0) Count(period, CountNameOf(deed.kind, deed.subject)) += deed.amount;
  }
}

int64_t Player::Done(std::string_view kind, int64_t subject, Period period) const {
  return Count(period, CountNameOf(kind, subject));
}

void Player::Queue(net::CSPkg package, Place place) {
  Transaction::Outbox& outbox = Transaction::Current(*m_server).Join(*m_role);
  (place == Place::BeforeAnswer ? outbox.beforeAnswer : outbox.afterAnswer).push_back(std::move(package));
}

void Player::TellChangesLast() { Transaction::Current(*m_server).Join(*m_role).areChangesLast = true; }

void Player::Later(double seconds, std::function<void(Player&)> work) {
  // Captures the server and the role rather than this Player, which may be gone by then; Act
  // supplies a new one.
  Transaction::Current(*m_server).Later(seconds,
                                        [server = m_server, role = m_role, work] { server->Act(*role, work); });
}

}  // namespace StandIn
