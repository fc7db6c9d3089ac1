// What a fight sounds like besides its skills, by rows of SoundBaseConfig.
#pragma once

namespace TzGame {

enum class FightSoundID { Heal = 319, Crit = 323, Death = 331, BossDeath = 332, HeroDeath = 333, Hurt = 334 };

}  // namespace TzGame
