/*
 * Makes the computer's roles from a data file at the first request and keeps them in the server's
 * state. Their ids run on from the first one in the order of the file, so an id and a position
 * turn into each other by a subtraction. The lookups by id or name depend on this. Each role is
 * filled inside a transaction of its own, with luck that follows from its id.
 */
#include "standin/play/ComputerRoles.h"

#include "standin/Players.h"
#include "standin/Service.h"
#include "standin/play/Transaction.h"

namespace StandIn {
namespace {

// A real role's id has its world in the upper half.
constexpr uint32_t kFirstComputerRoleId = 900001;

struct ComputerRoleEntry {
  std::string name;
  int head = 0;
  uint8_t bodyType = 0;
  uint16_t level = 1;
  uint16_t otherWorldId = 0;
  int offlineHours = 0;
  std::string sign;
  STORED(ComputerRoleEntry, name, head, bodyType, level, otherWorldId, offlineHours, sign)
};

const DataFile<std::vector<ComputerRoleEntry>> kComputerRoleEntries("role/computerRoles");

// A deque, because pointers to the roles are handed out and adding at its end doesn't move the
// others.
struct MadeComputerRoles {
  std::deque<Role> all;
};

// The order matters: OnNewRole sets up a fresh role, then the entry's level and sign replace what
// that left, and OnComputerRole comes last, when the level is known.
void FillComputerRole(Player& player, const ComputerRoleEntry& entry, uint32_t id, uint16_t homeWorldId) {
  net::CSRoleBaseData& base = player.Base();
  base.RoleID = base.RoleNO = id;
  base.RoleName = entry.name;
  base.BodyType = base.Sex = base.HeadSex = entry.bodyType;
  base.WorldID = base.BirthWorldID = entry.otherWorldId != 0 ? entry.otherWorldId : homeWorldId;
  OnNewRole.Run(player.GetServer(), player);
  base.Level = entry.level;
  base.Sign = entry.sign;
  // It is worn, not owned, or its bonuses would change who is how strong.
  if (entry.head != 0) {
    base.Head = entry.head;
    base.HeadSex = 0;
  }
  base.IsFinGuide = 1;
  OnComputerRole.Run(player.GetServer(), player);
}

void MakeComputerRoles(Server& server, std::deque<Role>& roles) {
  const std::deque<Role>& realRoles = server.State<Players>().Roles();
  // Without a real role the home world is 1. It is settled once, when the roles are made.
  const uint16_t homeWorldId = realRoles.empty() ? 1 : realRoles.front().Base().WorldID;
  Store shared;
  for (const ComputerRoleEntry& entry : *kComputerRoleEntries) {
    const auto id = static_cast<uint32_t>(kFirstComputerRoleId + roles.size());
    // The role is in the list before it is filled and stays there after a refusal, or the ids of
    // those behind it would no longer fit their positions.
    Role& role = roles.emplace_back();
    role.uin = id;
    role.isComputer = true;
    role.isInGame = entry.offlineHours == 0;
    role.lastLogoutTime = role.isInGame ? 0 : server.Now() - entry.offlineHours * kHour;

    // Seeded with the id, so each role has the same luck at every start.
    Dice luck(id);
    Player player(server, role);
    const auto refusal =
        Transaction(server, luck, shared).Run([&] { FillComputerRole(player, entry, id, homeWorldId); });
    if (refusal) server.NoteMistake(Format("the computer role {0}: {1}", entry.name, refusal->AsText()));
  }
}

}  // namespace

std::vector<Role*> ComputerRoles(Server& server) {
  std::deque<Role>& made = server.State<MadeComputerRoles>().all;
  // Handlers that ask for the computer's roles during the making find the list no longer empty,
  // and get those made so far, with the one in the making as the last.
  if (made.empty()) MakeComputerRoles(server, made);
  std::vector<Role*> roles;
  for (Role& role : made) roles.push_back(&role);
  return roles;
}

std::vector<Role*> AllRoles(Server& server) {
  std::vector<Role*> roles;
  for (Role& role : server.State<Players>().Roles()) roles.push_back(&role);
  for (Role* role : ComputerRoles(server)) roles.push_back(role);
  return roles;
}

// The subtraction is unsigned: a smaller id wraps round to a huge number and fails the same
// comparison as one that is too large.
bool IsComputerRoleId(uint64_t roleId) { return roleId - kFirstComputerRoleId < kComputerRoleEntries->size(); }

uint64_t ComputerRoleIdOf(std::string_view name) {
  const auto found = std::ranges::find(*kComputerRoleEntries, name, &ComputerRoleEntry::name);
  // The third name in the file gives 900001 + 2 = 900003.
  return found == kComputerRoleEntries->end() ? 0 : kFirstComputerRoleId + (found - kComputerRoleEntries->begin());
}

Role* FindComputerRole(Server& server, uint64_t roleId) {
  const std::vector<Role*> roles = ComputerRoles(server);
  return roleId - kFirstComputerRoleId < roles.size() ? roles[roleId - kFirstComputerRoleId] : nullptr;
}

bool AreNeighbours(const Player& player, const Role& other) {
  // The first computer role stands for the home world, so the file needs at least one entry, and
  // the first must leave otherWorldId at 0.
  const uint16_t computersHome = ComputerRoles(player.GetServer()).front()->Base().WorldID;
  return other.Base().WorldID == (other.isComputer ? computersHome : player.Base().WorldID);
}

}  // namespace StandIn
