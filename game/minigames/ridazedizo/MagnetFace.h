#pragma once
#include "ScoopMover.h"
#include <engine/animation/ClipPlayer.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::RidazEdizo
{

// What the magnet feels: it leans into its way, its eyes grow with its load, and it nods off when nobody touches it.
class MagnetFace : public Component
{
public:
	void BeGlad();
	void Rest();

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void OnTouched();
	void OnFlung();

	Ref<ScoopMover> m_Scoop;
	Ref<SceneObject> m_Figure, m_Eyes; // of the face with a full load
	Ref<Mood> m_Face;
	Ref<ClipPlayer> m_Pull;            // rings that run outwards

	float m_Lean = 0, m_IdleFor = 0;
	float m_KeepsFaceFor = 0;          // seconds

	FIELDS(m_Scoop, m_Figure, m_Eyes, m_Face, m_Pull)
};

}
