shader "Qorwin/PostProcess/Bloom"
// Pass 1 finds what the luminance marks as shining, 2 and 3 spread it, 0 lays it over the picture and 6 shows it alone.
uniform highp vec4 _Parameter;  // spread in texels, nothing, threshold, intensity
uniform sampler2D _LumTex, _Bloom;

vec3 Shining(highp vec2 uv) {
  vec3 color = texture(_MainTex, uv).rgb;
  return color * max(texture(_LumTex, uv).r - _Parameter.z, 0.) / max(1. - _Parameter.z, .01);
}

vec4 Spread(highp vec2 direction) {
  highp vec2 texel = direction * _Parameter.x / vec2(textureSize(_MainTex, 0));
  vec4 sum = vec4(0);
  for (float i = -3.; i <= 3.; ++i) sum += texture(_MainTex, vUv + texel * i) * (4. - abs(i));
  return sum / 16.;
}

pass 0
// Screened, not added, or it would burn our bright floors out.
void main() {
  vec3 glow = min(texture(_Bloom, vUv).rgb * _Parameter.w, 1.);
  pixel = vec4(mix(texture(_MainTex, vUv).rgb, vec3(1), glow), 1);
}

pass 1
void main() {
  highp vec2 quarter = fwidth(vUv) / 4., other = vec2(quarter.x, -quarter.y);
  pixel = vec4((Shining(vUv + quarter) + Shining(vUv - quarter) + Shining(vUv + other) + Shining(vUv - other)) / 4., 1);
}

pass 2
void main() { pixel = Spread(vec2(0, 1)); }

pass 3
void main() { pixel = Spread(vec2(1, 0)); }

pass 6
void main() { pixel = vec4(texture(_Bloom, vUv).rgb * _Parameter.w, 1); }
