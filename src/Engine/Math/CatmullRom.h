// A smooth curve through a row of values.
#pragma once

namespace Engine {

// The value at share `t` of the way between `from` and `to`, whose neighbours are `before` and `after`.
template <class T>
T CatmullRom(T before, T from, T to, T after, float t) {
  const T slope = (to - before) * .5f, endSlope = (after - from) * .5f, way = to - from;
  return from + slope * t + (way * 3 - slope * 2 - endSlope) * (t * t) + (slope + endSlope - way * 2) * (t * t * t);
}

}  // namespace Engine
