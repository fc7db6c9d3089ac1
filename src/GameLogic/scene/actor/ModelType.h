// The parts that an actor's look is assembled from.
#pragma once

#include <cstdint>

#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

NAMED_ENUM(ModelType, int32_t, NoneModelType, MainModelType, WeaponModelType, ClothModelType, HorseModelType,
           EffectModelType, WingModelType, FaBaoModelTypeLeft, FaBaoModelTypeRight, ShadowPlayerEffectType,
           MaxModelType);

}  // namespace TzGame
