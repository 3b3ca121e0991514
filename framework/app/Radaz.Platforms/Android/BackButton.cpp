/*
 * Turns the Escape key's presses and releases into button events each frame, from an object that
 * survives scene changes.
 */
#include "BackButton.h"
#include <engine/core/Scenes.h>
#include <engine/device/Touches.h>

namespace Radaz::Platforms::Android
{

BackButton* BackButton::Create()
{
	SceneObject* object = SceneObject::New("BackButton");
	Scenes::KeepAcrossLoads(*object);
	return object->Add<BackButton>();
}

void BackButton::OnFrame()
{
	if (Keys::WasPressed(Key::Escape)) Press();
	else if (Keys::WasReleased(Key::Escape)) Release();
}

}
