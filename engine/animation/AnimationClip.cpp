/*
 * Reads clips from XML into tracks and events, and works out a track's value at a given time.
 * LoadClip hands the file's root to a ClipReader, which first takes the clip's own settings, then
 * walks the nested objects and turns their attributes into tracks, key by key. The length is
 * settled after that, since it may come from the last key or event, and the start and end events
 * are added last. ClipTrack::At relies on what the reader has checked: at least one key, and
 * rising times.
 */
#include "AnimationClip.h"
#include <engine/core/SceneFile.h>
#include <engine/drawing/Color.h>
#include <fmt/format.h>
#include <optional>

namespace Engine
{

// Before the first key's time this still gives the first key, so callers must compare the times
// themselves. With keys at 0, 1 and 2, time 1 already gives the second.
const ClipTrack::Key& ClipTrack::KeyAt(float time) const
{
	size_t reached = 0;
	while (reached + 1 < keys.size() && keys[reached + 1].time <= time) ++reached;
	return keys[reached];
}

glm::vec4 ClipTrack::At(float time, const glm::vec4& atBeginning) const
{
	const Key& before = KeyAt(time);
	if (isSwitch) return time < before.time ? atBeginning : before.value;
	// The first key is still ahead, so the way leads there from the value at the clip's beginning.
	// With stay 0.1 and a first key at 0.4, time 0.25 is (0.25 - 0.1) / (0.4 - 0.1) = 0.5 of the
	// way before easing.
	if (time < before.time) return glm::mix(atBeginning, before.value, Eased(before.ease, (time - stay) / (before.time - stay)));
	if (&before == &keys.back()) return before.value;
	const Key& next = *(&before + 1);
	// The ease belongs to the key ahead. Between keys at 1.2 and 2.4, time 1.5 is 0.3 / 1.2 = 0.25
	// of the way.
	return glm::mix(before.value, next.value, Eased(next.ease, (time - before.time) / (next.time - before.time)));
}

AnimationClip* AnimationClip::New(std::string name, float length)
{
	auto clip = std::make_unique<AnimationClip>();
	clip->SetName(std::move(name));
	clip->m_Length = length;
	clip->AddEndEvents();
	return Resources::Add(std::move(clip));
}

void AnimationClip::AddEndEvents()
{
	m_Events.push_front({std::string(StartEvent), 0, {}});
	m_Events.push_back({std::string(EndEvent), m_Length, {}});
}

void AnimationClip::AddEvent(ClipEvent event)
{
	// Goes behind events of the same time, so equal times stay in the order they were added.
	// Inserting into a list leaves pointers to its other events valid.
	const auto later = std::find_if(m_Events.begin(), m_Events.end(), [&](auto& each) { return each.time > event.time; });
	m_Events.insert(later, std::move(event));
}

// Turns a file into a clip.
class ClipReader
{
public:
	explicit ClipReader(AnimationClip& clip) : m_Clip(clip) {}

	void Read(const ValueSource& root)
	{
		// The settings get a pass of their own, for the keys read below need the clip's ease
		// wherever it stands among the attributes.
		root.ForEachAttribute([&](std::string_view name, const ValueSource& value)
		{
			if (name == "length") Value<float>::Read(m_Clip.m_Length, value);
			else if (name == "loop") Value<bool>::Read(m_Clip.m_IsLooping, value);
			else if (name == "ease") Value<Ease>::Read(m_Ease, value);
			else if (name == "settle") ReadSettle(value);
			else if (name == "next") m_Clip.m_Next = value.Text();
		});
		ReadObject(root, "");
		for (const ClipTrack& track : m_Clip.m_Tracks) m_LastKey = std::max(m_LastKey, track.keys.back().time);
		if (m_Clip.m_Length == 0) m_Clip.m_Length = m_LastKey;
		if (m_Clip.m_Length < m_LastKey) root.Fail(fmt::format("the clip ends at {} s, before its last key at {}", m_Clip.m_Length, m_LastKey));
		m_Clip.AddEndEvents();
	}

private:
	// Must name the same attributes as Read does: one missing here would be taken for a track of
	// the root object as well, and fail there.
	static bool IsOfClip(std::string_view name)
	{
		return name == "length" || name == "loop" || name == "ease" || name == "settle" || name == "next";
	}

