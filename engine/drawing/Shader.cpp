/*
 * Reads the text of a shader into properties, keywords, rules and a paint function. The
 * constructor takes one line after another, strips its comment and has ReadLine fill the members;
 * what follows the line "---" is kept as it is for the paint function. Rules refer to properties
 * by index, so a property has to be declared before a rule names it. A line that can't be read
 * ends the construction with an exception that tells where.
 */
#include "Shader.h"
#include <algorithm>
#include <fmt/format.h>

namespace Engine
{

namespace
{

std::unique_ptr<Shader> LoadShader(std::string_view path)
{
	const auto file = AssetFiles::Find("shaders/" + std::string(path), {".glsl"});
	if (file.empty()) return nullptr;
	return std::make_unique<Shader>(AssetFiles::Read(file), file.string());
}

const AssetLoader<Shader> s_ShaderLoader(&LoadShader, Broken::IsNone);

// Those that drawing itself can't do without.
Shader* BuiltIn(std::string_view name, std::string_view text)
{
	// A shader file of this name wins over the text given here.
	if (Shader* found = Resources::Load<Shader>(name)) return found;
	return Resources::Add(std::make_unique<Shader>(text, std::string(name)), name);
}

std::string_view WithoutComment(std::string_view line)
{
	const size_t comment = line.find("//");
	return comment == line.npos ? line : line.substr(0, comment);
}

}

Shader* Shader::Find(std::string_view name) { return Resources::Load<Shader>(name); }
Shader* Shader::Sprite() { return BuiltIn("Sprite", ""); }

Shader* Shader::Missing()
{
	// Scaled by the alpha that Plain() gives: at alpha 0.5 the pixel is (0.5, 0, 0.5, 0.5).
	return BuiltIn("Missing", "---\nvec4 Paint() { return Plain().a * vec4(1., 0., 1., 1.); }");
}

Shader::Shader(std::string_view text, const std::string& where)
{
	// Every shader has these, at indices 0 to 4, before its first line is read. A file that
	// declares one of them again changes its kind and value but not its index.
	m_Properties = {{"_MainTex", PropertyKind::Texture, glm::vec4(1, 1, 0, 0)}, {"_Color", PropertyKind::Color, glm::vec4(1)},
		{"_SrcBlend", PropertyKind::Integer, glm::vec4(1)}, {"_DstBlend", PropertyKind::Integer, glm::vec4(7)},
		{"_Fog", PropertyKind::Float, glm::vec4(1)}};
	for (int number = 1; !text.empty(); ++number)
	{
		const std::string_view line = text.substr(0, text.find('\n'));
		// The last line may lack its line break. For "ab" the line takes 2 characters and would
		// remove 3, so the text's own length is the limit.
		text.remove_prefix(std::min(text.size(), line.size() + 1));
		if (line.starts_with("---"))
		{
			m_Paint = text;
			// A plain search of the text: the word in a comment or within a longer name counts
			// too. All rules stand above "---", so the check below already knows them.
			m_ReadsMesh = m_Paint.find("mesh") != m_Paint.npos;
			if (m_ReadsMesh && (!m_Rules.keeps.empty() || !m_Rules.halos.empty() || !m_Rules.glitchKeyword.empty()))
				throw std::runtime_error(where + ": what reads the mesh can't be cut, glitch or have a halo");
			return;
		}
		try
		{
			ReadLine(WithoutComment(line));
		}
		catch (const std::exception& error)
		{
			throw std::runtime_error(fmt::format("{}:{}: {}", where, number, error.what()));
		}
	}
}

int Shader::IndexOf(std::string_view property) const
{
	for (size_t i = 0; i < m_Properties.size(); ++i) if (m_Properties[i].name == property) return int(i);
	return -1;
}

int Shader::Known(std::string_view property) const
{
	const int index = IndexOf(property);
	// In Rules, -1 means that there is no such rule, so an unknown name must not pass as an index.
	if (index < 0) throw std::runtime_error(fmt::format("the property {} must stand above the line that uses it", property));
	return index;
}

const std::string& Shader::PaintFor(const std::vector<std::string>& keywords) const
{
	static const std::string s_Plain;
	// Without a "plain unless" line the function always counts. With "plain unless USE_GLITCH" it
	// counts only if USE_GLITCH is among the keywords.
	const bool isPlain = !m_PlainUnless.empty() && std::find(keywords.begin(), keywords.end(), m_PlainUnless) == keywords.end();
	return isPlain ? s_Plain : m_Paint;
}

void Shader::ReadLine(std::string_view line)
{
	const std::vector<std::string_view> words = Words(line);
	if (words.empty()) return;
	const auto is = [&](std::initializer_list<std::string_view> pattern) // "" stands for any word
	{
		// The lengths are compared first, as std::equal reads as many words as the pattern has. A
		// rule with a word too many therefore matches nothing and ends in the exception below.
		return pattern.size() == words.size() && std::equal(pattern.begin(), pattern.end(), words.begin(),
			[](std::string_view wanted, std::string_view word) { return wanted.empty() || wanted == word; });
	};

	if (words[0] == "property" && words.size() >= 3)
	{
		static constexpr std::pair<std::string_view, PropertyKind> Kinds[] = {{"float", PropertyKind::Float},
			{"integer", PropertyKind::Integer}, {"color", PropertyKind::Color}, {"vector", PropertyKind::Vector},
			{"texture", PropertyKind::Texture}, {"time", PropertyKind::Time}};
		const auto kind = std::find_if(std::begin(Kinds), std::end(Kinds), [&](auto& each) { return each.first == words[1]; });
		if (kind == std::end(Kinds)) throw std::runtime_error(fmt::format("there is no kind of property \"{}\"", words[1]));

		Property property{std::string(words[2]), kind->second, glm::vec4(0)};
		// The words are views into the line, so the distance of their pointers is the offset of
		// the value. This keeps a value of several words together.
		const std::string_view rest = words.size() == 3 ? "" : line.substr(size_t(words[3].data() - line.data()));
		// Also drops the \r of Windows line ends. If nothing is left, npos + 1 is 0 and the value
		// is empty.
		const std::string_view value = rest.substr(0, rest.find_last_not_of(" \t\r") + 1);
		if (kind->second == PropertyKind::Texture) property.value = {1, 1, 0, 0}; // scale and offset
		else if (kind->second == PropertyKind::Color && !value.empty())
		{
			Color color;
			Value<Color>::Read(color, TextSource(value));
			property.value = color.Vector();
		}
		else if (!value.empty()) ReadNumbers(&property.value.x, int(words.size()) - 3, TextSource(value));
		// Replaced in its place, since rules read earlier may hold the index.
		if (const int known = IndexOf(property.name); known >= 0) m_Properties[known] = property;
		else m_Properties.push_back(property);
	}
	else if (is({"keyword", ""})) m_Keywords.emplace_back(words[1]);
	else if (is({"plain", "unless", ""})) m_PlainUnless = words[2];
	else if (is({"glitch", "with", ""})) m_Rules.glitchKeyword = words[2];
	else if (is({"keep", "x", "between", "", ""})) m_Rules.keeps.push_back({0, Known(words[3]), Known(words[4])});
	else if (is({"keep", "y", "between", "", ""})) m_Rules.keeps.push_back({1, Known(words[3]), Known(words[4])});
	else if (is({"fade", "to", "", "over", "", "power", ""}))
	{
		m_Rules.fadeColor = Known(words[2]);
		m_Rules.fadeDistance = Known(words[4]);
		ReadNumbers(&m_Rules.fadePower, 1, TextSource(words[6]));
	}
	else if (is({"halo", "by", "", "to", "", "width", ""}))
	{
		m_Rules.halos.push_back({Known(words[2]), Known(words[4]), 0});
		ReadNumbers(&m_Rules.halos.back().width, 1, TextSource(words[6]));
	}
	else if (is({"stretch", "by", ""})) m_Rules.stretch = Known(words[2]);
	else if (is({"flash", "by", "", "to", ""})) m_Rules.flashRatio = Known(words[2]), m_Rules.flashColor = Known(words[4]);
	else if (is({"opacity", ""})) m_Rules.opacity = Known(words[1]);
	else if (is({"brighten", "by", ""})) m_Rules.brightness = Known(words[2]);
	else if (is({"blend", "alpha"})) m_Blending = Blending::Alpha;
	else if (is({"blend", "multiplied"})) m_Blending = Blending::Multiplied;
	else if (is({"blend", "solid"})) m_Blending = Blending::Solid;
	else throw std::runtime_error(fmt::format("\"{}\" is no rule", line));
}

}
