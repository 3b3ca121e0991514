/*
 * Loads the chosen scene if the first one is active.
 */
#include "OpenScene.h"
#include <engine/core/Scenes.h>

namespace RadazTrovapark::Launch
{

REGISTER(OpenScene)

void OpenScene::Invoke()
{
	if (Scenes::Active()->Name() == Scenes::First) Scenes::Load(m_Scene);
}

}
