shader "Qorwin/PostProcess/SuperBlurPostEffect"
// A pair of passes, across and upwards, for each of the three kernels.
uniform highp float _Radius;

vec4 Blurred(highp vec2 direction, float reach) {
  highp vec2 texel = direction * (1. + _Radius) / vec2(textureSize(_MainTex, 0));
  vec4 sum = vec4(0);
  for (float i = -reach; i <= reach; ++i) sum += texture(_MainTex, vUv + texel * i) * (reach + 1. - abs(i));
  return sum / ((reach + 1.) * (reach + 1.));
}

pass 1
void main() { pixel = Blurred(vec2(1, 0), 1.); }

pass 2
void main() { pixel = Blurred(vec2(0, 1), 1.); }

pass 3
void main() { pixel = Blurred(vec2(1, 0), 2.); }

pass 4
void main() { pixel = Blurred(vec2(0, 1), 2.); }

pass 5
void main() { pixel = Blurred(vec2(1, 0), 4.); }

pass 6
void main() { pixel = Blurred(vec2(0, 1), 4.); }
