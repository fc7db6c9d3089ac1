shader "Qorwin/Effect/EffectUnlitModelWithUVLight(Opaque)"
// A thing that takes no shade, with a band of light that wanders over it.
uniform highp float _Time;
void main() {
  Finish(Base() + .35 * smoothstep(.8, 1., sin(dot(Normal().xy, vec2(2, 3)) - _Time * 2.5)), 1.);
}
