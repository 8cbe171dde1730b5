/*
 * Names the languages once for the whole framework and describes them to the engine, so that a
 * value can be turned into its name and back. The names also have to match the language names in
 * the build's data, so renaming a value affects more than the code.
 */
#pragma once

#include "engine/fields/Describe.h"

namespace ZM::Base {

/// The languages of the framework's texts. Their names are also those of files.
enum class ZMBaseLanguage {
  // Counting starts at 1 and Turkish is 22, so a value of zero is none of the languages.
  ChineseSimplified = 1,
  ChineseTraditional,
  Danish,
  Dutch,
  English,
  EnglishAU,
  EnglishGB,
  Finnish,
  French,
  German,
  Indonesian,
  Italian,
  Japanese,
  Korean,
  Norwegian,
  Polish,
  Portuguese,
  Russian,
  Spanish,
  Swedish,
  Thai,
  Turkish
};
// A language added to the enum must be added here too.
ENGINE_DESCRIBE_ENUM(ZMBaseLanguage, ChineseSimplified, ChineseTraditional, Danish, Dutch, English, EnglishAU,
                     EnglishGB, Finnish, French, German, Indonesian, Italian, Japanese, Korean, Norwegian, Polish,
                     Portuguese, Russian, Spanish, Swedish, Thai, Turkish)

/// Norwegian, Polish and Thai have no tag.
namespace ZMBaseLanguageTagToName {
inline constexpr const char *ChineseSimplified = "zh-CN", *ChineseTraditional = "zh-TW", *Danish = "da", *Dutch = "nl",
                            *English = "en", *EnglishAU = "en-AU", *EnglishGB = "en-GB", *Finnish = "fi",
                            *French = "fr", *German = "de", *Indonesian = "id", *Italian = "it", *Japanese = "ja",
                            *Korean = "ko", *Portuguese = "pt-BR", *Russian = "ru", *Spanish = "es", *Swedish = "sv",
                            *Turkish = "tr";
}

}  // namespace ZM::Base
