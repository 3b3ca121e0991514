#pragma once
#include "RavoZuzaPuzzlePiece.h"

namespace RadazTrovapark::RavoZuza
{

// Dots that run from the piece to the gap in the picture: that is where it belongs.
class WayToGap : public Component
{
public:
	void Lead(RavoZuzaPuzzlePiece* piece, SceneObject* gap); // none: they are gone

protected:
	void OnLateFrame() override;

private:
	std::vector<Ref<SceneObject>> m_Dots;

	Ref<RavoZuzaPuzzlePiece> m_Piece;
	Ref<SceneObject> m_Gap;
	std::vector<glm::vec3> m_Sizes;

	FIELDS(m_Dots)
};

}
