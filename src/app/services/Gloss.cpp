#include "app/services/Gloss.h"

#include "content/catalogue/LKDataManager.h"

#include <boost/algorithm/string/trim.hpp>

namespace Inkleaf {

using namespace ::LK::Core;

void Gloss::OnLateFrame() {
  if (of->text == glossed) return;
  glossed = of->text;
  const std::string chinese = boost::trim_copy_if(of->TextOnScreen(), boost::is_any_of("0123456789. "));
  const auto& glossary = LKDataManager::Instance().glossary;
  const auto entry = std::ranges::find(glossary, chinese, &GlossaryEntry::chinese);
  engine::Text& text = Object().Need<engine::Text>();
  if (entry == glossary.end()) return text.SetText("");
  text.SetText(withReading && !entry->reading.empty() ? entry->reading + " · " + entry->english : entry->english);
}

}  // namespace Inkleaf
