#pragma once
#include "Ease.h"
#include <engine/core/Resources.h>
#include <engine/core/Values.h>
#include <list>
#include <vector>

namespace Engine
{

// What one value of an object does in a clip.
struct ClipTrack
{
	struct Key
	{
		float time = 0;
		glm::vec4 value{0};
		std::string text;  // what the file says: names and the like have no other value
		Engine::Ease ease; // how it gets there from the key before
	};

	std::string path;      // of the object, below the animated one; empty: that one itself
	std::string component; // empty: the object's own place; "material": its renderer's
	std::string property;
	int channels = 0;      // which of its up to four numbers, as bits
	bool isSwitch = false; // nothing lies between its values
	float stay = 0;        // how long it keeps still before it sets out for the first key
	std::vector<Key> keys; // never empty
	std::string where;     // "animations/Fish/Swim.xml:4: "

	const Key& KeyAt(float time) const;                          // the last one that has been reached, else the first
	glm::vec4 At(float time, const glm::vec4& atBeginning) const; // where it was when the clip began
};

// A method to call at a moment: see Animator.h for who hears it.
struct ClipEvent
{
	std::string method;
	float time = 0;
	std::string argument;
};

// A movement that somebody has written down: what an object and its parts do over a few seconds. It speaks the language of
// scene files, with keys instead of values:
//
//     <clip length="2.4" loop="true" ease="InOutSine">               assets/animations/Host/Idle.xml
//       <in path="Body" scale.y="0 1, 1.2 1.03, 2.4 1">              at 0 s 1, at 1.2 s 1.03, ...
//         <in path="Head" turn="0.25 -8 OutBack"/>                   an ease of its own: how it gets to this key
//         <RadazSprite _currentSprite="0 open, 1 closed"/>           a component's field; names just switch
//         <material _GlitchRatio="0 0, 0.1 1, 0.2 0"/>               a value of the renderer's material
//       </in>
//       <event at="1.2" method="OnBreath" argument="deep"/>
//     </clip>
//
// Objects have position, angles, turn, scale, active and order (among their siblings), components also enabled; ".y" or
// ".a" moves one part of a value alone. The clip element itself stands for the animated object.
//
// A value whose first key comes later than 0 gets there from wherever it is when the clip begins; "0.1 stay, 0.4 90" keeps
// still first. What the clip before has changed and this one doesn't mention goes back to its rest, where the scene had put
// it: at once, or as settle="0.25 OutBack" says. With next="Idle" an Animator goes on to that clip by itself.
//
// Resources::Load<AnimationClip>("Host/Idle"). Its name is the last part of its path.
class AnimationClip : public Asset
{
public:
	// Every clip has these two at its ends; they tell those who play clips by name when one begins and is over.
	static constexpr std::string_view StartEvent = "OnAnimationClipStart";
	static constexpr std::string_view EndEvent = "OnAnimationClipEnd";

	static AnimationClip* New(std::string name, float length);

	float Length() const { return m_Length; } // in seconds
	bool IsLooping() const { return m_IsLooping; }
	float SettleTime() const { return m_SettleTime; }
	Ease SettleEase() const { return m_SettleEase; }
	const std::string& Next() const { return m_Next; } // empty: it holds its last moment
	const std::vector<ClipTrack>& Tracks() const { return m_Tracks; }

	const std::list<ClipEvent>& Events() const { return m_Events; } // in the order of their times
	void AddEvent(ClipEvent event);

private:
	friend class ClipReader;
	void AddEndEvents();

	float m_Length = 0;
	bool m_IsLooping = false;
	float m_SettleTime = 0;
	Ease m_SettleEase = Ease::Default;
	std::string m_Next;
	std::vector<ClipTrack> m_Tracks;
	std::list<ClipEvent> m_Events; // a list, for a clip may get more while some are being sent
};

}
