#pragma once

#include "speech/stars/KeywordHits.h"
#include "speech/stars/StarCallback.h"

namespace Inkleaf::VoiceStar {

/// 0 to 3 stars for the keywords that were heard and the seconds that the child spoke, by the rule that the first name
/// chooses, or else the second. Without a rule, or where the step doesn't listen for one of its keywords, 3.
int GetStarNum(StarCallback callbackType, StarCallback2 callbackType2, const KeywordHits& data, float readingTime);

}  // namespace Inkleaf::VoiceStar
