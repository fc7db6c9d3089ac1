// The chat: to a world, to all worlds, and between two. The computer's roles chatter and reply.
#include "GameBase/util/DStringUtil.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/net/CSItemDetailReq.h"
#include "GameProto/net/CSItemDetailRes.h"
#include "GameProto/net/CS_CHAT_TYPE.h"
#include "GameProto/net/ChatMessages.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/rules/WrittenText.h"
#include "standin/services/role/RoleViews.h"
#include "standin/services/social/ChatLog.h"
#include "standin/services/social/Friends.h"

namespace StandIn {
namespace {

using namespace net;
using enum CS_CHAT_TYPE;

// Carries chat lines from whoever speaks to those who may hear them, and keeps a limited log for
// later logins. Speak checks a line and sends it either to SpeakTo, which gives each side a copy
// of its own, or to SpeakInPublic, which keeps one shared copy and pushes it to the hearers
// online. The computer's roles use the same two ways: Chatter speaks on a timer, and replies
// follow a few seconds after a player's line. At login TellWhatWasSaid merges the private and the
// public log by time. Lines for the computer's roles come from the data file and pass through
// WithGear.
struct Greeting {
  std::string from;
  std::vector<std::string> texts;
  STORED(Greeting, from, texts)
};
// In a text, {gear} is a link to a worn piece of the speaker's.
struct ChatLines {
  CSNotifyGlobalChatCfg global;
  std::vector<std::string> worldChatter;
  std::vector<std::string> globalChatter;
  std::vector<std::string> worldReplies;
  std::vector<std::string> privateReplies;
  std::vector<Greeting> newRole;
  std::vector<Greeting> veteran;
  STORED(ChatLines, global, worldChatter, globalChatter, worldReplies, privateReplies, newRole, veteran)
};

const DataFile<ChatLines> kChatLines("social/chat");

// Counted for each private talk, and once for all that players say in public.
constexpr size_t kMostKept = 30;
constexpr size_t kMostChatterKept = 15;
constexpr size_t kMessagesInAPush = 10;
constexpr uint32_t kChatterSeconds = 45;
// Both the delay before an answer and the time in which further lines get none.
constexpr uint32_t kReplySeconds = 4;

bool Is(const CSChatItemData& message, CS_CHAT_TYPE type) { return message.ChatType == static_cast<uint8_t>(type); }
bool IsPrivate(const CSChatItemData& message) {
  return Is(message, CS_CHAT_PRIATE) || Is(message, CS_CHAT_GLOBAL_PRIVATE);
}

CSChatSpeakReq Words(CS_CHAT_TYPE type, const std::string& text) {
  return {.ChatType = static_cast<uint8_t>(type), .Text = text};
}

// So many of each private talk, whose messages all name the peer, and in public of what players say; the computer's
// chatter counts apart, or it would push their words out.
void Keep(ChatLog& log, const CSChatItemData& message) {
  // In a private message this is the other side, whoever spoke; in a public one it is the speaker.
  const uint64_t roleId = message.RoleBaseData.RoleID;
  const bool isChatter = !IsPrivate(message) && IsComputerRoleId(roleId);
  const auto isOfThisTalk = [&](const CSChatItemData& kept) {
    const uint64_t keptId = kept.RoleBaseData.RoleID;
    return IsPrivate(message) ? keptId == roleId : IsComputerRoleId(keptId) == isChatter;
  };
  log.messages.push_back(message);
  const size_t most = isChatter ? kMostChatterKept : kMostKept;
  // The new message is already counted, so the log is over by one at most and a single erase is
  // enough. The first match is the oldest, because messages are only added at the end.
  if (std::cmp_less_equal(std::ranges::count_if(log.messages, isOfThisTalk), most)) return;
  log.messages.erase(std::ranges::find_if(log.messages, isOfThisTalk));
}

// Splits the messages into pushes of at most kMessagesInAPush: 23 go out as 10, 10 and 3, and an
// empty list sends nothing.
void Hear(Player& player, std::span<const CSChatItemData> messages) {
  while (!messages.empty()) {
    CSChatNotifySpeak push = {.SendFinish = 1};
    const size_t count = std::min(messages.size(), kMessagesInAPush);
    for (const CSChatItemData& message : messages.first(count)) push.ChatItemData.push_back(message);
    player.PushAfter(push);
    messages = messages.subspan(count);
  }
}

// `speaker` gives the time and the sender's number, `shown` the role data and the world. They are
// the same in public; in private `shown` is the peer even when the player himself speaks.
CSChatItemData MessageOf(const Player& speaker, const Player& shown, const CSChatSpeakReq& words) {
  return {.ChatType = words.ChatType,
          .Time = speaker.Now(),
          .SenderRoleNO = speaker.Base().RoleNO,
          .RoleBaseData = ShowDataOf(shown),
          .WorldID = shown.Base().WorldID,
          .Text = words.Text,
          .VoiceID = words.VoiceID,
          .VoiceUrl = words.VoiceUrl,
          .VoiceTime = words.VoiceTime};
}

bool Hears(const Player& hearer, const CSChatItemData& message) {
  if (Is(message, CS_CHAT_GLOBAL)) return true;
  const Role* speaker = hearer.GetServer().FindRole(message.RoleBaseData.RoleID);
  // The speaker is looked up anew, so words of a role that no longer exists are not heard on the
  // world channel.
  return speaker != nullptr && AreNeighbours(hearer, *speaker);
}

// `player` is whoever's transaction this is: the speaker, or one who hears the computer's role speak.
void SpeakInPublic(Player& player, const CSChatItemData& message) {
  Keep(player.Shared<ChatLog>(), message);
  // The speaker is not left out, so while online he gets his own line back by this push.
  for (Role* role : player.GetServer().RolesOnline()) {
    Player hearer(player.GetServer(), *role);
    if (Hears(hearer, message)) Hear(hearer, {&message, 1});
  }
}

// Each side gets the message with the other's data.
void HearPrivately(Player& player, const Player& peer, const Player& speaker, CSChatSpeakReq words) {
  const bool isAbroad = !AreNeighbours(player, peer.GetRole());
  // The channel is set from where the two live, whatever the caller has put into the words. Each
  // side works it out for its own copy.
  words.ChatType = static_cast<uint8_t>(isAbroad ? CS_CHAT_GLOBAL_PRIVATE : CS_CHAT_PRIATE);
  CSChatItemData message = MessageOf(speaker, peer, words);
  message.IsSender = speaker.Id() == player.Id();
  Hear(player, {&message, 1});
  // Set after the push, so it marks only the kept copy: the player's own lines count as read, the
  // peer's wait for CSChatIsRead.
  message.IsRead = message.IsSender;
  Keep(player.Kept<ChatLog>(), message);
}

// Puts the first worn piece in place of {gear}, or a plain word if the speaker wears nothing. The
// link's order of name, piece id, quality and owner is the one that HasMadeUpLink reads.
std::string WithGear(const Player& speaker, const std::string& text) {
  const auto& worn = speaker.Data().EquipData.EquipList;
  if (worn.empty()) return ReplaceAll(text, "{gear}", "宝贝");
  const CSItemData& piece = worn[0];
  const ResDef::EquipConfig* row = Table<ResDef::EquipConfig>().Get(piece.ItemID);
  const std::string link = Format("[1|{0}|{1}|{2}|0|{3}]", row != nullptr ? row->Name : "", piece.ItemGID,
                                  piece.Detail.EquipDetail.Quality, speaker.Id());
  return ReplaceAll(text, "{gear}", link);
}

// One of the computer's roles speaks. It takes nothing from the player's luck.
CSChatItemData SomebodySays(const Player& player, CS_CHAT_TYPE type, const std::string& text, uint32_t time) {
  std::vector<Role*> roles = ComputerRoles(player.GetServer());
  const bool isGlobal = type == CS_CHAT_GLOBAL;
  // Leaves roles of other worlds for the global channel and neighbours for the world channel.
  // Somebody must remain, since one of them is drawn next.
  std::erase_if(roles, [&](Role* role) { return !role->isInGame || AreNeighbours(player, *role) == isGlobal; });
  const Player speaker(player.GetServer(), *Dice(time).AnyOf(roles));
  CSChatItemData message = MessageOf(speaker, speaker, Words(type, WithGear(speaker, text)));
  // Replaces the present time of MessageOf, as BeginChatter asks for lines in the past.
  message.Time = time;
  return message;
}

CSChatItemData ChatterAt(const Player& player, uint32_t time) {
  const uint32_t number = time / kChatterSeconds;
  const bool isGlobal = number % 4 == 1;
  const uint32_t globalBefore = (number + 2) / 4;
  const std::vector<std::string>& lines = isGlobal ? kChatLines->globalChatter : kChatLines->worldChatter;
  const std::string& line = lines[(isGlobal ? globalBefore : number - globalBefore) % lines.size()];
  return SomebodySays(player, isGlobal ? CS_CHAT_GLOBAL : CS_CHAT_WORLD, line, time);
}

struct ChatterTime {
  uint32_t number = 0;
};

// Runs on the ticks of players, but the slot number is kept for the whole server, so only the
// first tick in a new slot speaks. The very first tick finds 0 and merely notes the slot.
void Chatter(Player& player) {
  const uint32_t number = player.Now() / kChatterSeconds;
  const uint32_t last = std::exchange(player.GetServer().State<ChatterTime>().number, number);
  if (last != 0 && last != number) SpeakInPublic(player, ChatterAt(player, player.Now()));
}

void PayForGlobalChat(Player& player) {
  const CSNotifyGlobalChatCfg& rules = kChatLines->global;
  Require(player.Base().Level >= rules.GlobalChatLevelLimit, Format("{0}级方可跨服传音", rules.GlobalChatLevelLimit));
  Require(player.Base().FightVal >= static_cast<uint32_t>(rules.GlobalChatFightValLimit),
          Format("战力达到{0}方可跨服传音", rules.GlobalChatFightValLimit));
  int64_t& lastTime = player.Count(Period::Ever, "last global chat");
  // With an interval of 30, a line at 1000 allows the next one at 1030.
  Require(lastTime + rules.GlobalChatTimeInterval <= player.Now(), "传音太过频繁，请稍候片刻");
  lastTime = player.Now();

  int64_t& free = player.Count(Period::Day, "free global chats");
  // With 3 free lines a day the first three only raise the counter, and the fourth costs one item.
  // The client is told this same counter through CSNotifyGlobalChatData.
  if (free < rules.FreeGlobalChatCnt) {
    ++free;
  } else {
    player.Pay(Price::Goods(rules.GlobalChatCostItemID, 1));
  }
}

// When somebody has last begun to answer: by who has spoken, and to whom (0: to all).
struct Replies {
  std::map<std::pair<uint64_t, uint64_t>, uint32_t> times;
};

// Who writes several lines at once gets one answer, and not the same one again and again.
bool BeginsToReply(Player& player, uint64_t peerId) {
  // A pair that is not yet known starts at 0, which is long ago, so its first line gets an answer.
  const auto last = player.GetServer().State<Replies>().times.try_emplace({player.Id(), peerId}, 0).first;
  const bool isAnswering = player.Now() - last->second < kReplySeconds;
  // Only an answer moves the time, so steady writing cannot put the next one off: of lines at 100,
  // 102 and 105 the first and the last are answered.
  if (!isAnswering) last->second = player.Now();
  return !isAnswering;
}

void SpeakTo(Player& player, const CSChatSpeakReq& request) {
  Player peer = player.Other(request.ToRoleID);
  Require(peer.Id() != player.Id(), "自言自语，旁人也听不见");
  Require(!HasBlacklisted(player, peer.Id()), "此人在你的黑名单中，传音不达");
  // The player's own copy comes first, so he sees his line even if the peer's blacklist stops it.
  HearPrivately(player, peer, player, request);
  if (HasBlacklisted(peer, player.Id())) return;  // or he would read it once he has forgiven him
  // For a real peer the roles are swapped: his copy goes into his log and shows the player as the
  // other side.
  if (!peer.GetRole().isComputer) return HearPrivately(peer, player, player, request);
  if (!peer.GetRole().isInGame || !BeginsToReply(player, peer.Id())) return;
  // Takes the id along and not `peer`, which is gone by the time the answer comes.
  player.Later(kReplySeconds, [peerId = peer.Id()](Player& hearer) {
    const Player speaker = hearer.Other(peerId);
    const std::string& reply = Dice(hearer.Now()).AnyOf(kChatLines->privateReplies);
    HearPrivately(hearer, speaker, speaker, Words(CS_CHAT_PRIATE, WithGear(speaker, reply)));
  });
}

// Looks among the worn pieces first, then in the bag; null if the owner has it in neither.
const CSItemData* PieceOf(const Player& owner, uint32_t pieceId) {
  const CSItemData* piece = FindIn(owner.Data().EquipData.EquipList, &CSItemData::ItemGID, pieceId);
  return piece != nullptr ? piece : FindIn(owner.Data().BagData.ItemData, &CSItemData::ItemGID, pieceId);
}

// A link such as "[1|流云扇|17|5|0|42]" shows its words in colour, so they must be the name of that piece.
bool HasMadeUpLink(const Player& speaker, std::string_view text) {
  constexpr size_t kPartsOfLink = 6;
  // The search goes on right behind each opening bracket, so a link inside other brackets is found
  // too.
  for (size_t start = text.find('['); start != text.npos; start = text.find('[', start + 1)) {
    const size_t end = text.find(']', start);
    if (end == text.npos) return false;
    std::vector<std::string> parts = Split(text.substr(start + 1, end - start - 1), '|');
    // Empty parts do not count, so a doubled bar leaves a link at six parts. Brackets with another
    // number of parts are plain text.
    std::erase(parts, "");
    if (parts.size() != kPartsOfLink) continue;
    // For the link above, parts[1] is 流云扇 and parts[2] is 17. A part that is no number becomes 0
    // and is looked up like any other id.
    const CSItemData* piece = PieceOf(speaker, ParseNumber<uint32_t>(parts[2]).value_or(0));
    const ResDef::EquipConfig* row = piece ? Table<ResDef::EquipConfig>().Find(piece->ItemID) : nullptr;
    // True also when the speaker does not have the piece, not just when the name differs.
    if (row == nullptr || row->Name != parts[1]) return true;
  }
  return false;
}

void Speak(Player& player, const CSChatSpeakReq& request) {
  Require(!TzGame::DStringUtil::IsBlank(request.Text), "请先写下要说的话");
  Require(!HidesSomething(request.Text), "话里有换行或看不见的字符，传不出去");
  Require(!HasMadeUpLink(player, request.Text), "只能展示自己的宝贝");
  player.Did({"spoke"});
  switch (static_cast<CS_CHAT_TYPE>(request.ChatType)) {
    case CS_CHAT_PRIATE:
    // Private lines leave here, as SpeakTo does its own pushing and keeping.
    case CS_CHAT_GLOBAL_PRIVATE: return SpeakTo(player, request);
    case CS_CHAT_GLOBAL: PayForGlobalChat(player); break;
    case CS_CHAT_WORLD: break;
    default: Refuse("这个频道不能发言");
  }
  SpeakInPublic(player, MessageOf(player, player, request));
  // Only the world channel gets an answer; 0 stands for everybody as the one spoken to.
  if (request.ChatType != static_cast<uint8_t>(CS_CHAT_WORLD) || !BeginsToReply(player, 0)) return;
  player.Later(kReplySeconds, [](Player& hearer) {
    const std::string& reply = Dice(hearer.Now()).AnyOf(kChatLines->worldReplies);
    SpeakInPublic(hearer, SomebodySays(hearer, CS_CHAT_WORLD, reply, hearer.Now()));
  });
}

void SendGreetings(Player& player, const std::vector<Greeting>& greetings) {
  for (const Greeting& greeting : greetings) {
    const Player speaker = player.Other(ComputerRoleIdOf(greeting.from));
    for (const std::string& text : greeting.texts) {
      HearPrivately(player, speaker, speaker, Words(CS_CHAT_PRIATE, WithGear(speaker, text)));
    }
  }
}

// A world where nobody has spoken yet would look dead.
void BeginChatter(Player& player) {
  constexpr uint32_t kFirstMessages = 15;
  if (!std::as_const(player).Shared<ChatLog>().messages.empty()) return;
  for (uint32_t number = kFirstMessages; number > 0; --number) {
    // Goes from the oldest to the newest, as the log must be: the first line lies 14 slots or 630
    // seconds back, the last is of now. Fifteen is also what Keep allows for chatter, so none is
    // pushed out.
    Keep(player.Shared<ChatLog>(), ChatterAt(player, player.Now() - (number - 1) * kChatterSeconds));
  }
}

void TellWhatWasSaid(Player& player) {
  BeginChatter(player);
  // A copy, so the fresh names and heads below do not change what is kept.
  std::vector<CSChatItemData> messages = std::as_const(player).Kept<ChatLog>().messages;
  for (const CSChatItemData& message : std::as_const(player).Shared<ChatLog>().messages) {
    if (Hears(player, message)) messages.push_back(message);
  }
  // Each under the name and the head that he has now.
  for (CSChatItemData& message : messages) {
    Role* role = player.GetServer().FindRole(message.RoleBaseData.RoleID);
    // A role that no longer exists keeps the data of the time when it spoke.
    if (role != nullptr) message.RoleBaseData = ShowDataOf(Player(player.GetServer(), *role));
  }
  // Stable, so lines of the same second stay in the order in which they were kept.
  std::ranges::stable_sort(messages, {}, &CSChatItemData::Time);
  Hear(player, messages);
}

CSItemDetailRes DetailOfPiece(Player& player, const CSItemDetailReq& request) {
  const Player owner = player.Other(request.RoleID);
  return {.ItemDetail = Require(PieceOf(owner, request.ItemGID), "这件宝贝已不在原主手中")};
}

}  // namespace

// Clears the player's side only; the peer keeps his copy, and the public log is not touched.
void ForgetChatWith(Player& player, uint64_t roleId) {
  std::erase_if(player.Kept<ChatLog>().messages,
                [roleId](const CSChatItemData& message) { return message.RoleBaseData.RoleID == roleId; });
}

void RegisterChatService(Server& server) {
  Sync<CSNotifyGlobalChatCfg>(server, [](const Player&) { return kChatLines->global; });
  Sync<CSNotifyGlobalChatData>(server, [](const Player& player) {
    return CSNotifyGlobalChatData{static_cast<int32_t>(player.Count(Period::Day, "free global chats"))};
  });
  OnNewRole(server, [](Player& player) {
    if (!player.GetRole().isComputer) SendGreetings(player, kChatLines->newRole);
  });
  OnVeteran(server, [](Player& player) { SendGreetings(player, kChatLines->veteran); });
  OnLoginAndReconnect(server, TellWhatWasSaid);  // the client knows which messages it has
  OnTick(server, Chatter);

  Serve<CSChatSpeakReq>(server, Speak);
  Serve<CSChatIsRead>(server, [](Player& player, const auto& request) {
    // Reading is confirmed for a whole talk at once, not for single messages.
    for (CSChatItemData& message : player.Kept<ChatLog>().messages) {
      if (message.RoleBaseData.RoleID == request.RoleID) message.IsRead = 1;
    }
  });
  Serve<CSChatDelReq>(server, [](Player& player, const auto& request) { ForgetChatWith(player, request.RoleID); });
  Serve<CSItemDetailReq>(server, DetailOfPiece);
}

}  // namespace StandIn
