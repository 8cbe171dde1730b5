#include "activities/games/book/EasterEggCrab.h"
#include "activities/games/book/PictureBookLoaderActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterBook() {
  using namespace Inkleaf;
  using namespace ZM::LK::LessonModulize;
  engine::RegisterClasses<DrawingMark, PageCurl, PictureBookTextPanel, PictureBookPage, PictureBookContent,
                          PictureBookLoaderActivity, EasterEggCrab>();
}
