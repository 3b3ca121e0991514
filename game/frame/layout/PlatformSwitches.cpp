#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/text/TextMesh.h>
#include <game/frame/texts/LocalizedTextShadow.h>

// What differs between the shops that sell the app. This is the one of Google Play.

// Shows the shop's own badge or picture.
class PlatformRadazSprite : public Component
{
protected:
	void OnStart() override { if (auto* sprite = Get<Radaz::Sprites::RadazSprite>()) sprite->SetCurrentSprite(m_GooglePlaySprite); }

private:
	std::string m_IOSSprite, m_GooglePlaySprite, m_AmazonSprite;

	FIELDS(m_IOSSprite, m_GooglePlaySprite, m_AmazonSprite)
};
REGISTER(PlatformRadazSprite)

// Says what holds for this shop, by the keys of its texts.
class PlatformStringSwitch : public Component
{
protected:
	void OnStart() override
	{
		const auto* localization = Radaz::Core::CoreServices::Get<Radaz::Localization::Services::ILocalizationService>();
		if (!localization) return;
		const std::string text = localization->GetText(m_GooglePlayKey, "");
		if (auto* shadowed = Get<LocalizedTextShadow>()) shadowed->UpdateText(text);
		else if (auto* mesh = Get<TextMesh>()) mesh->text = text;
	}

private:
	std::string m_IOSKey, m_GooglePlayKey, m_AmazonKey;

	FIELDS(m_IOSKey, m_GooglePlayKey, m_AmazonKey)
};
REGISTER(PlatformStringSwitch)
