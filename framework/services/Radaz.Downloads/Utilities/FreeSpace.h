#pragma once
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Hardware/HardwareService.h>
#include <engine/core/Log.h>

namespace Radaz::Downloads::Utilities
{

// Bytes on the device's disk. One that can't tell has room for all.
inline int64_t GetAvailableFreeSpace()
{
	int64_t space = std::numeric_limits<int64_t>::max();
	const auto* hardware = Core::CoreServices::Get<Hardware::HardwareService>();
	if (const auto storage = hardware ? hardware->GetDevice<Hardware::IStorage>() : nullptr) Log::Guard(nullptr, [&] { space = storage->AvailableFreeSpace(); });
	return space;
}

}