	void ReadSettle(const ValueSource& value)
	{
		const auto words = Words(value.Text());
		if (words.empty() || words.size() > 2) value.Fail("settle is a time, and an ease if you like");
		Value<float>::Read(m_Clip.m_SettleTime, PartSource(words[0], value));
		if (words.size() == 2) Value<Ease>::Read(m_Clip.m_SettleEase, PartSource(words[1], value));
	}

	void ReadObject(const ValueSource& element, const std::string& path)
	{
		element.ForEachAttribute([&](std::string_view name, const ValueSource& keys)
		{
			if (name != "path" && !(path.empty() && IsOfClip(name))) ReadTrack(path, "", name, keys);
		});
		element.ForEachChild([&](std::string_view name, const ValueSource& child)
		{
			if (name == "in") ReadObject(child, (path.empty() ? "" : path + "/") + Attribute(child, "path"));
			else if (name == "event" && path.empty()) ReadEvent(child);
			else child.ForEachAttribute([&](std::string_view field, const ValueSource& keys) { ReadTrack(path, name, field, keys); });
		});
	}

	static std::string Attribute(const ValueSource& element, std::string_view wanted)
	{
		std::optional<std::string> found;
		element.ForEachAttribute([&](std::string_view name, const ValueSource& value) { if (name == wanted) found = value.Text(); });
		if (!found) element.Fail(fmt::format("\"{}\" is missing", wanted));
		return *found;
	}

	void ReadEvent(const ValueSource& element)
	{
		ClipEvent event{Attribute(element, "method"), 0, {}};
		element.ForEachAttribute([&](std::string_view name, const ValueSource& value)
		{
			if (name == "at") Value<float>::Read(event.time, value);
			else if (name == "argument") event.argument = value.Text();
			else if (name != "method") value.Fail(fmt::format("an event has no \"{}\"", name));
		});
		// An event counts like a key: one at 3 s makes a clip without a length 3 s long, if
		// nothing comes later.
		m_LastKey = std::max(m_LastKey, event.time);
		m_Clip.AddEvent(std::move(event));
	}

	void ReadTrack(const std::string& path, std::string_view component, std::string_view name, const ValueSource& source)
	{
		ClipTrack track;
		track.path = path;
		track.component = component;
		// "scale.y" gives the property "scale" and channel 1; without a dot the whole name is the
		// property and the channel is -1.
		track.property = name.substr(0, name.find('.'));
		track.where = source.Where();
		const int channel = name.find('.') == name.npos ? -1 : ChannelOf(name.substr(name.find('.') + 1), source);
		if (component.empty()) CheckPlace(track, channel, source);

		for (const std::string_view key : SplitAtCommas(source.Text())) ReadKey(track, channel, PartSource(key, source));
		if (track.keys.empty()) source.Fail(fmt::format("\"{}\" has no keys", name));
		m_Clip.m_Tracks.push_back(std::move(track));
	}

	static int ChannelOf(std::string_view name, const ValueSource& source)
	{
		// The size is checked because find would also accept "xy" or an empty part. Both alphabets
		// share four channels: "g" is found at 5, and 5 % 4 = 1, the same as "y".
		const size_t found = name.size() == 1 ? std::string_view("xyzwrgba").find(name) : std::string_view::npos;
		if (found == std::string_view::npos) source.Fail(fmt::format("a value has no part \"{}\"", name));
		return int(found % 4);
	}

	static void CheckPlace(const ClipTrack& track, int channel, const ValueSource& source)
	{
		const std::string& name = track.property;
		const bool isPoint = name == "position" || name == "angles" || name == "scale";
		if (!isPoint && name != "turn" && name != "active" && name != "order") source.Fail(fmt::format("an object has no \"{}\" to animate", name));
		// Points have the channels 0 to 2. For the others the limit is -1, so even channel 0
		// fails, while a name without a part passes as -1.
		if (channel > (isPoint ? 2 : -1)) source.Fail(fmt::format("\"{}\" has no such part", name));
	}

