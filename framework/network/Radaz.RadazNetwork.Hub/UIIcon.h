#pragma once
#include "TappableHubAsset.h"
#include <Radaz.UI/VUIButton.h>
#include <Radaz.UI/VUIImage.h>

namespace Radaz::RadazNetwork::Hub
{

// A sibling app's icon with its name. A tap tells whose it is:
//
//     <UIIcon m_IconImage="#icon" m_Button="#button" m_AppName="#name"/>      a name of two parts stands on two lines
//     <UIIcon SplitTitle="false" .../>                                        or on one
class UIIcon : public Component
{
public:
	struct IconMetadata
	{
		std::string StoreKey, AppNameLine1, AppNameLine2;
		std::string AppAcronym;   // the code
		std::string AppAssetName; // which of its icons
		Ref<Texture> IconTexture;
		int AppPosition = 1;      // in the popup

		std::string AppName() const { return AppNameLine2.empty() ? AppNameLine1 : AppNameLine1 + " " + AppNameLine2; }
	};
	using SharedMetadata = std::shared_ptr<const IconMetadata>;

	Event<const SharedMetadata&> ButtonTapped;
	bool SplitTitle = true;

	const SharedMetadata& Metadata() const { return m_IconMetadata; } // none before SetupIcon
	void SetupIcon(IconMetadata metadata);
	void ToggleTouch(bool enable) { m_IconImage->SetTouchable(enable); }
	void DisableUI() { m_IconImage->Owner().SetActive(false); }

protected:
	void OnWake() override;

	Ref<UI::VUIImage> m_IconImage;

private:
	void OnIconClicked(UI::Interfaces::IVUIButton&);

	Ref<UI::VUIButton> m_Button;
	Ref<UI::VUIText> m_AppName;
	TappableHubAsset::eType m_AssetType = TappableHubAsset::eType::Ico;

	SharedMetadata m_IconMetadata;

	FIELDS(SplitTitle, m_IconImage, m_Button, m_AppName, m_AssetType)
};

}
