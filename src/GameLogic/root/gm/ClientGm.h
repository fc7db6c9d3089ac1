// The developers' command lines: those that start with "$" run in the client, all others go to the server.
#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

using GmParams = std::vector<std::string>;
using HandleGM = Delegate<void(const GmParams&)>;

class ClientGm : public Singleton<ClientGm> {
 public:
  // Registers the client's commands, unless this is an SDK build.
  void Init();
  // A word that is taken keeps its first handler.
  void RegGmCmd(const std::string& word, const HandleGM& handler);

  // Routes one line to the client's commands or to the server.
  void ExcuteGM(std::string_view line);
  // Runs a client command; `gmText` comes without its "$".
  void HandleClientGM(std::string_view gmText);

  // The history of the console, newest first.
  void AddCommend(std::string text) { m_commandList.push_front(std::move(text)); }
  // An index past the end gives the newest entry and false, so that a walk can start over.
  bool GetCommendByIndex(int index, std::string& text) const;

 private:
  std::unordered_map<std::string, HandleGM> m_dictCmd;
  std::deque<std::string> m_commandList;
};

}  // namespace TzGame
