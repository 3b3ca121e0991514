#pragma once
#include "OldTunnel.h"
#include <engine/animation/Curve.h>
#include <engine/core/Claims.h>

namespace RadazTrovapark::RiroZArar
{

// The colours of everything that isn't drawn, one set a level. The next level always has a neighbour's.
class LevelColors : public Component
{
public:
	struct Palette
	{
		Color Piece, OtherPiece;  // of the wall
		Color Rock, FarRock;
		Color Depth;              // in which all ends

		FIELDS(Piece, OtherPiece, Rock, FarRock, Depth)
	};

	void ChooseAny();
	void GoToNeighbour(); // in a second

protected:
	void OnDisable() override;

private:
	void Show(const Palette& colors);

	std::vector<Palette> m_Palettes;
	Curve m_ColorChangeCurve = Curve::Straight();
	Ref<Material> m_PieceMaterial, m_OtherPieceMaterial;
	Ref<OldTunnel> m_Rock;
	Ref<Camera> m_Camera;
	float m_FogStart = 12, m_FogEnd = 21; // units from the camera

	int m_ColorIndex = 0;
	Palette m_Shown;
	Claim m_Fog;

	FIELDS(m_Palettes, m_ColorChangeCurve, m_PieceMaterial, m_OtherPieceMaterial, m_Rock, m_Camera, m_FogStart, m_FogEnd)
};

}
