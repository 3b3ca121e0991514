/*
 * Copies the transition's prefab and sets it up; the manager's other methods need it.
 */
#include "SceneTransitionManager.h"

namespace RadazTrovapark::Transitions
{

void SceneTransitionManager::Initialize()
{
	SingletonComponent::Initialize();
	m_Transition = Copy(Resources::Need<SceneTransition>(SCENE_TRANSITION_PATH), &Owner());
	m_Transition->Initialize();
}

}
