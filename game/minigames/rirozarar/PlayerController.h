#pragma once
#include "Obstacle.h"
#include "Pipe.h"
#include <engine/animation/Animator.h>
#include <engine/particles/ParticleSystem.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::RiroZArar
{

// The drill. It flies through the tunnel by itself, along y, and its saw is open as long as the finger is down.
class PlayerController : public Component
{
public:
	Event<bool> SawChanged; // it is open now, or folded
	Event<> PipeEntered, FinishCrossed, CutterBroken;
	Event<PropLine&, bool> PropsCrossed; // with the saw open, or not

	void ResetPlayer();   // as new at the tunnel's beginning; it sets out at once
	void StartPlaying();  // from now on the finger counts
	void StopPlaying();
	void SetLevel(int level); // the higher, the faster
	void Boost();             // for who has crossed a finish
	void Invulnerable(float seconds) { m_InvulnerableFor = seconds; } // for developers: no obstacle breaks it

	bool IsBroken() const { return m_IsBroken; }
	bool IsPlaying() const { return m_IsPlaying; }
	bool IsCutting() const { return m_IsCutting; }
	bool IsNarrowAhead() const { return Owner().Position().y < m_NarrowAt; } // too narrow for an open saw
	bool IsInDanger() const { return m_IsPlaying && m_IsCutting && IsNarrowAhead(); }
	float Speed() const { return std::max(m_Speed, m_WinSpeedBoost); } // units a second
	int Size() const { return m_MySize; }

protected:
	void OnInput() override;
	void OnPhysicsStep() override;
	void OnTriggerEnter(Collider& other) override;
	void OnTriggerExit(Collider& other) override;
	void OnAppPause(bool isPaused) override;

private:
	void ButtonPressed();
	void ButtonReleased();
	void EnterPipe(Pipe& pipe);
	void EnterObstacle(Obstacle& obstacle);
	void BreakSoon();
	void BreakCutter();

	Ref<TrovaparkView> m_CurrentView; // whose finger it is
	Ref<Animator> m_CutterAnimation;
	Ref<SceneObject> m_Cutter; // all that is seen of it
	Ref<SceneObject> m_Saw;
	Ref<ParticleSystem> m_SpeedLines;

	bool m_IsPlaying = false;
	bool m_IsButtonDown = false;
	bool m_IsCutting = false;
	bool m_IsBroken = false;
	bool m_IsAfraid = false;
	float m_NarrowAt = 0; // on its way: what has growled last
	Ref<Obstacle> m_InObstacle;
	int m_MySize = 0; // how narrow the tube is, as Pipe::PropType counts
	int m_Level = 1;
	float m_Speed = 0, m_TargetSpeed = 0;
	float m_WinSpeedBoost = 0;
	double m_LetGoAt = 0;
	float m_InvulnerableFor = 0; // seconds

	FIELDS(m_CurrentView, m_CutterAnimation, m_Cutter, m_Saw, m_SpeedLines)
};

}
