// What happens between two stages: beads and levels, offers of skills, the evil spirit, the merchant, boxes and
// rewards. All of it belongs to a stage that is won; before that the battle would refuse what is pushed.
#pragma once

#include "GameProto/net/LevelEventType.h"
#include "standin/services/level/ChapterRun.h"

namespace StandIn::LevelEvents {

// Gives the levels gained. Each heals him by the share of his HP that LevelUpRecoverHp says.
int GainBeads(Player& player, int beads);

// Opens an event with entries drawn for its type; `count` 0 is that type's usual number. The stage's answer carries all
// that are open. For an advert's event, put the result into the advert's answer.
net::CSLevelEventData Offer(Player& player, net::LevelEventType type, int count = 0);
// A box, the evil spirit, the merchant or a reward, as the stage's row says; never a second, since they share a place.
void OfferEncounterByChance(Player& player);
// Closes an open event and gives it back: for the modes, whose offers are rolled again or taken whole.
net::CSLevelEventData Take(Player& player, int64_t eventGid);
// At the gate. Offers that a level has earned, and hell's first skills, wait for the next stage's end; the rest is left
// behind.
void LeaveBehind(ChapterRun& run);
// Whether that would take a box, a bargain or the like from him.
bool WouldLeaveOneBehind(const ChapterRun& run);
// For a client that begins anew with a box and an advert's extra pick from it: both would stand at one place, so the
// second comes by itself.
void PartBoxes(ChapterRun& run);
// Hell's, if they are still open: for one whose mates go on before his time to answer is over.
void TakeFirstSkills(Player& player);

// Takes the first of each offer, and leaves the rest.
void ChooseForComputer(Player& player);

// Gives entries of RandomSkillLibraryConfig, and pushes them and the new HP. Gives back the rewards among them, which
// have joined the chapter's booty.
RewardList Learn(Player& player, std::span<const int32_t> skillIds);

}  // namespace StandIn::LevelEvents
