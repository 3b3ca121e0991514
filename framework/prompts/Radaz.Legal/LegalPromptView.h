#pragma once
#include "LegalPopupConfiguration.h"
#include <Radaz.UI.Views/Dialogs/DialogPromptView.h>

namespace Radaz::Legal::Views
{

// The dialog of the legal notice. The modern one has its links in the message, the older one below it.
class LegalPromptView : public Radaz::UI::Views::Dialogs::DialogPromptView
{
public:
	static constexpr ParameterKey<Ref<LegalPopupConfiguration>> LegalConfig{"LEGAL_CONFIG"};
	static constexpr ParameterKey<bool> LegalPromptText{"LEGAL_PROMPT_TEXT"};
	static constexpr const char* CloseAction = "CLOSE_LEGAL_PROMPT";

	void OnViewLoaded(const SharedParameters& parameters) override;

protected:
	void OnCloseButtonReleased(Radaz::UI::Interfaces::IVUIButton& button) override;

private:
	void SetupElements(const LegalPopupConfiguration& configuration) const;

	Ref<SceneObject> m_Logo, m_Links; // the latter holds copies of the template
	Ref<class LegalLink> m_LinkTemplate;

	FIELDS(m_Logo, m_Links, m_LinkTemplate)
};

}
