/*
 * Drives one tab, which has a selected and an unselected look, each made of a node, a background
 * and a caption. BindMemberProperty finds these parts by name and must run before the setters,
 * which pass over looks, captions and red notes that the template lacks. Names and font sizes go
 * to both captions, so the tab reads the same in either state, while SetState shows one node and
 * hides the other.
 */
#include "GameLogic/ui/SwitchTabItem.h"

#include "Engine/Ui/Image.h"
#include "Engine/Ui/Text.h"
#include "GameLogic/ui/RedPoint.h"
#include "GameLogic/ui/UISpriteHelper.h"

namespace TzGame {

void SwitchTabItem::BindMemberProperty() {
  m_selected = FindLook("SelectNode", "SelectText");
  // A template without SelectNode uses the other naming: m_goSelect is both node and background,
  // and the caption m_textName is searched for in the whole tab, not below that node.
  if (!m_selected.node) {
    m_selected = {FindChild("m_goSelect"), FindChildComponent<Image>("m_goSelect"),
                  FindChildComponent<Text>("m_textName")};
  }
  m_unselected = FindLook("NoSelectNode", "NoSelectText");
  m_redNote = FindChild("m_goRedNote");
  CreateDefaultRedNote();
}

void SwitchTabItem::CreateDefaultRedNote() {
  if (m_redNote) EnsureRedPoint(*m_redNote);
}

SwitchTabItem::Look SwitchTabItem::FindLook(std::string_view nodeName, std::string_view captionName) const {
  SceneObject* node = FindChild(nodeName);
  return {node, FindChildComponent<Image>(nodeName), FindChildComponent<Text>(node, captionName)};
}

void SwitchTabItem::UpdateTabName(const std::string& name, CaptionWidth width) {
  for (Text* caption : {m_selected.caption.Get(), m_unselected.caption.Get()}) {
    if (caption == nullptr) continue;
    caption->SetText(name);
    // Must follow SetText, since the preferred width depends on the text now set.
    if (width == CaptionWidth::FitText) caption->GetRect().SetExtent(Axis::Horizontal, caption->PreferredWidth());
  }
}

void SwitchTabItem::SetIcon(std::string_view spriteName) {
  UISpriteHelper::SetSprite(FindChildComponent<Image>("m_imgIcon"), spriteName);
}

void SwitchTabItem::CentreIcon() {
  constexpr Vector2 kMiddle{0.5f, 0.5f};
  UiRect* icon = UiRect::Of(FindChild("m_imgIcon"));
  if (icon == nullptr) return;
  // With pivot and both anchors in the middle, a zero offset puts the icon's centre on its
  // parent's centre, whatever its size.
  icon->SetPivot(kMiddle);
  icon->SetAnchors(kMiddle, kMiddle);
  icon->SetAnchoredPosition({});
}

void SwitchTabItem::SetState(bool select) {
  m_isSelect = select;
  if (m_selected.node) m_selected.node->SetActive(select);
  if (m_unselected.node) m_unselected.node->SetActive(!select);
}

void SwitchTabItem::SetRedNote(bool show) {
  if (m_redNote) m_redNote->SetActive(show);
}

void SwitchTabItem::SetITabTextFontSize(int fontSize) {
  for (Text* caption : {m_selected.caption.Get(), m_unselected.caption.Get()}) {
    if (caption != nullptr) caption->SetFontSize(static_cast<float>(fontSize));
  }
}

void SwitchTabItem::SetTabBg(std::string_view selectBg, std::string_view noSelectBg) {
  const auto wear = [](Image* background, std::string_view name) {
    // An empty name leaves that background untouched, so a caller can change one look alone.
    if (background == nullptr || name.empty()) return;
    UISpriteHelper::SetSprite(background, name);
    background->SetColor(Color::White());  // it may have been an empty area
  };
  wear(m_selected.background, selectBg);
  wear(m_unselected.background, noSelectBg);
}

}  // namespace TzGame
