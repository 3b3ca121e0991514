/*
 * Reads JSON into a tree of values, gives access to it and writes it out again. A value holds one
 * kind of content at a time; asked for another kind it answers a fallback or something empty and
 * doesn't throw. Tables keep their members in the order they were added and get a hash index
 * beside them once they grow. The reader goes down through the brackets by recursion, forgives
 * missing or extra commas, and stops at the first error, which goes up as false through the
 * levels. The writer puts out pure ASCII on one line, and indenting works on that text afterwards.
 */
#include "Json.h"
#include "NumberText.h"
#include "Unicode.h"
#include <algorithm>
#include <cmath>
#include <cstring>
#include <fmt/format.h>

namespace Engine
{

namespace
{

// Limits the recursion, so that a text full of open brackets can't use up the stack.
constexpr int MostBrackets = 512;
constexpr size_t LargestUnindexed = 12; // members; up to here looking at each is faster

// What a lookup answers when nothing is there. It outlives the values, so a reference to it stays
// good.
const JsonValue None;

}

// ---- values ----

JsonValue::JsonValue() = default;
JsonValue::JsonValue(std::string text) : m_Value(std::move(text)) {}
JsonValue::JsonValue(std::vector<JsonValue> list) : m_Value(std::move(list)) {}
JsonValue::JsonValue(JsonTable table) : m_Value(std::move(table)) {}
JsonValue::JsonValue(const JsonValue& other) = default;
JsonValue::JsonValue(JsonValue&& other) noexcept = default;
JsonValue& JsonValue::operator=(const JsonValue& other) = default;
JsonValue& JsonValue::operator=(JsonValue&& other) noexcept = default;
JsonValue::~JsonValue() = default;

void JsonValue::SetBool(bool value) { m_Value = value; }
void JsonValue::SetNumber(double value) { m_Value = value; }

bool JsonValue::IsBool() const { return std::holds_alternative<bool>(m_Value); }
bool JsonValue::IsNumber() const { return std::holds_alternative<double>(m_Value); }
bool JsonValue::IsText() const { return std::holds_alternative<std::string>(m_Value); }
bool JsonValue::IsList() const { return std::holds_alternative<std::vector<JsonValue>>(m_Value); }
bool JsonValue::IsTable() const { return std::holds_alternative<JsonTable>(m_Value); }

bool JsonValue::BoolOr(bool otherwise) const { return IsBool() ? *std::get_if<bool>(&m_Value) : otherwise; }
double JsonValue::NumberOr(double otherwise) const { return IsNumber() ? *std::get_if<double>(&m_Value) : otherwise; }
std::string JsonValue::TextOr(std::string_view otherwise) const { return IsText() ? Text() : std::string(otherwise); }

const std::string& JsonValue::Text() const&
{
	static const std::string s_Empty;
	const auto* text = std::get_if<std::string>(&m_Value);
	return text ? *text : s_Empty;
}

const std::vector<JsonValue>& JsonValue::List() const&
{
	static const std::vector<JsonValue> s_Empty;
	const auto* list = std::get_if<std::vector<JsonValue>>(&m_Value);
	return list ? *list : s_Empty;
}

const JsonTable& JsonValue::Table() const&
{
	static const JsonTable s_Empty;
	const auto* table = std::get_if<JsonTable>(&m_Value);
	return table ? *table : s_Empty;
}

// These three serve values that are about to go: they answer by value, because a reference into a
// temporary would point to nothing after the statement.
std::string JsonValue::Text() && { return std::as_const(*this).Text(); }
std::vector<JsonValue> JsonValue::List() && { return IsList() ? std::move(MakeList()) : std::vector<JsonValue>(); }
JsonTable JsonValue::Table() && { return IsTable() ? std::move(MakeTable()) : JsonTable(); }

const JsonValue& JsonValue::operator[](std::string_view name) const&
{
	// On anything but a table this searches an empty one, so lookups can be chained through
	// members that don't exist.
	const JsonValue* found = Table().Find(name);
	return found ? *found : None;
}

const JsonValue& JsonValue::Entry(size_t index) const { return index < List().size() ? List()[index] : None; }

// Keeps a list that is there already; any other content is dropped for an empty list. MakeTable
// does the same for tables.
std::vector<JsonValue>& JsonValue::MakeList() { return IsList() ? std::get<std::vector<JsonValue>>(m_Value) : m_Value.emplace<std::vector<JsonValue>>(); }
JsonTable& JsonValue::MakeTable() { return IsTable() ? std::get<JsonTable>(m_Value) : m_Value.emplace<JsonTable>(); }

bool JsonValue::operator==(const JsonValue& other) const { return m_Value == other.m_Value; }

// ---- tables ----

JsonTable::JsonTable() = default;
// Goes through the operator, so that of two members with one name the later value counts and names
// stay unique.
JsonTable::JsonTable(std::initializer_list<JsonMember> members) { for (const JsonMember& member : members) (*this)[member.name] = member.value; }
// The index holds numbers of members and no pointers, so a plain copy of it fits the copied
// members.
JsonTable::JsonTable(const JsonTable& other)
	: m_Members(other.m_Members), m_Slots(other.m_Slots ? std::make_unique<std::vector<uint32_t>>(*other.m_Slots) : nullptr) {}
JsonTable::JsonTable(JsonTable&& other) noexcept = default;
JsonTable::~JsonTable() = default;

// The argument is already a copy or a moved table, so swapping covers both kinds of assignment,
// and the old content goes with it.
JsonTable& JsonTable::operator=(JsonTable other) noexcept
{
	m_Members.swap(other.m_Members);
	m_Slots.swap(other.m_Slots);
	return *this;
}

bool JsonTable::operator==(const JsonTable& other) const
{
	const auto isInOther = [&](const JsonMember& member)
	{
		const JsonValue* found = other.Find(member.name);
		return found && *found == member.value;
	};
	// The order of members doesn't matter. Names are unique, so with equal counts it is enough to
	// look in one direction.
	return Count() == other.Count() && std::all_of(begin(), end(), isInOther);
}

bool JsonTable::IsEmpty() const { return m_Members.empty(); }
size_t JsonTable::Count() const { return m_Members.size(); }
const JsonMember* JsonTable::begin() const { return m_Members.data(); }
const JsonMember* JsonTable::end() const { return m_Members.data() + m_Members.size(); }

// Answers the member's place, or the count of members if the name is missing. A slot holds the
// place plus one, since 0 marks a free slot.
size_t JsonTable::IndexOf(std::string_view name) const
{
	if (!m_Slots)
	{
		for (size_t i = 0; i < m_Members.size(); ++i) if (m_Members[i].name == name) return i;
		return m_Members.size();
	}
	const size_t mask = m_Slots->size() - 1;
	// Names with the same slot lie in the ones that follow, so the search runs on until a free
	// slot proves that the name is missing. It comes to an end because at least half of the slots
	// are kept free.
	for (size_t slot = std::hash<std::string_view>()(name) & mask; (*m_Slots)[slot]; slot = (slot + 1) & mask)
		if (m_Members[(*m_Slots)[slot] - 1].name == name) return (*m_Slots)[slot] - 1;
	return m_Members.size();
}

void JsonTable::Index(size_t member)
{
	// The number of slots is a power of two, so the mask does the work of a remainder. The name
	// must not be in the index yet: this looks for a free slot and compares nothing.
	const size_t mask = m_Slots->size() - 1;
	size_t slot = std::hash<std::string_view>()(m_Members[member].name) & mask;
	while ((*m_Slots)[slot]) slot = (slot + 1) & mask;
	(*m_Slots)[slot] = uint32_t(member + 1);
}

void JsonTable::IndexAll()
{
	m_Slots.reset();
	if (m_Members.size() <= LargestUnindexed) return;
	// 13 members get 64 slots. The 33rd would fill more than half of them, and as 33 * 4 = 132,
	// the next index has 256.
	size_t slots = 64;
	while (slots < m_Members.size() * 4) slots *= 2;
	m_Slots = std::make_unique<std::vector<uint32_t>>(slots);
	for (size_t i = 0; i < m_Members.size(); ++i) Index(i);
}

const JsonValue* JsonTable::Find(std::string_view name) const
{
	const size_t index = IndexOf(name);
	return index < m_Members.size() ? &m_Members[index].value : nullptr;
}

JsonValue* JsonTable::Find(std::string_view name) { return const_cast<JsonValue*>(std::as_const(*this).Find(name)); }

JsonValue& JsonTable::operator[](std::string_view name)
{
	if (JsonValue* found = Find(name)) return *found;
	// This may move the members in memory: references to values of this table hold only until a
	// new name is added.
	m_Members.push_back({std::string(name), {}});
	// Without an index this asks whether the table has become large enough for one, with an index
	// whether more than half of it would be filled.
	const bool isFull = m_Slots ? m_Members.size() * 2 > m_Slots->size() : m_Members.size() > LargestUnindexed;
	if (isFull) IndexAll();
	else if (m_Slots) Index(m_Members.size() - 1);
	return m_Members.back().value;
}

bool JsonTable::Remove(std::string_view name)
{
	const size_t index = IndexOf(name);
	if (index == m_Members.size()) return false;
	m_Members.erase(m_Members.begin() + index);
	// The members behind the removed one have moved up by one place, so their numbers in the slots
	// are wrong. Each removal thus costs a pass over the table.
	IndexAll();
	return true;
}

void JsonTable::Clear()
{
	m_Members.clear();
	m_Slots.reset();
}

// ---- reading ----

class JsonReader
{
public:
	// Only points into the text, which must live as long as the reader.
	explicit JsonReader(std::string_view text) : m_At(text.data()), m_End(text.data() + text.size()) {}

