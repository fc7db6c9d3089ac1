// A player's portrait, at any size: a system head or an uploaded photo, its frame with its effect, and the level.
#pragma once

#include "GameLogic/role/PlayerHeadInfo.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "UI/common/Heads.ui.h"

namespace net {
struct CSRoleBaseShowData;
}
namespace ResDef {
struct ChatFrameConfig;
struct HeadConfig;
}  // namespace ResDef

namespace TzGame {

class ImageLoaderCallbackShell;
class PlayerData;

enum class HeadLevel { Hide, Show };

class PlayerHeadItem : public PlayerHeadItem_tpl {
 public:
  // Head 0 is the photo at that address.
  static PlayerHeadInfo InfoOf(int head, uint32_t headSex, int headFrame, const std::string& headUrl);
  // Takes what begins with the last "/".
  static std::string GetUrl(const std::string& imgUrl);

  // A tap on the role's own head opens the settings, unless an action is bound.
  void SetSelfValue();
  void SetValue(const PlayerData& role, HeadLevel level = HeadLevel::Show);
  void SetValue(const net::CSRoleBaseShowData& player, HeadLevel level = HeadLevel::Show);
  // For any other record of a player. Level 0 is not shown. An unknown head gives the default one of the body type;
  // without a body type the picture stays.
  void SetValue(const PlayerHeadInfo& head, ResDef::RoleBodyType bodyType = {}, uint32_t level = 0);
  void SetValue(const std::string& photoUrl, uint32_t level);

  // The entries of the head settings.
  void SetHeadImg(const ResDef::HeadConfig& head);
  // An unknown frame gives the default one, without its effect.
  void SetFrame(int frameId);
  // The widget becomes a speech bubble with a name in it.
  void SetChatFrame(const ResDef::ChatFrameConfig& frame);

  void SetLV(uint32_t level);
  void SetLvActive(bool shown) { m_goLevel.show(shown); }
  void SetName(const std::string& name) { m_textName.text(name); }
  void SetNameActive(bool shown) { m_textName.show(shown); }
  void SetIconActive(bool shown) { m_imgHead.show(shown); }
  void SetRedPoint(bool shown) { m_goRedPoint.show(shown); }
  void SetScrollRect(ScrollView* scrollView) { m_frameEffect.ClipTo(scrollView); }

  // A head that has nothing to do lets taps through to the row that it stands in.
  void BinkAction(const Delegate<void()>& action);
  void SetIconBtnCanClick(bool canClick);

  // Forgets the level, whose head it is, and a photo that is still on its way.
  void Clear();

 private:
  void OnCreate() override;

  void ShowHead(const PlayerHeadInfo& head, ResDef::RoleBodyType bodyType);
  void RequestPhoto(const std::string& url);
  void TakeRoundShape();
  void RefreshTapArea();

  Delegate<void()> m_clickAction;
  bool m_isOwnHead = false;
  bool m_isCanClick = true;
  std::shared_ptr<ImageLoaderCallbackShell> m_photoRequest;
  std::optional<Vector2> m_roundSize;  // kept while it shows a chat frame
  EffectSlot m_frameEffect;
};

}  // namespace TzGame
