/*
 * Declares a back button that can be pressed by the key or by a direct call.
 */
#pragma once
#include "../IButton.h"
#include <engine/core/Component.h>

namespace Radaz::Platforms::Android
{

// The back key, which is Escape on a keyboard.
class BackButton : public Component, public IButton
{
public:
	static BackButton* Create();

	bool IsEnabled() const override { return m_IsListening; }
	// Switched off between press and release, it doesn't report the release either.
	void SetEnabled(bool isEnabled) override { m_IsListening = isEnabled; }
	void Press() override { if (m_IsListening) Pressed(); }
	void Release() override { if (m_IsListening) Released(); }

protected:
	void OnFrame() override;

private:
	bool m_IsListening = true;
};

}
