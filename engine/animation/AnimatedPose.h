#pragma once
#include "AnimationClip.h"
#include <functional>
#include <map>
#include <memory>
#include <set>

namespace Engine
{

class Component;
class SceneObject;

// One value of one object that clips change.
struct AnimatedValue
{
	using Number = glm::vec4;

	std::string key; // tells it apart from the object's other values
	WeakLife owner;
	const Object* object;
	std::function<Number()> read;
	std::function<void(const Number&)> write;

	// Angles: those that were written last, and the turn that they made. Reading them back from the turn takes long.
	bool isAngle = false;
	Number angles{0};
	glm::quat turn{0, 0, 0, 0};

	// Of a value that is no number: all that it can become. `read` and `write` take their places in this list.
	bool isName = false;
	std::vector<std::string> names;
	std::function<void(const ValueSource& name)> check; // throws when the field doesn't take it
	int shownName = -1;

	Number rest{0};   // as the scene had put it
	Number plain{0};  // what the clips made of it, without what was added on top
	Number result{0};
	int written = 0;  // channels that have been set in this frame
	int held = 0;     // and in the last one

	Number Current() const; // where it is, for a movement that begins there
};

// The values of one object and its parts that its clips change. A frame is: Begin, Set for each value that a running clip
// moves, End.
class AnimatedPose
{
public:
	using Number = glm::vec4;

	// A clip's track and the value that it moves here.
	struct Track
	{
		const ClipTrack* track;
		AnimatedValue* value;
		std::vector<int> names; // of its keys
	};

	explicit AnimatedPose(SceneObject& root);
	~AnimatedPose();

	// What the clip moves on this object, looked up when first asked for: ask before anything has moved, for that is where
	// things come to rest. Parts that are missing are logged, with the clip's file and line, and left out.
	const std::vector<Track>& TracksOf(const AnimationClip& clip);
	void Rebind(); // after parts have been exchanged; who holds tracks asks for them again

	void Rest(); // all that the clips hold goes back to where the scene had put it
	void Begin();
	void Set(AnimatedValue& value, int channels, Number to, float weight, bool isAdditive);
	void End();

private:
	struct BoundClip
	{
		WeakLife clip;
		std::vector<Track> tracks;
	};

	std::string FirstMissing(const std::string& path) const;
	std::vector<Track> Bind(const AnimationClip& clip);
	AnimatedValue* Find(const ClipTrack& track);
	AnimatedValue* NewValue(const ClipTrack& track, SceneObject& object, const std::string& key);

	SceneObject& m_Root;
	std::vector<std::unique_ptr<AnimatedValue>> m_Values;
	std::map<const AnimationClip*, BoundClip> m_Clips;
	std::set<std::string> m_Missing; // objects that clips ask for in vain: each is told once
};

}
