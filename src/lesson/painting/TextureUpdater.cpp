/*
 * Keeps a painting's pixels in memory and changes them one brush stamp at a time. Draw clips the
 * stamp to the texture, then picks a routine by drawing type; each routine hands Apply a rule that
 * computes one new pixel. Fill skips the stamp and walks over all the pixels. The registered
 * observer is told about the pixels of DrawOver, CutOut and Restore, but not about those of
 * Rainbow and Fill. The result stays in the pixel vector, and the returned area tells the caller
 * which part to refresh.
 */
#include "lesson/painting/TextureUpdater.h"

#include "common/text/DataHelpers.h"
#include "engine/scene/Time.h"
#include "lesson/painting/PaintProperties.h"
#include "lesson/painting/PaintingUtils.h"

#include <stdexcept>

// A multiplication fused with an addition rounds once less, and gives other bytes.
#pragma clang fp contract(off)

namespace ZM::Painting {
namespace {

using Byte = std::uint8_t;

float Weight(Byte alpha) { return static_cast<float>(alpha) / 255; }
float Mixed(Byte under, Byte over, float t) { return t * over + (1 - t) * under; }

/// Blends paint over a pixel's colour. Fractions are cut off, and the alpha stays.
Pixel Blended(Pixel under, Pixel paint, float t) {
  // With 100 under 204 and a stamp alpha of 51, t is 0.2 and the mix is 120.8, which becomes 120.
  // Restore rounds through ClampByte and would get 121.
  const auto channel = [t](Byte a, Byte b) { return static_cast<Byte>(static_cast<int>(Mixed(a, b, t))); };
  return {channel(under.r, paint.r), channel(under.g, paint.g), channel(under.b, paint.b), under.a};
}

/// The common part of DrawOver and Rainbow, for a pixel that the stamp touches.
Pixel Laid(Pixel under, Pixel paint, Byte stampAlpha, bool alphaBlend, bool drawOnEmpty) {
  // Without blending, the stamp's alpha serves only as a yes or no: even a faint edge pixel
  // becomes fully opaque paint.
  if (!alphaBlend) return under.a != 0 || drawOnEmpty ? Pixel{paint.r, paint.g, paint.b, 255} : under;
  Pixel laid = Blended(under, paint, Weight(stampAlpha));
  // The sum is an int, so 200 + 100 is clamped to 255 and doesn't wrap to 44.
  if (drawOnEmpty) laid.a = ClampByte(under.a + stampAlpha);
  return laid;
}

/// Returns the bits of a pixel that a channel mask allows to change.
std::uint32_t BitsOf(int mask) {
  const auto all = [mask](int channel) { return static_cast<Byte>(mask & channel ? 255 : 0); };
  // The mask is built as a Pixel and cast just as Through casts its pixels, so the byte order of
  // the machine doesn't matter.
  return std::bit_cast<std::uint32_t>(Pixel{all(R), all(G), all(B), all(A)});
}

// Takes the set bits from `after` and the others from `before`. If only R is allowed, the old g, b
// and a survive.
Pixel Through(std::uint32_t bits, Pixel before, Pixel after) {
  return std::bit_cast<Pixel>((std::bit_cast<std::uint32_t>(after) & bits) |
                              (std::bit_cast<std::uint32_t>(before) & ~bits));
}

}  // namespace

engine::Color RainbowColorProvider::GetRainbowColors(float timeAdd) {
  rainbowPercentage += timeAdd;
  // Keeps the fraction, so the hue goes on smoothly: 0.95 + 0.1 gives 0.05, a hue of 18 degrees.
  if (rainbowPercentage > 1) rainbowPercentage = std::fmod(rainbowPercentage, 1.f);
  return Inkleaf::HSBColorModel::FromAhsb(255, rainbowPercentage * 360, 1, 0.5f);
}

/// The part of a brush's stamp that lies on the texture.
struct TextureUpdater::Stamp {
  PaintingModificationData area;
  // Points into the brush's own pixels, so a Stamp is only good for the Draw call that made it.
  const Pixel* first;  // over the area's lower left pixel
  // The full width of the stamp, even where the area is narrower because of clipping.
  int stride;
};

TextureUpdater::TextureUpdater(const engine::Texture& texture, bool isEmpty)
    : size(texture.Size()), pixels(Utils::GetPixels(texture)), textureIsEmpty(isEmpty) {
  // The copy is what Restore goes back to. An empty texture needs none, as Restore uses
  // transparent black for it.
  if (!isEmpty) originalPixels = pixels;
}

void TextureUpdater::UnregisterStatistic(IModifyTextureStatistic& watcher) {
  // An observer that has already been replaced can't remove its successor.
  if (statistic.Get() == &watcher) statistic = nullptr;
}

PaintingModificationData TextureUpdater::Draw(glm::ivec2 center, const PaintProperties& brush) {
  if (brush.drawingType == DrawingType::Fill) {
    Fill(brush);
    return {0, 0, size.x, size.y};
  }
  // The halving drops the remainder: a stamp 5 wide reaches 2 pixels to both sides, one 4 wide
  // reaches 2 to the left and 1 to the right.
  const glm::ivec2 extent = brush.StampSize(), corner = center - extent / 2;
  const auto area =
      PaintingModificationData{corner.x, corner.y, corner.x + extent.x, corner.y + extent.y}.Within(size.x, size.y);
  // A stamp wholly off the texture ends here, before any pointer into it is formed and before the
  // rainbow moves on.
  if (!area.HasChanges()) return {};
  // Skips the clipped rows and columns. A 10 x 10 stamp around (2, 50) has its corner at (-3, 45);
  // the area starts at x = 0, so `first` is pixel 3 of the lowest stamp row.
  const Stamp stamp{area, &brush.StampPixels()[(area.SmallY - corner.y) * extent.x + area.SmallX - corner.x], extent.x};
  switch (brush.drawingType) {
    case DrawingType::DrawOver:
    case DrawingType::Stamp: DrawOver(stamp, brush); break;
    case DrawingType::CutOut: CutOut(stamp, brush); break;
    case DrawingType::Restore: Restore(stamp, brush); break;
    case DrawingType::Rainbow: DrawRainbow(stamp, brush); break;
    default: throw std::out_of_range(fmt::format("there is no drawing type {}", static_cast<int>(brush.drawingType)));
  }
  return area;
}

/// `rule(pixel, stamp's pixel, index)` returns the new pixel. It is only called where the stamp isn't transparent.
template <class Rule>
void TextureUpdater::Apply(const Stamp& stamp, IModifyTextureStatistic* watcher, Rule rule) {
  // Nothing below checks bounds; the loops rely on Draw having clipped the area to the texture.
  const int left = stamp.area.SmallX, width = stamp.area.BigX - left;
  if (watcher) watcher->StartDrawCall();
  for (int y = stamp.area.SmallY; y < stamp.area.BigY; ++y) {
    const std::size_t start = std::size_t(y) * size.x + left;
    const Pixel* from = stamp.first + (y - stamp.area.SmallY) * stamp.stride;
    Pixel* row = &pixels[start];
    for (int x = 0; x < width; ++x) {
      // The observer gets every pixel of the area, including those under transparent stamp pixels:
      // first the old value, then the resulting one. The rule has to run between the two calls.
      if (watcher) watcher->RecordPixel(row[x], from[x], left + x, y);
      if (from[x].a != 0) row[x] = rule(row[x], from[x], start + x);
      if (watcher) watcher->UpdatePixel(row[x]);
    }
  }
  if (watcher) watcher->FinishDrawCall();
}

void TextureUpdater::DrawOver(const Stamp& stamp, const PaintProperties& brush) {
  const bool own = brush.useCustomColor, blend = brush.alphaBlend, onEmpty = brush.drawOnEmpty;
  const Pixel custom = brush.CustomPixel();
  const std::uint32_t bits = BitsOf(brush.channelMask);
  Apply(stamp, statistic.Get(), [=](Pixel before, Pixel over, std::size_t) {
    // The custom colour replaces only the paint. The shape and strength still come from the
    // stamp's alpha.
    return Through(bits, before, Laid(before, own ? custom : over, over.a, blend, onEmpty));
  });
}

void TextureUpdater::CutOut(const Stamp& stamp, const PaintProperties& brush) {
  Apply(stamp, statistic.Get(), [blend = brush.alphaBlend](Pixel pixel, Pixel over, std::size_t) {
    // Only the alpha drops, and the colour remains beneath it. Blending takes 100 - 150 to 0, not
    // to a wrapped value.
    pixel.a = blend ? ClampByte(pixel.a - over.a) : 0;
    return pixel;
  });
}

void TextureUpdater::Restore(const Stamp& stamp, const PaintProperties& brush) {
  Apply(stamp, statistic.Get(), [this, blend = brush.alphaBlend](Pixel before, Pixel over, std::size_t index) {
    // For an empty texture originalPixels has no elements, so it mustn't be indexed.
    const Pixel original = textureIsEmpty ? Pixel() : originalPixels[index];
    const auto back = [t = Weight(over.a)](Byte now, Byte first) { return ClampByte(Mixed(now, first, t)); };
    // Without blending, the original alpha returns at once while the colours still approach theirs
    // by the stamp's weight. On an empty texture the alpha fades in both cases.
    return Pixel{back(before.r, original.r), back(before.g, original.g), back(before.b, original.b),
                 blend || textureIsEmpty ? back(before.a, original.a) : original.a};
  });
}

void TextureUpdater::DrawRainbow(const Stamp& stamp, const PaintProperties& brush) {
  // The hue moves once per stamp, not per pixel, so a stamp has a single colour. Several stamps in
  // one frame each add the frame's time.
  const Pixel paint = ToPaint(rainbowColorProvider.GetRainbowColors(engine::Time::Delta()));
  Apply(stamp, nullptr,
        [paint, blend = brush.alphaBlend, onEmpty = brush.drawOnEmpty](Pixel before, Pixel over, std::size_t) {
          return Laid(before, paint, over.a, blend, onEmpty);
        });
}

void TextureUpdater::Fill(const PaintProperties& brush) {
  const Pixel paint = brush.CustomPixel();
  // The channel mask matters here only for the alpha while blending: without A in it, blended
  // paint leaves the alpha as it was.
  const bool blend = brush.alphaBlend, onEmpty = brush.drawOnEmpty, grows = onEmpty && (brush.channelMask & A);
  for (Pixel& pixel : pixels) {
    if (blend) {
      pixel = Laid(pixel, paint, paint.a, true, grows);
    } else if (pixel.a != 0 || onEmpty) {
      // Replaces the whole pixel, so the paint's own alpha is stored too.
      pixel = paint;
    }
  }
}

}  // namespace ZM::Painting
