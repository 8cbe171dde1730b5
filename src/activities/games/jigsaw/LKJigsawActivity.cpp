#include "activities/games/jigsaw/LKJigsawActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "lesson/chains/PlayChain.h"
#include "lesson/sound/ActivitySoundManager.h"

#include <fmt/format.h>

namespace Inkleaf::Activity::Jigsaw {

using namespace engine;

void LKJigsawActivity::Read(const JigsawGameModule& module) {
  const auto pieces = Pieces();
  const auto& pictures = module.itemSvgAssetList;
  if (pictures.size() < items.size() || pictures.size() > pieces.size()) {
    throw std::invalid_argument(fmt::format("{}: this jigsaw has {} to {} pieces, not {}", module.ActivityName(),
                                            items.size(), pieces.size(), pictures.size()));
  }
  if (module.correctCount > std::ssize(items)) {
    throw std::invalid_argument(fmt::format("{}: {} pieces are right in this jigsaw, not {}", module.ActivityName(),
                                            items.size(), module.correctCount));
  }
  poemText->SetText(TextOrWords(module.poemText, module.poemSound));
  VerseVoiceButton->SetSoundInfo(module.poemSound);
  FullJigsaw->picture = model->picture = module.finalFeedbackSvg;

  for (std::size_t i = 0; i < pieces.size(); ++i) {
    const PictureAsset picture = i < pictures.size() ? pictures[i] : PictureAsset();
    pieces[i]->Object().NeedBelow<Picture>().picture = picture;
    if (!picture && std::erase(jamItems, pieces[i])) pieces[i]->Object().SetActive(false);
  }
  LayoutItems();
}

void LKJigsawActivity::Initialize() {
  JigsawBoardActivity::Initialize();
  if (onAllDone) onAllDone->DoInitialize();
}

void LKJigsawActivity::StartPractice() {
  JigsawBoardActivity::StartPractice();
  Start(PlaySound());
}

Routine LKJigsawActivity::PlaySound() {
  co_await Seconds(ZM::LK::Core::ActivitySoundManager::Play(lessonModule->questionSound));
  VerseVoiceButton->PlaySound();
}

Routine LKJigsawActivity::PlayFeedback() { co_await ZM::LK::Core::PlayChain(onAllDone); }

}  // namespace Inkleaf::Activity::Jigsaw
