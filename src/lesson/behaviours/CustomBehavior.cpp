#include "lesson/behaviours/CustomBehavior.h"

#include "common/log/LKLogger.h"
#include "common/timing/Later.h"
#include "engine/animation/Animator.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/fields/Enum.h"
#include "engine/stage/Graphic.h"
#include "engine/stage/Groups.h"
#include "lesson/language/RegularExpressionHelper.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/LessonUtils.h"

#include <ranges>
#include <sstream>

namespace ZM::LK::Lesson {

using engine::SceneObject;
using engine::Tween;
using Type = CustomActionType;

namespace {

float Number(const std::string& param, std::size_t index, float otherwise) {
  const std::vector<float> numbers = Core::RegularExpressionHelper::GetFloatArray(param);
  return index < numbers.size() ? numbers[index] : otherwise;
}

std::string FirstWord(const std::string& param) {
  const std::vector<std::string> words = Core::RegularExpressionHelper::GetEnglishArray(param);
  return words.empty() ? "" : engine::utf8::Lowered(words.front());
}

void Poof(SceneObject& target, const std::string& word) {
  if (word == "show" || word == "hide") {
    const bool shown = target.IsActiveInScene() && target.transform.LocalScale() != glm::vec3(0);
    if (shown == (word == "show")) return;
    target.SetActive(!shown);
  }
  if (auto* stage = Core::LessonUtils::Instance()) stage->PlaySmokeEffectAt(target.transform.Position());
}

void PlayAnimation(SceneObject& target, const std::string& name) {
  if (auto* frames = target.Get<Core::SVGAnimatorBase>()) frames->Play(name);
  if (auto* animator = target.Get<engine::Animator>()) animator->Play(name, 0);
  if (auto* holder = target.Get<Core::LessonAnimalHolder>()) holder->PlayAnimalAnimation(name);
}

void PlayHostAnimation(const CustomAction& action) {
  const Core::LessonUtils* stage = Core::LessonUtils::Instance();
  if (!stage) return;
  std::string name, fade, side;
  std::istringstream(action.Param) >> name >> fade >> side;
  const auto& host = action.ActionType == Type::PlayZumoAnimation ? stage->zumoHolder : stage->fennoHolder;
  host->LoadAnimal();
  host->PlayAnimalAnimation(name, Number(fade, 0, 0.1f),
                            engine::EnumFromName<Core::HolderState>(side).value_or(Core::HolderState::Right));
}

/// Returns the tween to wait for, if there is one.
Tween WorkOn(SceneObject& target, const CustomAction& action) {
  const float value = Number(action.Param, 0, 0), seconds = Number(action.Param, 1, 0.5f);
  const auto recorded = [&target](Tween tween) {
    Utils::TweenerDestroyHelper::Record(target, tween);
    return tween;
  };
  switch (action.ActionType) {
    case Type::Poof: Poof(target, FirstWord(action.Param)); break;
    case Type::SetActive: target.SetActive(FirstWord(action.Param) == "true"); break;
    case Type::RotateZAxisAdd: recorded(Tween::TurnBy(target, {0, 0, value}, seconds)); break;
    case Type::RotateXTo: recorded(Tween::TurnLocal(target, {value, 0, 0}, seconds)); break;
    case Type::RotateYTo: recorded(Tween::TurnLocal(target, {0, value, 0}, seconds)); break;
    case Type::RotateZTo: recorded(Tween::TurnLocal(target, {0, 0, value}, seconds)); break;
    case Type::ScaleXY: return recorded(Tween::Scale(target, {value, value, 1}, seconds));
    case Type::ScaleX: return recorded(Tween::Scale(target, engine::Axis::X, value, seconds));
    case Type::ScaleY: return recorded(Tween::Scale(target, engine::Axis::Y, value, seconds));
    case Type::MoveTo:
      if (!action.Target2) break;
      return recorded(Tween::Move(target, action.Target2->transform.Position(), Number(action.Param, 0, 0.5f)));
    case Type::ChangeAlpha:
      if (auto* graphic = target.Get<engine::Graphic>()) return recorded(Tween::Fade(*graphic, value, seconds));
      break;
    case Type::PlayAnimation: PlayAnimation(target, action.Param); break;
    case Type::SetSorting:
      if (auto* group = target.Get<engine::SortingGroup>()) group->order = static_cast<int>(value);
      break;
    case Type::SvgAnimatorNextFrame: {
      auto& frames = target.Need<Core::SVGAnimatorBase>();
      if (action.Param.empty()) {
        frames.GotoNextFrame();
      } else {
        frames.GotoNextFrame(action.Param);
      }
      break;
    }
    default: break;
  }
  return {};
}

}  // namespace

std::vector<std::string> CustomBehavior::GetParamArrForActionType(Type type) {
  switch (type) {
    case Type::None:
    case Type::ChangeBackground: return {};
    case Type::MoveTo: return {"Target", "Target2", "Param"};
    case Type::RefAction: return {"RefAction"};
    case Type::PlaySound: return {"TheSoundInfo"};
    case Type::PlayZumoAnimation:
    case Type::PlayFennoAnimation: return {"Param"};
    default: break;
  }
  if (std::ranges::count(engine::EnumValues<Type>(), type) == 0) return {};
  return {"Target", "Param"};
}

void CustomBehavior::DoInitialize() {
  if (initialized) return;
  InteractBehaviourTrigger::DoInitialize();
  for (const CustomAction& action : ActionList | std::views::reverse) {
    if (action.ActionType == Type::RefAction && action.RefAction) action.RefAction->DoInitialize();
  }
}

void CustomBehavior::DoMyInteractLogic() {
  leftActionCount = static_cast<int>(ActionList.size());
  if (ActionList.empty()) return DoMyInteractFinish();
  // Not started on its own object, because an action may hide that object.
  for (const CustomAction& action : ActionList) Inkleaf::DelayInvoker::Instance().Start(Run(action));
}

engine::Routine CustomBehavior::Run(CustomAction action) {
  if (action.Delay > 0) co_await engine::Seconds(action.Delay);
  if (action.ActionType == Type::RefAction) {
    Await(action.RefAction, engine::Bind(this, &CustomBehavior::OnActionDone));
    co_return;
  }
  try {
    co_await Perform(action);
  } catch (...) {
    engine::ReportError(this);
  }
  OnActionDone();
}

engine::Routine CustomBehavior::Perform(CustomAction action) {
  if (action.ActionType == Type::PlayZumoAnimation || action.ActionType == Type::PlayFennoAnimation) {
    PlayHostAnimation(action);
  } else if (action.ActionType == Type::PlaySound) {
    if (const double length = PlaySound(action.TheSoundInfo); length > 0) co_await engine::Seconds(length);
  } else if (action.Target) {
    if (const Tween tween = WorkOn(*action.Target, action)) co_await tween;
  }
}

double CustomBehavior::PlaySound(const engine::Asset<ZMCommon::SoundInfo>& sound) const {
  if (!sound) Inkleaf::LKLogger::LogError("SoundInfo is null in CustomBehavior on" + Object().Name());
  return Core::ActivitySoundManager::Play(sound);
}

void CustomBehavior::OnActionDone() {
  if (--leftActionCount == 0) DoMyInteractFinish();
}

}  // namespace ZM::LK::Lesson
