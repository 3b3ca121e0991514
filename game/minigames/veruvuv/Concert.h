#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Animator.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::VeruVuv
{

// All that goes on behind the path moves to its beat: the guests hop row by row, lights climb up the wall, loudspeakers thump.
class Concert : public Component
{
public:
	void Beat(float seconds); // one begins now, so long
	void Cheer(float strength);
	void Gasp(); // the host too

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	struct Column
	{
		std::vector<Ref<SceneObject>> bars;
		Ref<SceneObject> cap;
		float height = 0; // in bars
		int shown = -1;
	};

	void SetMouths(const char* sprite);
	void BuildWall();
	void MoveGuests();
	void MoveWall();
	void MoveSpeakers();

	Ref<SceneObject> m_Guests;  // rows, the farthest first; the horizon is at 0
	Ref<SceneObject> m_Wall, m_Bar, m_Cap;
	std::vector<Ref<SceneObject>> m_Speakers;
	Ref<Animator> m_Host;

	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Mouths; // of those who have one
	std::vector<float> m_Heights; // of the rows, at rest
	std::vector<float> m_Sizes;   // of the loudspeakers
	std::vector<Column> m_Columns;
	float m_Phase = 0;            // counts beats
	float m_SecondsPerBeat = 0.5f;
	float m_Joy = 0;

	FIELDS(m_Guests, m_Wall, m_Bar, m_Cap, m_Speakers, m_Host)
};

}
