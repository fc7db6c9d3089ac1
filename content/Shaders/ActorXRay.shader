shader "Qorwin/Actor/X-Ray"
// A spirit or a shadow of a player: seen through, and steeped in the colour of its glowing rim.
uniform vec3 _RimColor;
uniform float _RimRange, _RimScale, _Alpha;
void main() {
  vec3 body = Lit(Ambient(), 1.) * mix(vec3(1.12), _RimColor * 1.2, .3) + _RimColor * .08;
  Finish(mix(body, _RimColor, min(smoothstep(1. - _RimRange, 1.01, Edge()) * _RimScale, .85)), _Alpha);
}
