// The shaders of a draw list. One of BOX, GLYPH and PICTURE is defined, or none for a batch that mixes them, LOOK for a
// grey, round or partly filled graphic, and SOFT for one at the soft edge of its clip: a software rasteriser pays for
// every branch, taken or not.
#pragma once

#include "Engine/Render/DrawList.h"

namespace Engine {

// In place of a box: a radius below 0 tells the shader that mixes all what the vertex belongs to.
inline BoxShape MarkOf(Paint paint) { return {.radius = -static_cast<float>(paint)}; }

inline constexpr char kDrawListVertexShader[] = R"(
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 uv0;
layout(location = 2) in vec2 uv1;
layout(location = 3) in vec4 color;
layout(location = 4) in vec2 halfSize;
layout(location = 5) in vec3 radiusBorderSoftness;
layout(location = 6) in vec4 borderColor;
uniform vec2 screenSize;
out vec2 uv;
out vec2 place;
out vec4 fill;
flat out vec2 boxHalfSize;
flat out vec3 boxEdge;
flat out vec4 boxBorder;

void main() {
  uv = uv0;
  place = uv1;
  fill = color;
  boxHalfSize = halfSize;
  boxEdge = radiusBorderSoftness;
  boxBorder = borderColor;
  gl_Position = vec4(position / screenSize * 2.0 - 1.0, 0.0, 1.0);
}
)";

inline constexpr char kDrawListFragmentShader[] = R"(
in highp vec2 uv;
in highp vec2 place;
in vec4 fill;
flat in highp vec2 boxHalfSize;
flat in highp vec3 boxEdge;
flat in vec4 boxBorder;
uniform sampler2D glyphs;
uniform sampler2D picture;
// Grey, circle, fill method and fill amount.
uniform highp vec4 look;
// Left, bottom, right and top.
uniform highp vec4 clipEdges;
uniform highp vec4 softness;
out vec4 result;

vec4 Premultiplied(vec4 color) { return vec4(color.rgb, 1.0) * color.a; }

// Lengths are pixels here.
vec4 Box() {
  highp float radius = min(boxEdge.x, min(boxHalfSize.x, boxHalfSize.y));
  highp vec2 corner = abs(uv) - boxHalfSize + radius;
  highp float outside = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - radius;
  highp float softness = boxEdge.z;
  float cover = softness > 0.0 ? 1.0 - smoothstep(-softness, softness, outside) : clamp(0.5 - outside, 0.0, 1.0);
  float border = boxEdge.y > 0.0 ? clamp(outside + boxEdge.y + 0.5, 0.0, 1.0) : 0.0;
  return Premultiplied(mix(fill, boxBorder, border)) * cover;
}

vec4 WithLook(vec4 color) {
  highp vec2 fromCentre = place - 0.5;
  highp float turn = fract(atan(fromCentre.x, fromCentre.y) / 6.2831853);
  highp float progress[6] = float[](place.x, 1.0 - place.x, place.y, 1.0 - place.y, turn, 1.0 - turn);
  float filled = look.w >= 1.0 || progress[int(look.z)] < look.w ? 1.0 : 0.0;
  highp float radius = length(fromCentre);
  float inCircle = clamp((0.5 - radius) / max(fwidth(radius), 1e-5), 0.0, 1.0);
  color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.276, 0.543, 0.101))), look.x);
  return color * filled * mix(1.0, inCircle, look.y);
}

void main() {
#if defined(BOX)
  result = Box();
#elif defined(GLYPH)
  result = Premultiplied(fill) * texture(glyphs, uv).r;
#elif defined(PICTURE)
  result = Premultiplied(fill) * texture(picture, uv);
#else
  // See MarkOf.
  if (boxEdge.x > -0.5) {
    result = Box();
  } else if (boxEdge.x > -1.5) {
    result = Premultiplied(fill) * textureLod(glyphs, uv, 0.0).r;
  } else {
    result = Premultiplied(fill) * textureLod(picture, uv, 0.0);
  }
#endif
#ifdef LOOK
  result = WithLook(result);
#endif
#ifdef SOFT
  vec4 shown = clamp(vec4(gl_FragCoord.xy - clipEdges.xy, clipEdges.zw - gl_FragCoord.xy) / softness, 0.0, 1.0);
  result *= shown.x * shown.y * shown.z * shown.w;
#endif
}
)";

}  // namespace Engine
