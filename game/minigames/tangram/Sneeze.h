#pragma once
#include "TangramPuzzle.h"
#include <engine/audio/AudioClip.h>
#include <game/frame/faces/Onlookers.h>

namespace RadazTrovapark::Tangram
{

// A piece beside its place tickles the figure, which soon blows it away; all others have umbrellas. It stands on
// the burst of what flies.
class Sneeze : public Component
{
public:
	static constexpr float ComesAfter = 0.55f; // seconds since it was tickled

	Event<glm::vec2> OnBlow; // from its mouth

	void Tickle(glm::vec2 at);
	void CalmDown(); // also in the middle of it

private:
	void Blow(glm::vec2 at);

	Ref<TangramPuzzle> m_Puzzle;
	Ref<Onlookers> m_Everybody;
	Ref<AudioClip> m_HuhSfx, m_SneezeSfx, m_UmbrellaSfx;

	FIELDS(m_Puzzle, m_Everybody, m_HuhSfx, m_SneezeSfx, m_UmbrellaSfx)
};

}
