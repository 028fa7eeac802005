/*
 * Checks the helpers for texts, numbers, durations, positions and descriptions, mostly by running
 * tables of inputs and expected results. The first tests call plain functions and need no game
 * around them. Those under WithTables run inside Play, because they need its loaded data or its
 * device settings, such as the time zone.
 */
#include "Data/ConfigData/BuffConfigData.h"
#include "Data/ConfigData/EquipTables.h"
#include "Data/Labels.h"
#include "Data/Times.h"
#include "Framework/Fault.h"
#include "Framework/The.h"
#include "Global/Geometry.h"
#include "Global/Texts.h"
#include "tests/Play.h"

namespace game {
namespace {

using Fields = std::vector<std::string>;
using host::Vec2, host::Vec3;

TEST(Texts, SplitInThreeWays) {
  struct Case {
    const char* text;
    // The columns are the three splitters: the first keeps empty pieces, the second drops them but
    // turns an empty text into one empty piece, and the third gives nothing for an empty text.
    Fields all, filled, filledOrNone;
  };
  const Case cases[] = {{"a,b,", {"a", "b", ""}, {"a", "b"}, {"a", "b"}},
                        {",a,,b", {"", "a", "", "b"}, {"a", "b"}, {"a", "b"}},
                        {",", {"", ""}, {}, {}},
                        {"", {""}, {""}, {}}};
  for (const Case& expected : cases) {
    SCOPED_TRACE(expected.text);
    EXPECT_EQ(GlobalFunction_String_split(expected.text, ","), expected.all);
    EXPECT_EQ(GlobalFunction_lua_string_split(expected.text, ','), expected.filled);
    EXPECT_EQ(lua_string_split(expected.text, ','), expected.filledOrNone);
  }
  // A carriage return takes the next character along, newline or not. So the z is swallowed and an
  // empty last piece remains.
  EXPECT_EQ(GlobalFunction_String_split("x\r\ny\rz", "\r"), (Fields{"x", "y", ""}));
}

TEST(Texts, NumbersThereAndBack) {
  // 0.1 + 0.2 would need 17 digits to be told from 0.3, so fewer are written. Whole numbers stay
  // free of an exponent at 1e13 but not at 1e20, and a negative zero loses its sign.
  const std::pair<double, const char*> written[] = {
      {3, "3"}, {-1.5, "-1.5"}, {0.1 + 0.2, "0.3"}, {1e13, "10000000000000"}, {1e20, "1e+20"}, {-0.0, "0"}};
  for (const auto& [number, text] : written) EXPECT_EQ(ToText(number), text);

  // The whole text must be one finite number. Spaces around it and hexadecimal are accepted;
  // infinities, nan and an overflow such as 1e999 give no value.
  const std::pair<const char*, std::optional<double>> read[] = {
      {" +2.5 ", 2.5}, {"-1e2", -100}, {".5", 0.5}, {"0x1F", 31}, {"", {}},    {"-", {}},
      {"1a", {}},      {"inf", {}},    {"nan", {}}, {"--1", {}},  {"1,5", {}}, {"1e999", {}}};
  for (const auto& [text, number] : read) EXPECT_EQ(ToNumber(text), number) << text;
}

// Each of the two Chinese characters takes three bytes in UTF-8, so the text has 8 bytes but 4
// characters.
TEST(Texts, LengthCountsCharacters) { EXPECT_EQ(GlobalFunction_GetStringLen("ab金币"), 4); }

TEST(Labels, NumbersAndNames) {
  EXPECT_EQ(FormatNum(-5), "0");
  EXPECT_EQ(FormatNum(999), "999");
  EXPECT_EQ(FormatNum(1000), "1,000");
  EXPECT_EQ(FormatNum(1234567), "1,234,567");
  // Rounded to the nearest, not cut off: 2.36 becomes 2.4.
  EXPECT_EQ(GetPreciseDecimalN(2.346, 1), 2.3);
  EXPECT_EQ(GetPreciseDecimalN(2.36, 1), 2.4);
  EXPECT_EQ(GetPreciseDecimal(3), 3);
  // The quality picks the colour code in front, and [-] ends the colour.
  EXPECT_EQ(FormatNameWithQuality("Tank", 5), "[ea7f00]Tank[-]");
  EXPECT_EQ(FormatNameWithQuality("Tank", 1), "[ffffff]Tank[-]");
}

TEST(Labels, PlacesTakeTextsWhateverTheyAskFor) {
  // A place takes the next text whatever its conversion or width says, and %% becomes one sign. A
  // place without a value vanishes, while a % that starts no place, as in "100% sure", stays as it
  // is.
  const struct {
    const char* text;
    Fields values;
    const char* filled;
  } cases[] = {{"Received %s x%s", {"Gold", "5"}, "Received Gold x5"},
               {"%-3d pieces of %.1f%%", {"Gold", "5"}, "Gold pieces of 5%"},
               {"100% sure: %i %s", {"5"}, "100% sure: 5 "},
               {"%", {"5"}, "%"},
               {"none", {"5"}, "none"}};
  for (const auto& [text, values, filled] : cases) EXPECT_EQ(FormatText(text, values), filled);
}

TEST(Times, Durations) {
  struct Case {
    double seconds;
    const char *clock, *full, *rough;
  };
  // Negative durations count as 0 and fractions are cut off. 1e300 is held at 1e15 seconds:
  // 277777777777 hours and 2800 seconds, which are 46:40. The rough form names two units from an
  // hour on: 27 hours are 1 day and 3 hours.
  const Case cases[] = {{-5, "0", "00:00:00", "less than  1 min"},
                        {7.9, "7", "00:00:07", "less than  1 min"},
                        {119, "1:59", "00:01:59", " 1 min"},
                        {247, "4:07", "00:04:07", " 4 min"},
                        {3600, "1:00:00", "01:00:00", " 1 hours  0 min"},
                        {27 * 3600, "27:00:00", "27:00:00", " 1 days  3 hours"},
                        {360000, "100:00:00", "100:00:00", " 4 days  4 hours"},
                        {1e300, "277777777777:46:40", "277777777777:46:40", "11574074074 days  1 hours"}};
  for (const Case& expected : cases) {
    EXPECT_EQ(GF_FormatTimeStyle(expected.seconds, TimeStyle::Short), expected.clock);
    EXPECT_EQ(GF_FormatTimeStyle(expected.seconds), expected.full);
    EXPECT_EQ(GF_FormatTimeStyleDay(expected.seconds), expected.rough);
  }
}

TEST(Geometry, PositionsAsTexts) {
  EXPECT_EQ(GlobalFunction_Vector3ToString(Vec3(1.5, 0, -2)), "1.5,0,-2");
  // A flat position lies on the ground, so its second number becomes z and the height is 0.
  EXPECT_EQ(GlobalFunction_Vector3ToString(Vec2(3, 4)), "3,0,4");
  EXPECT_EQ(GlobalFunction_StringToVector3("1.5,0,-2"), Vec3(1.5, 0, -2));
  // Anything but exactly three finite numbers gives the zero position, not an error.
  for (const char* text : {"1,2", "1,2,3,4", "", "1,2,nan", "1,inf,3", "1,2,x"}) {
    EXPECT_EQ(GlobalFunction_StringToVector3(text), Vec3(0)) << text;
  }
}

TEST(Geometry, RectangleAheadOfAPoint) {
  struct Case {
    Vec3 direction, point;
    bool inside;
  };
  // The rectangle starts at the origin, is 4 wide and 10 long. So 2 to the side and 10 ahead are
  // still inside, 2.1 and anything behind are not. Height and the length of the direction don't
  // matter, and without a direction the point 9 along z still counts.
  const Case cases[] = {{{0, 0, 1}, {1, 5, 3}, true},   {{0, 0, 1}, {2, 0, 0}, true},
                        {{0, 0, 1}, {0, 0, 10}, true},  {{0, 0, 1}, {2.1, 0, 3}, false},
                        {{0, 0, 1}, {0, 0, -1}, false}, {{5, 0, 0}, {9, 0, 2}, true},
                        {{5, 0, 0}, {2, 0, 9}, false},  {{0, 0, 0}, {0, 0, 9}, true}};
  for (const Case& at : cases) {
    EXPECT_EQ(IsPointInMatrix(Vec3(0), at.direction, 4, 10, at.point), at.inside)
        << GlobalFunction_Vector3ToString(at.direction) << " " << GlobalFunction_Vector3ToString(at.point);
  }
}

// With the game's own data behind them.
using WithTables = Play;

TEST_F(WithTables, WordsOfTime) {
  // 3725 is 3600 + 2 * 60 + 5.
  EXPECT_EQ(GF_FormatTimeToHMS(3725), "1h2m5s");
  EXPECT_EQ(GlobalFunction_GetMonthText(12), "December");
  // Numbers outside 1 to 12 give an empty text.
  EXPECT_EQ(GlobalFunction_GetMonthText(13), "");
  EXPECT_EQ(GlobalFunction_GetMonthText(0), "");
}

TEST_F(WithTables, TodayIsTheDayOfTheDevice) {
  Set("zone", "Asia/Tokyo");  // 21:00 there
  const double now = host::WallClock() / 1000., hour = 3600;
  // From 21:00, two hours on is 23:00 today and four is 01:00 tomorrow; 20 hours back is 01:00
  // today and 22 is 23:00 yesterday.
  EXPECT_TRUE(isToday(now + 2 * hour));
  EXPECT_FALSE(isToday(now + 4 * hour));
  EXPECT_TRUE(isToday(now - 20 * hour));
  EXPECT_FALSE(isToday(now - 22 * hour));
  // A tick is 100 nanoseconds, as in .NET, so a millisecond has 10000 of them.
  const std::int64_t ticks = Utils::TimeTicksAdd1970(host::WallClock() * 10000);
  // The ticks are in UTC, nine hours behind Tokyo's 21:00.
  EXPECT_EQ(Utils::TimeTicksToDateTime(ticks).hour, 12);
  EXPECT_EQ(Utils::UTC2LocalTime(Utils::TimeTicksToDateTime(ticks)), host::LocalCalendar(host::WallClock()));
}

TEST_F(WithTables, AttributesByTheirKind) {
  using enum E_Value_Type;
  struct Case {
    double value;
    E_Value_Type type;
    const char* text;
    bool isZero;
  };
  // isZero follows the text that is shown: 0.004 is not zero, but it is written as "0".
  for (const Case& shown :
       {Case{0.125, Percent, "12.5%", false}, {0.1, Percent, "10%", false}, {0.004, Normal, "0", true}}) {
    EXPECT_EQ(GetPropertyByFormat(shown.value, shown.type).text, shown.text);
    EXPECT_EQ(GetPropertyByFormat(shown.value, shown.type).isZero, shown.isZero);
  }
}

TEST_F(WithTables, DescriptionsTakeTheirValuesFromTheRow) {
  The<BuffConfigData>().Init("id|hurtValue\r\n#\r\n6001|7\r\n");
  Table table("skills");
  // Row 1 has a column that uses another one twice, and two columns, a and b, that refer to each
  // other. Row 2 has no damage, and its buffID is not in the buff table above.
  table.Read("id|damage|buffID|twice|a|b\r\n#\r\n1|30|6001|#damage&+#damage&|#b&|#a&\r\n2||6009\r\n");
  // #name& takes a column of the row, and #newBuff~name& a column of the buff that buffID points
  // to, here 6001 with 7. Another prefix gives 0. Places inside an inserted value are filled as
  // well, so twice becomes 30+30.
  const std::pair<const char*, const char*> cases[] = {
      {"Deals #damage&% damage, #damage&% again", "Deals 30% damage, 30% again"},
      {"No place", "No place"},
      {"#newBuff~hurtValue& a second", "7 a second"},
      {"#other~x&", "0"},
      {"(#twice&)", "(30+30)"},
  };
  for (const auto& [text, filled] : cases) {
    EXPECT_EQ(GlobalFunction_GetPropertyDesc(text, table.Find(1)), filled);
  }
  // A missing column, a buff without that column, a missing buff, and a circle from a over b back
  // to a, which must end in a fault rather than run on forever.
  const std::tuple<const char*, int, const char*> faults[] = {
      {"#speed&", 1, "speed属性不存在"},
      {"#newBuff~speed&", 1, "newBuff表中[speed]属性不存在"},
      {"#newBuff~hurtValue&", 2, "newBuff表中[hurtValue]属性不存在"},
      {"#a&", 1, "#a& leads back to itself"},
  };
  for (const auto& [text, row, message] : faults) {
    try {
      GlobalFunction_GetPropertyDesc(text, table.Find(row));
      // Reached only if nothing was thrown; without it such a case would pass unnoticed.
      ADD_FAILURE() << text;
    } catch (const Fault& fault) {
      EXPECT_STREQ(fault.what(), message);
    }
  }
}

}  // namespace
}  // namespace game
