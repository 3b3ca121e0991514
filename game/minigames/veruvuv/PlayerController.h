#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/Animator.h>
#include <engine/core/Class.h>
#include <engine/drawing/Camera.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::VeruVuv
{

// The ball. He hops forward once a beat, with his eyes shut; the finger steers him sideways.
class PlayerController : public Component
{
public:
	Event<> Landed; // on the beat: whoever hears it lets him hop on, fall or burst

	void Prepare(float depth = 0); // he waits on a record, usually the first one
	void Hop(float seconds, const char* movement);
	void FallDown(float side); // past a record, on its left (-1) or right
	void Burst();   // he has swallowed a sour note
	void Stop();
	void SetColor(const Color& color);

	bool IsAlive() const { return m_IsAlive; }
	float SecondsUntilLanding() const; // asked in a frame
	float MaxBallDistance() const { return m_MaxBallDistance; }

protected:
	void OnWake() override;
	void OnInput() override;
	void OnPhysicsStep() override;

private:
	void UpdatePosition(float ratio);
	void ShowSquash();
	void Play(const char* movement);

	Ref<TrovaparkView> m_CurrentView; // whose finger it is
	Ref<Camera> m_Camera;
	Ref<SceneObject> m_BallVisual;
	Ref<SceneObject> m_Hands; // that catch him
	Ref<Animator> m_Animator;
	float m_MaxBallDistance = 9; // sideways, for a finger that crosses the whole picture
	int m_BouncingHeight = 8;    // of the point that bends his way; he rises half as high

	struct Tinted
	{
		Ref<Radaz::Sprites::RadazSprite> sprite;
		Color shade;
	};
	std::vector<Tinted> m_Tinted; // what has his colour
	Radaz::Utilities::Timer m_BounceTimer;
	glm::vec3 m_StartPoint{0};
	bool m_IsAlive = false;
	float m_SteeredWidth = 0; // of the picture that the finger crosses, in pixels; 0: none is down
	float m_FirstX = 0;      // of the finger when it came down, in pixels
	float m_InitialPosX = 0; // of the ball at that moment
	float m_SteeredX = 0;
	float m_Lean = 0;        // degrees

	FIELDS(m_CurrentView, m_Camera, m_BallVisual, m_Hands, m_Animator, m_MaxBallDistance, m_BouncingHeight)
};

}
