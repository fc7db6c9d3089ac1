/*
 * Draws a portrait from several kinds of record, which the SetValue overloads reduce to a head, a
 * frame and a level. Each starts with Clear, so that a photo requested for an earlier player
 * cannot land on the new one. Photos arrive later through a callback and replace the picture. The
 * same widget can turn into a chat bubble, and the methods that show a head or frame give it back
 * its round shape.
 */
#include "GameLogic/common/heads/PlayerHeadItem.h"

#include "GameLogic/common/ImageLoaderMgr.h"
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/mainui/head/HeadConfigMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/DefaultLook.h"
#include "GameProto/net/CSRoleBaseShowData.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/ResBinUtil.h"

namespace TzGame {
namespace {

constexpr Vector2 kChatFrameSize{130, 80};

}  // namespace

PlayerHeadInfo PlayerHeadItem::InfoOf(int head, uint32_t headSex, int headFrame, const std::string& headUrl) {
  // The head goes into the upper 32 bits and the sex into the lower: head 5 with sex 2 gives 5 *
  // 2^32 + 2. ShowHead relies on this when it drops the sex.
  return {.HeadID = ResBinUtil::Make64Key(static_cast<uint32_t>(head), headSex),
          .HeadFrameiD = headFrame,
          .IsCustom = head == 0,
          .IconUrl = headUrl};
}

std::string PlayerHeadItem::GetUrl(const std::string& imgUrl) {
  const size_t slash = imgUrl.rfind('/');
  // Both "a/b/c.png" and "c.png" give "/c.png"; the slash is part of the result.
  return slash == std::string::npos ? "/" + imgUrl : imgUrl.substr(slash);
}

void PlayerHeadItem::OnCreate() {
  // Without a bound action the button shows for the role's own head alone, so that is when the
  // settings open.
  m_btnClickIcon.click([this] { m_clickAction ? m_clickAction() : IHeadSettingUI::ShowPersonSettingUI(); });
}

void PlayerHeadItem::SetSelfValue() {
  if (CurrentRole()) SetValue(*CurrentRole());
}

void PlayerHeadItem::SetValue(const PlayerData& role, HeadLevel level) {
  SetValue(role.HeadInfo(), role.BodyType(), level == HeadLevel::Show ? role.Level() : 0);
  // Must follow the shared SetValue, whose Clear resets the flag; the tap area is then worked out
  // again.
  m_isOwnHead = true;
  RefreshTapArea();
}

void PlayerHeadItem::SetValue(const net::CSRoleBaseShowData& player, HeadLevel level) {
  SetValue(InfoOf(player.Head, player.HeadSex, player.HeadFrame, player.HeadURL),
           static_cast<ResDef::RoleBodyType>(player.BodyType), level == HeadLevel::Show ? player.Level : 0);
}

void PlayerHeadItem::SetValue(const PlayerHeadInfo& head, ResDef::RoleBodyType bodyType, uint32_t level) {
  Clear();
  ShowHead(head, bodyType);
  SetFrame(head.HeadFrameiD);
  SetLV(level);
}

void PlayerHeadItem::SetValue(const std::string& photoUrl, uint32_t level) {
  Clear();
  RequestPhoto(photoUrl);
  // No SetFrame runs on this path, so the round shape is restored here and the frame picture stays
  // as it was.
  TakeRoundShape();
  SetLV(level);
}

void PlayerHeadItem::SetHeadImg(const ResDef::HeadConfig& head) {
  Clear();
  m_imgHead.sprite(head.Icon);
  TakeRoundShape();
}

void PlayerHeadItem::SetFrame(int frameId) {
  const HeadConfigMgr& heads = HeadConfigMgr::Instance();
  const ResDef::HeadFrameConfig* own = heads.GetHeadFrameCfg(frameId);
  // The effect comes from the frame's own row alone, so an unknown frame clears the old effect
  // even though the default picture is shown below.
  m_frameEffect.Show(*this, m_tfEffect, own ? static_cast<CommonEffectID>(own->EffectID) : CommonEffectID::None);
  const ResDef::HeadFrameConfig* shown = own ? own : heads.GetHeadFrameCfg(ResDef::DefaultLook::kHeadFrameID);
  if (shown == nullptr) return;
  m_imgFrame.sprite(shown->Icon);
  TakeRoundShape();
}

void PlayerHeadItem::SetChatFrame(const ResDef::ChatFrameConfig& frame) {
  if (IsDestroyed()) return;
  m_frameEffect.Clear();
  m_imgFrame.sprite(frame.Icon);
  m_textName.show(true);
  // The size is saved once: a second chat frame in a row would otherwise store 130 by 80 as the
  // round size.
  if (!m_roundSize) m_roundSize = transform()->Size();
  transform()->SetSize(kChatFrameSize);
}

void PlayerHeadItem::SetLV(uint32_t level) {
  m_textLevel.text(Format("Lv.{0}", level));
  // Level 0 writes "Lv.0" but hides it.
  m_goLevel.show(level != 0);
}

void PlayerHeadItem::BinkAction(const Delegate<void()>& action) {
  m_clickAction = action;
  RefreshTapArea();
}

void PlayerHeadItem::SetIconBtnCanClick(bool canClick) {
  m_isCanClick = canClick;
  RefreshTapArea();
}

void PlayerHeadItem::Clear() {
  m_goLevel.show(false);
  m_isOwnHead = false;
  // The member is emptied before Dispose is called, so it no longer holds the request while that
  // runs. A bound tap action survives Clear.
  if (m_photoRequest) std::exchange(m_photoRequest, nullptr)->Dispose();
  RefreshTapArea();
}

// The default head also stands in while a photo loads, or the last player's face would.
void PlayerHeadItem::ShowHead(const PlayerHeadInfo& head, ResDef::RoleBodyType bodyType) {
  const HeadConfigMgr& heads = HeadConfigMgr::Instance();
  // A photo skips both lookups by id and goes straight to the default head. Otherwise head 5 with
  // sex 2 is sought first as that pair, then as 5 with sex 0, and last as the default of the body
  // type.
  const ResDef::HeadConfig* row = head.IsCustom ? nullptr : heads.GetHeadCfg(head.HeadID);
  // A head for everybody may come with the sex of its wearer.
  if (row == nullptr && !head.IsCustom) row = heads.GetHeadCfg(head.HeadID >> 32 << 32);
  if (row == nullptr)
    row = heads.GetHeadCfg(ResBinUtil::Make64Key(ResDef::DefaultLook::kHeadID, static_cast<uint32_t>(bodyType)));
  // If even the default has no row, the old picture stays.
  if (row != nullptr) m_imgHead.sprite(row->Icon);
  if (head.IsCustom) RequestPhoto(head.IconUrl.value_or(""));
}

void PlayerHeadItem::RequestPhoto(const std::string& url) {
  // Without an address no request is made, and the picture already set remains.
  if (url.empty()) return;
  const auto show = [this](const SpritePtr& photo) {
    // The photo may come when the picture is no longer there, hence the test.
    if (m_imgHead) m_imgHead->SetSprite(photo);
  };
  m_photoRequest = ImageLoaderMgr::Instance().AddImagePath(GetUrl(url), {this, show});
}

void PlayerHeadItem::TakeRoundShape() {
  m_textName.show(false);
  // Taking the size out empties the member, so it is restored once and the next chat frame saves
  // afresh. A widget that was never a bubble keeps its size.
  if (const std::optional<Vector2> size = std::exchange(m_roundSize, {})) transform()->SetSize(*size);
}

// Switching clicks off wins over both reasons to be tappable. Whatever changes one of the three
// inputs has to call this again.
void PlayerHeadItem::RefreshTapArea() { m_btnClickIcon.show(m_isCanClick && (m_clickAction || m_isOwnHead)); }

}  // namespace TzGame