	bool ReadValue(JsonValue& value);
	const char* At() const { return m_At; }
	const char* Expected() const { return m_Expected; }

private:
	bool ReadTable(JsonTable& table);
	bool ReadList(std::vector<JsonValue>& list);
	bool ReadText(std::string& text);
	bool ReadEscape(std::string& text);
	bool ReadUnit(std::string& text);
	bool ReadNumber(JsonValue& value);
	bool SkipWord(std::string_view word);
	bool BeginsSomething() const;
	void SkipBlanks() { while (m_At < m_End && (*m_At == ' ' || *m_At == '\n' || *m_At == '\t' || *m_At == '\r')) ++m_At; }
	bool SkipCommas(); // false when the text ends there

	// Leaves the position where it is, since the message is made from it.
	bool Fail(const char* expected)
	{
		m_Expected = expected;
		return false;
	}

	const char* m_At;
	const char* const m_End;
	const char* m_Expected = "";
	// Not counted down after a failure, because reading is over then.
	int m_Level = 0;
};

// A constant of its own, because JsonValue::Read recognizes this case by comparing the pointer,
// not the characters.
constexpr const char* Colon = "a colon";

bool JsonReader::SkipWord(std::string_view word)
{
	if (!std::string_view(m_At, m_End - m_At).starts_with(word)) return false;
	m_At += word.size();
	return true;
}

// A name's first character is taken for its quote, whatever it is, if a value or a bracket could begin with it.
bool JsonReader::BeginsSomething() const
{
	// Needs a character to look at; SkipCommas has made sure of that before the call.
	const std::string_view rest(m_At, m_End - m_At);
	return std::string_view("\"{}[]:-0123456789").find(*m_At) != std::string_view::npos
		|| rest.starts_with("true") || rest.starts_with("false") || rest.starts_with("null");
}

bool JsonReader::SkipCommas()
{
	// Takes none, one or many commas, so "[1 2]", "[1,,2]" and "[,1,2,]" all give the same two
	// entries.
	for (SkipBlanks(); m_At < m_End && *m_At == ','; SkipBlanks()) ++m_At;
	return m_At < m_End;
}

bool JsonReader::ReadValue(JsonValue& value)
{
	SkipBlanks();
	if (m_At == m_End) return Fail("a value");
	// Creating the content inside the value replaces what was there, and the readers fill it in
	// place without a copy.
	if (*m_At == '"') return ReadText(value.m_Value.emplace<std::string>());
	if (*m_At == '-' || IsDigit(*m_At)) return ReadNumber(value);
	if (*m_At == '{' || *m_At == '[')
	{
		if (++m_Level > MostBrackets) return Fail("fewer levels of brackets");
		const bool isRead = *m_At++ == '{' ? ReadTable(value.m_Value.emplace<JsonTable>()) : ReadList(value.m_Value.emplace<std::vector<JsonValue>>());
		--m_Level;
		return isRead;
	}
	if (SkipWord("true")) value = true;
	else if (SkipWord("false")) value = false;
	else if (SkipWord("null")) value = nullptr;
	else return Fail("a value");
	return true;
}

bool JsonReader::ReadTable(JsonTable& table)
{
	std::string name;
	while (SkipCommas())
	{
		if (*m_At == '}')
		{
			++m_At;
			return true;
		}
		if (!BeginsSomething()) return Fail("a name in quotes");
		if (!ReadText(name)) return false;
		SkipBlanks();
		if (m_At == m_End || *m_At != ':') return Fail(Colon);
		++m_At;
		// The repeated name keeps its first place in the order. Its old content is dropped, not
		// merged with the new. The reference is used up before this table gets another name.
		JsonValue& value = table[name]; // of two members with one name the later one counts
		if (!ReadValue(value)) return false;
	}
	return Fail("}");
}

bool JsonReader::ReadList(std::vector<JsonValue>& list)
{
	while (SkipCommas())
	{
		if (*m_At == ']')
		{
			++m_At;
			return true;
		}
		if (!ReadValue(list.emplace_back())) return false;
	}
	return Fail("]");
}

bool JsonReader::ReadText(std::string& text)
{
	// Steps over the quote. Stretches without escapes are then taken over in one piece; line
	// breaks and other control characters in them are accepted as they are.
	const char* plain = ++m_At;
	while (m_At < m_End && *m_At != '"' && *m_At != '\\') ++m_At;
	text.assign(plain, m_At);
	while (m_At < m_End && *m_At == '\\')
	{
		if (!ReadEscape(text)) return false;
		plain = m_At;
		while (m_At < m_End && *m_At != '"' && *m_At != '\\') ++m_At;
		text.append(plain, m_At);
	}
	if (m_At == m_End) return Fail("a quote");
	++m_At;
	return true;
}

bool JsonReader::ReadEscape(std::string& text)
{
	if (++m_At == m_End) return Fail("a character after \\");
	switch (*m_At)
	{
		case 'b': text += '\b'; break;
		case 'f': text += '\f'; break;
		case 'n': text += '\n'; break;
		case 'r': text += '\r'; break;
		case 't': text += '\t'; break;
		case '"': case '\\': case '/': text += *m_At; break;
		// Returns at once, because ReadUnit moves past its digits itself and the step at the end
		// would skip one character more.
		case 'u': ++m_At; return ReadUnit(text);
		default: // nothing is known about it: it goes, whole
		{
			std::string_view rest(m_At, m_End - m_At);
			// Takes a whole UTF-8 character, so that no part of one is left: "a\qb" is read as
			// "ab".
			TakeCharacter(rest);
			m_At = rest.data();
			return true;
		}
	}
	++m_At;
	return true;
}

bool JsonReader::ReadUnit(std::string& text)
{
	if (m_End - m_At < 4) return Fail("four hexadecimal digits");
	const auto unit = ReadHexadecimal({m_At, 4});
	if (!unit) return Fail("four hexadecimal digits");
	m_At += 4;

	// The second half of a pair joins the first, which has just been written in three bytes.
	const bool isSecondHalf = *unit >= 0xDC00 && *unit < 0xE000;
	if (isSecondHalf && text.size() >= 3)
	{
		// Three bytes at the end could also be the rest of something else. Only if they are
		// exactly one character, and that is a first half, are they taken back.
		std::string_view last = std::string_view(text).substr(text.size() - 3);
		const char32_t first = TakeCharacter(last);
		if (last.empty() && first >= 0xD800 && first < 0xDC00)
		{
			text.resize(text.size() - 3);
			AppendCharacter(text, 0x10000 + ((first - 0xD800) << 10) + (*unit - 0xDC00));
			return true;
		}
	}
	// Also reached by half of a pair that has no partner; it stays in the text on its own.
	AppendCharacter(text, *unit);
	return true;
}

bool JsonReader::ReadNumber(JsonValue& value)
{
	const char* begin = m_At;
	// Collects generously and leaves the judgement to the conversion, so "1-2" is tested as one
	// piece. After a failure the position is behind that piece.
	const auto isPart = [](char c) { return IsDigit(c) || c == '.' || c == '-' || c == '+' || c == 'e' || c == 'E'; };
	while (m_At < m_End && isPart(*m_At)) ++m_At;
	// The qualifier is needed, because the method's own name hides the function.
	const auto number = Engine::ReadNumber({begin, size_t(m_At - begin)});
	if (!number) return Fail("a number");
	value = *number;
	return true;
}

namespace
{

// Reads from `text`, which it may replace by `repaired`. Answers where reading stopped and what was expected there.
struct Outcome
{
	JsonValue value;
	size_t stoppedAt = 0;
	const char* expected = nullptr; // none after a success
};

Outcome ReadWhole(std::string_view& text, std::string& repaired)
{
	// The mark is cut off first, so positions and lines in errors are counted without it.
	constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
	if (text.starts_with(ByteOrderMark)) text.remove_prefix(ByteOrderMark.size());
	// The text now points into the caller's string, which must therefore outlive the use of the
	// outcome. Positions refer to the repaired text.
	if (!IsUtf8(text)) text = repaired = RepairedUtf8(text);
	Outcome outcome;
	JsonReader reader(text);
	// What follows the first complete value isn't looked at.
	if (reader.ReadValue(outcome.value)) return outcome;
	// The half-read value is thrown away, so a failure gives an empty one.
	return {{}, size_t(reader.At() - text.data()), reader.Expected()};
}

}

JsonValue JsonValue::Read(std::string_view text, std::optional<size_t>& brokenAt)
{
	std::string repaired;
	Outcome outcome = ReadWhole(text, repaired);
	const size_t passed = outcome.expected == Colon; // what stands in its place
	// Set only after a failure; a success leaves it as it was, so the caller should pass it in
	// empty. It counts in UTF-16 units: {"a" 1} stops at 5, where the colon is missing, and one
	// more is added, which makes 6.
	if (outcome.expected) brokenAt = Utf16Length(text.substr(0, outcome.stoppedAt + passed));
	return std::move(outcome.value);
}

JsonValue JsonValue::Read(std::string_view text)
{
	std::string repaired;
	Outcome outcome = ReadWhole(text, repaired);
	if (!outcome.expected) return std::move(outcome.value);
	// Lines count from 1, and the message shows at most 20 bytes of what was found.
	const auto line = 1 + std::count(text.begin(), text.begin() + outcome.stoppedAt, '\n');
	const std::string_view found = text.substr(outcome.stoppedAt, 20);
	throw JsonError(fmt::format("line {}: expected {}, found {}", line, outcome.expected, found.empty() ? "the end" : "\"" + std::string(found) + "\""));
}

// ---- writing ----

namespace
{

void WriteUnit(std::string& out, unsigned unit)
{
	constexpr char Digits[] = "0123456789abcdef";
	// Writes the lowest 16 bits as four digits; larger characters have to be split by the caller.
	out += {'\\', 'u', Digits[unit >> 12 & 15], Digits[unit >> 8 & 15], Digits[unit >> 4 & 15], Digits[unit & 15]};
}

void WriteText(std::string& out, std::string_view text)
{
	const auto isPlain = [](char c) { return c >= 0x20 && c < 0x7F && c != '"' && c != '\\'; };
	out += '"';
	while (!text.empty())
	{
		size_t plain = 0;
		while (plain < text.size() && isPlain(text[plain])) ++plain;
		out.append(text, 0, plain);
		text.remove_prefix(plain);
		if (text.empty()) break;
		const char32_t character = TakeCharacter(text);
		// The two strings belong together place by place: what is found at one index in the first
		// is written as the letter at that index in the second.
		constexpr std::string_view Short = "\b\t\n\f\r\"\\", Letters = "btnfr\"\\";
		const size_t which = character < 0x80 ? Short.find(char(character)) : Short.npos;
		if (which != Short.npos) out += {'\\', Letters[which]};
		else if (character < 0x10000) WriteUnit(out, character);
		else
		{
			// 0xD7C0 is 0xD800 less 0x40, which takes off the 0x10000 in the same step. For
			// 0x1F600 that is 0xD7C0 + 0x7D = 0xD83D, and the second half is 0xDE00.
			WriteUnit(out, 0xD7C0 + (character >> 10));
			WriteUnit(out, 0xDC00 | (character & 0x3FF));
		}
	}
	out += '"';
}

void WriteValue(std::string& out, const JsonValue& value, JsonValue::Order order);

void WriteTable(std::string& out, const JsonTable& table, JsonValue::Order order)
{
	// Pointers are sorted, not the members, so the table itself keeps its order.
	std::vector<const JsonMember*> members;
	for (const auto& member : table) members.push_back(&member);
	if (order == JsonValue::Order::Sorted) std::sort(members.begin(), members.end(), [](auto* a, auto* b) { return a->name < b->name; });
	out += '{';
	for (const JsonMember* member : members)
	{
		if (member != members.front()) out += ", ";
		WriteText(out, member->name);
		out += ':';
		WriteValue(out, member->value, order);
	}
	out += '}';
}

void WriteValue(std::string& out, const JsonValue& value, JsonValue::Order order)
{
	if (value.IsText()) WriteText(out, value.Text());
	else if (value.IsNumber() && std::isfinite(value.NumberOr(0))) AppendRoundTrip(out, value.NumberOr(0));
	else if (value.IsTable()) WriteTable(out, value.Table(), order);
	else if (value.IsList())
	{
		out += '[';
		for (const JsonValue& entry : value.List())
		{
			// Compares addresses, because an entry equal to the first one may well come again
			// later.
			if (&entry != &value.List().front()) out += ", ";
			WriteValue(out, entry, order);
		}
		out += ']';
	}
	else out += !value.IsBool() ? "null" : value.BoolOr(false) ? "true" : "false"; // null also stands for what is no number
}

}

std::string JsonValue::Write(Order order) const
{
	std::string out;
	WriteValue(out, *this, order);
	return out;
}

std::string JsonValue::WriteIndented(Order order) const { return IndentedJson(Write(order)); }

// Doesn't check the text, only follows its brackets, commas, colons and quotes. Spaces outside of
// quoted texts are dropped and set anew.
std::string IndentedJson(std::string_view json)
{
	std::string out;
	out.reserve(json.size() * 2);
	size_t level = 0;
	const auto newLine = [&] { out.append("\n").append(4 * level, ' '); };
	for (size_t i = 0; i < json.size(); ++i)
	{
		const char c = json[i];
		if (c == '"') // a text goes over as it is
		{
			// A backslash is skipped together with the character after it, so \" doesn't end the
			// text. As c remains the quote, commas and colons inside don't reach the tests below.
			const size_t begin = i++;
			while (i < json.size() && json[i] != '"') i += json[i] == '\\' ? 2 : 1;
			out.append(json, begin, i + 1 - begin);
		}
		else if (c == '{' || c == '[')
		{
			out += c;
			++level;
			newLine();
		}
		else if (c == '}' || c == ']')
		{
			// Stays at 0 when a closing bracket has no partner; an unsigned number would wrap
			// round and ask for an enormous indent.
			level -= level > 0;
			newLine();
			out += c;
		}
		else if (c != ' ') out += c;
		if (c == ',') newLine();
		if (c == ':') out += ' ';
	}
	return out;
}

}
