shader "Qorwin/Actor/Fade/ActorBrdf"
// An actor that comes or goes.
uniform float _FadeAlpha;
void main() { Finish(Lit(Ambient(), 1.), _FadeAlpha); }
