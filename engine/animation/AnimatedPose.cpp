/*
 * Lets animation clips move places, materials and component fields through one kind of value: up
 * to four numbers with a function to read and one to write them. TracksOf binds a clip once, by
 * way of Bind, Find and NewValue, and tracks that move the same thing share one AnimatedValue. In
 * a frame, Begin clears what was set, Set blends clips into `result` without touching the scene,
 * and End writes what has changed. Values are held by pointer, because tracks and the functions
 * inside the values keep their addresses.
 */
#include "AnimatedPose.h"
#include "AnimatedNumber.h"
#include "IAnimatedFields.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Log.h>
#include <engine/core/Numbers.h>
#include <engine/drawing/Renderer.h>
#include <fmt/format.h>

namespace Engine
{

namespace
{

using Number = AnimatedValue::Number;
// One bit for each of the four numbers: x is 1, y 2, z 4, w 8.
constexpr int AllChannels = 15;

// Goes up through the base classes, so a clip that names a base class also finds components
// derived from it.
bool IsNamed(const Class& type, std::string_view name)
{
	return type.name == name || type.fullName == name
		|| std::any_of(type.bases.begin(), type.bases.end(), [&](const Class* base) { return IsNamed(*base, name); });
}

Component* FindComponent(const SceneObject& object, std::string_view className)
{
	for (Component* component : object.Components())
		if (const Class* type = Class::FindOf(*component); type && IsNamed(*type, className)) return component;
	return nullptr;
}

void ReadAndWritePlace(AnimatedValue& value, SceneObject& object, const std::string& property)
{
	if (property == "position")
	{
		value.read = [&object] { return Number(object.LocalPosition(), 0); };
		value.write = [&object](const Number& to) { object.SetLocalPosition(to); };
	}
	else if (property == "scale")
	{
		value.read = [&object] { return Number(object.LocalScale(), 0); };
		value.write = [&object](const Number& to) { object.SetLocalScale(glm::vec3(to)); };
	}
	else if (property == "active")
	{
		value.read = [&object] { return Number(object.IsActive()); };
		value.write = [&object](const Number& to) { object.SetActive(to.x >= 0.5f); };
	}
	else if (property == "order")
	{
		value.read = [&object] { return Number(object.SiblingIndex()); };
		value.write = [&object](const Number& to) { object.SetSiblingIndex(int(to.x)); };
	}
	else
	{
		// Whatever is none of the names above is taken for the angles.
		value.isAngle = true;
		// One turn can be told by many angles, so those last written are given back as long as
		// nobody else has turned the object: 370 stays 370 and doesn't become 10. `turn` starts as
		// four zeros, which no real rotation equals, so the first reading asks the object.
		value.read = [&value, &object] { return object.LocalRotation() == value.turn ? value.angles : Number(object.LocalAngles(), 0); };
		value.write = [&value, &object](const Number& to)
		{
			object.SetLocalRotation(glm::normalize(RotationFromAngles(to)));
			value.angles = to;
			// Read back from the object, not taken from the calculation, because the comparison in
			// `read` is exact.
			value.turn = object.LocalRotation();
		};
	}
}

template <class T> T Nearest(const Number& number)
{
	// bool comes first, as it counts as an integral type too. Whole numbers are rounded, not cut
	// off: 2.7 becomes 3.
	if constexpr (std::is_same_v<T, bool>) return number.x >= 0.5f;
	else if constexpr (std::is_integral_v<T>) return T(RoundToInt(number.x));
	else return FromNumber<T>(number);
}

template <class T> bool ReadAndWriteNumber(AnimatedValue& value, const ValueType& type, void* field, IAnimatedFields* listener)
{
	// Types are told apart by the address of their description. False lets the caller try the next
	// type.
	if (&type != &ValueTypeOf<T>) return false;
	value.read = [field] { return ToNumber(*static_cast<T*>(field)); };
	value.write = [field, listener](const Number& to)
	{
		*static_cast<T*>(field) = Nearest<T>(to);
		if (listener) listener->OnFieldsAnimated();
	};
	return true;
}

// A name's place in the list, added at the end when it is new. Nothing is ever taken out, so
// places that tracks have stored stay right: "a", "b", "a" give 0, 1, 0.
int NumberOfName(AnimatedValue& value, const std::string& name)
{
	const auto found = std::find(value.names.begin(), value.names.end(), name);
	if (found != value.names.end()) return int(found - value.names.begin());
	value.names.push_back(name);
	return int(value.names.size()) - 1;
}

void ReadAndWriteField(AnimatedValue& value, Component& component, const Class::Field& declared)
{
	// Points into the component itself, so the functions below may run only while it lives.
	void* field = declared.In(Class::Of(component).Self(component));
	auto* listener = dynamic_cast<IAnimatedFields*>(&component);
	const ValueType& type = *declared.type;
	// Stops at the first type that fits; with none, the field is handled as text below.
	const auto tryNumber = [&]<class... T>(std::tuple<T...>*) { return (ReadAndWriteNumber<T>(value, type, field, listener) || ...); };
	if (tryNumber(static_cast<std::tuple<float, int, bool, glm::vec2, glm::vec3, glm::vec4, Color>*>(nullptr))) return;

	value.isName = true;
	// Tries the name on the field itself, puts the old content back, and only then passes on the
	// error. Thus a clip is checked when it is bound and the field is left as it was. A string
	// takes any text and needs no trial.
	value.check = [&type, field](const ValueSource& name)
	{
		if (&type == &ValueTypeOf<std::string>) return;
		const std::string now = type.write(field);
		std::exception_ptr mistake;
		try { type.read(field, name); }
		catch (...) { mistake = std::current_exception(); }
		type.read(field, TextSource(now));
		if (mistake) std::rethrow_exception(mistake);
	};
	// The field's present content joins the list if it isn't there yet, so that a rest value has a
	// number as well.
	value.read = [&value, &type, field] { return Number(NumberOfName(value, type.write(field))); };
	value.write = [&value, &type, field, listener](const Number& to)
	{
		type.read(field, TextSource(value.names[int(to.x)]));
		if (listener) listener->OnFieldsAnimated();
	};
}

void ReadAndWriteMaterial(AnimatedValue& value, Renderer& renderer, const std::string& property)
{
	value.read = [&renderer, property]
	{
		const Material* material = renderer.SharedMaterial();
		// Without a material there are four zeros to read, and writing does nothing.
		return material ? material->Vector(property) : Number(0);
	};
	value.write = [&renderer, property](const Number& to)
	{
		if (Material* material = renderer.OwnMaterial()) material->SetVector(property, to);
	};
}

}

// Channels that clips held in the last frame come from `plain`, without additions; the others are
// read from the scene. With held = 5, x and z are from `plain`, y and w from the scene.
Number AnimatedValue::Current() const
{
	if (held == AllChannels) return plain;
	Number now = read();
	for (int i = 0; i < 4; ++i) if (held >> i & 1) now[i] = plain[i];
	return now;
}

AnimatedPose::AnimatedPose(SceneObject& root) : m_Root(root) {}
AnimatedPose::~AnimatedPose() = default;
// The values stay, and with them their rest. Only the tracks are looked up again, and Find passes
// over values whose owner is gone.
void AnimatedPose::Rebind() { m_Clips.clear(); }

const std::vector<AnimatedPose::Track>& AnimatedPose::TracksOf(const AnimationClip& clip)
{
	BoundClip& bound = m_Clips[&clip];
	// The address alone doesn't prove that it is the same clip: a new one may lie where an old one
	// was. Then the tracks are bound afresh.
	if (bound.clip.IsOver()) bound = {WeakLife(&clip), Bind(clip)};
	return bound.tracks;
}

// The first object on the way that isn't there; empty when all are.
std::string AnimatedPose::FirstMissing(const std::string& path) const
{
	// Tries ever longer beginnings: for "a/b/c" it looks for "a", "a/b" and "a/b/c". An empty path
	// means the root itself, which is always there.
	for (size_t end = 0; !path.empty() && end != path.npos;)
	{
		end = path.find('/', end + 1);
		if (!m_Root.Find(path.substr(0, end))) return path.substr(0, end);
	}
	return {};
}

std::vector<AnimatedPose::Track> AnimatedPose::Bind(const AnimationClip& clip)
{
	std::vector<Track> bound;
	for (const ClipTrack& track : clip.Tracks())
	{
		if (const std::string missing = FirstMissing(track.path); !missing.empty())
		{
			// insert tells whether the name is new, so each missing object is logged once, however
			// many tracks and clips want it.
			if (m_Missing.insert(missing).second)
				Log::Error(fmt::format("{}{} has no object \"{}\" below it", track.where, m_Root.Name(), missing), "Animator", &m_Root);
			continue;
		}
		Track added{&track, nullptr, {}};
		// An exception from Find or check costs this track alone; the clip's other tracks are
		// still bound.
		const bool isSound = Log::Guard(&m_Root, [&]
		{
			added.value = Find(track);
			if (!added.value->isName) return;
			for (const auto& key : track.keys)
			{
				added.value->check(TextSource(key.text, track.where));
				// Names become numbers here, so that no text has to be searched for while the clip
				// runs.
				added.names.push_back(NumberOfName(*added.value, key.text));
			}
		});
		if (isSound) bound.push_back(std::move(added));
	}
	return bound;
}

AnimatedValue* AnimatedPose::Find(const ClipTrack& track)
{
	SceneObject* object = track.path.empty() ? &m_Root : m_Root.Find(track.path);
	// An object's "turn" and "angles" are the same value under one key; two values would overwrite
	// each other's rotation.
	const std::string property = track.property == "turn" && track.component.empty() ? "angles" : track.property;
	const std::string key = track.component + "." + property;
	for (const auto& value : m_Values) if (value->object == object && value->key == key && !value->owner.IsOver()) return value.get();
	return NewValue(track, *object, key);
}

AnimatedValue* AnimatedPose::NewValue(const ClipTrack& track, SceneObject& object, const std::string& key)
{
	auto value = std::make_unique<AnimatedValue>();
	// The one whose life decides whether the value may still be written: the object, its renderer
	// or the component.
	const Object* owner = &object;
	if (track.component.empty()) ReadAndWritePlace(*value, object, track.property);
	else if (track.component == "material")
	{
		auto* renderer = object.Get<Renderer>();
		if (!renderer) throw std::runtime_error(fmt::format("{}{} has no renderer, and so no material", track.where, object.Name()));
		if (const Material* material = renderer->SharedMaterial(); material && !material->HasProperty(track.property))
			throw std::runtime_error(fmt::format("{}the shader {} of {} has no property {}", track.where, material->Shader()->Name(), object.Name(), track.property));
		ReadAndWriteMaterial(*value, *renderer, track.property);
		owner = renderer;
	}
	else
	{
		Component* component = FindComponent(object, track.component);
		if (!component) throw std::runtime_error(fmt::format("{}{} has no {}", track.where, object.Name(), track.component));
		// A declared field goes first; "enabled" means the component's own switch only if the
		// class declares no field of that name.
		const Class::Field* field = Class::Of(*component).FindField(track.property);
		owner = component;
		if (field) ReadAndWriteField(*value, *component, *field);
		else if (track.property == "enabled")
		{
			value->read = [component] { return Number(component->IsEnabled()); };
			value->write = [component](const Number& to) { component->SetEnabled(to.x >= 0.5f); };
		}
		else throw std::runtime_error(track.where + Class::Of(*component).WithoutField(track.property));
	}
	value->key = key;
	value->object = &object;
	value->owner = WeakLife(owner);
	value->rest = value->plain = value->read();
	// Kept only now that everything has worked: an exception above leaves no half-made value
	// behind.
	return m_Values.emplace_back(std::move(value)).get();
}

// A frame of its own that sets the held channels to their rest at full weight. Clearing `written`
// afterwards makes the next Begin find nothing held.
void AnimatedPose::Rest()
{
	Begin();
	for (const auto& value : m_Values) if (value->held) Set(*value, value->held, value->rest, 1, false);
	End();
	for (const auto& value : m_Values) value->written = 0;
}

void AnimatedPose::Begin()
{
	// What the last frame set becomes `held`, and `written` starts empty. A value that no clip
	// sets any more is left where it is.
	for (const auto& value : m_Values) value->held = std::exchange(value->written, 0);
}

// Blends a clip over what earlier calls made in this frame, or over the rest if it is the first.
// Rest 0, then 10 at weight 1, then 20 at weight 0.5 gives 15. An additive clip brings its
// distance from the rest: rest 2, target 5, weight 0.5 on top of 10 gives 11.5. Additive clips
// belong after the others, or `plain` would take in what they added.
void AnimatedPose::Set(AnimatedValue& value, int channels, Number to, float weight, bool isAdditive)
{
	for (int i = 0; i < 4; ++i)
	{
		if (!(channels >> i & 1)) continue;
		const float below = value.written >> i & 1 ? value.result[i] : value.rest[i];
		// Names can't be mixed: the new one takes over from half the weight on.
		if (value.isName) value.result[i] = weight < 0.5f ? below : to[i];
		else if (isAdditive) value.result[i] = below + ((value.isAngle ? AngleNear(value.rest[i], to[i]) : to[i]) - value.rest[i]) * weight;
		else value.result[i] = weight == 1 ? to[i] : below + ((value.isAngle ? AngleNear(below, to[i]) : to[i]) - below) * weight;
		if (!isAdditive) value.plain[i] = value.result[i];
		else if (!(value.written >> i & 1)) value.plain[i] = below;
	}
	// Only after the loop, which needs to know what earlier calls had set.
	value.written |= channels;
}

void AnimatedPose::End()
{
	for (size_t i = 0; i < m_Values.size(); ++i) // by index: who is shown or hidden here may bring further clips
	{
		// The pointer stays good even if the list grows during a write.
		AnimatedValue* const value = m_Values[i].get();
		if (!value->written || value->owner.IsOver()) continue;
		if (value->isName)
		{
			const int name = int(value->result.x);
			// Compares numbers instead of reading the field, which would turn it into text in
			// every frame. If clips didn't hold it in the last frame, it is written anyway, since
			// others may have changed it meanwhile.
			if (!value->held || value->shownName != name) value->write(value->result);
			value->shownName = name;
			continue;
		}
		const Number now = value->read();
		Number wanted = now;
		// Channels that no clip has set keep what was just read, so a clip that moves x leaves a y
		// that the game moves alone.
		for (int channel = 0; channel < 4; ++channel) if (value->written >> channel & 1) wanted[channel] = value->result[channel];
		if (wanted != now) value->write(wanted); // what stands still needs no new picture
	}
}

}
