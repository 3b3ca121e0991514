#pragma once
#include "MusicBands.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Animator.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::VeruVuv
{

// All that goes on behind the path moves to the music: the guests hop row by row on its beat, lights climb up the wall as loud
// as it is from bass to cymbals, loudspeakers thump.
class Concert : public Component
{
public:
	void Begin();
	void SetBeat(float seconds);
	void Cheer(float strength);
	void Celebrate();               // other lamps, and the wall is lit to its top
	void Gasp();                    // the host too
	void ThrowCaps();               // those of the wall, when all is lost
	void Watch(glm::vec3 ball, float cameraX); // once a frame: pupils follow him, and guests who are near pass by faster
	float Thump() const;            // 1 on the beat, 0 before the next

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	static constexpr size_t Bars = 11;

	struct Column
	{
		std::array<Ref<SceneObject>, Bars> bars;
		Ref<SceneObject> cap;
		float height = 0; // in bars
		size_t lit = Bars;
	};

	void SetMouths(const char* sprite);
	void BuildWall();
	void ShowLamps();
	void MoveGuests();
	void MoveWall(const AudioSource& music);
	void MoveSpeakers();
	void MoveHost();

	Ref<SceneObject> m_Guests;  // rows, the farthest first; the horizon is at 0
	Ref<SceneObject> m_Wall, m_Bar, m_Cap;
	std::vector<Ref<MeshRenderer>> m_Lamps;
	std::vector<Color> m_LampColors; // in turn
	std::vector<Ref<SceneObject>> m_Speakers;
	Ref<Animator> m_Host;

	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Mouths; // of those who have one
	struct Pupils
	{
		Ref<SceneObject> object;
		glm::vec3 ahead;
	};
	std::vector<Pupils> m_Pupils;
	std::vector<float> m_Heights; // of the rows, at rest
	std::vector<float> m_Sizes;   // of the loudspeakers
	std::vector<Column> m_Columns;
	MusicBands m_Bands;
	size_t m_LampColor = 0;
	bool m_AreCapsLoose = false;
	float m_Slide = 0;            // of the camera, in its units
	float m_Phase = 0;            // counts beats
	float m_Dance = -1;           // counts his dances, of four beats each
	bool m_IsGasping = false;
	float m_HostHeight = 0;
	float m_SecondsPerBeat = 0.5f;
	float m_Joy = 0;

	FIELDS(m_Guests, m_Wall, m_Bar, m_Cap, m_Lamps, m_LampColors, m_Speakers, m_Host)
};

}
