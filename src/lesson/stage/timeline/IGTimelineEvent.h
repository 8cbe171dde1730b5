#pragma once

#include "engine/fields/Describe.h"

namespace ZM::LK::Core {

/// The events that a timeline can send to the stage. Receivers get the name of the enumerator.
enum class IGTimelineEvent {
  PlaySound = 0,
  PlayZumoAnimation = 1,
  PlayFennoAnimation = 2,
  ChangeAlpha = 3,
  ChangeBackground = 4,
  MoveCamera = 7,
  MoveTeachingBoard = 10,
  TakePhoto = 11,
  PlayShutterEffect = 12,
  ChangeBackgroundLerp = 13,
  ShowDarkMash = 14,
  SwapTeachingBoardPage = 15,
  ShakeCamera = 16,
  StopSound = 17,
  Other = -1
};
ENGINE_DESCRIBE_ENUM(IGTimelineEvent, PlaySound, PlayZumoAnimation, PlayFennoAnimation, ChangeAlpha, ChangeBackground,
                     MoveCamera, MoveTeachingBoard, TakePhoto, PlayShutterEffect, ChangeBackgroundLerp, ShowDarkMash,
                     SwapTeachingBoardPage, ShakeCamera, StopSound, Other)

}  // namespace ZM::LK::Core
