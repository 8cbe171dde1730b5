#pragma once

#include "speech/stars/KeywordHits.h"
#include "speech/stars/StarCallback.h"

namespace Inkleaf::VoiceStar {

/// Returns 0 to 3 stars for the keywords that were heard and the speaking time in seconds. Uses the first name's rule,
/// or else the second's. Returns 3 if there is no rule, or if the rule uses a keyword that the step doesn't have.
int GetStarNum(StarCallback callbackType, StarCallback2 callbackType2, const KeywordHits& data, float readingTime);

}  // namespace Inkleaf::VoiceStar
