// A tab button. Its template may hold "SelectNode/SelectText", "NoSelectNode/NoSelectText" and "m_goRedNote", or
// "m_goSelect", "m_textName" and "m_imgIcon"; what it lacks is skipped.
#pragma once

#include "GameLogic/ui/UIEventItem.h"

namespace Engine {
class Image;
class Text;
}  // namespace Engine

namespace TzGame {

enum class CaptionWidth { AsAuthored, FitText };

class SwitchTabItem : public UIEventItem<SwitchTabItem> {
 public:
  void UpdateTabName(const std::string& name, CaptionWidth width);
  void SetIcon(std::string_view spriteName);
  // For a tab without a name below it.
  void CentreIcon();
  virtual void SetState(bool select);
  bool IsSelect() const { return m_isSelect; }
  // Puts the red point's effect below "m_goRedNote", unless it has one.
  void CreateDefaultRedNote();
  void SetRedNote(bool show);
  void SetITabTextFontSize(int fontSize);
  // An empty name keeps that background.
  void SetTabBg(std::string_view selectBg, std::string_view noSelectBg);

  int Type = 0;  // free for the tab's class to use

 protected:
  void BindMemberProperty() override;

 private:
  struct Look {
    Ref<SceneObject> node;
    Ref<Image> background;
    Ref<Text> caption;
  };

  Look FindLook(std::string_view nodeName, std::string_view captionName) const;

  Look m_selected;
  Look m_unselected;
  Ref<SceneObject> m_redNote;
  bool m_isSelect = false;
};

// The theme's two tabs: with an icon in a full window's dock, and a word on a sheet.
class DockTab : public SwitchTabItem {
 public:
  static constexpr std::string_view kClassName = "DockTab";
};
class SheetTab : public SwitchTabItem {
 public:
  static constexpr std::string_view kClassName = "SheetTab";
};

}  // namespace TzGame
