#pragma once
#include <Radaz.Flow/View.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Layers.h>
#include <deque>

namespace RadazTrovapark
{

// Plays a mini-game for scripts, tests and measurements with one finger, as a child does: what it wishes happens a quarter of
// a second later, a little too early or too late, a little beside the place, and no faster than a finger moves. So a game
// that an autopilot can't win is one that no child can win. Each game has one beside its code, which says what it would
// like to do now:
//
//     class Hopper : public Autopilot
//     {
//         void Play() override { if (m_Ring->SecondsToFront() - Ahead() < BestMoment) Tap(); }
//     };
//     const AutopilotFor<Hopper> s_Hopper("DOVA_DIVOZ");                // the key of the game's view
//
// In a script `autopilot 0.5` lets the game that is shown play itself, half as well as a child can, and `autopilot off`
// ends it.
class Autopilot : public Component
{
public:
	float skill = 1; // 0 to 1: how exact it is, and how far it thinks ahead

	static void Start(float skill);
	static void Stop();

protected:
	// Once a frame, but not while the finger has yet to do what was wished last.
	virtual void Play() = 0;

	// Places are parts of the picture's width and height, (0, 0) is its lower left corner.
	static constexpr glm::vec2 Middle{0.5f, 0.5f};
	static glm::vec2 SeenAt(glm::vec3 place, int layer = Layers::Default); // of a place in the world
	static glm::vec2 SeenAt(const SceneObject& thing) { return SeenAt(thing.Position(), thing.Layer()); }
	static glm::vec2 Widths(glm::vec2 way);                                // a way that is so many widths of the picture long

	void Tap(glm::vec2 where = Middle);
	void Tap(const SceneObject& thing) { Tap(SeenAt(thing)); }
	void Drag(glm::vec2 from, glm::vec2 to); // and lets go there
	void Swipe(glm::vec2 way) { Drag(Middle - way / 2.f, Middle + way / 2.f); }
	void Hold(glm::vec2 where = Middle);     // comes down there, and stays down; then it follows
	void LetGo();
	bool IsHolding() const { return m_Finger == Finger::Holds; }

	// Seconds that it thinks ahead, so that what it wishes now happens in time. Without skill it comes too late.
	float Ahead() const;
	template <class T> T Ahead(const T& place, const T& speed, const T& gravity = T{}) const { return place + (speed + gravity * (Ahead() / 2)) * Ahead(); }
	float Mistake() { return m_Random.Range(-1, 1) * (1 - skill); } // another one each time, for errors of the game's own

	void OnFrame() override;
	void OnDisable() override { Rest(); }

	RandomGenerator m_Random{GlobalRandom::GetState()[0]}; // another game each time, and none of the game's numbers

private:
	enum class Finger { Up, Taps, Holds, Drags };
	struct Aim
	{
		double time;
		glm::vec2 place;
	};

	float Latency() const;
	void Decide(Finger next, glm::vec2 where);
	void Act();
	void Follow();
	void Lift();
	void Rest();
	float Error(); // mostly between -1 and 1, seldom beyond 2
	glm::vec2 Aside();

	Finger m_Finger = Finger::Up;
	int m_Id = 0;
	std::optional<Finger> m_Wish;
	double m_Now = 0, m_ActsAt = 0, m_LiftsAt = 0, m_NextAside = 0, m_LastTap = -1; // seconds, also while the game is slowed
	glm::vec2 m_Goal{0}, m_DragEnd{0};
	glm::vec2 m_Place{0}, m_Aside{0};  // pixels
	std::deque<Aim> m_Aims;            // of a finger that follows, until it has seen them
	Ref<Radaz::Flow::View> m_Game;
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
