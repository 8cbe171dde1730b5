#pragma once

#include <string>
#include <vector>

namespace Inkleaf {

/// A sheet of texts.
struct DataTable {
  std::string TableName;
  std::vector<std::vector<std::string>> Rows;
};

namespace CommonUtils {

/// The text of a cell without the blanks around it; empty, with a line in the log, where there is no such cell.
std::string GetTableData(const DataTable& table, int row, int column);
// These throw where there is no cell, or no number in it.
int GetTableDataInt(const DataTable& table, int row, int column);
float GetTableDataFloat(const DataTable& table, int row, int column);

}  // namespace CommonUtils
}  // namespace Inkleaf
