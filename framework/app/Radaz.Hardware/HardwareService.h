/*
 * Keeps the device's parts in lists, filed under the interface they were added as, and hands them
 * out by that type and an index. AddDevice and GetDevice have to name the same T, as a part filed
 * under its own class isn't found under its interface. A list keeps the order of adding, so the
 * default index 0 is the part that came first.
 */
#pragma once
#include "Devices.h"
#include <Radaz.Types/Errors.h>
#include <map>
#include <memory>
#include <typeindex>

namespace Radaz::Hardware
{

enum class DeviceType { Unknown, Handheld, Console, Desktop };

// The parts of the device, by their interface:
//
//     if (const auto speaker = CoreServices::Get<HardwareService>()->GetDevice<ISpeaker>()) ...
class HardwareService
{
public:
	HardwareService();
	virtual ~HardwareService() = default;

	std::string DeviceModel() const;
	std::string DeviceName() const;
	Hardware::DeviceType DeviceType() const { return Device::IsHandheld ? DeviceType::Handheld : DeviceType::Desktop; }
	int SystemMemorySize() const { return m_SystemMemorySize; } // megabytes
	void SetSystemMemorySize(int megabytes) { m_SystemMemorySize = std::max(megabytes, 0); }

	static std::shared_ptr<IDisplay> DisplayIfThere(); // none before the app has started

	template <class T> void AddDevice(std::shared_ptr<T> device)
	{
		if (!device) throw ArgumentNullError("device");
		auto& devices = m_Devices[typeid(T)];
		// The same object added twice under one type is kept once, but two objects of the same
		// class both stay.
		if (std::find(devices.begin(), devices.end(), device) == devices.end()) devices.push_back(std::move(device));
	}

	template <class T> std::shared_ptr<T> GetDevice(int index = 0) const // none when there are fewer
	{
		if (index < 0) throw ArgumentOutOfRangeError("index");
		const auto found = m_Devices.find(typeid(T));
		// The stored pointer was made from a shared_ptr to this same T, which is what makes the
		// cast back from void valid.
		return found == m_Devices.end() || index >= int(found->second.size()) ? nullptr : std::static_pointer_cast<T>(found->second[index]);
	}

	template <class T> std::vector<std::shared_ptr<T>> GetDevices() const
	{
		// The number found so far is the next index to ask for, and the first null ends the loop.
		std::vector<std::shared_ptr<T>> devices;
		while (auto device = GetDevice<T>(int(devices.size()))) devices.push_back(std::move(device));
		return devices;
	}

	template <class T> bool TryGetDevice(std::shared_ptr<T>& device, int index = 0) const { return (device = GetDevice<T>(index)) != nullptr; }

private:
	std::map<std::type_index, std::vector<std::shared_ptr<void>>> m_Devices;
	int m_SystemMemorySize;
};

}
