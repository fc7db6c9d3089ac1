// The choice of a teammate for the selected chapter, among friends and the players online.
#pragma once

#include "GameLogic/social/friends/ContactRow.h"
#include "GameLogic/ui/RecycledCells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "UI/social/Team.ui.h"

namespace TzGame {

class InviteTeammateUIItem : public InviteTeammateUIItem_tpl {
 public:
  void Fill(const ContactsData& contact);

 private:
  void OnCreate() override;
  void UpdateState();

  // Held by value and not as a pointer, so that a row doesn't depend on the vector given to
  // ShowPlayers() staying alive.
  ContactsData m_contact;
};

class InviteTeammateUI : public InviteTeammateUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

 private:
  enum class Tab : uint8_t { Friend, OnlinePlayer };

  void OnCreate() override;
  void SwitchTab(Tab tab);
  void OpenOnlineTab();
  void RefreshOnlineList();
  void ShowPlayers(const std::vector<ContactsData>& players);
  void ShowRefreshTime();

  // The tab that counts as open before the first SwitchTab().
  Tab m_tab = Tab::Friend;
  // One set of rows serves both tabs, since ShowPlayers() takes friends and online players in the
  // same form.
  RecycledCells<InviteTeammateUIItem> m_players;
};

}  // namespace TzGame
