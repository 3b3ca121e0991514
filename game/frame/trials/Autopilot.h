#pragma once
#include <engine/core/Component.h>
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark
{

// Plays a mini-game for scripts and tests, by finger as a player does, badly or well. Each game has one beside its code:
//
//     class Swimmer : public Autopilot
//     {
//         void Play() override { if (IsTooLow()) Tap(); }
//     };
//     const AutopilotFor<Swimmer> s_Swimmer("DOZEV_OREZ_LEVEL");        // the key of the game's view
//
// In a script `autopilot 0.5` lets the game that is shown play itself, half as well as it can, and `autopilot off` ends it.
class Autopilot : public Component
{
public:
	float skill = 1; // 0 to 1

	static void Start(float skill);
	static void Stop();

protected:
	virtual void Play() = 0; // once a frame, while no finger is down
	void Tap(glm::vec2 where = {0.5f, 0.5f}); // of the picture's width and height
	void Tap(const SceneObject& thing);
	float Mistake() { return m_Random.Range(-1, 1) * (1 - skill); } // another one each time

	void OnFrame() override;

	RandomGenerator m_Random{GlobalRandom::GetState()[0]}; // another game each time, and none of the game's numbers
};

// One whose finger stays down: Play comes in each frame, and lifts it.
class HoldingAutopilot : public Autopilot
{
protected:
	void OnFrame() override { Play(); }
	static glm::vec2 Middle(); // of the picture, in pixels
};

class KnownAutopilot
{
protected:
	using Make = Autopilot* (*)(SceneObject& owner);
	KnownAutopilot(const char* viewKey, Make make);
};

template <class T> struct AutopilotFor : KnownAutopilot
{
	explicit AutopilotFor(const char* viewKey) : KnownAutopilot(viewKey, [](SceneObject& owner) -> Autopilot* { return owner.Add<T>(); }) {}
};

}
