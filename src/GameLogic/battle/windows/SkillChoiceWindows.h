// Opens the windows in which a hero chooses during a stage: the reel, the evil spirit, the merchant and the monk.
#pragma once

#include <string>

namespace net {
struct CSLevelEventData;
}

namespace TzGame::SkillChoiceWindows {

void RegUIMessage();
void ShowLevelUpOffer(const net::CSLevelEventData& offer);
void ShowLearnedSkillTip(const std::string& name, const std::string& description);

}  // namespace TzGame::SkillChoiceWindows
