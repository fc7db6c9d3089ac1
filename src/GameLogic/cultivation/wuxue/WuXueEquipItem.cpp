/*
 * Draws the icon of an art by switching the parts of one shared cell on and off. Init sets the
 * visibility of each part every time, so a cell can be reused for an art of another type. The type
 * chooses the shape, and the attribute chooses the cover and ink of a book.
 */
#include "GameLogic/cultivation/wuxue/WuXueEquipItem.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameProto/ResDef/WuXueAttrType.h"

namespace TzGame {
namespace {

struct BookLook {
  const char* cover;
  Color ink;
};

// A value outside the three named ones gets the green cover with white ink, so it differs from Lan
// by the ink alone.
BookLook BookLookOf(uint8_t attrType) {
  using enum ResDef::WuXueAttrType;
  switch (static_cast<ResDef::WuXueAttrType>(attrType)) {
    case WuXueAttrType_Lan: return {"icon_book_green", Color::FromRgb(0x388088)};
    case WuXueAttrType_Zi: return {"icon_book_purple", Color::FromRgb(0x6c4c80)};
    case WuXueAttrType_Cheng: return {"icon_book_red", Color::FromRgb(0x906242)};
    default: return {"icon_book_green", Color::FromRgb(0xffffff)};
  }
}

}  // namespace

void WuXueEquipItem::Init(const WuXueInfo& info, SlotMark mark) {
  const ResDef::WuXueBaseConfig& base = info.Base();
  const bool isBook = info.Type() == ResDef::WuXueConfigType::GongFa;
  m_goZhaoShi.show(info.IsMove());
  m_goIsDianCang.show(info.Type() == ResDef::WuXueConfigType::DianCang);
  m_imgQuality.show(!info.IsMove());
  m_imgQuality.sprite(UICommonCfg::GetSkillQualityImgName(base.Quality));
  m_imgIconBg.show(isBook);
  m_imgIcon.show(!isBook);
  // A book carries its icon on the cover, since m_imgIcon is hidden for it. An empty name is not
  // passed to sprite.
  if (!base.Icon.empty()) (isBook ? m_imgBookIcon : m_imgIcon).sprite(base.Icon);

  const BookLook book = BookLookOf(base.AttrType);
  m_imgIconBg.sprite(book.cover);
  m_imgBookIcon.color(book.ink);
  m_goCurEquip.show(mark == SlotMark::ThisSlot);
  m_goHasEquip.show(mark == SlotMark::OtherSlot);
}

void WuXueEquipItem::PlayLevelUpEffect() {
  PlaySound(*this, SysEffectSoundID::SysSoundWuXueLvUp);
  // Clearing first lets a second level-up start its effect anew.
  m_levelUpEffect.Clear();
  m_levelUpEffect.Show(*this, m_tfEffect, CommonEffectID::EffectWuXueLevelUp);
}

}  // namespace TzGame
