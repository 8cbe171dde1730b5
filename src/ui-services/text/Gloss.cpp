#include "ui-services/text/Gloss.h"

#include "engine/assets/Resources.h"
#include "engine/fields/RecordText.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "engine/ui/Arranger.h"
#include "engine/ui/Rectangle.h"

#include <boost/algorithm/string/trim.hpp>

#include <map>

namespace Inkleaf {
namespace {

constexpr std::string_view kThen = " · ";  // between the reading and the English translation

bool ReadsChinese() { return engine::Application::Language() == "zh"; }

struct GlossaryFile {
  std::map<std::string, std::string> english;
};
ENGINE_DESCRIBE(GlossaryFile, (), (english))

struct Glossary {
  std::map<std::string, GlossaryEntry> byChinese;

  static Glossary& Get() { return engine::World::Get().Part<Glossary>(); }

  Glossary() {
    GlossaryFile shipped;
    if (const auto text = engine::Resources::Text("glossary.json"))
      engine::ReadRecord(shipped, std::string_view(*text));
    for (const auto& [chinese, english] : shipped.english) byChinese[chinese] = {chinese, english};
  }

  std::string English(const std::string& chinese, bool withReading) const {
    constexpr std::string_view kJoint = "·";
    const auto found = byChinese.find(boost::trim_copy_if(chinese, boost::is_any_of("0123456789. ")));
    if (ReadsChinese()) return found != byChinese.end() && withReading ? found->second.reading : "";
    if (found != byChinese.end()) {
      const GlossaryEntry& entry = found->second;
      return withReading && !entry.reading.empty() ? entry.reading + std::string(kThen) + entry.english : entry.english;
    }
    const std::size_t at = chinese.find(kJoint);
    if (at == std::string::npos) return "";
    return English(chinese.substr(0, at), false) + " · " + English(chinese.substr(at + kJoint.size()), false);
  }
};

}  // namespace

void Gloss::Learn(const std::vector<GlossaryEntry>& entries) {
  for (const GlossaryEntry& entry : entries) Glossary::Get().byChinese[entry.chinese] = entry;
}

void Gloss::OnEnabled() {
  if (!of) {
    auto& own = Object().Need<engine::Text>();
    if (ReadsChinese()) own.SetText(own.text.substr(0, own.text.find(kThen)));
    return;
  }
  if (withReading || !ReadsChinese()) return Follow();
  Object().SetActive(false);
  if (of->Object().Parent()->Get<engine::Arranger>()) return;
  // No layout closes the gap that the hidden translation leaves, so move the Chinese text.
  auto& chinese = engine::Rectangle::Of(*of);
  const float drop = chinese.Offset().y - engine::Rectangle::Of(*this).Offset().y;
  chinese.SetOffset(chinese.Offset() - glm::vec2(0, drop / 4));
}

void Gloss::Follow() {
  if (!of || of->text == glossed) return;
  glossed = of->text;
  const std::string english = Glossary::Get().English(of->TextOnScreen(), withReading);
  Object().Need<engine::Text>().SetText(english);
  engine::Rectangle::Of(*this).loose = english.empty();
}

}  // namespace Inkleaf
