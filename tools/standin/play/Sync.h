// Messages that the client always has in their latest form: pushed at login, and whenever they have changed.
//
//   Sync<CSNotifyHorseData>(server, {.Level = 1});                    // kept; change it through player.Synced<...>()
//   Sync<CSNotifyEquipQiHun>(server, [](const Player& player) {       // worked out after each request and each second
//     return CSNotifyEquipQiHun{...};                                 // or std::nullopt: nothing to tell now
//   });
//
// They go out in the order of these calls. A second call for a message replaces the first.
#pragma once

#include <optional>

#include "standin/play/Player.h"

namespace StandIn {

enum class Pushed {
  BeforeAnswer,  // but after the answer to the login
  AfterAnswer,
  BeforeLoginAnswerToo,
};

using MessageView = std::function<std::optional<net::CSPkg>(const Player&)>;
void SyncView(Server& server, uint16_t cmd, MessageView view, Pushed order);

template <class Message, std::invocable<const Player&> View>
void Sync(Server& server, View view, Pushed order = Pushed::BeforeAnswer) {
  const auto asPackage = [view](const Player& player) -> std::optional<net::CSPkg> {
    std::optional<Message> message = view(player);
    if (!message) return std::nullopt;
    return net::CSPkg(std::move(*message));
  };
  SyncView(server, Message::kCmd, asPackage, order);
}

template <class Message>
void Sync(Server& server, const Message& startValue = {}, Pushed order = Pushed::BeforeAnswer) {
  StartValue<Message>() = startValue;
  Sync<Message>(server, [](const Player& player) { return player.Kept<Message>(); }, order);
}

bool IsSynced(Server& server, uint16_t cmd);
// Nothing when the command is not synced or has nothing to tell now.
std::optional<net::CSPkg> SyncedMessage(const Player& player, uint16_t cmd);

}  // namespace StandIn
