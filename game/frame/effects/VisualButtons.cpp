/*
 * Gives three kinds of button their own way to show their state. LocalizedActionUIButton redirects
 * the sprite switch to a localized sprite, MultipleVisualButton passes each state on to a list of
 * layers, and EliteUIButton swaps an icon as well. The last two wrap the press handlers of their
 * base class, and show the pressed look only if the base accepts the press.
 */
#include "EliteUIButton.h"
#include <Radaz.UI.Components.Text/LocalizedFontText.h>

using Radaz::Sprites::RadazSprite;
using Radaz::UI::Components::ActionUIButton;
using Radaz::UI::Components::UIButton;

// Its sprites have words in them, and each language has its own.
class LocalizedActionUIButton : public ActionUIButton
{
public:
	// An empty name or an unset sprite leaves the picture as it is.
	void SwitchSprite(const std::string& name) override { if (m_LocalizedSprite && !name.empty()) m_LocalizedSprite->Localize(name); }

private:
	Ref<Radaz::UI::Components::LocalizedSprite> m_LocalizedSprite;

	FIELDS(m_LocalizedSprite)
};
REGISTER(LocalizedActionUIButton)

// A button of several sprites, each of which shows by itself whether it is pressed, and may move then.
class MultipleVisualButton : public UIButton
{
public:
	// One sprite of the button and, if set, an anchor that shifts while pressed. Either may be
	// missing, and an empty sprite name keeps the current picture.
	struct ButtonVisualLayer
	{
		std::string m_ID;
		Ref<RadazSprite> m_Graphic;
		std::string m_ButtonUpSpriteName, m_ButtonDownSpriteName, m_ButtonDisabledSpriteName;
		Ref<SceneObject> m_OffsetAnchor;
		glm::vec3 m_ButtonDownOffset{0};
		glm::vec3 m_InitialPosition{0};

		// Keeps the place at rest. Show adds the offset to this and not to the current position,
		// so repeated presses don't add up.
		void Initialize() { if (m_OffsetAnchor) m_InitialPosition = m_OffsetAnchor->LocalPosition(); }
		void OnButtonDown() { Show(m_ButtonDownSpriteName, m_ButtonDownOffset); }
		void OnButtonUp() { Show(m_ButtonUpSpriteName, {}); }
		// Changes the sprite only; the anchor stays where it is.
		void SetEnable(bool isEnabled) { SwitchSprite(isEnabled ? m_ButtonUpSpriteName : m_ButtonDisabledSpriteName); }
		void SwitchSprite(const std::string& name) { if (m_Graphic && !name.empty()) m_Graphic->SwitchSprite(name); }

		FIELDS(m_ID, m_Graphic, m_ButtonUpSpriteName, m_ButtonDownSpriteName, m_ButtonDisabledSpriteName, m_OffsetAnchor, m_ButtonDownOffset)

	private:
		void Show(const std::string& sprite, glm::vec3 offset)
		{
			SwitchSprite(sprite);
			if (m_OffsetAnchor) m_OffsetAnchor->SetLocalPosition(m_InitialPosition + offset);
		}
	};

	bool OnButtonDown() override
	{
		const bool isAccepted = UIButton::OnButtonDown();
		if (isAccepted) for (auto& layer : m_VisualLayers) layer.OnButtonDown();
		return isAccepted;
	}
	void OnButtonUp() override
	{
		Release();
		UIButton::OnButtonUp();
	}
	void OnButtonFire() override
	{
		Release();
		UIButton::OnButtonFire();
	}
	void OnButtonCancel() override
	{
		Release();
		UIButton::OnButtonCancel();
	}

	void SetEnabled(bool isEnabled) override
	{
		UIButton::SetEnabled(isEnabled);
		for (auto& layer : m_VisualLayers) layer.SetEnable(isEnabled);
	}

protected:
	void OnStart() override
	{
		// Has to come before the first press or release: until then m_InitialPosition is zero, and
		// Show would move the anchors there.
		for (auto& layer : m_VisualLayers) layer.Initialize();
		UIButton::OnStart();
	}

private:
	// Shared by release, fire and cancel, so the layers go back to their up sprites and places
	// however a press ends.
	void Release() { for (auto& layer : m_VisualLayers) layer.OnButtonUp(); }

	std::vector<ButtonVisualLayer> m_VisualLayers;

	FIELDS(m_VisualLayers)
};
REGISTER(MultipleVisualButton)

REGISTER(EliteUIButton)

bool EliteUIButton::OnButtonDown()
{
	const bool isAccepted = ActionUIButton::OnButtonDown();
	if (isAccepted) SwitchIconSprite(m_IconDownSpriteName);
	return isAccepted;
}

void EliteUIButton::OnButtonUp()
{
	ActionUIButton::OnButtonUp();
	SwitchIconSprite(m_IconUpSpriteName);
}

void EliteUIButton::OnButtonFire()
{
	SwitchIconSprite(m_IconUpSpriteName);
	// Naming UIButton outright passes over the handler of ActionUIButton, while the basic one
	// still runs.
	if (m_ShouldTriggerAction) ActionUIButton::OnButtonFire();
	else UIButton::OnButtonFire();
}

void EliteUIButton::OnButtonCancel()
{
	ActionUIButton::OnButtonCancel();
	SwitchIconSprite(m_IconUpSpriteName);
}
