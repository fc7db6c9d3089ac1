// Reads a skill's display data from its authored text.
#pragma once

#include "BattleCore/combat/display/SkillDispLoader.h"
#include "Engine/Assets/TextAsset.h"
#include "GameBase/services/DScriptOnlyCaller.h"
#include "QorGameLib/XResource.h"

namespace TzGame {

class ScriptOnlyCallerImp : public IScriptOnlyCaller {
 public:
  std::unique_ptr<BattleCore::SkillDispData> LoadSkillDisp(const std::string& resPath) override {
    const auto asset = XResource::LoadAsset<TextAsset>(resPath);
    return asset ? BattleCore::TryParseSkillDispData(asset->Text(), resPath) : nullptr;
  }
};

}  // namespace TzGame
