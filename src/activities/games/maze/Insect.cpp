#include "activities/games/maze/Insect.h"

#include "activities/general/parts/QuestionCard.h"
#include "common/log/LKLogger.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze {

void Insect::SetConnected(bool now) {
  if (std::exchange(connected, now) == now) return;
  Inkleaf::LKLogger::Log((connected ? "OnInsectsConnected " : "OnInsectsDisconnected ") + Object().Name());
  ZM::LK::Core::ActivitySoundManager::Play(connected ? loveSound : sadSound);
  if (animator) animator->Trigger(connected ? "Love" : "Sad");
  if (love) connected ? love->Play(0) : love->Stop();
}

void LKInsect::SetData(const Inkleaf::ConnectGameLessonModule::SwipeMazeItemData& itemData) {
  const bool left = InsectID == 0;
  colorId = itemData.colorId;
  sound = left ? itemData.sound.leftSound : itemData.sound.rightSound;
  icon->picture = left ? itemData.icon.leftIcon : itemData.icon.rightIcon;
  text->SetText(icon->picture ? "" : Inkleaf::TextOrWords("", sound));
  if (!backgroundSvgAssets.empty()) background->picture = backgroundSvgAssets[colorId % backgroundSvgAssets.size()];
  if (!linePictures.empty()) neonLine->lineBody->picture = linePictures[colorId % linePictures.size()];
}

}  // namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze
