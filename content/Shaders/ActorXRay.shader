shader "Qorwin/Actor/X-Ray"
// A spirit or a shadow of a player: seen through, with a glowing rim.
uniform vec3 _RimColor;
uniform float _RimRange, _RimScale, _Alpha;
void main() {
  Finish(Lit(Ambient(), 1.) + _RimColor * _RimScale * smoothstep(1. - _RimRange, 1.01, Edge()), _Alpha);
}
