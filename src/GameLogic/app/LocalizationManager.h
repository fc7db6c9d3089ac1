// What depends on the area for which the client was built: language, translated sprites, prices and voice service.
#pragma once

#include <string>
#include <string_view>
#include <unordered_map>

#include "QorProtoBase/Singleton.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

struct VoiceImInitCfg;

enum class ResLanguageType {
  RES_LANGUAGE_TYPE_CH,
  RES_LANGUAGE_TYPE_TW,
  RES_LANGUAGE_TYPE_EN,
  RES_LANGUAGE_TYPE_TH,
  RES_LANGUAGE_TYPE_MAX,
};

class LocalizationManager : public Singleton<LocalizationManager> {
 public:
  // Starts in the language of the build's area, whatever an earlier run stored.
  LocalizationManager();

  ResLanguageType CurrentLanguageType() const { return m_currentLanguageType; }
  void SetCurrentLanguageType(ResLanguageType language);
  std::string_view CurrentLanguageName() const { return GetLanguageName(m_currentLanguageType); }
  bool NeedTranslate() const { return m_currentLanguageType != ResLanguageType::RES_LANGUAGE_TYPE_CH; }
  // For patterns of mere signs and places, which no catalogue holds: "{0}.{1}" at home, "{0}. {1}" abroad.
  static std::string_view Pattern(std::string_view home, std::string_view abroad) {
    return Instance().NeedTranslate() ? abroad : home;
  }

  static ResLanguageType GetLocalAreaDefaultLanguage();
  // "cn", "cht", "en" or "th".
  static std::string_view GetLanguageName(ResLanguageType language);

  // The name of the sprite that replaces this one in the current language, if any.
  OptionalText TryGetTranslateAtlas(const std::string& sprite) const;
  // No build has resources of its own language yet, so every path stands for itself.
  std::string GetResTransPath(const std::string& path) const { return path; }

  static VoiceImInitCfg GetVoiceImInitCfg();

  // The base build shows `defaultText`; the others show one of the two price texts that the server sent.
  static std::string GetMoneyShowText(std::string defaultText, std::string dollarPrice, std::string localPrice);
  // A price of so many tenths, as the language counts it: "8.5", or in English the 15 per cent that are taken off.
  std::string DiscountFigure(float tenths) const;
  // False only when the host reports that the player is in the build's own area.
  static bool IsDollarPrice();

 private:
  void LoadTranslatedSprites();

  ResLanguageType m_currentLanguageType = ResLanguageType::RES_LANGUAGE_TYPE_MAX;
  std::unordered_map<std::string, std::string> m_atlasDict;
};

}  // namespace TzGame
