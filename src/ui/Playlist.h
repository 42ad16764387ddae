// The music of the menus and who plays it, as the credits name them.
#pragma once

#include <string>
#include <vector>

namespace Playlist {
struct Song {
    std::string bandName, trackName;
    std::string spotifyURL; // the band's page, if there is one

    std::string Name() const { return bandName + " - " + trackName; }
};
extern const std::vector<Song> songs;
} // namespace Playlist
