#include "lesson/strokes/SVGCharacterCreator.h"

#include "engine/assets/Template.h"
#include "engine/base/Log.h"
#include "lesson/strokes/CharacterRenderUtility.h"
#include "lesson/strokes/CharacterWritingStroke.h"

#include <charconv>
#include <stdexcept>

namespace ZM::LK::SVGCharacter {
namespace {

using engine::Color;
using engine::Include;
using engine::Ref;
using engine::SceneObject;
using engine::Task;

constexpr const char *kMaskRoot = "StrokeMaskRoot", *kMedianRoot = "StrokeMedianRoot";

/// Returns the strokes that a text such as "3，1" lists, in that order.
CharacterStrokes Subset(const CharacterStrokes& whole, std::string_view numbers) {
  if (numbers.empty()) return whole;
  auto part = std::make_shared<SVGCharacterData>();
  part->Character = whole->Character;
  part->StrokeNames = whole->StrokeNames;
  constexpr std::string_view wideComma = "，";
  for (std::string_view rest = numbers; !rest.empty();) {
    if (rest[0] == ',' || rest[0] == ' ' || rest.starts_with(wideComma)) {
      rest.remove_prefix(rest.starts_with(wideComma) ? wideComma.size() : 1);
      continue;
    }
    std::size_t number = 0;
    const char* end = std::from_chars(rest.data(), rest.data() + rest.size(), number).ptr;
    if (number < 1 || number > whole->Strokes.size()) {
      throw std::invalid_argument(fmt::format("{}: expected numbers of strokes from 1 to {}, got \"{}\"",
                                              whole->Character, whole->Strokes.size(), numbers));
    }
    part->Strokes.push_back(whole->Strokes[number - 1]);
    part->Medians.push_back(whole->Medians.at(number - 1));
    rest.remove_prefix(end - rest.data());
  }
  // All strokes, but in another order: their names no longer match.
  if (part->StrokeNames.size() == part->Strokes.size() && part->Strokes != whole->Strokes) part->StrokeNames.clear();
  return part;
}

}  // namespace

void SVGCharacterCreator::DispatchAwake(SceneObject& root) {
  for (SVGCharacterCreator* creator : root.GetAllBelow<SVGCharacterCreator>(Include::Inactive)) {
    if (creator->autoDisplay) creator->OnCreated();
  }
}

void SVGCharacterCreator::OnCreated() {
  if (std::exchange(waked, true)) return;
  if (autoDisplay) return Request(true).Forget();
  // A copy of a creator that has built its character already contains the strokes.
  const SceneObject* built = DisplayRoot().Find(kMaskRoot);
  if (!built || !strokeMaskList.empty()) return;
  for (StrokeShape* mask : built->GetAllBelow<StrokeShape>()) strokeMaskList.emplace_back(mask);
  UpdateCharacterColor(characterColor);
}

void SVGCharacterCreator::OnDestroyed() {
  for (const CharacterStrokes& strokes : std::exchange(unloadList, {})) SVGCharacterDataLoader::Release(strokes);
}

bool SVGCharacterCreator::IsSameVisual(const std::string& name, const std::string& strokes) const {
  return !loadedCharacter.empty() && loadedCharacter == name && customStrokes == strokes;
}

void SVGCharacterCreator::Setup(const CharacterStrokes& data, const std::string& strokes) {
  if (IsSameVisual(data->Character, strokes)) return;
  ++requests;
  autoDisplay = false;
  visualName = data->Character;
  customStrokes = strokes;
  loadedCharacter.clear();
  unloadList.push_back(data);

  const CharacterStrokes shown = Subset(data, strokes);
  Show(shown);
  loadedCharacter = visualName;
  const engine::TaskSource<CharacterStrokes> done;
  done.Finish(shown);
  showing = done.GetTask();
}

Task<CharacterStrokes> SVGCharacterCreator::Setup(const std::string& name, const std::string& strokes, bool queue) {
  if (IsSameVisual(name, strokes)) return showing;
  autoDisplay = false;
  visualName = name;
  customStrokes = strokes;
  return Request(queue);
}

Task<CharacterStrokes> SVGCharacterCreator::Setup(std::string name, std::vector<int> shownStrokes) {
  const Ref<SVGCharacterCreator> self = this;
  autoDisplay = false;
  visualName = std::move(name);
  const CharacterStrokes shown = co_await Request(false);
  for (int i = 0; self && shown && i < std::ssize(strokeMaskList); ++i) {
    strokeMaskList[i]->Object().SetActive(std::ranges::count(shownStrokes, i + 1) > 0);
  }
  co_return shown;
}

Task<CharacterStrokes> SVGCharacterCreator::Setup(const std::string& name, float overrideScale, Color character,
                                                  Color writing, const std::string& strokes, bool queue) {
  if (overrideScale > 0) customScale = overrideScale;
  characterColor = character;
  writingColor = writing;
  loadedCharacter.clear();
  return Setup(name, strokes, queue);
}

Task<CharacterStrokes> SVGCharacterCreator::Request(bool queue) { return showing = LoadAndShow(queue); }

/// Returns null if there is no name, or if a newer request came meanwhile or this object was destroyed.
Task<CharacterStrokes> SVGCharacterCreator::LoadAndShow(bool queue) {
  const Ref<SVGCharacterCreator> self = this;
  const int request = ++requests;
  const auto wanted = [&] { return self && !self->IsDestroyed() && self->requests == request; };
  loadedCharacter = visualName;
  if (visualName.empty()) co_return nullptr;
  try {
    const CharacterStrokes whole = co_await SVGCharacterDataLoader::Load(visualName, queue);
    if (!wanted()) {
      SVGCharacterDataLoader::Release(whole);
      co_return nullptr;
    }
    if (!whole) throw std::runtime_error(Object().Path() + ": there are no strokes of " + loadedCharacter);
    unloadList.push_back(whole);
    const CharacterStrokes shown = Subset(whole, customStrokes);
    Show(shown);
    co_return shown;
  } catch (...) {
    if (wanted()) loadedCharacter.clear();  // so that the next request tries again
    throw;
  }
}

void SVGCharacterCreator::Show(const CharacterStrokes& data) {
  const bool writing = displayType == DisplayType::Writing;
  if (data->Strokes.empty() || (writing && data->Medians.size() != data->Strokes.size())) {
    throw std::out_of_range(fmt::format("{}: expected strokes with a median each, got {} and {}", data->Character,
                                        data->Strokes.size(), data->Medians.size()));
  }
  colorTweener.Kill();
  writingStrokeList.clear();
  for (const char* name : {kMaskRoot, kMedianRoot}) {
    while (SceneObject* old = DisplayRoot().Find(name)) old->Destroy();
  }

  strokeMaskList = CharacterRenderUtility::GenerateCharacterMasks(*data, MakePattern(kMaskRoot, "StrokeMaskTemplate"),
                                                                  customScale, characterColor);
  if (targetMaterial) ChangeCharacterMaterial(*targetMaterial);
  if (writing) {
    writingStrokeList = CharacterRenderUtility::GenerateCharacterMedians(
        *data, MakePattern(kMedianRoot, "StrokeMedianTemplate"), customScale, writingColor);
    for (std::size_t i = 0; i < writingStrokeList.size(); ++i) {
      writingStrokeList[i]->Initialize(*strokeMaskList[i], characterColor);
    }
  } else {
    SetSortingOrder(sortingOrder);
  }
}

SceneObject& SVGCharacterCreator::MakePattern(const char* rootName, const char* pattern) {
  SceneObject& root = SceneObject::Make(rootName, &DisplayRoot());
  root.SetActive(showVisual);
  SceneObject& made = engine::Make(pattern, &root);
  root.ForEach([layer = DisplayRoot().layer](SceneObject& part) { part.layer = layer; });
  return made;
}

engine::Box SVGCharacterCreator::GetRendererBounds() const {
  engine::Box all;
  for (const Ref<StrokeShape>& mask : strokeMaskList) all.Add(mask->WorldBounds());
  return all.Empty() ? engine::Box::At({0, 0}, {0, 0}) : all;
}

void SVGCharacterCreator::ToggleVisual(bool show) {
  showVisual = show;
  for (const char* name : {kMaskRoot, kMedianRoot}) {
    if (SceneObject* root = DisplayRoot().Find(name)) root->SetActive(show);
  }
}

void SVGCharacterCreator::UpdateCharacterColor(Color color) {
  characterColor = color;
  for (const Ref<StrokeShape>& mask : strokeMaskList) mask->tint = color;
}

void SVGCharacterCreator::SetSortingOrder(int order) {
  sortingOrder = order;
  for (const Ref<StrokeShape>& mask : strokeMaskList) mask->order = order;
}

void SVGCharacterCreator::ChangeCharacterMaterial(engine::Material material, Color color) {
  targetMaterial = material;
  for (const Ref<StrokeShape>& mask : strokeMaskList) mask->material = material;
  UpdateCharacterColor(color);
}

void SVGCharacterCreator::SetStrokeColor(int index, Color color) {
  if (strokeMaskList.empty()) return;
  if (index < 0 || index >= std::ssize(strokeMaskList)) return engine::log::Error("Bex_给定笔画配置错误：{}", index);
  strokeMaskList[index]->tint = color;
}

engine::Tween SVGCharacterCreator::StartColorTweener(Color from, Color to, double seconds) {
  colorTweener.Kill();
  UpdateCharacterColor(from);
  return colorTweener = engine::Tween::Value(this, from, to, seconds, &SVGCharacterCreator::UpdateCharacterColor);
}

}  // namespace ZM::LK::SVGCharacter
