shader "Qorwin/Actor/Show/ActorBrdf"
// An actor in a window who also takes the shadow caster's shadow.
uniform highp sampler2D _QorShadowTex;
uniform highp mat4 _QorShadowMatrix;
uniform highp float _QorShadowIntensity, _QorShadowBias;
void main() {
  highp vec3 seen = (_QorShadowMatrix * vec4(WorldPoint(), 1)).xyz;
  float isReached = step(seen.z - _QorShadowBias, texture(_QorShadowTex, seen.xy).r);
  Finish(Lit(Ambient(), mix(_QorShadowIntensity, 1., isReached)) + Reflection(), 1.);
}
