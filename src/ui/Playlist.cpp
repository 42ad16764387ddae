#include "ui/Playlist.h"

const std::vector<Playlist::Song> Playlist::songs = {
    {"Third Stand Choir", "Second Leg", ""}, {"Third Stand Choir", "Kick-Off", ""},
    {"Velvet Terrace", "Away Days", ""},     {"Velvet Terrace", "Long Way Home", ""},
    {"Paper Floodlights", "Full Time", ""},
};
