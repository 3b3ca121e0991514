#pragma once
#include "VudadozazeCharacter.h"
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::Vudadozaze
{

// The hint's finger waits at the first two corners, and taps when the knight gets there. Who turns him too early sees it where
// the path ends now.
class TurnHint : public Component
{
public:
	static constexpr float Highest = 400; // the second corner lies below it

	void Show();
	void Leave() { Need<Hints::TapHint>().Leave(); }

protected:
	void OnFrame() override;

private:
	Ref<VudadozazeCharacter> m_Knight;

	glm::vec2 m_Corner{0};
	bool m_IsRight = true;

	FIELDS(m_Knight)
};

}
