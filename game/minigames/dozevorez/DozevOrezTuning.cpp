/*
 * Keeps the tuning in the preferences. Load and Save walk through the same table of names and
 * members, so what one writes the other finds.
 */
#include "DozevOrezTuning.h"
#include <engine/core/PerRun.h>
#include <engine/core/Preferences.h>

namespace RadazTrovapark::DozevOrez
{

namespace
{

// Each entry points to a member and not into an object, so one table serves any instance. A field
// that is missing here is neither loaded nor saved.
constexpr std::pair<const char*, float DozevOrezTuning::*> Names[] = {
	{"DOZEV_OREZ_CAMERA_SPEED", &DozevOrezTuning::cameraSpeed},
	{"DOZEV_OREZ_OBSTACLES_SPAWNING_COOLDOWN", &DozevOrezTuning::spawningCooldown},
	{"DOZEV_OREZ_OBSTACLES_MINIMUM_VARIANCE", &DozevOrezTuning::minimumVariance},
	{"DOZEV_OREZ_OBSTACLES_MAXIMUM_VARIANCE", &DozevOrezTuning::maximumVariance},
	{"DOZEV_OREZ_MIN_VERTICAL_CLEARANCE", &DozevOrezTuning::minVerticalClearance},
	{"DOZEV_OREZ_MAX_VERTICAL_CLEARANCE", &DozevOrezTuning::maxVerticalClearance},
	{"DOZEV_OREZ_GEM_SPAWNING_RATE", &DozevOrezTuning::gemSpawnRate},
	{"DOZEV_OREZ_DIAMOND_SPAWNING_RATE", &DozevOrezTuning::diamondSpawnRate},
	{"DOZEV_OREZ_TAP_VELOCITY", &DozevOrezTuning::tapVelocity},
	{"DOZEV_OREZ_GRAVITY", &DozevOrezTuning::gravity},
};

}

DozevOrezTuning& DozevOrezTuning::Current()
{
	static PerRun<DozevOrezTuning> s_tuning;
	return *s_tuning;
}

void DozevOrezTuning::Load()
{
	// A fresh object supplies the defaults, not the current values, so loading also drops changes
	// that were not saved.
	const DozevOrezTuning usual;
	for (const auto& [name, value] : Names) this->*value = Preferences::GetFloat(name, usual.*value);
}

void DozevOrezTuning::Save() const
{
	for (const auto& [name, value] : Names) Preferences::SetFloat(name, this->*value);
	Preferences::Save();
}

}
