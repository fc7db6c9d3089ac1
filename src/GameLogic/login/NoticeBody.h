// The content of a notice or an agreement: a text that scrolls, or a web page laid over a place in the window.
#pragma once

#include <string>

#include "Engine/Ui/Handles.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

struct NoticeBody {
  // `content` is the text, or else the page's address. Whoever shows a page closes the web view again.
  void Show(const std::string& content, bool isTextTip) const;

  ObjectHandle scrollView;
  TextHandle text;
  ObjectHandle pageArea;
};

}  // namespace TzGame
