#include "activities/games/jigsaw/JigsawActivity.h"
#include "activities/games/jigsaw/LKJigsawActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterJigsaw() {
  using namespace Inkleaf;
  using namespace Activity::Jigsaw;
  engine::RegisterClasses<LKJigsawItem, LKJigsawArea, LKJigsawActivity, ZM::LK::LessonModulize::JigsawActivity>();
}
