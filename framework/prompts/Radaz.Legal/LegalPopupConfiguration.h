#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <Radaz.Localization/Configurations/LocalizedUrl.h>
#include <engine/files/Date.h>

namespace Radaz::Legal
{

// The notice about terms and privacy before the first show: assets/Configs/LegalPopup.json.
//
// It is shown once, and once more for each new "NoticeDate" from that day on:
//
//     "Update": {"NoticeDate": "2027-03-01", "UpdateMessageKey": "LEGAL_POPUP_UPDATE_MESSAGE"}
class LegalPopupConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	enum class LinkTag { Undefined, PrivacyPolicy, Eula };

	// A text that grown-ups can open. Without an address it is the one that the app brings along.
	struct PopupItem
	{
		std::string TextKey; // by this id, links in the message name it
		Localization::Configurations::LocalizedUrl UrlMap;
		bool UseAgeGate = true;
		LinkTag Tag = LinkTag::Undefined;
	};

	struct ExternalLogo // of the rating board
	{
		bool Show = true, CanTap = true;
		std::string Url;
		bool UseAgeGate = true;

		FIELDS(Show, CanTap, Url, UseAgeGate)
	};

	bool Enabled = false;
	std::string TitleKey, MessageKey, ModernMessageKey = "LEGAL_POPUP_FIRST_MESSAGE";
	bool ShowCloseButton = false;
	ExternalLogo EsrbLogo;
	std::vector<PopupItem> Links;
	bool UseAgeGate = true;      // before the notice
	bool LinksUseAgeGate = true; // before a web page that the message leads to
	bool UseNewPopup = false;    // with links in the message; else they stand below it, and no date counts

	std::string Key() const override { return "LegalPopup"; }
	std::string NoticeDate() const { return TextOfUpdate("NoticeDate"); } // as the document writes it
	Date UpdateNoticeDate() const;
	std::string GetUpdateMessageKey() const { return TextOfUpdate("UpdateMessageKey"); }
	std::string GetCurrentUpdateSaveKey() const;
	const PopupItem* FindLink(std::string_view textKey) const; // none when there is none

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	std::string TextOfUpdate(std::string_view key) const;

	JsonTable Update;
};

}
