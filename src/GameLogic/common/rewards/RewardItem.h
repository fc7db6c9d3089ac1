// The cell that shows one reward of any kind: frame, icon, count and, where its template has them, name and effects.
#pragma once

#include <optional>

#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/ui/effects/CommonEffectID.h"
#include "UI/common/Pieces.ui.h"

namespace TzGame {

class FragmentItemUI;
class UIEffectWidget;

enum class FrameShape { Square, Round };

// It also stands on the template RewardNamed, or any other with the same paths.
class RewardItem : public RewardItem_tpl {
 public:
  void InitItem(const BootyBaseShowData& reward, FrameShape shape = FrameShape::Square);
  void InitItem(const net::CSBootyAwardItem& award, FrameShape shape = FrameShape::Square);
  void InitItem(const ResDef::BootyConfig& booty);
  void InitItem(uint32_t itemId, int num, ResDef::BootyItemType type);

  void ActiveNum(bool active) { m_textNum.show(active); }
  void ActiveName(bool active) { m_textName.show(active); }
  void ShowNum(std::string_view text) { m_textNum.text(text); }
  void EnableIcon(bool enable);
  void EnableDefaultAni(bool enable);
  void SetIconGray(bool gray);

  // The shine of the quality. It is made once: a cell that is filled again keeps its first.
  void ShowEffect(bool show);

  // The effect of a head frame, likewise made once. An item that is no goods leaves it as it is.
  void StartShowEffect(int itemId);
  void CreateEffect(CommonEffectID effectId);
  void ShowHeadFrameEffect(bool show);
  void DestroyEffect();
  // Shows it, clipped to the view.
  void SetScrollRect(ScrollView* scrollView);

  int Index = -1;  // free for the owner to use

 protected:
  void OnDestroy() override { DestroyEffect(); }

 private:
  void DrawIcon(const BootyBaseShowData& reward);
  void DrawFrame(const BootyBaseShowData& reward, FrameShape shape);

  std::optional<Vector2> m_squareFrameSize;  // kept while the frame is round
  ResDef::ColorQuality m_quality{};
  Ref<FragmentItemUI> m_fragment;
  Ref<SceneObject> m_qualityEffect;
  Ref<UIEffectWidget> m_headFrameHost;
  Ref<SceneObject> m_headFrameEffect;
};

}  // namespace TzGame
