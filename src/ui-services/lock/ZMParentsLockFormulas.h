#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Inkleaf {

/// A question of the parents' lock.
struct ZMParentsLockFormula {
  int Num1 = 0, Num2 = 0;
  bool isDivision = false;

  std::string_view Operator() const { return isDivision ? "÷" : "x"; }
  int GetResult() const { return isDivision ? Num1 / Num2 : Num1 * Num2; }
  /// Returns the question as "12÷4=".
  std::string Text() const;
};

/// Reads assets/ParentsLockFormulas/Formulas.csv: a formula in each cell, such as 7x8 or 56÷8.
class ZMParentsLockFormulasReader {
 public:
  const std::vector<ZMParentsLockFormula>& GetCSVData();
  /// Returns null if there is no valid formula.
  std::optional<ZMParentsLockFormula> GetRandomFormula();
  static std::optional<ZMParentsLockFormula> GetFormula(std::string_view text);
  /// Splits a line of the CSV file into cells. Cells in double quotes may contain commas, and "" stands for a quotation
  /// mark.
  static std::vector<std::string> ReadRow(std::string_view line);

 private:
  std::vector<ZMParentsLockFormula> formulas;
};

}  // namespace Inkleaf
