#pragma once
#include "Piece.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Tangram
{

// Two rows of lights that chase each other round the place where a piece would land.
class LandingLights : public Component
{
public:
	void RunRound(PieceType type);

protected:
	void OnFrame() override;

private:
	glm::vec2 PlaceAt(float share) const; // of the way round

	std::vector<glm::vec2> m_Corners;
	float m_Length = 0, m_Share = 0;

	FIELDS()
};

}
