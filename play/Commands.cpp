/*
 * Turns a line of text into calls on the Driver by way of two tables, one of commands and one of
 * conditions. CarryOut hands the line to Read, which looks for entries with the same first word,
 * lets Match compare the line with their forms and calls the function of the first that fits.
 * Conditions inside a command go through Read again with the other table, so both follow the same
 * rules. Failures travel up as exceptions, which the try command turns into printed text.
 */
#include "play/Commands.h"

#include <algorithm>
#include <cctype>
#include <fmt/format.h>
#include <optional>
#include <stdexcept>

#include "Global/Whole.h"
#include "play/Battlefield.h"
#include "server/SetUp.h"

namespace {

using Arguments = std::vector<std::string>;

// What of a line is still to be read. Blanks part the words, double quotes hold them together.
class Words {
 public:
  // Between calls line_ begins with no blank, so an empty line_ means that no word is left.
  explicit Words(std::string_view line) : line_(line) { SkipBlanks(); }

  bool AreOver() const { return line_.empty(); }

  // Quotes are dropped wherever they stand, and blanks inside them are kept: a"b c"d gives ab cd.
  // An unclosed quote runs to the end of the line.
  std::string Next() {
    std::string word;
    for (bool quoted = false; !AreOver() && (quoted || line_.front() != ' '); line_.remove_prefix(1)) {
      if (line_.front() == '"') {
        quoted = !quoted;
      } else {
        word += line_.front();
      }
    }
    SkipBlanks();
    return word;
  }
  // Without blanks at its end. Quotes around all of it only hold it together.
  std::string Rest() {
    // Empties line_, so that Match finds the line used up afterwards.
    std::string_view rest = std::exchange(line_, {});
    rest = rest.substr(0, rest.find_last_not_of(' ') + 1);
    // The second quote has to be the last character: "a b" loses its quotes, while "a" "b" keeps
    // them for whoever reads the text next.
    const bool isQuoted = rest.size() > 1 && rest.front() == '"' && rest.find('"', 1) == rest.size() - 1;
    return std::string(isQuoted ? rest.substr(1, rest.size() - 2) : rest);
  }

 private:
  // With only blanks left the search gives npos, and cutting off more than there is would be
  // undefined.
  void SkipBlanks() { line_.remove_prefix(std::min(line_.find_first_not_of(' '), line_.size())); }

  std::string_view line_;
};

// What the line gives for the words in capitals of a form like "until S CONDITION"; none when it is written
// otherwise. S and NUMBER are numbers, the words below stand for the rest of the line.
std::optional<Arguments> Match(std::string_view form, std::string_view line) {
  constexpr std::string_view restOfLine[] = {"CONDITION", "COMMAND", "TEXT", "VALUE", "FIELDS"};
  Arguments arguments;
  Words given(line);
  for (Words words(form); !words.AreOver();) {
    const std::string word = words.Next();
    // Too few words. A quoted empty word still counts as one, so a TEXT written as "" gives an
    // empty argument.
    if (given.AreOver()) return {};
    const bool isRest = std::ranges::count(restOfLine, word) > 0, isNumber = word == "S" || word == "NUMBER";
    const std::string argument = isRest ? given.Rest() : given.Next();
    if (isNumber && !game::ToNumber(argument)) return {};
    // Capitals stand for an argument; anything else must be written just so and gets no index. In
    // value WIDGET > NUMBER the number is therefore argument 1, not 2.
    if (std::isupper(word.front())) {
      arguments.push_back(argument);
    } else if (argument != word) {
      return {};
    }
  }
  return given.AreOver() ? std::optional(arguments) : std::nullopt;
}

struct Call {
  Driver& play;
  Arguments arguments;
  std::ostream& out;

