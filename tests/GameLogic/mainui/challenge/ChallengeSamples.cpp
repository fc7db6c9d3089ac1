/*
 * Lists states of the challenge page, reached by taps or, where taps do not suffice, by a function
 * that changes the scene or raises an event.
 */
#include "Engine/Scene/SceneObject.h"
#include "GameLogic/events/ICommUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// Switches the entries on directly, whatever activities are running.
void ShowEveryEntry(Playthrough& game) {
  for (const char* row : {"m_tfEveryday", "m_tfShelf"}) {
    for (Engine::SceneObject* entry : game.Node(row).Children()) entry->SetActive(true);
  }
}

}  // namespace

const WindowSamples kChallengeSamples = {
    {"MainLevelPage", ""},
    {"MainLevelPage.full", ShowEveryEntry},
    {"MainLevelPage.hell", "m_btnInfo m_itemHell m_btnSelect"},
    {"MainLevelPage.unlocked", [](Playthrough&) { ICommUI::ShowUnlockChapterUI(true); }},
};

}  // namespace TzGame
