/*
 * Takes typed lines, sorts them by their first character and runs the client's own through a map
 * from command word to handler. ExcuteGM strips the "$" and HandleClientGM splits the rest; lines
 * without it leave as a CSGMReq.
 */
#include "GameLogic/root/gm/ClientGm.h"

#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/root/gm/GmCmdHandle.h"
#include "GameProto/net/CSGMReq.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

void ClientGm::Init() {
  if (!QorPlatform::IsSDKVersion()) GmCmdHandle::RegisterCommands(*this);
}

void ClientGm::RegGmCmd(const std::string& word, const HandleGM& handler) {
  if (!m_dictCmd.emplace(word, handler).second) DLogger::Error("repeat cmd: {0}", word);
}

void ClientGm::ExcuteGM(std::string_view line) {
  line = Trim(line);
  if (line.empty()) return;

  DLogger::Info("input : {0}", line);
  if (line.starts_with('$')) return HandleClientGM(line.substr(1));
  Tell(net::CSGMReq{.input = std::string(line)});
}

void ClientGm::HandleClientGM(std::string_view gmText) {
  gmText = Trim(gmText);
  GmParams words;
  for (const std::string& piece : Split(gmText, ' ')) {
    // Repeated spaces leave empty pieces, which are dropped: "gomap  12 3" calls its handler with
    // "12" and "3".
    if (!piece.empty()) words.emplace_back(Trim(piece));
  }
  if (words.empty()) return;

  const GmParams params(words.begin() + 1, words.end());
  DLogger::Info("ClientGM:{0} param count: {1}", gmText, params.size());
  const auto command = m_dictCmd.find(words.front());
  if (command != m_dictCmd.end()) command->second(params);
}

bool ClientGm::GetCommendByIndex(int index, std::string& text) const {
  const bool exists = index >= 0 && index < std::ssize(m_commandList);
  // With three entries, index 3 gives entry 0 and false. A negative index or an empty history
  // gives empty text and false.
  text = index < 0 || m_commandList.empty() ? std::string() : m_commandList[exists ? index : 0];
  return exists;
}

}  // namespace TzGame
