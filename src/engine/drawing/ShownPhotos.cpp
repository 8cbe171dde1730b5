#include "engine/drawing/ShownPhotos.h"

#include "engine/drawing/Drawer.h"
#include "engine/drawing/GpuTextures.h"
#include "engine/routine/Background.h"

#include <algorithm>

namespace engine {
namespace {

constexpr int kUploadsAFrame = 1 << 18;  // pixels
constexpr int kKeptUnseen = 2 << 20;
constexpr int kMostShrink = 8;

bool ShowsPhoto(const DrawItem& item) { return item.mesh && item.texture && item.texture->Undeveloped(); }
int Pixels(const Texture& texture) { return texture.Size().x * texture.Size().y; }

/// Returns the largest divisor for the photo's sides at which it still has one pixel for each pixel of the screen.
int Shrink(const DrawItem& item, const DrawPass& pass, glm::ivec2 screen) {
  const glm::vec2 view = pass.Size(screen);
  const glm::mat2 shown(pass.viewProjection * item.matrix);
  const Mesh& mesh = *item.mesh;
  int shrink = kMostShrink;
  for (std::size_t i = 1; i < mesh.indices.size(); ++i) {
    if (i % 3 == 0) continue;  // no edge leads from one triangle to the next
    const Vertex &from = mesh.vertices[mesh.indices[i - 1]], &to = mesh.vertices[mesh.indices[i]];
    const float onScreen = glm::length(shown * glm::vec2(to.position - from.position) * view / 2.f);
    const float inPhoto = glm::length((to.uv - from.uv) * glm::vec2(item.texture->Size()));
    while (shrink > 1 && onScreen * static_cast<float>(shrink) > inPhoto + 1) shrink /= 2;
  }
  return shrink;
}

}  // namespace

const DrawList& ShownPhotos::Develop(const DrawList& list, glm::ivec2 screen, Drawer& drawer, bool wait) {
  ++frame;
  uploaded = 0;
  busy = false;
  if (std::ranges::none_of(list.Items(), ShowsPhoto)) return list;
  developed = list;
  list.ForEachItem([&](std::size_t index, const DrawPass& pass) {
    DrawItem& item = developed.Items()[index];
    if (!ShowsPhoto(item)) return;
    item.texture = Show(*item.texture, Shrink(item, pass, screen), drawer, wait);
    if (!item.texture) item.mesh = nullptr;
  });
  if (uploaded > 0) {
    DropOld();
    drawer.ReleaseDead();  // frees memory before the next photo is added
  }
  return developed;
}

std::shared_ptr<Texture> ShownPhotos::Show(const Texture& original, int shrink, Drawer& drawer, bool wait) {
  Photo& photo = photos[original.Identity()];
  photo.lastShown = frame;
  if (photo.shrink == 0 || shrink < photo.shrink) {
    photo.shrink = shrink;
    const auto decode =
        std::make_shared<std::packaged_task<std::shared_ptr<Texture>()>>([source = original.Undeveloped(), shrink] {
          return std::make_shared<Texture>(GpuTextures::Prepared(source(shrink)));
        });
    photo.coming = decode->get_future();
    detail::QueueWork([decode] { (*decode)(); });
  }
  if (!photo.coming.valid()) return photo.shown;
  if (wait ||
      (uploaded < kUploadsAFrame && photo.coming.wait_for(std::chrono::seconds(0)) == std::future_status::ready)) {
    photo.shown = photo.coming.get();
    photo.shown->filter = original.filter;
    photo.shown->wrap = original.wrap;
    drawer.Upload(photo.shown);
    photo.shown->DropBytes();
    uploaded += Pixels(*photo.shown);
  } else {
    busy = true;
  }
  return photo.shown;
}

void ShownPhotos::DropOld() {
  std::vector<std::pair<std::uint64_t, std::uint64_t>> unseen;  // the frame in which it was last shown, and its key
  for (const auto& [identity, photo] : photos) {
    if (photo.lastShown != frame) unseen.emplace_back(photo.lastShown, identity);
  }
  std::ranges::sort(unseen, std::greater());
  std::int64_t kept = 0;
  for (const auto& [since, identity] : unseen) {
    const Photo& photo = photos[identity];
    if (photo.shown) kept += Pixels(*photo.shown);
    if (!photo.shown || kept > kKeptUnseen) photos.erase(identity);
  }
}

}  // namespace engine
