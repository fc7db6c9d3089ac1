shader "Qorwin/Actor/QorShaderCaster"
// Only the depth counts.
void main() { pixel = vec4(1); }
