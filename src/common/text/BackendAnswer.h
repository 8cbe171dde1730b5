#pragma once

#include "engine/fields/RecordText.h"

namespace Inkleaf {

/// The code of an answer that can't be read, has no code, or lacks what was asked for.
constexpr int kBrokenAnswer = -1;

/// Reads an answer of the backend: a record with a `code`, which is 0 for a success. A proxy's page or an answer
/// without its content must not pass for a success, so the code is 0 only if the answer says so and `isComplete`
/// returns true.
///
///     const auto answer = ReadAnswer<FileAnswer>(text, std::mem_fn(&FileAnswer::HasAddress));
///     if (answer.code != 0) …
template <class Answer>
Answer ReadAnswer(std::string_view text, std::predicate<const Answer&> auto isComplete) {
  Answer answer;
  answer.code = kBrokenAnswer;
  if (!engine::ReadRecord(answer, text) || (answer.code == 0 && !isComplete(answer))) answer.code = kBrokenAnswer;
  return answer;
}
/// The same for a call whose answer is only a code.
template <class Answer>
Answer ReadAnswer(std::string_view text) {
  return ReadAnswer<Answer>(text, [](const Answer&) { return true; });
}

}  // namespace Inkleaf
