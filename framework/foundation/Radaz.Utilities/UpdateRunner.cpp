/*
 * Raises two shared events from the frame hooks of a single component. A load hook asks for that
 * component early, so that subscribers needn't create it themselves.
 */
#include "UpdateRunner.h"
#include <engine/core/Class.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/PerRun.h>
#include <engine/core/Scenes.h>

namespace Radaz::Utilities
{

REGISTER(UpdateRunner)

namespace
{

const LoadHook s_Hook(LoadPoint::BeforeFirstScene, [] { UpdateRunner::Instance(); });

}

Event<>& UpdateRunner::UpdateCallback()
{
	static PerRun<Event<>> s_Callback;
	return *s_Callback;
}

Event<>& UpdateRunner::LateFrameCallback()
{
	static PerRun<Event<>> s_Callback;
	return *s_Callback;
}

UpdateRunner& UpdateRunner::Instance()
{
	static PerRun<Ref<UpdateRunner>> s_Instance;
	Ref<UpdateRunner>& instance = *s_Instance;
	// One found in a scene is taken as it is; only one made here is also kept across loads.
	if (!instance) instance = Scenes::FindOne<UpdateRunner>();
	if (!instance)
	{
		SceneObject* object = SceneObject::New("UpdateRunner");
		instance = object->Add<UpdateRunner>();
		Scenes::KeepAcrossLoads(*object);
	}
	return *instance;
}

}
