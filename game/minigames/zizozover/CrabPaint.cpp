#include "CrabPaint.h"

namespace RadazTrovapark::ZizoZover
{

REGISTER(CrabPaint)

using Radaz::Sprites::RadazSprite;

namespace
{

constexpr std::string_view GRAY = "Gray";
constexpr int MAX_COLOR_RAMP_INDICES = 4;

}

// All parts share the material, also those that are drawn in colours: so a whole crab is drawn at once.
void CrabPaint::OnWake()
{
	for (RadazSprite* part : Owner().GetAllBelow<RadazSprite>(true))
	{
		part->MeshRenderer()->SetSharedMaterial(m_Material);
		if (part->Owner().Name().starts_with(GRAY)) m_GrayParts.push_back(part);
	}
	SetRampIndex(m_RampIndex);
}

void CrabPaint::SetRampIndex(int index)
{
	m_RampIndex = index;
	const float row = (float(index) - 0.5f) / MAX_COLOR_RAMP_INDICES; // its middle
	for (const auto& part : m_GrayParts) part->SetColor({row, 1, 0, 1});
}

}
