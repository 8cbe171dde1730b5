#include "activities/games/RegisterBoardGames.h"
#include "activities/games/book/EasterEggCrab.h"
#include "activities/games/book/PictureBookLoaderActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterBooks() {
  using namespace ZM::LK::LessonModulize;
  engine::RegisterClasses<DrawingMark, PageCurl, PictureBookTextPanel, PictureBookPage, PictureBookContent,
                          PictureBookLoaderActivity, EasterEggCrab>();
}
