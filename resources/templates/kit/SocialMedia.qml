import QtQuick
import theme

// The game's pages on the web, as far as they have an address
Grid {
    component Page: Button { property string page; width: Theme.touch; path: "SocialMedia/" + page }
    columns: 1
    spacing: 8
    Page { page: "facebook"; icon: "icons/thumb" }
    Page { page: "twitter"; icon: "icons/message" }
    Page { page: "instagram"; icon: "icons/camera" }
    Page { page: "youtube"; icon: "icons/play" }
    Page { page: "wiki"; icon: "icons/book" }
}
