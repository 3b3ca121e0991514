/*
 * Checks registering, finding and removing services, for a shared object and for a component that
 * the scene owns.
 */
#include "TestRun.h"
#include <Radaz.Core/CoreServices.h>

namespace
{

struct IGreeter
{
	virtual ~IGreeter() = default;
};

struct GreeterService : IGreeter, Radaz::Types::IDisposable
{
	int disposed = 0;
	void Dispose() override { ++disposed; }
};

struct GreetingComponent : Component, IGreeter {};

}

using Radaz::Core::CoreServices;

TEST_CASE("A service is found under the type it was registered with, and put away when asked")
{
	TestRun run;
	const auto greeter = std::make_shared<GreeterService>();
	CoreServices::Set<IGreeter>(greeter);
	CHECK(CoreServices::Get<IGreeter>() == greeter.get());
	// Only the registered type counts, even though the object is a GreeterService.
	CHECK(CoreServices::Get<GreeterService>() == nullptr);
	CoreServices::Remove<IGreeter>(true);
	CHECK(greeter->disposed == 1);
	IGreeter* found = nullptr;
	CHECK_FALSE(CoreServices::TryGet(found));
}

TEST_CASE("A component that is a service is gone when it has been destroyed")
{
	TestRun run;
	auto* component = SceneObject::New("greeter")->Add<GreetingComponent>();
	// A Ref doesn't keep the component alive, so after DestroyNow the lookup has to give null
	// instead of a pointer to something destroyed.
	CoreServices::Set<IGreeter>(Ref<IGreeter>(component));
	CHECK(CoreServices::Get<IGreeter>() == component);
	DestroyNow(component);
	CHECK(CoreServices::Get<IGreeter>() == nullptr);
}
