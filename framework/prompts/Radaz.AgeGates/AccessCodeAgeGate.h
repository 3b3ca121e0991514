#pragma once
#include <Radaz.Patterns/Singleton/ScriptableSingleton.h>
#include <engine/core/Class.h>
#include <engine/core/Event.h>

namespace Radaz::AgeGates
{

// A gate for developers and testers. The code stands in assets/data/Security/AccessCodeAgeGate.xml, where whoever ships the app
// sets another; without that file nobody gets through.
class AccessCodeAgeGate : public Patterns::Singleton::ScriptableSingleton<AccessCodeAgeGate>
{
public:
	static constexpr std::string_view ResourcePath = "Security/AccessCodeAgeGate";

	const std::string& AccessCode() const { return _accessCode; }
	static void Show(const Callback<>& onSuccess);

private:
	std::string _accessCode;

	FIELDS(_accessCode)
};

}
