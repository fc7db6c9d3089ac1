shader "Qorwin/Effect/EffectUnlitModelWithAdditive(Opaque)"
// A thing that shines of itself, most at its edges.
void main() { Finish(Base() * (1. + Edge() * .6), 1.); }
