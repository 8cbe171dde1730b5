#include "engine/drawing/GpuTextures.h"

#include <GLES3/gl3.h>

#include <algorithm>

namespace engine {
namespace {

/// Colours times alpha, so that a clear pixel beside an opaque one leaves no dark fringe when both are blended.
void Premultiply(std::span<const std::uint8_t> from, std::uint8_t* to) {
  for (std::size_t i = 0; i < from.size(); i += 4) {
    const unsigned alpha = from[i + 3];
    for (int part = 0; part < 3; ++part) to[i + part] = static_cast<std::uint8_t>((from[i + part] * alpha + 127) / 255);
    to[i + 3] = from[i + 3];
  }
}

}  // namespace

Texture GpuTextures::Prepared(Texture texture) {
  if (texture.PixelFormat() != Texture::Format::Rgba || texture.AlphaKind() != Texture::Alpha::Straight) return texture;
  std::vector<std::uint8_t> bytes;
  bytes.resize(texture.Bytes().size());
  Premultiply(texture.Bytes(), bytes.data());
  Texture prepared(texture.Size(), Texture::Format::Rgba, Texture::Alpha::Premultiplied);
  prepared.SetBytes(bytes);
  return prepared;
}

GpuTextures::~GpuTextures() {
  for (const auto& [identity, entry] : entries) Release(entry);
}

void GpuTextures::Release(const Entry& entry) {
  glDeleteTextures(1, &entry.texture);
  glDeleteFramebuffers(1, &entry.framebuffer);
}

void GpuTextures::ReleaseDead() {
  std::erase_if(entries, [](const auto& item) {
    const bool dead = item.second.owner.expired();
    if (dead) Release(item.second);
    return dead;
  });
}

void GpuTextures::SetSampling(Entry& entry, const Texture& texture) {
  entry.filter = texture.filter;
  entry.wrap = texture.wrap;
  const GLint magnified = texture.filter == Texture::Filter::Nearest ? GL_NEAREST : GL_LINEAR;
  const bool smooth = texture.filter == Texture::Filter::Smooth && !texture.Bytes().empty();
  const GLint wrap = texture.wrap == Texture::Wrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, magnified);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, smooth ? GL_LINEAR_MIPMAP_LINEAR : magnified);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
  if (smooth) glGenerateMipmap(GL_TEXTURE_2D);
}

void GpuTextures::UploadRows(const Texture& texture, int firstRow, int endRow, std::pair<int, int> columns) {
  const std::size_t rowBytes = std::size_t(texture.Size().x) * texture.BytesPerPixel();
  const auto rows = texture.Bytes().subspan(firstRow * rowBytes, (endRow - firstRow) * rowBytes);
  const std::uint8_t* bytes = rows.data();
  int left = 0, width = texture.Size().x;
  if (texture.PixelFormat() == Texture::Format::Rgba && texture.AlphaKind() == Texture::Alpha::Straight) {
    left = columns.first, width = columns.second - left;  // copies only the changed columns
    premultiplied.resize(std::size_t(width) * 4 * (endRow - firstRow));
    for (std::size_t row = 0; row * rowBytes < rows.size(); ++row) {
      Premultiply(rows.subspan(row * rowBytes + left * 4, width * 4), premultiplied.data() + row * width * 4);
    }
    bytes = premultiplied.data();
  }
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glTexSubImage2D(GL_TEXTURE_2D, 0, left, firstRow, width, endRow - firstRow,
                  texture.BytesPerPixel() == 1 ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, bytes);
}

unsigned GpuTextures::Upload(const std::shared_ptr<const Texture>& texture) {
  Entry& entry = entries[texture->Identity()];
  const bool fresh = entry.texture == 0, written = !texture->Bytes().empty();
  if (fresh) {
    entry.owner = texture;
    glGenTextures(1, &entry.texture);
  }
  glBindTexture(GL_TEXTURE_2D, entry.texture);
  if (fresh) {
    const glm::ivec2 size = texture->Size();
    if (texture->BytesPerPixel() == 1) {
      glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, size.x, texture->Rows(), 0, GL_RED, GL_UNSIGNED_BYTE, nullptr);
      for (GLenum part : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A}) {
        glTexParameteri(GL_TEXTURE_2D, part, GL_RED);
      }
    } else {
      glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    }
  }

  const bool changed = written && entry.content != texture->Content();
  const auto columns = changed ? texture->ColumnsChangedSince(entry.content) : std::pair(0, 0);
  for (int row = 0; changed && row < texture->Size().y;) {
    const int first = row;
    while (row < texture->Size().y && texture->BandChangedSince(row / Texture::kBandRows, entry.content)) {
      row += Texture::kBandRows;
    }
    if (row > first) UploadRows(*texture, first, std::min(row, texture->Size().y), columns);
    row += Texture::kBandRows;
  }
  if (changed && texture->IsYuv()) UploadRows(*texture, texture->Size().y, texture->Rows(), columns);
  entry.content = texture->Content();
  if (fresh || entry.filter != texture->filter || entry.wrap != texture->wrap) {
    SetSampling(entry, *texture);
  } else if (changed && entry.filter == Texture::Filter::Smooth) {
    glGenerateMipmap(GL_TEXTURE_2D);
  }
  return entry.texture;
}

unsigned GpuTextures::Framebuffer(const std::shared_ptr<const RenderTarget>& target) {
  const unsigned texture = Upload(target);
  Entry& entry = entries[target->Identity()];
  if (!entry.framebuffer) {
    glGenFramebuffers(1, &entry.framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, entry.framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
  }
  return entry.framebuffer;
}

}  // namespace engine
