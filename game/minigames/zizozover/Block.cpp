/*
 * Puts a block in place and gives it the grumpy look with a resting face, or one of the faceless
 * looks.
 */
#include "Block.h"
#include <engine/core/Whims.h>

namespace RadazTrovapark::ZizoZover
{

REGISTER(Block)

namespace { constexpr const char* Looks[] = {"plain", "dots", "plain", "crack", "plain", "shell"}; }

void Block::SetUp(glm::vec3 position, bool hasFace)
{
	Owner().SetPosition(position);
	Owner().SetActive(true);
	m_LastLook = Whims().Other(m_LastLook, int(std::size(Looks)));
	m_Look->Show(hasFace ? "grump" : Looks[m_LastLook]);
	if (hasFace) m_Face->Rest();
}

}
