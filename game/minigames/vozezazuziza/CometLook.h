#pragma once
#include "VozezAzuZizaPlayerController.h"
#include "WallCombo.h"
#include <engine/lines/Trail.h>
#include <game/frame/faces/Mood.h>
#include <game/frame/motion/TransformShake2D.h>

namespace RadazTrovapark::VozezAzuZiza
{

// What is seen of the comet's flight: its flames stream out behind it, it leans into a dash, and flattens at the wall. Its
// glow dwindles until the combo is over. It stands on the comet.
class CometLook : public Component
{
public:
	void Start();
	void Rest();
	void Crackle();                // a press that came too early
	void BeStartled();             // by a thorn that it has just missed
	void Stop(const char* mood);   // its tail burns out

	SceneObject& Picture() const { return *m_Picture; }
	SceneObject& Squash() const { return *m_Squash; } // where it gets thinner, from 1

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void OnDashed(int side);
	void OnWallReached(int side);

	Ref<SceneObject> m_Picture;
	Ref<SceneObject> m_Squash, m_Fire, m_Star, m_Pupils, m_Glow;
	Ref<TransformShake2D> m_PlayerShake; // the faster it gets, the harder it trembles
	Ref<WallCombo> m_Combo;
	Ref<Mood> m_Face;
	std::vector<Ref<Trail>> m_Trails;

	Ref<VozezAzuZizaPlayerController> m_Comet;
	float m_Flames = 0; // how long they are
	float m_Warmth = 0; // how much of its glow is left
	float m_Scale = 1;

	FIELDS(m_Picture, m_Squash, m_Fire, m_Star, m_Pupils, m_Glow, m_PlayerShake, m_Combo, m_Face, m_Trails)
};

}
