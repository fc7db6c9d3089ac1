#include "viewer/Samples.h"

#include "Engine/Frame/Log.h"
#include "Engine/Render/SpriteLibrary.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Handles.h"
#include "GameBase/ui/RichTextCfgHelper.h"
#include "QorProtoBase/Text.h"

namespace {

using namespace TzGame;

constexpr size_t kSpritesPerPage = 54;

struct LibrarySprites : ISpriteTool {
  void SetSprite(Image* image, const std::string& name, bool) override { image->SetSpriteByName(name); }
};

class LoggingLink : public IQorLinkParam {
 public:
  void InitParam(const std::string& link, const std::any&) override { m_link = link; }
  // Shows the second part between bars: "item|Sword" becomes 【Sword】. A link must therefore hold
  // at least one bar.
  std::string GetText() override { return "<color=#link>【" + Split(m_link, '|')[1] + "】</color>"; }
  void LinkOnClick() override { Log::Plain("link " + m_link); }

 private:
  std::string m_link;
};

struct LoggingLinks : IQorLinkParamCreator {
  std::shared_ptr<IQorLinkParam> CreateParam() override { return std::make_shared<LoggingLink>(); }
};

}  // namespace

void OpenSpriteSheet(SceneObject& canvas, int page) {
  const ObjectHandle sheet(TemplateLibrary::Instance().Instantiate("UI/SpriteSheet", &canvas));
  const std::vector<SpritePtr>& sprites = SpriteLibrary::Instance().All();
  // Pages count from 1: page 2 starts at sprite 54 and ends before 108. A page past the end leaves
  // the grid empty.
  const size_t first = static_cast<size_t>(page - 1) * kSpritesPerPage;
  for (size_t i = first; i < std::min(sprites.size(), first + kSpritesPerPage); ++i) {
    const ObjectHandle cell(TemplateLibrary::Instance().Instantiate("UI/SpriteSheetCell", sheet.find("grid")));
    cell.find("picture").sprite(sprites[i]->name);
    cell.find<TextHandle>("name").text(sprites[i]->name);
  }
  // The number of pages is rounded up: 120 sprites give (120 + 53) / 54 = 3.
  sheet.find<TextHandle>("page").text(std::to_string(page) + " / " +
                                      std::to_string((sprites.size() + kSpritesPerPage - 1) / kSpritesPerPage));
}

void InstallRichTextSamples() {
  // Static, because the helper is given its address and may use it long after this function has
  // returned.
  static LibrarySprites sprites;
  RichTextCfgHelper::SetSpriteTool(&sprites);
  RichTextCfgHelper::SetCreateLinkParamFunc(std::make_shared<LoggingLinks>());
  RichTextCfgHelper::m_iconPrefix = "[icon_";
  int frame = 0;
  for (const char* sprite : {"face_smile_1", "face_smile_2"})
    RichTextCfgHelper::AddExpressData("[微笑]", "", sprite, ++frame);
  // The frames of each face count from 1 again, as the increment comes before the value is used.
  frame = 0;
  for (const char* sprite : {"face_cry_1", "face_cry_2"})
    RichTextCfgHelper::AddExpressData("[流泪]", "", sprite, ++frame);
}