	static void Stay(ClipTrack& track, float until)
	{
		if (track.keys.empty()) track.stay = until;
		else
		{
			// Repeats the last key at the later time: "0 5, 1 stay, 2 8" becomes 5 at 0, 5 at 1
			// and 8 at 2.
			ClipTrack::Key same = track.keys.back();
			same.time = until;
			track.keys.push_back(std::move(same));
		}
	}

	// "time value", with one to four numbers, a colour, true, false or a name as the value, and perhaps an ease.
	void ReadKey(ClipTrack& track, int channel, const ValueSource& source)
	{
		auto words = Words(source.Text());
		ClipTrack::Key key;
		key.ease = m_Ease;
		if (words.size() > 2)
			if (const auto ease = EnumValue<Ease>(words.back()); ease && !IsNumber(words.back()))
			{
				key.ease = *ease;
				words.pop_back();
			}
		if (words.size() < 2) source.Fail(fmt::format("a key is a time and a value, not \"{}\"", source.Text()));
		Value<float>::Read(key.time, PartSource(words[0], source));
		// Strictly rising times keep At from dividing by zero between two keys.
		if (key.time < 0 || key.time < track.stay || (!track.keys.empty() && key.time <= track.keys.back().time))
			source.Fail("the times of keys count up from 0");

		if (words[1] == "stay") return Stay(track, key.time);

		for (size_t i = 1; i < words.size(); ++i) key.text += (i > 1 ? " " : "") + std::string(words[i]);
		const int numbers = ReadNumbersOf(key, words, source);
		track.isSwitch = key.text == "true" || key.text == "false" || (track.component.empty() && track.property == "order");
		const int channelsBefore = track.channels;
		track.channels = (1 << numbers) - 1;
		// A lone number scales all three axes and gets the same bits as three numbers, so both
		// forms may be mixed in one track.
		if (track.property == "scale" && track.component.empty() && numbers == 1 && channel < 0)
		{
			key.value = glm::vec4(key.value.x);
			track.channels = 7;
		}
		if (track.property == "turn" && track.component.empty()) channel = 2;
		if (channel >= 0)
		{
			// The number was read into x and moves to its own channel; for "y" the bit is 1 << 1 =
			// 2.
			key.value[channel] = key.value.x;
			track.channels = 1 << channel;
		}
		if (!track.keys.empty() && track.channels != channelsBefore) source.Fail("all keys of a value have equally many numbers");
		track.keys.push_back(std::move(key));
	}

	static bool IsNumber(std::string_view word)
	{
		return word.find_first_of("0123456789") != word.npos && word.find_first_not_of("+-.0123456789e") == word.npos;
	}

	static int ReadNumbersOf(ClipTrack::Key& key, const std::vector<std::string_view>& words, const ValueSource& source)
	{
		const int count = int(words.size()) - 1;
		if (count == 1 && (words[1] == "true" || words[1] == "false"))
		{
			key.value.x = words[1] == "true";
			return 1;
		}
		if (count == 1 && words[1].front() == '#')
		{
			Color color;
			Value<Color>::Read(color, PartSource(words[1], source));
			key.value = color.Vector();
			return 4;
		}
		// Without this, a misspelt ease after numbers would make the whole key a text.
		if (count > 1 && IsNumber(words[1]) && !IsNumber(words.back())) source.Fail(fmt::format("\"{}\" is neither a number nor an ease", words.back()));
		if (count > 4 || !std::all_of(words.begin() + 1, words.end(), &IsNumber)) return 1; // a text
		for (int i = 0; i < count; ++i) Value<float>::Read(key.value[i], PartSource(words[i + 1], source));
		return count;
	}

	AnimationClip& m_Clip;
	Ease m_Ease = Ease::InOutSine;
	float m_LastKey = 0;
};

static std::unique_ptr<AnimationClip> LoadClip(std::string_view path)
{
	const auto file = AssetFiles::Find("animations/" + std::string(path), {".xml"});
	if (file.empty()) return nullptr;
	auto clip = std::make_unique<AnimationClip>();
	ReadXml(file, "clip", [&](const ValueSource& root) { ClipReader(*clip).Read(root); });
	return clip;
}

static const AssetLoader<AnimationClip> s_Loader(&LoadClip);

}
