// make-sounds FILE.snd FOLDER: writes every sound of the file into the folder, as NAME.ogg.
#include <iostream>

#include "Engine/Io/Files.h"
#include "Engine/Sound/VorbisSound.h"
#include "sounds/Synth.h"

int main(int argc, char** argv) {
  if (argc != 3) {
    std::cerr << "usage: make-sounds FILE.snd FOLDER\n";
    return 2;
  }
  try {
    for (const auto& [name, clip] : Synth::Synthesise(argv[1], AsText(Engine::Files::Read(argv[1])))) {
      Engine::Files::Write(std::string(argv[2]) + "/" + name + ".ogg", Engine::EncodeVorbis(clip));
    }
    return 0;
  } catch (const std::exception& error) {
    std::cerr << "error: " << error.what() << '\n';
    return 1;
  }
}
