#include "engine/fields/FieldReader.h"

#include "engine/base/Log.h"
#include "engine/base/SimilarNames.h"
#include "engine/fields/ReadField.h"
#include "engine/scene/World.h"

#include <boost/json.hpp>

#include <charconv>
#include <set>

namespace engine {
namespace {

std::string_view KindOf(const json::value& value) {
  switch (value.kind()) {
    case json::kind::null: return "null";
    case json::kind::bool_: return "true or false";
    case json::kind::string: return "a text";
    case json::kind::array: return "a list";
    case json::kind::object: return "a record";
    default: return "a number";
  }
}

}  // namespace

std::string FieldReader::Where() const {
  std::string where = file;
  for (std::size_t i = 0; i < parts.size(); ++i) where += (i == 0 ? ": " : "/") + parts[i];
  return where;
}

namespace {

// A template is read again for each template that uses it, but its faults are logged only once.
struct ToldFaults {
  std::set<std::string> lines;
};
void Tell(std::string line) {
  if (World::Get().Part<ToldFaults>().lines.insert(line).second) log::Write(Severity::Error, std::move(line));
}

}  // namespace

void FieldReader::Fault(std::string_view text) {
  ++faults;
  std::string line = fmt::format("{}: {}", Where(), text);
  if (IsFromOutside()) {
    log::Write(Severity::Warning, std::move(line));  // on any thread
  } else {
    Tell(std::move(line));
  }
}

void FieldReader::NoSuchField(std::span<const FieldInfo> known) {
  std::string names;
  for (const FieldInfo& field : known) names.append(names.empty() ? "" : ", ").append(field.name);
  Fault(names.empty() ? "it has no fields" : "there is no such field; there are " + names);
}

void FieldReader::Expected(std::string_view what, const json::value& got) {
  if (IsFromOutside() && got.is_null()) return;
  Fault(fmt::format("expected {}, got {}", what, KindOf(got)));
}

void FieldReader::Resolve(std::string text, Accept accept, std::string_view wanted) {
  waiting.push_back({std::move(text), std::move(accept), std::string(wanted), Where(), component, top, false});
}

void FieldReader::ResolveByName(std::string_view field, Accept accept) {
  std::string name(field);
  if (!name.empty()) name[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(name[0])));
  waiting.push_back({std::move(name), std::move(accept), {}, {}, component, top, true});
}

bool FieldReader::Look(const Waiting& one) {
  std::string_view path = one.text;
  std::string_view className;
  int number = 1;
  if (const auto colon = path.find(':'); colon != std::string_view::npos) {
    className = path.substr(colon + 1);
    path = path.substr(0, colon);
    if (const auto hash = className.find('#'); hash != std::string_view::npos) {
      std::from_chars(className.data() + hash + 1, className.data() + className.size(), number);
      className = className.substr(0, hash);
    }
  }
  const auto takes = [&](SceneObject& object) {
    if (className.empty()) return one.accept(object, nullptr);
    int seen = 0;
    for (Component* candidate : object.Components()) {
      if (candidate->Class().ShortName() == className && ++seen == number) return one.accept(object, candidate);
    }
    return false;
  };
  // Searches level by level, so that an object with the same name deep inside a used template doesn't hide a direct
  // child.
  const auto below = [&](SceneObject& top, const SceneObject* seen) {
    std::vector<SceneObject*> queue{&top};
    for (std::size_t next = 0; next < queue.size(); ++next) {
      SceneObject& object = *queue[next];
      if (&object == seen) continue;
      if (EndsWithPath(object, path) && takes(object)) return true;
      queue.insert(queue.end(), object.Children().begin(), object.Children().end());
    }
    return false;
  };
  SceneObject* at = one.component ? &one.component->Object() : one.top;
  if (path.empty() || path == ".") return at && takes(*at);
  for (const SceneObject* seen = nullptr; at; seen = at, at = at->Parent()) {
    if (below(*at, seen)) return true;
    if (at == one.top) break;
  }
  return false;
}

std::string FieldReader::Hint(const Waiting& one) {
  bool there = false;
  std::vector<std::string_view> known;
  Waiting any = one;
  any.text = one.text.substr(0, one.text.find(':'));
  any.accept = [&](SceneObject& object, Component*) {
    there = true;
    for (const Component* component : object.Components()) {
      for (const OperationInfo& operation : component->Class().operations) known.push_back(operation.name);
    }
    return false;
  };
  Look(any);
  if (!there && one.top) {
    one.top->ForEach([&](SceneObject& object) { known.push_back(object.Name()); });
    const std::string name = any.text.substr(any.text.rfind('/') + 1);
    return std::ranges::find(known, name) == known.end() ? DidYouMean(name, known) : "";
  }
  if (!one.wanted.starts_with("operation ")) return {};
  const std::string operation = one.wanted.substr(one.wanted.find_last_of(" .") + 1);
  return std::ranges::find(known, operation) == known.end() ? DidYouMean(operation, known)
                                                            : " that takes such a \"with\"";
}

void FieldReader::ResolveAll() {
  for (const Waiting& one : waiting) {
    if (Look(one) || one.optional) continue;
    ++faults;
    Tell(fmt::format("{}: there is no {} at \"{}\"{}", one.where, one.wanted, one.text, Hint(one)));
  }
  waiting.clear();
}

}  // namespace engine
