#pragma once
#include "VudadozazeCharacter.h"
#include <engine/core/Claims.h>
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::Vudadozaze
{

// The hint's finger waits at the first two corners. When the knight gets there it taps, and time nearly stands still until he is
// turned. Who turns him too early sees it where the path ends now.
class TurnHint : public Component
{
public:
	static constexpr float Highest = 400; // the second corner lies below it

	void Show();
	void Leave();

protected:
	void OnFrame() override;

private:
	Ref<VudadozazeCharacter> m_Knight;

	glm::vec2 m_Corner{0};
	bool m_IsRight = true, m_IsShown = false;
	Claim m_SlowTime;

	FIELDS(m_Knight)
};

}
