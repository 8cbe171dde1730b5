#include "activities/speaking/RegisterSpeaking.h"
#include "activities/speaking/film/VideoExpressionActivity.h"
#include "activities/speaking/film/VideoRecordActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterFilmTalk() { engine::RegisterClasses<VideoRecordActivity, VideoExpressionActivity>(); }
