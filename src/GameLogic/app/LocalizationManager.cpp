/*
 * Derives language, voice settings and price texts from BaseConfigInfo::LocalAreaType, which has
 * to be set before the manager is constructed. The constructor picks the area's language, and
 * SetCurrentLanguageType stores each change and loads the sprite table for languages other than
 * Chinese. Voice and price choices are static and follow the area, not the chosen language, while
 * DiscountFigure follows the language.
 */
#include "GameLogic/app/LocalizationManager.h"

#include <cmath>

#include "Engine/Io/Preferences.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DQorLib.h"
#include "GameBase/services/DVoiceIm.h"
#include "GameLogic/app/BuildSettings.h"
#include "GameProto/ResDef/UIAtlasConvConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using enum ResLanguageType;

// The area completes the names of the settings: "TW" reads VoiceImKeyTW and VoiceImSecretTW.
VoiceImInitCfg VoiceSettings(const std::string& area, ServerZone zone, SpeechLanguage language) {
  return {BuildSettings::Text("VoiceImKey" + area), BuildSettings::Text("VoiceImSecret" + area), zone, language};
}

}  // namespace

LocalizationManager::LocalizationManager() { SetCurrentLanguageType(GetLocalAreaDefaultLanguage()); }

void LocalizationManager::SetCurrentLanguageType(ResLanguageType language) {
  // The field starts as RES_LANGUAGE_TYPE_MAX, so the constructor's call gets past this test even
  // for Chinese; later calls with the same language write nothing.
  if (language == m_currentLanguageType) return;
  m_currentLanguageType = language;
  Engine::Preferences::SetInt("select_language_type", static_cast<int>(language));
  Engine::Preferences::Flush();
  if (NeedTranslate()) LoadTranslatedSprites();
}

void LocalizationManager::LoadTranslatedSprites() {
  m_atlasDict.clear();
  // If a sprite name occurs in several rows, the last one wins.
  for (const auto& row : Table<ResDef::UIAtlasConvConfig>()) m_atlasDict[row.SpriteName] = row.LocaleSprite;
}

ResLanguageType LocalizationManager::GetLocalAreaDefaultLanguage() {
  switch (BaseConfigInfo::LocalAreaType) {
    case LocalAreaType::TW: return RES_LANGUAGE_TYPE_TW;
    case LocalAreaType::US:
    case LocalAreaType::INDO: return RES_LANGUAGE_TYPE_EN;
    case LocalAreaType::TH: return RES_LANGUAGE_TYPE_TH;
    default: return RES_LANGUAGE_TYPE_CH;
  }
}

std::string_view LocalizationManager::GetLanguageName(ResLanguageType language) {
  switch (language) {
    case RES_LANGUAGE_TYPE_CH: return "cn";
    case RES_LANGUAGE_TYPE_TW: return "cht";
    case RES_LANGUAGE_TYPE_EN: return "en";
    case RES_LANGUAGE_TYPE_TH: return "th";
    // RES_LANGUAGE_TYPE_MAX has no name and gives an empty view.
    default: return {};
  }
}

OptionalText LocalizationManager::TryGetTranslateAtlas(const std::string& sprite) const {
  const auto found = m_atlasDict.find(sprite);
  return found != m_atlasDict.end() ? OptionalText(found->second) : std::nullopt;
}

VoiceImInitCfg LocalizationManager::GetVoiceImInitCfg() {
  switch (BaseConfigInfo::LocalAreaType) {
    case LocalAreaType::TW: return VoiceSettings("TW", ServerZone::HongKong, SpeechLanguage::SPEECHLANG_TRADITIONAL);
    case LocalAreaType::US: return VoiceSettings("US", ServerZone::Singapore, SpeechLanguage::SPEECHLANG_ENGLISH);
    // INDO and TH have no case of their own here, so they use the CN settings too.
    default: return VoiceSettings("CN", ServerZone::China, SpeechLanguage::SPEECHLANG_MANDARIN);
  }
}

std::string LocalizationManager::GetMoneyShowText(std::string defaultText, std::string dollarPrice,
                                                  std::string localPrice) {
  if (BaseConfigInfo::LocalAreaType == LocalAreaType::CN) return defaultText;
  return IsDollarPrice() ? dollarPrice : localPrice;
}

std::string LocalizationManager::DiscountFigure(float tenths) const {
  if (m_currentLanguageType != ResLanguageType::RES_LANGUAGE_TYPE_EN) return GeneralText(tenths);
  // For 7 tenths this gives 100 - 70 = 30, the percentage taken off, rounded to a whole number.
  return ToText(std::lround(100 - tenths * 10));
}

bool LocalizationManager::IsDollarPrice() {
  const std::vector<std::string> country = Split(DQorLib::GetSdkCountryInfo(), '|');
  // The report must have exactly two parts, the first being the area's name. Where that name is
  // "TH", "TH|x" selects the local price, but "TH" alone has one part and selects dollars.
  return country.size() != 2 || country.front() != EnumName(BaseConfigInfo::LocalAreaType);
}

}  // namespace TzGame
