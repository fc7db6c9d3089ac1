// Connects again when an entered client has lost its connection, and asks the player once its tries are used up.
#pragma once

namespace TzGame {

class GameClient;

enum class ClientConnectWatcherStatus {
  StatusInit,              // idle, or between two tries
  StatusReconnectAuto,     // a try is under way
  StatusReconnectConfirm,  // the disconnect dialog waits for the player
  StatusWaitExit,          // nothing leads to it
};

class ClientConnectWatcher {
  using enum ClientConnectWatcherStatus;

 public:
  explicit ClientConnectWatcher(GameClient& client) : m_client(client) {}

  // A change starts the count of tries anew.
  void SetEnable(bool enable);
  void Update();
  // The client tells it before every reconnection, also one that the player has asked for.
  void OnReConnect();
  bool IsAskingPlayer() const { return m_status == StatusReconnectConfirm; }

  // Asks the version service in the background, and offers a restart when this client is out of date.
  static void CheckClientVersion();

 private:
  void SetStatus(ClientConnectWatcherStatus status);
  void Reset();
  void UpdateOnInit();
  void UpdateOnReconnectAuto();
  // Leaves what comes next to the player.
  void AskPlayer();

  GameClient& m_client;
  ClientConnectWatcherStatus m_status = ClientConnectWatcherStatus::StatusInit;
  float m_statusTime = 0;
  int m_tries = 0;
  bool m_enable = false;
};

}  // namespace TzGame
