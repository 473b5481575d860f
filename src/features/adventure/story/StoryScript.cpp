#include "features/adventure/story/StoryScript.h"

#include "engine/text/Utf.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <optional>

namespace Gui::Adventure {
namespace {

using Action = StoryScript::Action;

constexpr size_t MaxSteps = 1000, MaxCast = 20, MaxAnswers = 3;
constexpr size_t MaxNameLength = 12, MaxAssetNameLength = 60;
constexpr float MaxWait = 5;

constexpr std::array Places{"left", "centre-left", "centre", "centre-right", "right"};
constexpr std::array MusicNames{"normal", "anxiety", "crisis", "comical", StoryScript::NoMusic};

bool IsAssetName(std::string_view name) {
    const auto isAllowed = [](unsigned char letter) { return std::isalnum(letter) != 0 || letter == '_'; };
    return !name.empty() && name.size() <= MaxAssetNameLength && std::ranges::all_of(name, isAllowed);
}

template <class Number> std::optional<Number> ReadNumber(std::string_view text) {
    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

// Removes and returns the text before the mark; `text` keeps what follows it.
std::string_view TakeUpTo(std::string_view& text, std::string_view mark) {
    const size_t end = std::min(text.find(mark), text.size());
    const std::string_view first = Engine::Trim(text.substr(0, end));
    text = Engine::Trim(text.substr(std::min(end + mark.size(), text.size())));
    return first;
}

class Reader {
public:
    Reader(std::vector<StoryScript::Step>& steps, std::vector<StoryScript::Member>& cast,
           std::map<std::string, size_t>& marks)
        : m_steps(steps), m_cast(cast), m_marks(marks) {}

    void Read(std::string_view line) {
        if (line.front() == '@') return Command(line.substr(1));
        if (line.front() == '>') return Answer(line.substr(1));
        Say(line);
    }

    // Marks are only known once the whole script has been read.
    void ResolveJumps() {
        for (const Jump& jump : m_jumps) {
            const auto mark = m_marks.find(jump.Mark);
            Check(mark != m_marks.end(), "there is no mark " + jump.Mark);
            Check(mark->second > jump.Step, "jumps must lead forward, but " + jump.Mark + " comes earlier");
            StoryScript::Step& step = m_steps[jump.Step];
            if (step.What == Action::Go)
                step.Next = mark->second;
            else
                step.Answers[jump.Answer].Next = mark->second;
        }
    }

private:
    struct Jump {
        size_t Step = 0;   // index of the step that jumps
        size_t Answer = 0; // index of the answer that does, if the step is a choice
        std::string Mark;
    };

    static void Check(bool isSo, const std::string& problem) {
        if (!isSo) throw StoryError(problem);
    }

    StoryScript::Step& Add(Action action) {
        Check(m_steps.size() < MaxSteps, "the story is too long");
        m_steps.push_back({.What = action});
        return m_steps.back();
    }

    bool IsInCast(std::string_view name) const {
        return std::ranges::find(m_cast, name, &StoryScript::Member::Name) != m_cast.end();
    }

    void Say(std::string_view line) {
        Check(line.find(':') != line.npos, "expected a command, an answer or \"name: text\"");
        std::string_view text = line;
        std::string_view speakerAndLook = TakeUpTo(text, ":"); // `text` keeps what follows
        const std::string_view speaker = TakeUpTo(speakerAndLook, " ");
        const std::string_view look = speakerAndLook;
        Check(speaker.empty() || IsInCast(speaker), std::string(speaker) + " is not in the cast");
        Check(look.empty() || IsAssetName(look), "invalid look");
        CheckText(text);
        StoryScript::Step& step = Add(Action::Say);
        step.Who = speaker;
        step.Name = look;
        step.Text = text;
    }

    void Answer(std::string_view line) {
        const std::string_view text = TakeUpTo(line, "=");
        const std::string_view mark = line; // what follows the "="
        CheckText(text);
        // Answers on consecutive lines belong to the same choice.
        if (m_steps.empty() || m_steps.back().What != Action::Choose) Add(Action::Choose);
        std::vector<StoryScript::Answer>& answers = m_steps.back().Answers;
        Check(answers.size() < MaxAnswers, "too many answers");
        m_jumps.push_back({.Step = m_steps.size() - 1, .Answer = answers.size(), .Mark = std::string(mark)});
        answers.push_back({.Text = std::string(text)});
    }

    static void CheckText(std::string_view text) {
        Check(!text.empty(), "the text is missing");
        Check(Engine::Utf16Length(text) <= StoryScript::MaxLineLength, "the text is too long");
    }

    void Command(std::string_view line) {
        // Each call removes the word that it returns from the line.
        const std::string_view command = TakeUpTo(line, " ");
        const std::string_view first = TakeUpTo(line, " ");
        const std::string_view second = line;
        if (command == "cast") return Cast(first, second);
        if (command == "mark") {
            m_marks.insert_or_assign(std::string(first), m_steps.size());
        } else if (command == "go") {
            Add(Action::Go);
            m_jumps.push_back({.Step = m_steps.size() - 1, .Mark = std::string(first)});
        } else if (command == "place" || command == "sound" || command == "voice") {
            Check(IsAssetName(first), "invalid asset name");
            Action action = Action::Place;
            if (command == "sound") action = Action::Sound;
            if (command == "voice") action = Action::Voice;
            Add(action).Name = first;
        } else if (command == "music") {
            Check(std::ranges::find(MusicNames, first) != MusicNames.end(), "unknown music");
            Add(Action::Music).Name = first;
        } else if (command == "enter") {
            Check(IsInCast(first), "expected a name from the cast");
            Check(std::ranges::find(Places, second) != Places.end(), "unknown place on the stage");
            StoryScript::Step& step = Add(Action::Enter);
            step.Who = first;
            step.Name = second;
        } else if (command == "leave") {
            Check(first.empty() || IsInCast(first), "expected a name from the cast");
            Add(Action::Leave).Who = first;
        } else if (command == "wait" || command == "shake") {
            const auto seconds = ReadNumber<float>(first);
            Check(seconds && *seconds > 0 && *seconds <= MaxWait, "expected a number of seconds up to 5");
            Add(command == "wait" ? Action::Wait : Action::Shake).Seconds = *seconds;
        } else {
            throw StoryError("unknown command @" + std::string(command));
        }
    }

    void Cast(std::string_view name, std::string_view figure) {
        Check(!name.empty() && Engine::Utf16Length(name) <= MaxNameLength,
              "expected a name of up to 12 characters");
        Check(m_cast.size() < MaxCast, "too many people in the cast");
        // Without a figure, the number is 0: the person is only heard.
        const std::optional<int32_t> number = figure.empty() ? 0 : ReadNumber<int32_t>(figure);
        Check(number && *number >= 0, "expected the figure's number");
        m_cast.push_back({std::string(name), *number});
    }

    std::vector<StoryScript::Step>& m_steps;
    std::vector<StoryScript::Member>& m_cast;
    std::map<std::string, size_t>& m_marks;
    std::vector<Jump> m_jumps;
};

} // namespace

StoryScript::StoryScript(std::string_view text) {
    if (text.size() > MaxFileSize || !Engine::IsUtf8(text))
        throw StoryError("the file is too large or not UTF-8");
    Reader reader(m_steps, m_cast, m_marks);
    for (size_t number = 1; !text.empty(); ++number) {
        std::string_view line = text.substr(0, text.find('\n'));
        text.remove_prefix(std::min(line.size() + 1, text.size())); // the last line may lack its "\n"
        line = Engine::Trim(line.substr(0, line.find('#')));        // without its comment
        if (line.empty()) continue;
        try {
            reader.Read(line);
        } catch (const StoryError& error) {
            throw StoryError("line " + std::to_string(number) + ": " + error.what());
        }
    }
    reader.ResolveJumps();
}

} // namespace Gui::Adventure
