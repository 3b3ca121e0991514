#include "TestRun.h"
#include <game/host/HostManager.h>

using namespace RadazTrovapark::Host;

TEST_CASE_FIXTURE(TestRun, "The host of the next screen speaks as soon as he is there, however late the one before him goes")
{
	const auto newHost = []
	{
		SceneObject* host = Copy(*Resources::Load<SceneObject>("Prefabs/host/LivingHost"));
		host->Add<TalkingFace>();
		host->Add<StandIn>();
		return host;
	};
	SceneObject* before = newHost();
	SceneObject* next = newHost();
	Destroy(before);
	Frames(2);
	auto* voice = SceneObject::New("Voice")->Add<AudioSource>();
	HostManager::PlayHostAnimation(eHostEmotion::NEUTRAL, voice);
	CHECK(next->Need<TalkingFace>().IsTalking());
}
