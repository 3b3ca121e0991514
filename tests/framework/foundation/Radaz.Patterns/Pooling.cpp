/*
 * Exercises pools of plain values, of engine objects and of scene objects. The first logs its
 * callbacks, so the text shows when they ran; the last hides what it takes back below a container
 * object and takes it out again on demand.
 */
#include "TestRun.h"
#include <Radaz.Patterns/Pooling/SceneObjectPool.h>

using namespace Radaz::Patterns::Pooling;

TEST_CASE("A pool makes objects on demand and hands out the last one that came back")
{
	std::string log;
	int made = 0;
	Generic::Pool<int> pool([&] { return ++made; }, [&](int i) { log += "c" + std::to_string(i); }, [&](int i) { log += "g" + std::to_string(i); },
		[&](int i) { log += "r" + std::to_string(i); });
	CHECK(pool.Get() == 1);
	CHECK(log == "c1g1");
	// Fill adds three to the one handed out: four in total, three of them waiting.
	pool.Fill(3);
	CHECK(pool.CountAll() == 4);
	CHECK(pool.CountInactive() == 3);
	pool.Release(1);
	CHECK_THROWS_WITH(pool.Release(1), "Attempted to release an object that is already released to Pool.");
	CHECK(pool.Get() == 1);
	CHECK(Generic::Pool<void*>().Get(2).empty());
}

TEST_CASE("What has been destroyed in a pool doesn't stand in the way of the next at its address")
{
	struct Thing : Object {};
	// Both rounds build their Thing at this one address, so the pool has to tell a destroyed
	// object from a second release of a live one.
	alignas(Thing) std::byte place[sizeof(Thing)];
	Generic::Pool<Thing*> pool;
	for (int i = 0; i < 2; ++i)
	{
		auto* thing = new (place) Thing;
		pool.Release(thing);
		thing->~Thing();
	}
	CHECK(pool.Get() == nullptr);
}

TEST_CASE("Pooled scene objects are hidden below a container and shown at the top")
{
	TestRun run;
	auto* pool = SceneObject::New("pool")->Add<SceneObjectPool>();
	pool->SetTemplate(SceneObject::New("Gem"));
	SceneObject* gem = pool->Get();
	CHECK(gem->Name() == "Gem");
	CHECK(gem->IsActive());
	CHECK(gem->Parent() == nullptr);
	gem->Get<SceneObjectPoolTag>()->Release();
	CHECK_FALSE(gem->IsActive());
	CHECK(gem->Parent()->Name() == pool->ContainerName());
	CHECK(pool->Get() == gem);
	pool->Release(gem);
	DestroyNow(gem);
	CHECK(pool->Get()->Name() == "Gem"); // another one

	// With time standing still, the gradual fill has to get to its count in unscaled time.
	Time::SetScale(0);
	pool->TemporalFill(4, 0.1f);
	run.Seconds(1);
	CHECK(pool->CountAll() == 4);
	pool->Clear();
	CHECK(pool->CountInactive() == 0);
}
