#pragma once

namespace Radaz::Configurations
{

// A component that is handed its configuration by its owner.
template <class T>
class IConfigurable
{
public:
	virtual ~IConfigurable() = default;
	virtual void SetConfiguration(T* configuration) = 0;
};

}
