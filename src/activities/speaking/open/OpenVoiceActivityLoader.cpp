#include "activities/speaking/open/OpenVoiceActivityLoader.h"

#include "activities/speaking/open/NewOpenVoiceActivity.h"
#include "lesson/stage/background/PracticeBackgroundUtils.h"

namespace Inkleaf {

using ZM::LK::Core::PracticeBackgroundUtils;

void OpenVoiceActivityLoader::Load() {
  ActivityLoader::Load();
  auto* practice = dynamic_cast<PracticeActivity*>(activity.Get());
  if (auto* byKeys = dynamic_cast<OpenVoiceActivity*>(practice)) {
    byKeys->Setup(*this);
  } else if (auto* byItself = dynamic_cast<NewOpenVoiceActivity*>(practice)) {
    byItself->Setup(*this);
    if (const auto* own = Object().Get<BraeTempKeywords>()) {
      byItself->Object().Add<BraeTempKeywords>().Keywords = own->Keywords;
    }
  } else {
    return;
  }
  practice->Object().SetAsFirstSibling();
  if (const auto* wish = Object().Get<PracticeBackgroundUtils>()) {
    practice->Object().Add<PracticeBackgroundUtils>().CopyValue(*wish);
  }
  practice->doReward = doReward;
  practice->FinishWithTransitionIn = FinishWithTransitionIn;
  practice->playContentIn = playContentIn;
  practice->playContentOut = playContentOut;
  practice->onStartPractice = onStartPractice;
  practice->onEndPractice = onEndPractice;
}

}  // namespace Inkleaf
