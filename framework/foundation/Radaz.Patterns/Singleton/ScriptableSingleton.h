#pragma once
#include <engine/core/Resources.h>

namespace Radaz::Patterns::Singleton
{

// A data asset of which there is one. Its class says where it lies:
//
//     class FrameworkSettings : public ScriptableSingleton<FrameworkSettings>
//     {
//     public:
//         static constexpr std::string_view ResourcePath = "Initialization/FrameworkSettings";
template <class T>
class ScriptableSingleton : public DataAsset
{
public:
	static T* Instance() // none when the file is missing
	{
		T* instance = Resources::Load<T>(GetResourcePath());
		if (instance) instance->StayLoaded();
		return instance;
	}
	static bool IsInstanceNull() { return !Instance(); }

	static constexpr std::string_view GetResourcePath() // "/UI/Style" is the same file as "UI/Style"
	{
		constexpr std::string_view path = T::ResourcePath;
		static_assert(!path.empty(), "Invalid path (empty/null).");
		return path.substr(path.starts_with('/') ? 1 : 0);
	}
};

}
