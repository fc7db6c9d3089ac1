// What rich text gets from the rest of the game: sprites by name, the animated faces, and the meaning of links.
#pragma once

#include <any>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "GameBase/EngineNames.h"

namespace Engine {
class Image;
}

namespace TzGame {

class IQorLinkParam {
 public:
  virtual ~IQorLinkParam() = default;

  // `strFormat` is the whole link with its brackets.
  virtual void InitParam(const std::string& strFormat, const std::any& parmValue) = 0;
  // May be wrapped whole in one colour tag.
  virtual std::string GetText() = 0;
  virtual void LinkOnClick() = 0;
};

class IQorLinkParamCreator {
 public:
  virtual ~IQorLinkParamCreator() = default;

  virtual std::shared_ptr<IQorLinkParam> CreateParam() = 0;
};

class ISpriteTool {
 public:
  virtual ~ISpriteTool() = default;

  virtual void SetSprite(Image* image, const std::string& spriteName, bool setNativeSize) = 0;
};

// One animated face.
struct ExpressionFrameData {
  struct Frame {
    std::string atlas;
    std::string icon;
  };

  // Frames count from 1; a number that is taken goes before the frame that has it.
  void AddOneFrameIcon(int frameIdx, const std::string& atlas, const std::string& icon);

  std::vector<Frame> m_listFrameIcon;
};

class RichTextCfgHelper {
 public:
  // The tool must live as long as the process. Without one, images keep their sprites.
  static void SetSpriteTool(ISpriteTool* spriteTool);
  // The image is left empty when the tool knows no such sprite.
  static void SetSprite(Image& image, const std::string& spriteName);

  static void SetCreateLinkParamFunc(std::shared_ptr<IQorLinkParamCreator> creator);
  // Null without a creator.
  static std::shared_ptr<IQorLinkParam> CreateLinkParam(const std::string& formatString);

  // `format` is the face's key with its brackets.
  static void AddExpressData(const std::string& format, const std::string& atlasName, const std::string& iconName,
                             int frameNo);
  // Stays valid; null for an unknown key.
  static const ExpressionFrameData* GetExpressionData(std::string_view format);

  static void SetSpecialSpriteAtlas(const std::string& spriteName, const std::string& atlasName);
  static void SetCommonAtlasName(const std::string& atlasName);
  static std::string GetAtlasName(std::string_view spriteName);

  // "[icon_" once the windows have started; until then there are no icons.
  static inline std::string m_iconPrefix;
  static inline const std::string m_iconUpJianTouName = "[icon_ty_icon_jiantou]";
};

}  // namespace TzGame
