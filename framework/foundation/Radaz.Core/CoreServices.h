#pragma once
#include <Radaz.Patterns/Services/ServiceLocator.h>

namespace Radaz::Core
{

// The app's one service locator. Packages register their services when their module starts:
//
//     CoreServices::Set<ILocalizationService>(std::make_shared<LocalizationService>());
//     if (auto* localization = CoreServices::Get<ILocalizationService>()) ...
class CoreServices
{
public:
	template <class T> static T* Get() { return Locator().Get<T>(); }
	template <class T> static bool TryGet(T*& result) { return (result = Get<T>()) != nullptr; }
	template <class T> static void Set(std::shared_ptr<T> service) { Locator().Set<T>(std::move(service)); }
	template <class T> static void Set(Ref<T> service) { Locator().Set<T>(std::move(service)); }
	template <class T> static void Set(std::nullptr_t) { Locator().Set<T>(nullptr); }

	// With `disposing`, a service that can be put away is put away first.
	template <class T> static void Remove(bool disposing) { Locator().Remove<T>(disposing); }

private:
	static Patterns::Services::ServiceLocator& Locator();
};

}
