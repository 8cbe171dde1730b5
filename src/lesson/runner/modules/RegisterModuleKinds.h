#pragma once

#include "common/collections/CommonCollections.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/fields/RecordText.h"
#include "engine/fields/RegisterClass.h"
#include "lesson/runner/modules/ModuleKind.h"

// Registers classes of lesson modules. Included by the Register….cpp files only.

namespace Inkleaf {
namespace detail {

template <class T>
constexpr bool isList = boost::mp11::mp_similar<T, std::vector<int>>::value;
template <class T>
constexpr bool isAsset = boost::mp11::mp_similar<T, SoundAsset>::value;

template <class T>
void CollectSounds(const T& value, std::vector<SoundAsset>& sounds) {
  if constexpr (std::is_same_v<T, SoundAsset>) {
    if (value) CommonUtils::AddNoRepeat(sounds, value);
  } else if constexpr (isList<T>) {
    for (const auto& item : value) CollectSounds(item, sounds);
  } else if constexpr (isAsset<T>) {
    if constexpr (std::is_base_of_v<engine::DataAsset, std::remove_pointer_t<decltype(value.Get())>>) {
      if (value) CollectSounds(*value, sounds);
    }
  } else if constexpr (engine::Record<T>) {
    engine::ForEachField<T>([&](std::string_view, auto field) { CollectSounds(value.*field, sounds); });
  }
}

template <class Module>
void RegisterModule() {
  engine::RegisterClass<Module>();
  static constexpr std::string_view name = engine::ShortName(engine::TypeName<Module>());
  const auto sounds = [](const LessonModule& module) {
    std::vector<SoundAsset> all;
    CollectSounds(static_cast<const Module&>(module), all);
    return all;
  };
  const auto write = [](const LessonModule& module) {
    engine::JsonWriter writer(engine::JsonLayout::Indented);
    writer.Begin('{');
    writer.Key(name);
    WriteField(static_cast<const Module&>(module), writer);
    writer.End('}');
    return writer.Take();
  };
  ModuleKind::Add(typeid(Module), {name, sounds, write});
}

}  // namespace detail

template <class... Module>
void RegisterModuleKinds() {
  (detail::RegisterModule<Module>(), ...);
}

}  // namespace Inkleaf
