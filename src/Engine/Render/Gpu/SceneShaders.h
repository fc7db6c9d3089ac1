// What the engine puts before the text of a .shader file, for each of the three things that one can draw; and the
// plain look of each. Models and quads come in the camera's space, which looks along +z.
#pragma once

namespace Engine::SceneShaders {

// Each vertex follows one bone, chosen by look.x. The position goes in with w 1 and takes the
// bone's shift; the normal goes in with w 0 and doesn't. Where look.y is above 0, the vertex
// belongs to the outline: it moves along its normal in x and y, and 1.5 times as far along +z,
// away from the camera. The 1e-5 keeps normalize from a zero vector when a normal points straight
// along the view. vIsBody is 1 where look.y is 0. Glow and gloss come as 0 to 255 and leave as 0
// to 1.
inline constexpr char kModelVertex[] = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 color;
layout(location = 4) in vec4 look;  // bone, line, glow, gloss
uniform mat4x3 bones[20];
uniform mat4 projection;
uniform mat4x3 viewToWorld;
uniform vec4 show_engine_SHAr, show_engine_SHAg, show_engine_SHAb;
uniform vec4 show_engine_SHBr, show_engine_SHBg, show_engine_SHBb, show_engine_SHC;
uniform float atlasScale;
uniform float lineStep;
out vec4 vColor;
out vec4 vUvLook;
out vec3 vNormal;
out vec3 vPoint;
out vec3 vAmbient;
flat out float vIsBody;
invariant gl_Position;  // in all forms of a shader, since they share depths

// The ambient light's spherical harmonics, in their usual seven vectors.
vec3 AmbientFrom(vec4 n) {
  vec4 squares = n.xyzz * n.yzzx;
  return n * mat3x4(show_engine_SHAr, show_engine_SHAg, show_engine_SHAb) +
         squares * mat3x4(show_engine_SHBr, show_engine_SHBg, show_engine_SHBb) +
         show_engine_SHC.rgb * (n.x * n.x - n.y * n.y);
}

void main() {
  mat4x3 bone = bones[int(look.x)];
  vPoint = bone * vec4(position, 1);
  vNormal = bone * vec4(normal, 0);
  // The outline is an inside-out copy, widened on the screen and set back a little so that seams stay clean.
  vPoint += vec3(normalize(vNormal.xy + 1e-5), 1.5) * look.y * lineStep;
  gl_Position = projection * vec4(vPoint, 1);
  vAmbient = AmbientFrom(vec4(normalize(viewToWorld * vec4(vNormal, 0)), 1));
  vIsBody = step(look.y, 0.);
  vColor = color;
  vUvLook = vec4(uv.x, uv.y * atlasScale, look.zw / 255.);
})";

// A main that uses this ends in Finish, which fills both targets and multiplies the colour by
// alpha. Edge is 0 where the surface faces the camera (normal z of -1) and 1 where it is seen side
// on. OUTLINE sets Glow to 1, so Lit returns the bare base colour, and IsBody to 0, so there is
// neither highlight nor luminance. In Lit, a surface square to the light has lit .66 + .4 = 1.06;
// one turned away has 0 and mixes in no sun. Base adds the decal without multiplying by its alpha,
// so the atlas must hold colours already multiplied.
inline constexpr char kModelPrelude[] = R"(
uniform sampler2D atlas;
uniform vec3 sun, shade, rim;
uniform highp vec3 toLight;
uniform highp mat4x3 viewToWorld;
uniform vec4 tint;  // alpha: how grey
uniform float opacity;
uniform float HIGHLIGHT_ON, _HighLightBias;
uniform vec3 _HighLightColor;
uniform samplerCube _EnvCube;
uniform float _EnvCubeScale;
in vec4 vColor;
in highp vec4 vUvLook;
in highp vec3 vNormal;
in highp vec3 vPoint;
in vec3 vAmbient;
flat in float vIsBody;
layout(location = 0) out vec4 pixel;
layout(location = 1) out vec4 luminance;

