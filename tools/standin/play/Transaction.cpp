/*
 * Carries out work on roles and the shared store so that it either counts as a whole or leaves no
 * trace in them. A role has to join before it is changed, because joining takes the copy that Undo
 * puts back. Run then does the work, hands out overflow, seals, saves and accepts; a refusal or an
 * error on the way undoes it. Clients are told afterwards, by Deliver or DeliverLogin.
 */
#include "standin/play/Transaction.h"

#include "standin/Players.h"
#include "standin/Service.h"
#include "standin/play/Courier.h"

namespace StandIn {
namespace {

// Fights are fair without it, but ranks and rivals are not: a computer's role is worth what a real one of its level has
// also made of the growth systems that it lacks. They open from level 10 on, and their share grows until level 45.
double ShareOfOtherSystems(const Role& role) {
  constexpr double kFirstLevel = 10;
  constexpr double kLastLevel = 45;
  constexpr double kShareAtLast = 5.4;
  // At level 24 this is 14 / 35 = 0.4, which makes a share of 2.16 and so a fight value 3.16 times
  // as high. Below level 10 it is negative, and the clamp makes it 0.
  const double way = (role.Base().Level - kFirstLevel) / (kLastLevel - kFirstLevel);
  return role.isComputer ? kShareAtLast * std::clamp(way, 0.0, 1.0) : 0;
}

void SumAttributes(Server& server, Role& role) {
  const Attributes attributes = AttributesOf(Player(server, role));
  role.data.HaveAttrData = 1;
  role.data.AttrData = attributes.AsRecord();
  role.Base().FightVal = static_cast<uint32_t>(attributes.FightValue() * (1 + ShareOfOtherSystems(role)));
}

}  // namespace

Attributes AttributesOf(const Player& player) {
  Attributes attributes;
  OnAttributes.Run(player.GetServer(), player, attributes);
  return attributes;
}

Transaction::Transaction(Server& server) : Transaction(server, server.m_dice, server.State<Players>().Shared()) {}

Transaction& Transaction::Current(Server& server) {
  if (server.m_transaction == nullptr) throw GameError("outside a request, a role is changed through Server::Act");
  return *server.m_transaction;
}

// Within a transaction this is the store that the transaction was given, so that reads see the
// same state that its Seal and Undo work on.
Store& Transaction::SharedStore(Server& server) {
  return server.m_transaction != nullptr ? server.m_transaction->m_shared : server.State<Players>().Shared();
}

std::optional<Reason> Transaction::Within(Server& server, const std::function<void()>& work) {
  // Work inside a running transaction becomes part of it: a refusal is thrown on to the outer Run,
  // which then undoes everything, and delivery is left to the outer one too.
  if (server.m_transaction != nullptr) {
    work();
    return std::nullopt;
  }
  Transaction transaction(server);
  std::optional<Reason> refusal = transaction.Run(work);
  transaction.Deliver();
  return refusal;
}

Transaction::Outbox& Transaction::Join(Role& role) {
  for (Member& member : m_members) {
    // A second call must not take another copy, since the role may have changed by then and Undo
    // would restore the changed state.
    if (member.role == &role) return member.outbox;
  }
  m_members.push_back({&role, role.data, role.lastLogoutTime});
  return m_members.back().outbox;
}

std::optional<Reason> Transaction::Run(const std::function<void()>& work) {
  Transaction* const outer = std::exchange(m_server.m_transaction, this);
  std::optional<Reason> refusal;
  try {
    work();
    // Comes before sealing, so that what the handlers change is checked and saved along with the
    // rest.
    SendOverflow();
    Seal();
    // Saving stands between the two steps so that sealed values are there to be written, while a
    // failed save can still be undone. A nested transaction leaves saving to the outer one.
    if (outer == nullptr) m_server.Save();
    Accept();
  } catch (const Reason& reason) {
    refusal = reason;
  } catch (const std::exception& error) {
    // An error that is not a refusal is noted for the server and answered as a fault, and the work
    // is undone just the same.
    m_server.NoteMistake(error.what());
    refusal = Refusal::ServerFault;
  }
  if (refusal) Undo();
  m_server.m_transaction = outer;
  return refusal;
}

void Transaction::SendOverflow() {
  for (Member& member : m_members) {
    const RewardList overflow = std::exchange(member.outbox.overflow, {});
    if (overflow.AwardItem.empty()) continue;
    Player player(m_server, *member.role);
    OnOverflow.Run(m_server, player, overflow);
  }
}

void Transaction::Seal() {
  Players& players = m_server.State<Players>();
  for (Member& member : m_members) {
    Role& role = *member.role;
    // The sums are worked out before the comparison, so that a change in them alone also marks the
    // role as changed.
    SumAttributes(m_server, role);
    FlagFilledBlocks(role.data);
    const bool hasDataChanged = Packed(role.data) != Packed(member.dataBefore);
    // Sealing has to stand first: after a true operand the others are skipped, and an unsealed
    // change would never become the accepted state.
    if (role.kept.Seal() || hasDataChanged || role.lastLogoutTime != member.lastLogoutTimeBefore) {
      players.NoteChanged(role);
    }
  }
  if (m_shared.Seal()) players.NoteSharedChanged();
}

void Transaction::Accept() {
  for (Member& member : m_members) member.role->kept.Accept();
  m_shared.Accept();
  // Delayed work is handed over only here, so that refused work leaves nothing to run later.
  for (auto& [seconds, work] : m_later) m_server.Later(seconds, std::move(work));
}

void Transaction::Undo() {
  for (Member& member : m_members) {
    member.role->data = member.dataBefore;
    member.role->lastLogoutTime = member.lastLogoutTimeBefore;
    member.role->kept.Undo();
    // Messages queued by the refused work must not go out when Deliver runs after it.
    member.outbox = {};
  }
  m_shared.Undo();
}

void Transaction::Deliver(const std::function<void()>& sendAnswer) {
  const auto tellChanges = [](Courier& courier) {
    courier.TellRoleData();
    courier.TellSynced({Pushed::BeforeLoginAnswerToo, Pushed::BeforeAnswer});
  };
  for (const Member& member : m_members) {
    Courier courier(m_server, *member.role);
    // Changes normally reach the client ahead of the queued messages and the answer. A member that
    // asks for changes last gets them after the answer, but still before its later messages.
    if (!member.outbox.areChangesLast) tellChanges(courier);
    courier.Tell(member.outbox.beforeAnswer);
  }
  sendAnswer();
  for (const Member& member : m_members) {
    Courier courier(m_server, *member.role);
    if (member.outbox.areChangesLast) tellChanges(courier);
    courier.TellSynced({Pushed::AfterAnswer});
    courier.Tell(member.outbox.afterAnswer);
  }
}

void Transaction::DeliverLogin(const std::function<void()>& sendAnswer) {
  // The role that logs in must have joined first, ahead of any other.
  Member& member = m_members.front();
  member.role->toldData = FirstPartOf(member.role->data);
  member.role->toldMessages.clear();
  Courier courier(m_server, *member.role);
  // The clock goes first, since the client reads it while it takes the role in.
  courier.TellTime();
  courier.TellSynced({Pushed::BeforeLoginAnswerToo});
  // Emptied here because the Deliver at the end goes through the same outbox and would send these
  // messages again.
  courier.Tell(std::exchange(member.outbox.beforeAnswer, {}));
  sendAnswer();
  courier.TellRoleData();
  courier.TellWhatIsGone();
  courier.TellSynced({Pushed::BeforeAnswer, Pushed::AfterAnswer});
  Deliver();
}

}  // namespace StandIn