  const std::string& operator[](int i) const { return arguments[i]; }
  // Meant for a place that the form calls S or NUMBER: Match has tested that one, while another
  // may hold no number to dereference.
  double Number(int i) const { return *game::ToNumber(arguments[i]); }
};

template <class Result>
struct Entry {
  std::string_view form;
  Result (*read)(const Call& call);
  bool inGame = true;  // the game has to run
};

// Reads the line by the entry whose form it has.
template <class Result, std::size_t size>
Result Read(const Entry<Result> (&entries)[size], std::string_view line, Driver& play, std::ostream& out) {
  const std::string name = Words(line).Next();
  std::vector<std::string_view> forms;
  for (const Entry<Result>& entry : entries) {
    if (Words(entry.form).Next() != name) continue;
    forms.push_back(entry.form);
    const auto arguments = Match(entry.form, line);
    if (!arguments) continue;
    // Started once the form fits, so a mistyped command does not bring up the game.
    if (entry.inGame) play.Start();
    return entry.read({play, *arguments, out});
  }
  // A known first word gets its forms as the answer, as "it is written: tap WIDGET" for a bare
  // tap.
  if (forms.empty()) throw std::runtime_error(fmt::format("{:?} is unknown", name));
  throw std::runtime_error(fmt::format("it is written: {}", fmt::join(forms, ", ")));
}

// Declared ahead because the entry for "no" reads a condition itself, which may again begin with
// "no".
Condition ReadCondition(const std::string& text, const Call& call);

constexpr Entry<Condition> conditions[] = {
    {"window NAME", [](const Call& call) { return call.play.IsShown(call[0]); }},
    {"scene NAME", [](const Call& call) { return call.play.IsLoaded(call[0]); }},
    {"text TEXT", [](const Call& call) { return call.play.HasText(call[0]); }},
    {"value WIDGET = TEXT", [](const Call& call) { return call.play.HasValue(call[0], call[1]); }},
    {"value WIDGET > NUMBER",
     [](const Call& call) { return call.play.HasMoreThan(call[0], call.Number(1)); }},
    {"visible WIDGET", [](const Call& call) { return call.play.IsSeen(call[0]); }},
    {"sent NAME", [](const Call& call) { return call.play.WasSent(call[0]); }},
    {"log TEXT", [](const Call& call) { return call.play.WasLogged(call[0]); }},
    {"no CONDITION", [](const Call& call) { return !ReadCondition(call[0], call); }},
};

Condition ReadCondition(const std::string& text, const Call& call) {
  return Read(conditions, text, call.play, call.out);
}

// Looks once, so the text thrown belongs to the very look that failed.
void Expect(const Condition& condition) {
  const Condition::Fact fact = condition.Look();
  if (!fact.holds) throw std::runtime_error(fact.text);
}

// To another widget or to a point "X,Z" on the ground.
void Drag(Driver& play, const std::string& widget, const std::string& to) {
  // 5,7.5 gives x = 5 and z = 7.5 at height 0. If either half is no number, the whole is taken for
  // a widget's name. Both uses of std::min keep substr within the text when there is no comma.
  const std::size_t comma = std::min(to.find(','), to.size());
  const auto x = game::ToNumber(to.substr(0, comma));
  const auto z = game::ToNumber(to.substr(std::min(comma + 1, to.size())));
  if (x && z) {
    play.Drag(widget, host::Vec3(*x, 0, *z));
  } else {
    play.Drag(widget, to);
  }
}

// Needs no running game itself: the inner command goes through CarryOut and starts the game if its
// own entry asks for it.
void Try(const Call& call) {
  try {
    CarryOut(call[0], call.play, call.out);
  } catch (const std::exception& failure) {
    call.out << failure.what() << '\n';
  }
}

void Help(const Call& call);

constexpr bool outsideGame = false;

// Order matters where two forms fit one line: "until 5 window UI_News" also fits "until
// CONDITION", so the form with S comes first. The entry for start is empty because Read has
// started the game by then.
constexpr Entry<void> commands[] = {
    {"help", Help, outsideGame},
    {"start", [](const Call&) {}},
    {"wait S", [](const Call& call) { call.play.Wait(call.Number(0)); }},
    {"until S CONDITION",
     [](const Call& call) { call.play.Until(ReadCondition(call[1], call), call.Number(0)); }},
    {"until CONDITION", [](const Call& call) { call.play.Until(ReadCondition(call[0], call)); }},
    {"expect CONDITION", [](const Call& call) { Expect(ReadCondition(call[0], call)); }},
    {"try COMMAND", Try, outsideGame},

    {"login NAME", [](const Call& call) { call.play.LogIn(call[0]); }},
    {"account NAME CHANGE NUMBER",
     [](const Call& call) {
       call.play.server.SetUp(call[0], call[1], game::ToWhole<std::int64_t>(call.Number(2)));
     },
     outsideGame},

    {"tap WIDGET", [](const Call& call) { call.play.Tap(call[0]); }},
    {"press WIDGET", [](const Call& call) { call.play.Press(call[0]); }},
    {"release", [](const Call& call) { call.play.Release(); }},
    {"drag WIDGET TO", [](const Call& call) { Drag(call.play, call[0], call[1]); }},
    {"type WIDGET TEXT", [](const Call& call) { call.play.Type(call[0], call[1]); }},
    {"touch OBJECT", [](const Call& call) { call.play.Touch(call[0]); }},
    {"back", [](const Call& call) { call.play.Back(); }},
    {"leave", [](const Call& call) { call.play.Leave(); }},
    {"return", [](const Call& call) { call.play.Return(); }},
    {"show WINDOW", [](const Call& call) { call.play.Show(call[0]); }},
    {"hide WINDOW", [](const Call& call) { call.play.Hide(call[0]); }},

    {"look", [](const Call& call) { call.out << call.play.Look() << DescribeBattlefield(); }},
    {"look WIDGET", [](const Call& call) { call.out << call.play.Look(call[0]); }},
    {"objects", [](const Call& call) { call.out << call.play.Objects(); }},
    {"objects NAME", [](const Call& call) { call.out << call.play.Objects(call[0]); }},
    {"journal", [](const Call& call) { call.out << call.play.Journal(); }, outsideGame},
    {"received", [](const Call& call) { call.out << call.play.Received(); }, outsideGame},

    {"server push NAME FIELDS", [](const Call& call) { call.play.server.Push(call[0], call[1]); },
     outsideGame},
    {"server answer NAME TEXT", [](const Call& call) { call.play.server.Answer(call[0], call[1]); },
     outsideGame},
    {"server silent", [](const Call& call) { call.play.server.Silent(); }, outsideGame},
    {"server awake", [](const Call& call) { call.play.server.Awake(); }, outsideGame},
    {"server cut", [](const Call& call) { call.play.server.Cut(); }, outsideGame},

    {"set NAME VALUE", [](const Call& call) { call.play.Set(call[0], call[1]); }, outsideGame},
};

void Help(const Call& call) {
  // Printed from the tables themselves, so a new entry shows up here without further work.
  for (const auto& command : commands) call.out << command.form << '\n';
  call.out << "A CONDITION is:\n";
  for (const auto& condition : conditions) call.out << "  " << condition.form << '\n';
  call.out << "A CHANGE is one of: " << server::Changes() << '\n';
}

}  // namespace

void CarryOut(std::string_view line, Driver& play, std::ostream& out) {
  // A # makes a comment only as the very first character. Blank lines pass without starting the
  // game.
  const bool isComment = line.starts_with('#') || Words(line).AreOver();
  if (!isComment) Read(commands, line, play, out);
}
