shader "Qorwin/Actor/ActorBrdf"
// An actor in battle.
void main() { Finish(Lit(Ambient(), 1.), 1.); }
