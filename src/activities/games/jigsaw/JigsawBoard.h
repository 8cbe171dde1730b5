#pragma once

#include <optional>
#include <vector>

namespace Inkleaf::Activity::Jigsaw {

/// Which piece lies where. Piece i belongs into area i; those with higher numbers belong nowhere.
class JigsawBoard {
 public:
  static constexpr int Tray = -1;

  explicit JigsawBoard(int areaCount = 0) : pieces(areaCount) {}

  /// Into an area, or the tray. Answers the piece that had to make room: that lies where this one came from.
  std::optional<int> Place(int piece, int area);
  /// Puts them on the tray, and answers which they were.
  std::vector<int> TakeOutWrong();

  int AreaOf(int piece) const;
  bool IsFull() const;
  /// The first that lacks its own piece; none when the picture is whole.
  std::optional<int> NextOpenArea() const;

 private:
  std::vector<std::optional<int>> pieces;  // by area
};

}  // namespace Inkleaf::Activity::Jigsaw
