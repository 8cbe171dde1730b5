#pragma once

#include "Call.h"

#include <boost/json/object.hpp>

#include <string>
#include <string_view>

namespace backend {

/// Escapes a text for HTML.
std::string Escaped(std::string_view text);

/// Replaces each "{name}" with its value.
std::string Fill(std::string_view text, const boost::json::object& values);

/// Reduces "{{Help|帮助}}" to the caller's language. Texts for parents are written in both languages like this.
std::string InLanguageOf(const Call& call, std::string_view text);

/// Answers with backend/data/pages/NAME in the caller's language and the values in place of "{name}", escaped;
/// "{name!}" is inserted as HTML.
void AnswerPage(Call& call, const std::string& name, const boost::json::object& values, int status = 200);
std::string FillPage(const Call& call, const std::string& name, const boost::json::object& values);

}  // namespace backend
