#include "activities/speaking/film/VideoExpressionActivity.h"
#include "activities/speaking/film/VideoRecordActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterSpeakingFilm() {
  using namespace Inkleaf;
  engine::RegisterClasses<VideoRecordActivity, VideoExpressionActivity>();
}
