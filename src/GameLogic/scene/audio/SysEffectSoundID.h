// The sounds that the code asks for by name. They are ids of SoundBaseConfig; those called "Loop" play until stopped.
#pragma once

#include <cstdint>

namespace TzGame {

// The values are keys of the table, so each is written out and must match its row; a name inserted
// between two others shifts nothing. Gaps such as 236 and 284 have no name here.
enum class SysEffectSoundID : uint32_t {
  // PlayUISoundEffect sends this one and SysSoundBtnClick through the UIButton mixer group, and
  // the other names through UIEffect.
  SysSoundClick = 235,
  SysSoundSelectSkill2 = 237,
  SysSoundMainUIClick = 238,
  SysSoundBtnClick = 239,
  SysSoundSelectChapter = 240,
  SysSoundLevelUp1 = 241,
  SysSoundLevelUp2 = 242,
  SysSoundGetGold = 250,
  SysSoundGetDiamond = 251,
  SysSoundOpenDoor = 252,
  // For a looping sound, keep the id that PlayUISoundEffect gives back: StopAudioClip needs it to
  // end the sound.
  SysSoundOpenDorrLoop = 253,
  SysSoundBattleResult = 254,
  SysSoundGetLevelBooty = 255,
  SysSoundPopWindow = 256,
  SysSoundPopWindowLoop = 257,
  SysSoundOpenShopBox = 258,
  SysSoundOpenShopBoxLoop = 259,
  SysSoundFuncOpen = 260,
  SysSoundFuncOpenLoop = 261,
  SysSoundDropLevelBooty = 262,
  SysSoundInsideLvUp = 263,
  SysSoundTakeCardOne = 264,
  SysSoundTakeCardOneReward = 265,
  SysSoundTakeCardFive = 266,
  SysSoundTakeCardFiveReward = 267,
  SysSoundShuangXiuUI = 268,
  SysSoundHeroStateXiuLian = 269,
  SysSoundHeroStateBreak = 270,
  SysSoundEquipDecompose = 271,
  SysSoundStoneInstall = 272,
  SysSoundPopFashionActiveUI = 273,
  SysSoundFashionActiveUILoop = 274,
  SysSoundPopPetCompoundUI = 275,
  SysSoundPetCompoundUILoop = 276,
  SysSoundEquipLvUp = 277,
  SysSoundPetLvUp = 278,
  SysSoundWuXueLvUp = 279,
  SysSoundEquipReforge = 280,
  SysSoundWuXueActive = 281,
  SysSoundEnterMenPai = 282,
  SysSoundOpenShopBox2 = 283,
  SysSoundStoneCombound = 285,
  SysSoundCardActive = 286,
  SysSoundCardDecompose = 287,
  SysSoundGetRewardUI = 288,
};

}  // namespace TzGame
