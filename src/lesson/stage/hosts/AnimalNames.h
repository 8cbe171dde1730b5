#pragma once

#include "engine/base/Random.h"
#include "engine/fields/Describe.h"

#include <string>

namespace ZM::LK::Core {

/// The characters of the lessons. Each has a template of the same name in Lesson/Animals/.
enum class LessonAnimalType {
  Zumoko,
  Fenno,
  Brum,
  Quonka,
  FennoCrawl,
  Fenwy,
  Zet,
  Tiyo,
  Kavo,
  Tamblo,
  Orvik,
  Wisp,
  Drubbo,
  FennoBubble,
  TiyoMicrophone,
  None = 9999
};
ENGINE_DESCRIBE_ENUM(LessonAnimalType, Zumoko, Fenno, Brum, Quonka, FennoCrawl, Fenwy, Zet, Tiyo, Kavo, Tamblo, Orvik,
                     Wisp, Drubbo, FennoBubble, TiyoMicrophone, None)

/// Where a host comes onto the stage.
enum class HolderState { Left, Middle, Right };
ENGINE_DESCRIBE_ENUM(HolderState, Left, Middle, Right)

enum class AnimalSlotType { Hat, LeftHand, RightHand, LeftEye, RightEye, LeftFoot, RightFoot, Mouth };
ENGINE_DESCRIBE_ENUM(AnimalSlotType, Hat, LeftHand, RightHand, LeftEye, RightEye, LeftFoot, RightFoot, Mouth)

enum class AnimalToneType { Hi, Yeah, Confused };
ENGINE_DESCRIBE_ENUM(AnimalToneType, Hi, Yeah, Confused)

/// The animations that all characters have.
namespace AnimalGeneralAnimation {
inline constexpr const char* Ask = "Ask";
inline constexpr const char* Comfort = "Comfort";
inline constexpr const char* Confuse = "Confuse";
inline constexpr const char* Greet = "Greet";
inline constexpr const char* Happy = "Happy";
inline constexpr const char* HighFive = "HighFive";
inline constexpr const char* Idle = "Idle";
inline constexpr const char* JumpIn = "JumpIn";
inline constexpr const char* JumpOut = "JumpOut";
inline constexpr const char* Point = "Point";
inline constexpr const char* Wave = "Wave";
inline constexpr const char* WaveBye = "WaveBye";
inline constexpr const char* Hear = "Hear";
// These return one of several names at random.
inline std::string Congratulate() { return "Congratulate" + std::to_string(engine::Random::Int(1, 4)); }
inline std::string Waiting() { return "Waiting" + std::to_string(engine::Random::Int(1, 3)); }

inline constexpr int BaseLayer = 0;
inline constexpr int CloseUpLayer = 1;
}  // namespace AnimalGeneralAnimation

namespace FennoAnimation {
inline constexpr const char* Congratulate = "Congratulate1";
}

}  // namespace ZM::LK::Core
