shader "Qorwin/Actor/Show/ActorBrdf_NoShadow"
// An actor in a window, whose metal and hair mirror the surroundings.
void main() { Finish(Lit(Ambient(), 1.) + Reflection(), 1.); }
