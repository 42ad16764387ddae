// worldsounds FOLDER    plays the music of the menus, the sounds of the interface and those of a match into
// WAV files
#include "Music.h"
#include "Stadium.h"
#include "ui/Playlist.h"

#include <iostream>

using namespace sounds;

namespace {

const Instrument ElectricPiano{{1, 0.28, 0.06, 0.12}, 0.006, 1.6, 0.3, 0.06, 0.3};
const Instrument Strings{{1, 0.5, 0.3, 0.16, 0.1, 0.05}, 0.5, 0, 0.9, 0.14, 0.45};
const Instrument Flute{{1, 0.12, 0.05}, 0.05, 0, 0.15, 0.04, 0.6};
const Instrument Bells{{1, 0.05, 0.22, 0, 0.08}, 0.003, 0.9, 0.5, 0.03, 0.6};
const Instrument Guitar{{1, 0.6, 0.35, 0.2, 0.12, 0.07}, 0.003, 0.5, 0.2, 0.05, 0.4};

// In the order of the playlist.
const Song Songs[] = {
    {82, "Dm7 G7 Cmaj7 Am7", "C D E G A", "x......x..x.....", "....x.......x...", "x.x.x.x.x.x.x.xx",
     ElectricPiano, Bells},
    {96, "D A Bm7 Gmaj7", "D E F# A B", "x.....x.x.......", "....x.......x..x", "x.xxx.x.x.xxx.x.",
     ElectricPiano, Guitar},
    {88, "Em7 Cmaj7 G D", "G A B D E", "x..x....x..x....", "....x.......x...", "..x...x...x...x.", Strings,
     Guitar},
    {74, "Fmaj7 Am7 Bbmaj7 C7", "F G A C D", "x.........x.....", "........x.......", "x...x...x...x...",
     Strings, Bells},
    {104, "Am7 Fmaj7 C G", "A C D E G", "x...x...x...x...", "....x.......x...", "..x...x...x...x.",
     ElectricPiano, Flute},
};

// Behind the scene at the end of a challenge, won or lost
const Song Farewell{66,
                    "Cmaj7 Em7 Fmaj7 G7",
                    "C D E G A",
                    "x...............",
                    "................",
                    "....x.......x...",
                    Strings,
                    Bells,
                    3};

void playInterface(const std::filesystem::path& folder) {
    const Instrument wood{{1, 0.3, 0.15}, 0.001, 0.02, 0.03, 0, 0.05};
    Recording button(0.15), drop(0.35);
    button.play(wood, 0, 0.05, 88, 1);
    button.save(folder / "button.wav", 0.08); // heard a thousand times an evening: no louder than the music
    drop.strike(Drum::Kick, 0, 0.8);
    drop.play(wood, 0, 0.06, 79, 1); // a phone can't play the drum
    drop.save(folder / "drop.wav", 0.23);
}

} // namespace

int main(int argc, char** argv) {
    if (argc != 2) {
        std::cerr << "usage: worldsounds FOLDER\n";
        return 2;
    }
    const std::filesystem::path folder = argv[1];
    std::filesystem::create_directories(folder);
    playInterface(folder);
    playMatch(folder / "match");
    for (auto entry = Playlist::songs.begin(); const Song& song : Songs) {
        const std::string name = entry++->Name();
        perform(name, song).save(folder / (name + ".wav"));
    }
    perform("challenge", Farewell).save(folder / "challenge.wav");
}
