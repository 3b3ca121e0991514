#pragma once

namespace Radaz::Types
{

// Something that has to be put away: it gives back what it holds and stops listening.
class IDisposable
{
public:
	virtual ~IDisposable() = default;
	virtual void Dispose() = 0;
};

}
