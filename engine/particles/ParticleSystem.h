#pragma once
#include <engine/animation/Curve.h>
#include <engine/core/GlobalRandom.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Gradient.h>
#include <engine/drawing/Renderer.h>

namespace Engine
{

// Throws small things about: bubbles, drops, confetti, sparks.
//
//     <ParticleSystem emissionRate="0" burst="12" duration="0.1" isLooping="false" startLifetime="0.4 0.7"
//         startSpeed="200 420" drag="3" startSize="12 34" colors="#00FFAE #73FFD2 #FFFFFF" sizeOverLife="0 1, 0.6 1, 1 0"/>
//
// Two numbers are the least and the most; each particle gets something between. They fly in the plane of their object's x
// and y, are round dots unless it has other pictures, and don't touch the random numbers that levels are made of.
//
// In depth they fly in all directions and face the camera. A fountain, and speed lines that come towards the camera above:
//
//     <ParticleSystem isInDepth="true" direction="90" spread="40" startSpeed="4 6" startSize="0.1 0.2" gravity="0 -9.8"/>
//     <object angles="90 0 0"><ParticleSystem isInDepth="true" isLocal="true" direction="270" spread="0" streak="0.05" .../>
class ParticleSystem : public Renderer
{
public:
	bool playsAtOnce = true;          // when it is shown
	bool isLooping = true;
	float duration = 1;               // of one loop, in seconds
	float emissionRate = 10;          // a second
	int burst = 0;                    // all at once as each loop begins
	int mostAlive = 200;              // beyond that no new ones come

	glm::vec2 startLifetime{1, 1};    // seconds
	glm::vec2 startSpeed{100, 100};   // units a second
	glm::vec2 startSize{20, 20};      // of the longer side
	glm::vec2 startAngle{0, 0};       // how they are turned, in degrees
	glm::vec2 spin{0, 0};             // degrees a second
	std::vector<Color> colors;        // one of them each; white without any
	Color startColor;                 // multiplies that

	glm::vec3 area{0};                // half the size of the place where they begin
	float radius = 0;                 // and how far round it, already on their way out
	float direction = 90;             // of their flight; 0 is right, 90 up
	float spread = 360;               // degrees, from edge to edge
	bool isInDepth = false;           // the spread is then a cone round the direction

	glm::vec3 gravity{0};             // units a second in each second; a scaled object throws all in its size, with as much gravity
	float drag = 0;                   // part of the speed that is lost in a second
	Curve sizeOverLife;               // factors, from 0 to 1; without keys they stay as they are
	Gradient colorOverLife;
	bool looksAhead = false;          // turned to where it flies, right side first
	float streak = 0;                 // so many seconds of its way each is drawn out behind itself

	// Where they live: they move along with that object. None: they stay behind in the world.
	bool isLocal = false;             // in this object itself
	Ref<SceneObject> space;           // in another one

	// Each particle shows one of them. They need the material that the renderer has been given.
	std::vector<Ref<Mesh>> pictures;

	void Play();                      // also after a pause
	void Pause();
	void Stop();                      // those that fly end their lives
	void Clear();
	void Emit(int count);
	void Advance(float seconds);      // as if so much time had passed, whether it plays or not
	bool IsPlaying() const { return m_State == State::Playing; }
	int Count() const { return int(m_Alive.size()); }
	bool IsAlive() const { return IsPlaying() || !m_Alive.empty(); }

	const Mesh* MeshToDraw() const override;
	glm::mat4 PlaceToDraw() const override;
	void TurnTo(const Camera& camera) const override;

protected:
	void OnWake() override;
	void OnEnable() override;
	void OnLateFrame() override;
	Bounds LocalBounds() const override;

private:
	enum class State { Stopped, Playing, Paused };

	struct Particle
	{
		glm::vec3 place;
		glm::vec3 speed;
		float size;
		float angle, spin;
		float age, lifetime;
		float scale; // of the object that threw it
		Color color;
		int picture;
	};

	// From where they are seen, in the space where they live.
	struct View
	{
		glm::vec3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1}, eye{0};
		bool isPerspective = false;
		bool operator==(const View&) const = default;
	};

	SceneObject* Space() const { return isLocal ? &Owner() : space.Get(); }
	void SettleIn();
	void Begin(float age, float partOfSpread);
	glm::vec3 Heading(float partOfSpread);
	void Move(Particle& particle, float seconds) const;
	View ViewOf(const Camera* camera) const;
	void WriteMesh(const View& view) const;
	const Mesh& Picture(int number) const;

	State m_State = State::Stopped;
	float m_Time = 0;   // in this loop
	float m_Due = 0;    // part of the next particle
	RandomGenerator m_Random;
	std::vector<Particle> m_Alive;
	mutable Mesh m_Mesh;
	mutable bool m_IsWritten = false;
	mutable View m_WrittenFor;
	mutable Ref<const Camera> m_SeenBy; // last
	const SceneObject* m_LivesIn = nullptr; // only to be compared: it may be gone

	FIELDS(playsAtOnce, isLooping, duration, emissionRate, burst, mostAlive, startLifetime, startSpeed, startSize, startAngle, spin, colors,
		startColor, area, radius, direction, spread, gravity, drag, sizeOverLife, colorOverLife, looksAhead, isInDepth, streak, isLocal, space, pictures)
	METHODS(Play, Pause, Stop, Clear)
};

}
