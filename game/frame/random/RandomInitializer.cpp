/*
 * Seeds the root stream from a configuration document, or from the local clock if the document
 * names no seed.
 */
#include "RandomInitializer.h"
#include "Random.h"
#include <engine/core/Log.h>
#include <engine/core/Time.h>

namespace Radaz::SeededRandom
{

REGISTER(RandomInitializer)

bool RandomInitializer::IsInitialized() const { return Root::IsInitialized(); }

void RandomInitializer::Initialize(int seed, bool useSeed)
{
	const auto localTime = (Time::Utc() + Time::LocalOffset()).time_since_epoch();
	// Counts steps of 100 ns and keeps the low 32 bits, so these seeds come round again after
	// about seven minutes.
	Root::Initialize(useSeed ? seed : int(std::chrono::duration_cast<std::chrono::nanoseconds>(localTime).count() / 100));
}

void RandomInitializer::LoadFromJsonFile(const JsonFile& document)
{
	// Asked separately, because a seed of 0 is a valid one.
	const bool hasSeed = document.ContainsKey("Seed");
	const int seed = document.GetIntValue("Seed", 0);
	if (hasSeed) Log::Info(fmt::format("Initializing Seeded Random with {} seed.", seed), "SEEDED_RANDOM");
	Initialize(seed, hasSeed);
}

}
