shader "Qorwin/Effect/Distort"
// Pushes what lies behind a sprite along the slopes of its cover. Unseen while no camera copies its picture.
uniform sampler2D _QorGrapTexture;
uniform highp vec2 _QorGrapScreenSize;
void main() {
  highp float cover = Base().a;
  highp vec2 push = vec2(dFdx(cover), dFdy(cover)) * _QorGrapScreenSize.y * .35;
  if (_QorGrapScreenSize.y == 0.) discard;
  vec3 behind = texture(_QorGrapTexture, (gl_FragCoord.xy + push) / _QorGrapScreenSize).rgb;
  Finish(vec4(behind, 1) * smoothstep(0., .1, cover));
}
