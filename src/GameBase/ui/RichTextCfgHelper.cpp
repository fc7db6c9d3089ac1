/*
 * Holds what rich text needs from the game in variables shared by the whole process. The game
 * fills them through the setters; the parser, the rows and the face animation read them during and
 * after a layout. A face key added later stays plain text in the layouts already made.
 */
#include "GameBase/ui/RichTextCfgHelper.h"

#include <algorithm>
#include <map>

#include "Engine/Ui/Image.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

std::shared_ptr<IQorLinkParamCreator> g_linkParamCreator;
std::map<std::string, ExpressionFrameData, std::less<>> g_expressions;
std::map<std::string, std::string, std::less<>> g_specialSpriteAtlasNames;
ISpriteTool* g_spriteTool = nullptr;
std::string g_commonAtlasName;

}  // namespace

void ExpressionFrameData::AddOneFrameIcon(int frameIdx, const std::string& atlas, const std::string& icon) {
  // Numbers below 1 count as 1, and numbers past the end append. With two frames present, 2 gives
  // position 1 and 5 gives position 2, the end.
  const size_t position = std::min(static_cast<size_t>(std::max(frameIdx, 1) - 1), m_listFrameIcon.size());
  m_listFrameIcon.insert(m_listFrameIcon.begin() + static_cast<std::ptrdiff_t>(position), {atlas, icon});
}

void RichTextCfgHelper::SetSpriteTool(ISpriteTool* spriteTool) { g_spriteTool = spriteTool; }

void RichTextCfgHelper::SetSprite(Image& image, const std::string& spriteName) {
  if (!g_spriteTool) return;
  // Images are reused between layouts, so the former sprite must go first in case the tool sets
  // none.
  image.SetSprite(nullptr);
  g_spriteTool->SetSprite(&image, spriteName, /*setNativeSize=*/false);
}

void RichTextCfgHelper::SetCreateLinkParamFunc(std::shared_ptr<IQorLinkParamCreator> creator) {
  g_linkParamCreator = std::move(creator);
}

std::shared_ptr<IQorLinkParam> RichTextCfgHelper::CreateLinkParam(const std::string& formatString) {
  std::shared_ptr<IQorLinkParam> param = g_linkParamCreator ? g_linkParamCreator->CreateParam() : nullptr;
  // RichTextRows::AddLink calls InitParam again with the real data, so implementations must bear a
  // second call.
  if (param) param->InitParam(formatString, {});
  return param;
}

void RichTextCfgHelper::AddExpressData(const std::string& format, const std::string& atlasName,
                                       const std::string& iconName, int frameNo) {
  // A new entry gets its first frame at once. ExpressionRunData::ShowNextFrame relies on that, as
  // it divides by the number of frames.
  g_expressions[format].AddOneFrameIcon(frameNo, atlasName, iconName);
}

const ExpressionFrameData* RichTextCfgHelper::GetExpressionData(std::string_view format) {
  return FindIn(g_expressions, format);
}

void RichTextCfgHelper::SetSpecialSpriteAtlas(const std::string& spriteName, const std::string& atlasName) {
  g_specialSpriteAtlasNames[spriteName] = atlasName;
}

void RichTextCfgHelper::SetCommonAtlasName(const std::string& atlasName) { g_commonAtlasName = atlasName; }

std::string RichTextCfgHelper::GetAtlasName(std::string_view spriteName) {
  return ValueOr(g_specialSpriteAtlasNames, spriteName, g_commonAtlasName);
}

}  // namespace TzGame
