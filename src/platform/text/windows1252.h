// The Western code page. No table holds it, but a file may bear its name.
#pragma once
#include <optional>
#include <string_view>

/// Of the bytes 0x80 to 0x9F; all others are their own number. So are the five that the page leaves free.
inline constexpr std::u16string_view middleOf1252 = u"€\x81‚ƒ„…†‡ˆ‰Š‹Œ\x8DŽ\x8F\x90‘’“”•–—˜™š›œ\x9DžŸ";

constexpr char16_t letterIn1252(char byte)
{
    const auto number = static_cast<unsigned char>(byte);
    return number >= 0x80 && number < 0xA0 ? middleOf1252[number - 0x80] : number;
}

/// None for a letter that the page lacks, and for the five free places, at which strict readers stop.
constexpr std::optional<char> byteIn1252(char32_t letter)
{
    if (letter <= 0xFF)
        return letter < 0x80 || letter >= 0xA0 ? std::optional(char(letter)) : std::nullopt;
    const auto place = letter <= 0xFFFF ? middleOf1252.find(char16_t(letter)) : middleOf1252.npos;
    return place == middleOf1252.npos ? std::nullopt : std::optional(char(0x80 + place));
}
