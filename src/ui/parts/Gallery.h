// Shows the common pieces of the kit with sample content, for those who draw screens: ./play gallery
#pragma once

namespace ui {
void openGallery();
}
