#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Parameters.h>
#include <engine/core/TypeName.h>

namespace Radaz::UI::Interop
{

// Hears messages of the platform's, which know it by its object's name: that of its class.
//
//     NativeListener::RegisterListener<WebViewListener>();
//     Scenes::SendMessage("WebViewListener", "OnBlocked", "...");       for a class with METHODS(OnBlocked)
class NativeListener : public Component
{
public:
	template <class T> static T& RegisterListener() { return *SceneObject::New(SimpleName<T>())->template Add<T>(); }

	static void TriggerFlowAction(const std::string& action, const SharedParameters& parameters);

protected:
	static void BuildDialogBox(const std::string& confirmationButtonText, const std::string& message); // keys of the string tables; one button closes it

	FIELDS()
};

}
