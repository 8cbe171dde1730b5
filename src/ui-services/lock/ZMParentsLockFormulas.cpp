/*
 * Turns a CSV file into multiplication and division questions and picks one at random. GetCSVData
 * splits the lines with ReadRow, parses the cells with GetFormula, and keeps the valid ones in the
 * reader, so later calls skip the file; invalid cells are logged and left out.
 */
#include "ui-services/lock/ZMParentsLockFormulas.h"

#include "common/log/ZMLogger.h"
#include "common/text/TextTools.h"
#include "engine/assets/Resources.h"
#include "engine/base/Random.h"

#include <fmt/format.h>

#include <sstream>

namespace Inkleaf {

std::string ZMParentsLockFormula::Text() const { return fmt::format("{}{}{}=", Num1, Operator(), Num2); }

std::optional<ZMParentsLockFormula> ZMParentsLockFormulasReader::GetFormula(std::string_view text) {
  ZMParentsLockFormula formula;
  formula.isDivision = text.find("÷") != std::string_view::npos;
  const std::string_view sign = formula.Operator();
  const std::size_t at = text.find(sign);
  if (at == std::string_view::npos) return std::nullopt;
  // The sign's size is needed because ÷ takes more than one byte in UTF-8. 12÷4 gives 12 and 4.
  const auto first = ReadInteger(text.substr(0, at)), second = ReadInteger(text.substr(at + sign.size()));
  // A zero divisor is refused here because GetResult divides without a check.
  if (!first || !second || (formula.isDivision && *second == 0)) return std::nullopt;
  formula.Num1 = *first, formula.Num2 = *second;
  return formula;
}

std::vector<std::string> ZMParentsLockFormulasReader::ReadRow(std::string_view line) {
  std::vector<std::string> cells;
  // An empty cell between two commas is kept, but a comma at the end of the line adds no cell:
  // "7x8,,9x6," gives three.
  for (std::size_t at = 0; at < line.size(); ++at) {  // ++at skips the comma
    std::string& cell = cells.emplace_back();
    if (line[at] == '"') {
      for (++at; at < line.size(); ++at) {
        // A quotation mark ends the cell unless another follows. For a pair, the next line skips
        // the first, and the second is added as text.
        if (line[at] == '"' && !line.substr(at + 1).starts_with('"')) break;
        if (line[at] == '"') ++at;
        cell += line[at];
      }
      // Drops whatever stands between the closing mark and the next comma.
      at = std::min(line.find(',', at), line.size());
    } else {
      const std::size_t end = std::min(line.find(',', at), line.size());
      cell = line.substr(at, end - at);
      at = end;
    }
  }
  return cells;
}

const std::vector<ZMParentsLockFormula>& ZMParentsLockFormulasReader::GetCSVData() {
  if (!formulas.empty()) return formulas;
  std::istringstream text(engine::Resources::Text("ParentsLockFormulas/Formulas.csv").value_or(""));
  for (std::string line; std::getline(text, line);) {
    if (line.ends_with('\r')) line.pop_back();
    // An empty line ends the table, so formulas below it are not read.
    if (line.empty()) break;
    for (const std::string& cell : ReadRow(line)) {
      if (const auto formula = GetFormula(cell)) {
        formulas.push_back(*formula);
      } else {
        ZMLogger::LogError("ZM.Base.ParentsLock.Core.ZMParentsLockFormulasReader",
                           "This formula " + cell + " has format error!");
      }
    }
  }
  return formulas;
}

std::optional<ZMParentsLockFormula> ZMParentsLockFormulasReader::GetRandomFormula() {
  // This call also fills formulas, so it must come before the index is drawn.
  if (GetCSVData().empty()) return std::nullopt;
  return formulas[static_cast<std::size_t>(engine::Random::Int(0, static_cast<int>(formulas.size())))];
}

}  // namespace Inkleaf
