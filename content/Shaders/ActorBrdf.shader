shader "Qorwin/Actor/ActorBrdf"
// An actor in battle.
uniform float _Presence;
void main() { Finish(Lit(Ambient(), 1.), _Presence); }