highp vec3 Normal() { return normalize(vNormal); }
highp vec3 WorldPoint() { return viewToWorld * vec4(vPoint, 1); }
highp float Edge() { return clamp(1. + Normal().z, 0., 1.); }
#ifdef OUTLINE
float IsBody() { return 0.; }
float Glow() { return 1.; }
#else
float IsBody() { return vIsBody; }
float Glow() { return vUvLook.z; }
#endif
#if defined(OUTLINE) || defined(PLAIN)
float Gloss() { return 0.; }
vec3 Base() { return vColor.rgb; }
#else
float Gloss() { return vUvLook.w; }
vec3 Base() {
  vec4 decal = texture(atlas, vUvLook.xy) * vColor.a;
  return vColor.rgb * (1. - decal.a) + decal.rgb;
}
#endif

// What the shade is multiplied by: white until an environment light has been applied.
vec3 Ambient() { return vAmbient; }
vec3 Reflection() { return texture(_EnvCube, reflect(vec3(0, 0, 1), Normal())).rgb * _EnvCubeScale * Gloss(); }

vec3 Lit(vec3 ambient, float sunShare) {
  highp vec3 n = Normal();
  vec3 base = Base();
  highp float facing = dot(n, toLight);
  float lit = smoothstep(.2, .34, facing) * .66 + clamp(facing, 0., 1.) * .4;
  vec3 color = base * mix(shade * ambient * (.72 + .28 * base), sun, lit * sunShare);
  color += rim * smoothstep(.45, .75, Edge()) * clamp(n.x * .8 + n.y * .3, 0., 1.) * .55;
  color += Gloss() * smoothstep(.955, .975, dot(n, vec3(-.33, .5, -.8)));
  return mix(color, base, Glow());
}

void Finish(vec3 color, float alpha) {
  color = mix(color, vec3(dot(color, vec3(.276, .543, .101))), tint.a) * tint.rgb;
  color += HIGHLIGHT_ON * _HighLightColor * clamp(Edge() - _HighLightBias, 0., IsBody());
  pixel = vec4(min(color, 1.), 1) * alpha * opacity;
  luminance = vec4(vec3(Glow() * IsBody()), 1) * pixel.a;
}
)";
// White ambient light and a full share of sun: vAmbient has no effect on this look.
inline constexpr char kPlainModel[] = "void main() { Finish(Lit(vec3(1), 1.), 1.); }";

// Positions are in the camera's space already, so only the projection is applied.
inline constexpr char kQuadVertex[] = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
uniform mat4 projection;
uniform float atlasScale;  // 1 for any other picture
out vec2 vUv;
out vec4 vColor;
void main() {
  gl_Position = projection * vec4(position, 1);
  vUv = vec2(uv.x, uv.y * atlasScale);
  vColor = color;
})";

// Unlike the Finish for models, this one writes the colour as given, without multiplying it by
// alpha. The three luminance weights add up to 1, so opaque white gives 1; with MATTE at 1 the
// luminance is 0 but keeps its alpha.
inline constexpr char kQuadPrelude[] = R"(
uniform sampler2D atlas;
uniform float MATTE;  // it never blooms
in highp vec2 vUv;
in vec4 vColor;
layout(location = 0) out vec4 pixel;
layout(location = 1) out vec4 luminance;

vec4 Base() { return texture(atlas, vUv) * vColor; }

void Finish(vec4 color) {
  pixel = color;
  luminance = vec4(vec3(dot(color.rgb, vec3(.3, .59, .11)) * (1. - MATTE)), color.a);
}
)";
inline constexpr char kPlainQuad[] = "void main() { Finish(Base()); }";

// One triangle that covers the target.
inline constexpr char kScreenVertex[] = R"(
out vec2 vUv;
void main() {
  vUv = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.;
  gl_Position = vec4(vUv * 2. - 1., 0, 1);
})";

// vUv comes from the covering triangle, whose corners have (0, 0), (2, 0) and (0, 2) and lie at
// (-1, -1), (3, -1) and (-1, 3). Within the target it therefore runs from 0 to 1.
inline constexpr char kScreenPrelude[] = R"(
uniform sampler2D _MainTex;
in highp vec2 vUv;
out vec4 pixel;
)";
inline constexpr char kPlainScreen[] = "void main() { pixel = texture(_MainTex, vUv); }";

}  // namespace Engine::SceneShaders
