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
	static T* Instance() { return Resources::Load<T>(T::ResourcePath); } // none when the file is missing
	static bool IsInstanceNull() { return !Instance(); }
};

}
