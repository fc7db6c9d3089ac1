shader "Qorwin/Actor/X-Ray"
// A spirit or a shadow of a player: seen through, and steeped in the colour of its glowing rim.
uniform vec3 _RimColor;
uniform float _RimRange, _RimScale, _Alpha;
void main() {
  vec3 lit = Lit(Ambient(), 1.);
  // Skin, hair and robe alike become shades of the one colour.
  float light = dot(lit, vec3(.3, .55, .15));
  vec3 body = mix(lit, mix(_RimColor, vec3(1), light) * mix(.78, 1.04, light), .8);
  float edge = smoothstep(1. - _RimRange, 1.01, Edge());
  Finish(mix(body, _RimColor, min(edge * _RimScale, .85)), mix(_Alpha, 1., edge * .6));
}
