/*
 * Runs one listed call on the first component of the target that accepts it.
 */
#include "Calls.h"
#include "Log.h"

namespace Engine
{

void Calls::Call::Run() const
{
	if (!target) return;
	for (Component* component : target->Components()) if (CallByName(*component, method, argument)) return;
	Log::Warning(target->Path() + " has no method " + method);
}

}
