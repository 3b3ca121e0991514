#pragma once
#include <Radaz.Patterns/Singleton/ScriptableSingleton.h>
#include <engine/core/Class.h>

namespace Radaz::Initialization
{

// What can be set about a package. Packages derive a class of their own with further fields.
class ModuleSettings : public DataAsset
{
public:
	bool IsEnabled() const { return _isEnabled; }
	void SetIsEnabled(bool isEnabled) { _isEnabled = isEnabled; }

private:
	bool _isEnabled = true;

	FIELDS(_isEnabled)
};

class PlatformSpecificModuleSettings : public ModuleSettings
{
	FIELDS()
};

// All packages' settings: assets/data/Initialization/FrameworkSettings.xml lists one asset a package.
class FrameworkSettings : public Patterns::Singleton::ScriptableSingleton<FrameworkSettings>
{
public:
	static constexpr std::string_view ResourcePath = "Initialization/FrameworkSettings";

	template <class T> T* Get() const // none when there are none for T
	{
		for (ModuleSettings* settings : _settings) if (T* found = dynamic_cast<T*>(settings)) return found;
		return nullptr;
	}

	const std::vector<Ref<ModuleSettings>>& Settings() const { return _settings; }
	void SetSettings(std::vector<Ref<ModuleSettings>> settings) { _settings = std::move(settings); }

private:
	std::vector<Ref<ModuleSettings>> _settings;

	FIELDS(_settings)
};

// A value that differs between the stores an app is sold in. This one is built for Google Play.
template <class T>
class PlatformSpecific
{
public:
	PlatformSpecific() = default;
	PlatformSpecific(const T& value) : _amazon(value), _apple(value), _googlePlay(value), _standalone(value) {}

	const T& Amazon() const { return _amazon; }
	const T& Apple() const { return _apple; }
	const T& GooglePlay() const { return _googlePlay; }
	const T& Standalone() const { return _standalone; }
	void SetAmazon(const T& value) { _amazon = value; }
	void SetApple(const T& value) { _apple = value; }
	void SetGooglePlay(const T& value) { _googlePlay = value; }
	void SetStandalone(const T& value) { _standalone = value; }

	const T& Value() const { return GetValue(); }
	const T& GetValue() const { return _googlePlay; }
	void SetValue(const T& value) { _googlePlay = value; }

private:
	T _amazon{}, _apple{}, _googlePlay{}, _standalone{};

	FIELDS(_amazon, _apple, _googlePlay, _standalone)
};

using PlatformSpecificString = PlatformSpecific<std::string>;

}
