#include "lesson/props/views/FontUpdater.h"

#include "engine/scene/World.h"

#include <map>

namespace Inkleaf {
namespace {

struct CachedFonts {
  std::map<std::string, std::string> families;
};
std::map<std::string, std::string>& fontDic() { return engine::World::Get().Part<CachedFonts>().families; }

}  // namespace

void FontUpdater::CacheFont(const std::string& name, const std::string& family) { fontDic()[name] = family; }

void FontUpdater::UpdateFonts() {
  for (const auto& text : textArr) {
    const auto cached = text ? fontDic().find(text->font) : fontDic().end();
    if (cached != fontDic().end()) text->font = cached->second;
  }
}

}  // namespace Inkleaf
