shader "Qorwin/Actor/X-Ray"
// A spirit or a shadow of a player: seen through, and steeped in the colour of its glowing rim. A faint one is little
// more than that rim.
uniform vec3 _RimColor;
uniform float _RimRange, _RimScale, _Alpha, _Presence, _Faintness;
void main() {
  vec3 body = Lit(Ambient(), 1.) * mix(vec3(1.12), _RimColor * 1.2, .3) + _RimColor * .08;
  float edge = smoothstep(1. - _RimRange, 1.01, Edge());
  Finish(mix(body, _RimColor, min(edge * _RimScale, .85)), _Alpha * _Presence * mix(1., .16 + .32 * edge, _Faintness));
}
