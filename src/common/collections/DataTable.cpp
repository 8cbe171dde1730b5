#include "common/collections/DataTable.h"

#include "common/log/LKLogger.h"
#include "common/text/TextTools.h"

#include <fmt/format.h>

namespace Inkleaf::CommonUtils {

namespace {
const std::string& Cell(const DataTable& table, int row, int column) {
  return table.Rows.at(static_cast<std::size_t>(row)).at(static_cast<std::size_t>(column));
}
}  // namespace

std::string GetTableData(const DataTable& table, int row, int column) {
  try {
    return std::string(Trimmed(Cell(table, row, column)));
  } catch (const std::out_of_range&) {
    LKLogger::LogError(fmt::format("单元格读取失败：{}-{}-{}", table.TableName, row, column));
    return "";
  }
}
int GetTableDataInt(const DataTable& table, int row, int column) {
  return ReadInteger(Cell(table, row, column)).value();
}
float GetTableDataFloat(const DataTable& table, int row, int column) {
  return static_cast<float>(ReadNumber(Cell(table, row, column)).value());
}

}  // namespace Inkleaf::CommonUtils
