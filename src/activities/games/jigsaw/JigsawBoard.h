#pragma once

#include <optional>
#include <vector>

namespace Inkleaf::Activity::Jigsaw {

/// The position of each piece. Piece i belongs in area i; pieces with higher numbers belong nowhere.
class JigsawBoard {
 public:
  static constexpr int Tray = -1;

  explicit JigsawBoard(int areaCount = 0) : pieces(areaCount) {}

  /// Moves a piece into an area or to the tray. Returns the piece that was there, which takes this one's old
  /// position.
  std::optional<int> Place(int piece, int area);
  /// Moves the wrong pieces to the tray, and returns them.
  std::vector<int> TakeOutWrong();

  int AreaOf(int piece) const;
  bool IsFull() const;
  /// The first area without its own piece; empty when the picture is complete.
  std::optional<int> NextOpenArea() const;
  int RightPieces() const;

 private:
  std::vector<std::optional<int>> pieces;  // by area
};

}  // namespace Inkleaf::Activity::Jigsaw
