#include "activities/games/jigsaw/JigsawBoard.h"

#include <algorithm>
#include <utility>

namespace Inkleaf::Activity::Jigsaw {

std::optional<int> JigsawBoard::Place(int piece, int area) {
  const int from = AreaOf(piece);
  if (from == area) return {};
  const std::optional<int> occupant = area == Tray ? std::nullopt : std::exchange(pieces.at(area), piece);
  if (from != Tray) pieces[from] = occupant;
  return occupant;
}

std::vector<int> JigsawBoard::TakeOutWrong() {
  std::vector<int> wrong;
  for (int area = 0; area < std::ssize(pieces); ++area) {
    if (pieces[area] && pieces[area] != area) wrong.push_back(*std::exchange(pieces[area], {}));
  }
  return wrong;
}

int JigsawBoard::AreaOf(int piece) const {
  const auto found = std::ranges::find(pieces, piece);
  return found == pieces.end() ? Tray : static_cast<int>(found - pieces.begin());
}

bool JigsawBoard::IsFull() const { return std::ranges::all_of(pieces, &std::optional<int>::has_value); }

std::optional<int> JigsawBoard::NextOpenArea() const {
  for (int area = 0; area < std::ssize(pieces); ++area) {
    if (pieces[area] != area) return area;
  }
  return {};
}

int JigsawBoard::RightPieces() const {
  int right = 0;
  for (int area = 0; area < std::ssize(pieces); ++area) right += pieces[area] == area;
  return right;
}

}  // namespace Inkleaf::Activity::Jigsaw
