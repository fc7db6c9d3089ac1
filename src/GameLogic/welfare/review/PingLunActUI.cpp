/*
 * Fills the offer from PingLunActNetMgr at each refresh event, and its button starts the request
 * for a review.
 */
#include "GameLogic/welfare/review/PingLunActUI.h"

#include "GameLogic/events/IPingLunActUI.h"
#include "GameLogic/welfare/review/PingLunActNetMgr.h"

namespace TzGame {

void PingLunActUI::OnCreate() {
  live([this] { Refresh(); }, IPingLunActUI::RefreshPingLunActUI);
}

void PingLunActUI::Refresh() {
  Fill({.awards = PingLunActNetMgr::Instance().PingLunActAwardList(),
        .go = [] { PingLunActNetMgr::Instance().AskForReview(); }});
  // The push that brings an award time of 1 or more closes the window.
  if (!PingLunActNetMgr::Instance().CanGetAward()) Close();
}

}  // namespace TzGame
