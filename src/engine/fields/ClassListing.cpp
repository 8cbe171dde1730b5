#include "engine/fields/ClassListing.h"

#include "engine/base/SimilarNames.h"
#include "engine/fields/Classes.h"

#include <cxxabi.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <cstdlib>
#include <map>
#include <stdexcept>

namespace engine {
namespace {

using Members = std::vector<std::string>;

/// Abstract base classes aren't registered; only their type is known.
bool IsCalled(std::type_index type, std::string_view name) {
  int status = 0;
  const std::unique_ptr<char, void (*)(void*)> full(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                    std::free);
  return full && ShortName(full.get()) == name;
}

Members MembersOf(const ClassInfo& info) {
  Members members;
  for (const FieldInfo& field : info.fields) members.emplace_back(field.name);
  for (const OperationInfo& operation : info.operations) members.push_back(fmt::format("{}()", operation.name));
  return members;
}

bool Holds(const Members& members, const std::string& one) { return std::ranges::find(members, one) != members.end(); }

}  // namespace

std::string ClassListing(std::string_view name) {
  std::multimap<std::string_view, Members> classes;
  std::vector<std::string_view> known;
  for (const ClassInfo* info : Classes::All()) {
    known.push_back(info->ShortName());
    if (info->ShortName() == name || std::ranges::any_of(info->bases, [&](auto base) { return IsCalled(base, name); }))
      classes.emplace(info->ShortName(), MembersOf(*info));
  }
  if (classes.empty())
    throw std::runtime_error(fmt::format("there is no class \"{}\"{}", name, DidYouMean(name, known)));

  Members common = classes.size() > 1 ? classes.begin()->second : Members();
  for (const auto& one : classes)
    std::erase_if(common, [&](const std::string& member) { return !Holds(one.second, member); });
  std::string listing = common.empty() ? "" : fmt::format("{:<30} {}\n", "(all of them)", fmt::join(common, ", "));
  for (auto& [called, members] : classes) {
    std::erase_if(members, [&](const std::string& member) { return Holds(common, member); });
    listing += fmt::format("{:<30} {}\n", called, fmt::join(members, ", "));
  }
  return listing;
}

}  // namespace engine
