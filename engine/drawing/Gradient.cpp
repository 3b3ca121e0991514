/*
 * Looks up the colour at a place between sorted keys, and reads and writes them as pairs of place
 * and colour. Before the first key and after the last, the outermost colour goes on.
 */
#include "Gradient.h"
#include <algorithm>

namespace Engine
{

Color Gradient::At(float place) const
{
	if (keys.empty()) return Color::White;
	// The first key strictly beyond the place, so the division below never meets a zero. Of two
	// keys at one place the later one counts, which makes a hard step.
	const auto next = std::find_if(keys.begin(), keys.end(), [&](const Key& key) { return key.at > place; });
	if (next == keys.begin()) return keys.front().color;
	if (next == keys.end()) return keys.back().color;
	const Key& before = next[-1];
	return Blend(before.color, next->color, (place - before.at) / (next->at - before.at));
}

void Value<Gradient>::Read(Gradient& value, const ValueSource& source)
{
	value.keys.clear();
	const auto words = Words(source.Text());
	if (words.size() % 2) source.Fail("a gradient needs a colour for each place");
	for (size_t i = 0; i < words.size(); i += 2)
	{
		Gradient::Key key{};
		Value<float>::Read(key.at, PartSource(words[i], source));
		Value<Color>::Read(key.color, PartSource(words[i + 1], source));
		if (!value.keys.empty() && key.at < value.keys.back().at) source.Fail("the places of a gradient go from 0 to 1");
		value.keys.push_back(key);
	}
}

std::string Value<Gradient>::Write(const Gradient& value)
{
	std::string text;
	for (const Gradient::Key& key : value.keys)
		text += (text.empty() ? "" : " ") + Value<float>::Write(key.at) + " " + Value<Color>::Write(key.color);
	return text;
}

}
