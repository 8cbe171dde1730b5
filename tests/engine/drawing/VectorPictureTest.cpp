#include "engine/base/Color.h"
#include "engine/drawing/PictureParts.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <cmath>
#include <string>
#include <vector>

namespace engine {
namespace {

/// The colour that a mesh shows at a place in SVG units: its triangles laid over each other.
Color ColorAt(const VectorPicture& picture, glm::dvec2 at) {
  const glm::vec2 p = glm::vec2(at.x, -at.y) / 100.f + glm::vec2(-picture.size.x, picture.size.y) / 2.f;
  const Mesh& mesh = *picture.mesh;
  Color seen{0, 0, 0, 0};
  for (std::size_t i = 0; i < mesh.indices.size(); i += 3) {
    const Vertex* corners[3];
    for (int k = 0; k < 3; ++k) corners[k] = &mesh.vertices[mesh.indices[i + k]];
    auto side = [](glm::vec2 a, glm::vec2 b, glm::vec2 c) {
      return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
    };
    const glm::vec2 a = corners[0]->position, b = corners[1]->position, c = corners[2]->position;
    const float area = side(a, b, c);
    if (area == 0) continue;
    const float shares[3] = {side(b, c, p) / area, side(c, a, p) / area, side(a, b, p) / area};
    if (shares[0] < 0 || shares[1] < 0 || shares[2] < 0) continue;
    float rgba[4] = {};
    for (int k = 0; k < 3; ++k) {
      for (int part = 0; part < 4; ++part) rgba[part] += shares[k] * (corners[k]->color >> 8 * part & 255) / 255.f;
    }
    const float left = seen.a * (1 - rgba[3]);
    seen = {rgba[0] * rgba[3] + seen.r * (1 - rgba[3]), rgba[1] * rgba[3] + seen.g * (1 - rgba[3]),
            rgba[2] * rgba[3] + seen.b * (1 - rgba[3]), rgba[3] + left};
  }
  return seen;
}

MATCHER_P(Near, color, "") {
  return std::abs(arg.r - color.r) < 0.02 && std::abs(arg.g - color.g) < 0.02 && std::abs(arg.b - color.b) < 0.02 &&
         std::abs(arg.a - color.a) < 0.02;
}

const Color kRed{1, 0, 0}, kBlue{0, 0, 1}, kNothing{0, 0, 0, 0};

TEST(VectorPicture, ShowsWhatTheFileDraws) {
  struct {
    const char* what;
    const char* content;  // of a page of 100 by 100
    glm::dvec2 at;
    Color color;
  } const cases[] = {
      {"a shape", "<rect x='10' y='60' width='30' height='30' fill='#f00'/>", {25, 70}, kRed},
      {"the later shape on top",
       "<circle cx='50' cy='50' r='40' fill='red'/><rect width='60' height='60' fill='blue'/>",
       {50, 50},
       kBlue},
      {"relative commands and arcs", "<path d='m10,10h40a20 20 0 0110 40l-50-.5z' fill='red'/>", {65, 30}, kRed},
      {"a hole by the even-odd rule",
       "<path d='M0 0H90V90H0ZM20 20H70V70H20Z' fill-rule='evenodd'/>",
       {50, 50},
       kNothing},
      {"no hole by the other rule", "<path d='M0 0H90V90H0ZM20 20H70V70H20Z' fill='red'/>", {50, 50}, kRed},
      {"a wide line", "<path d='M20 50H80' stroke='blue' stroke-width='20'/>", {50, 42}, kBlue},
      {"a round end", "<path d='M20 50H80' stroke='blue' stroke-width='20' stroke-linecap='round'/>", {88, 50}, kBlue},
      {"the gap between dashes",
       "<path d='M0 50H90' stroke='blue' stroke-width='20' stroke-dasharray='10'/>",
       {15, 50},
       kNothing},
      {"transforms from the outside in",
       "<g transform='translate(50 50)'><path transform='rotate(90) scale(2)' d='M5 0H20V5H5Z' fill='red'/></g>",
       {45, 80},
       kRed},
      {"a style over an attribute, a class between",
       "<style>.a{fill:blue}</style><rect class='a' fill='red' width='50' height='50'/>",
       {25, 25},
       kBlue},
      {"an inherited colour", "<g color='red' fill='currentColor'><rect width='50' height='50'/></g>", {25, 25}, kRed},
      {"opacities multiplied",
       "<g opacity='.5'><rect width='50' height='50' fill='red' fill-opacity='.5'/></g>",
       {25, 20},
       {0.25, 0, 0, 0.25}},
      {"a translucent group as one picture",
       "<g opacity='.5'><rect width='50' height='50' fill='red'/><rect width='50' height='50' fill='blue'/></g>",
       {25, 20},
       {0, 0, 0.5f, 0.5f}},
      {"the middle of a gradient",
       "<linearGradient id='g'><stop stop-color='red'/><stop offset='1' stop-color='blue'/></linearGradient>"
       "<rect width='80' height='50' fill='url(#g)'/>",
       {40, 25},
       {0.5, 0, 0.5}},
      {"a gradient around a point, with stops of another",
       "<linearGradient id='s'><stop stop-color='red'/><stop offset='1' stop-color='blue'/></linearGradient>"
       "<radialGradient id='g' xlink:href='#s' gradientUnits='userSpaceOnUse' cx='50' cy='50' r='40'/>"
       "<rect width='100' height='100' fill='url(#g)'/>",
       {50, 60},
       {0.75, 0, 0.25}},
      {"only what a clip leaves",
       "<clipPath id='c'><circle cx='30' cy='30' r='20'/></clipPath><rect clip-path='url(#c)' width='90' height='90'/>",
       {60, 60},
       kNothing},
      {"a shape used again",
       "<defs><rect id='r' width='20' height='20' fill='red'/></defs><use xlink:href='#r' x='60' y='60'/>",
       {70, 70},
       kRed},
      {"a symbol fitted into its place",
       "<symbol id='s' viewBox='0 0 10 10'><rect width='10' height='10' fill='red'/></symbol>"
       "<use href='#s' x='20' y='20' width='60' height='60'/>",
       {75, 75},
       kRed},
      {"nothing hidden",
       "<rect width='50' height='50' display='none'/><rect width='50' height='50' visibility='hidden'/>",
       {25, 25},
       kNothing},
  };
  for (const auto& c : cases) {
    auto picture = VectorPicture::Parse("<svg viewBox='0 0 100 100'>" + std::string(c.content) + "</svg>");
    EXPECT_THAT(ColorAt(*picture, c.at), Near(c.color)) << c.what;
  }
}

TEST(VectorPicture, KnowsItsPlaceAtOnce) {
  auto picture = VectorPicture::Parse("<svg viewBox='0 0 400 200'><rect x='300' width='100' height='50'/></svg>");
  EXPECT_EQ(picture->size, glm::vec2(4, 2));
  EXPECT_EQ(picture->Bounds(), (Box{{1, 0.5f}, {2, 1}}));
}

TEST(VectorPicture, BecomesPixelsWhereTrianglesAreNotEnough) {
  auto picture = VectorPicture::Parse(
      "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 200 100'><filter id='f' width='4'><feOffset "
      "dx='100'/></filter>"
      "<rect filter='url(#f)' y='25' width='50' height='50' fill='red'/></svg>");
  ASSERT_TRUE(picture->texture);
  EXPECT_EQ(picture->texture->At({10, 10}), kRed);
  EXPECT_EQ(picture->Bounds(), (Box{{0, -0.25f}, {0.5f, 0.25f}}));
}

TEST(VectorPicture, OneOfItsPartsTurnsAroundItsPivot) {
  const char* svg =
      "<svg viewBox='0 0 200 200'><g id='body' transform='translate(50 0)'><rect width='100' height='100'/>"
      "<g id='arm' display='none' transform-origin='100 50'><rect x='100' y='40' width='50' "
      "height='20'/></g></g></svg>";
  auto arm = VectorPicture::Parse(svg, "arm", "arm");
  EXPECT_EQ(arm->pivot, glm::vec2(0.5f, 0.5f));
  EXPECT_FLOAT_EQ(arm->Bounds().min.x, 0);
  EXPECT_NEAR(arm->Bounds().Center().y, 0, 1e-6);
  EXPECT_THROW(VectorPicture::Parse(svg, "leg", "leg"), std::runtime_error);
}

TEST(VectorPicture, KnowsTheLinesAroundIt) {
  auto ring = VectorPicture::Parse(
      "<svg viewBox='0 0 200 200'><path d='M0 0H100V100H0ZM20 20H80V80H20Z' fill-rule='evenodd'/>"
      "<rect x='50' width='100' height='20'/></svg>");
  auto area = [](const std::vector<glm::vec2>& line) {
    float sum = 0;
    for (std::size_t i = 0; i < line.size(); ++i) {
      const glm::vec2 a = line[i], b = line[(i + 1) % line.size()];
      sum += (a.x * b.y - a.y * b.x) / 2;
    }
    return sum;
  };
  std::vector<float> areas;
  for (const auto& line : ring->Outlines()) areas.push_back(area(line));
  EXPECT_THAT(areas, testing::UnorderedElementsAre(testing::FloatNear(1.1f, 1e-4f), testing::FloatNear(-0.36f, 1e-4f)));
}

std::string Repeated(std::string_view text, int times) {
  std::string all;
  for (int i = 0; i < times; ++i) all += text;
  return all;
}

TEST(VectorPicture, SaysWhatIsWrong) {
  std::string doubling = "<svg viewBox='0 0 9 9'><g id='a'/>";
  for (char id = 'b'; id < 'z'; ++id) {
    doubling += fmt::format("<g id='{}'>{}</g>", id, Repeated(fmt::format("<use href='#{}'/>", char(id - 1)), 2));
  }
  const std::pair<std::string, const char*> cases[] = {
      {"", "isn't XML"},
      {"<html/>", "no <svg>"},
      {"<svg width='-1'/>", "can't be shown"},
      {"<svg>" + Repeated("<g>", 100'000), "nested"},
      {doubling + "</svg>", "elements"},
      {"<svg viewBox='0 0 9 9'><path d='M0 0" + Repeated("l9 9v-9l-9 9v-8.99", 2'000) + "'/></svg>", "cross"},
  };
  for (const auto& [text, message] : cases) {
    EXPECT_THAT([&] { VectorPicture::Parse(text); },
                testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(message)))
        << text.substr(0, 80);
  }
}

TEST(VectorPicture, AFileThatIsMissingShowsACard) {
  auto picture = VectorPicture::Load("nowhere/leaf_3.svg");
  EXPECT_EQ(picture->name, "leaf_3");
  EXPECT_FALSE(picture->mesh->indices.empty());
}

TEST(PictureParts, ComeInDrawingOrder) {
  const auto parts = PictureParts::Load("tests/engine/drawing/data/puppet.svg");
  std::vector<std::string> seen;
  for (const auto& part : parts->all) {
    seen.push_back(fmt::format("{}{} in {} at {:.1f} {:.1f}", part.id, part.shown ? "" : " (hidden)", part.parent,
                               part.position.x, part.position.y));
  }
  EXPECT_THAT(seen, testing::ElementsAre("body in -1 at 0.0 -0.2", "arm in 0 at 0.3 0.3", " in 0 at 0.0 0.0",
                                         "surprised (hidden) in 0 at 0.0 0.6"));
}

}  // namespace
}  // namespace engine
