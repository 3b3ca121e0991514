#pragma once
#include <Radaz.UI/VUIButton.h>

namespace Radaz::Ratings
{

// Asks for some stars. Who says yes comes to the store's page, once a grown-up has agreed. The builder needn't stay.
class RateThisAppDialogBuilder
{
public:
	Event<> Closed; // whatever the answer was

	void Show() const;

private:
	static void OnConfirmButtonPressed();
};

// Two faces ask how the player likes the app. The happy one leads on to the store's request; after anything else nobody asks
// again in this run.
class RateThisAppFacesPopup
{
public:
	explicit RateThisAppFacesPopup(Callback<> triggerRatings) : m_TriggerRatings(std::move(triggerRatings)) {}
	void Show() const;

private:
	Callback<> m_TriggerRatings;
};

// The two faces themselves.
class RateThisAppFaces : public Component
{
public:
	Event<const std::string&> FaceReleased; // by the name of its button
	Event<> FocusLost, FocusGained;         // the player has left the app meanwhile, and come back

protected:
	void OnWake() override;
	void OnAppPause(bool isPaused) override;

private:
	std::vector<Ref<Radaz::UI::VUIButton>> m_Faces;
	bool m_HasLostFocus = false;

	FIELDS(m_Faces)
};

// Stars that pop up one after the other, above the text.
class RateThisAppPromptStars : public Component
{
protected:
	void OnStart() override;

private:
	std::vector<Ref<SceneObject>> m_Stars;

	FIELDS(m_Stars)
};

}
