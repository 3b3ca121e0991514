#pragma once
#include <engine/core/Asset.h>
#include <engine/core/Class.h>

namespace Radaz::Projects
{

// Tells projects apart that share one code: configurations may have a variant for each. Empty when there is only one.
class UniqueProjectIdentifier : public DataAsset
{
public:
	static constexpr std::string_view ResourcePath = "ProjectNaming/UniqueProjectIdentifier";

	const std::string& Identifier() const { return _uniqueIdentifier; }
	static std::string GlobalIdentifier();

private:
	std::string _uniqueIdentifier;

	FIELDS(_uniqueIdentifier)
};

}
