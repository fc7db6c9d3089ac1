// A role in the hands of a service. What is changed through it is saved and pushed when the request ends, and undone
// when the request is refused. Outside a request, Server::Act gives one. A const Player only reads, at any time.
#pragma once

#include <functional>

#include "GameProto/net/CSPkg.h"
#include "standin/play/Deed.h"
#include "standin/play/Rewards.h"
#include "standin/play/Role.h"

namespace StandIn {

class Server;

enum class Period { Day, Week, Ever };

class Player {
 public:
  Player(Server& server, Role& role) : m_server(&server), m_role(&role) {}

  Server& GetServer() const { return *m_server; }
  const Role& GetRole() const { return *m_role; }
  uint64_t Id() const { return m_role->Base().RoleID; }
  uint32_t Now() const;
  Dice& Luck();
  // Another role, real or the computer's, to read or to change within the same request. Refuses an unknown id.
  Player Other(uint64_t roleId) const;

  // The blocks that the login answer carries; those that change are pushed. AttrData and FightVal are worked out.
  net::CSRoleData& Data();
  const net::CSRoleData& Data() const { return m_role->data; }
  net::CSRoleBaseData& Base() { return Data().BaseData; }
  const net::CSRoleBaseData& Base() const { return m_role->Base(); }

  // A feature's state: a record of the schema or a STORED struct. A key tells several of one type apart.
  template <class T>
  T& Kept(std::string_view key = {}) {
    return OpenRole().kept.Change<T>(key);
  }
  template <class T>
  const T& Kept(std::string_view key = {}) const {
    return m_role->kept.Look<T>(key);
  }
  // The kept message of a Sync<Message>(server, startValue).
  template <class Message>
  Message& Synced() {
    ExpectSynced(Message::kType);
    return Kept<Message>();
  }
  template <class Message>
  const Message& Synced() const {
    return Kept<Message>();
  }
  // Kept state that all roles share.
  template <class T>
  T& Shared(std::string_view key = {}) {
    return SharedStore().Change<T>(key);
  }
  template <class T>
  const T& Shared(std::string_view key = {}) const {
    return SharedStore().Look<T>(key);
  }
  // A number that starts from 0 in each period: Require(++player.Count(Period::Day, "gifts") <= limit, "...");
  int64_t& Count(Period period, const std::string& name);
  int64_t Count(Period period, const std::string& name) const;

  int64_t Balance(Currency currency) const;
  // In the bag.
  int64_t CountOf(int64_t itemId) const;
  bool CanPay(const Price& price) const;
  // Refuses with the name of what is short.
  void Pay(const Price& price);
  void Pay(Currency currency, int64_t amount) { Pay(Price::Money(currency, amount)); }
  template <class Row>
  void Pay(const Row& row) {
    Pay(Price::Of(row));
  }

  // Each gives back what to show. Experience raises the level; kinds that a feature owns go to its OnReward. What finds
  // a bag full comes by mail.
  RewardList Grant(const RewardList& rewards);
  RewardList Grant(Currency currency, int64_t amount) { return Grant(Rewards::Money(currency, amount)); }
  RewardList GrantItem(int64_t itemId, int64_t count) { return Grant(Rewards::Item(itemId, count)); }
  RewardList GrantBooty(int64_t bootyId) { return Grant(Rewards::Roll(bootyId, Base().Level, Luck())); }
  // How many of them would not come by mail.
  int32_t CountThatFits(const net::CSBootyAwardItem& reward) const;
  // Where the first of them that would come by mail finds no room: "背包". Null when all fit.
  const char* FullRoomFor(const RewardList& rewards) const;
  // Without those of which the bag holds as many as the role has a use for. Shops don't offer them.
  std::set<int64_t> UsefulOf(const std::vector<int64_t>& itemIds) const;
  bool HasUseFor(int64_t itemId) const { return !UsefulOf({itemId}).empty(); }
  // Without a deed and without a level-up. Kept between 0 and the most that the client can count.
  void SetBalance(Currency currency, int64_t amount);
  // An id that none of this role's things has had.
  uint32_t NewGid();

  void Did(const Deed& deed);
  // As done before: no service hears of it.
  void CountDeed(const Deed& deed);
  // The amounts of all such deeds in the period; the subject 0 means any.
  int64_t Done(std::string_view kind, int64_t subject = 0, Period period = Period::Ever) const;

  // A request sends: changed role data, synced messages, Push, the answer, late synced messages, PushAfter.
  template <class Message>
  void Push(Message message) {
    Queue(net::CSPkg(std::move(message)), Place::BeforeAnswer);
  }
  template <class Message>
  void PushAfter(Message message) {
    Queue(net::CSPkg(std::move(message)), Place::AfterAnswer);
  }
  // Moves role data and synced messages behind the answer, for a window that shows the gain beside the old values.
  void TellChangesLast();
  // Pushes a synced message although it has not changed.
  template <class Message>
  void Resend() {
    OpenRole().toldMessages.erase(Message::kCmd);
  }
  // Runs by the server's clock, like a request of its own. A restart forgets it: what must last is kept, for OnTick.
  void Later(double seconds, std::function<void(Player&)> work);

 private:
  enum class Place { BeforeAnswer, AfterAnswer };

  Role& OpenRole();
  Store& SharedStore() const;
  void ExpectSynced(const RecordType& type) const;
  void Queue(net::CSPkg package, Place place);

  Server* m_server;
  Role* m_role;
};

}  // namespace StandIn
