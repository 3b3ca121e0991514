/*
 * Hands the edge's height, less m_Below, to the material when it changes.
 */
#include "CutAbove.h"

namespace RadazTrovapark::MainMenu
{

REGISTER(CutAbove)

void CutAbove::OnLateFrame()
{
	const float height = m_Edge->Position().y - m_Below;
	if (m_Height == height) return;
	m_Height = height;
	m_Renderer->OwnMaterial()->SetFloat("_ClipTop", height);
}

}
