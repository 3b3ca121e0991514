#pragma once
#include <Radaz.Patterns/Singleton/ScriptableSingleton.h>
#include <engine/core/Class.h>
#include <engine/core/Event.h>

namespace Radaz::AgeGates
{

// A gate for developers and testers. Whoever ships the app puts the code into assets/data/Security/AccessCodeAgeGate.xml;
// without that file nobody gets through.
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
