#include "Engine/Scene/SceneObject.h"
#include "GameLogic/events/ICommUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

void ShowEveryEntry(Playthrough& game) {
  for (const char* row : {"m_tfJourneys", "m_tfEveryday", "m_tfOffers", "m_tfGifts"}) {
    for (Engine::SceneObject* entry : game.Node(row).Children()) entry->SetActive(true);
  }
}

void ShowTeamMembersView(Playthrough& game) {
  ICommUI::ShowUnlockChapterUI(true);
  Engine::SceneObject& page = game.Node("MainLevelPage");
  page.Find("m_btnEnter")->SetActive(false);
  for (const char* node : {"m_goTeammate", "m_btnTeamInvite", "m_btnXiaKeRoad"}) page.Find(node)->SetActive(true);
}

}  // namespace

const WindowSamples kChallengeSamples = {
    {"MainLevelPage", ""},
    {"MainLevelPage.full", ShowEveryEntry},
    {"MainLevelPage.hell", "m_btnInfo m_itemHell m_btnSelect"},
    {"MainLevelPage.team", ShowTeamMembersView},
};

}  // namespace TzGame
