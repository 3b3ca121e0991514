/*
 * Looks up a module's versions by its name; the first match wins.
 */
#include "ProjectMetadata.h"
#include <Radaz.Types/Errors.h>
#include <engine/files/Unicode.h>

REGISTER(Radaz::Projects::ProjectMetadata)

namespace Radaz::Projects
{

// The result points into the list, so it ends when SetModulesMetadata replaces that.
const ModuleMetadata* ProjectMetadata::GetModuleMetadata(std::string_view module) const
{
	if (module.empty()) throw ArgumentError("a module has a name", "module");
	for (const ModuleMetadata& each : _modulesMetadata) if (IsSameInAnyCase(each.Name(), module)) return &each;
	return nullptr;
}

}
