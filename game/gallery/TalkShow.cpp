#include "TalkShow.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/animation/Tween.h>
#include <game/host/HostManager.h>
#include <game/meta/dialogue/DialogueManager.h>

namespace RadazTrovapark::Gallery
{

REGISTER(TalkShow)

using Dialogue::DialogueManager;
using Radaz::Localization::Services::ILocalizationService;

// The gallery may be opened before the host is there, and before he knows a language.
void TalkShow::OnStart()
{
	Host::HostManager::Init();
	DialogueManager::Instance(); // finds its places in the window before he speaks
	const auto* localization = Radaz::Core::CoreServices::Get<ILocalizationService>();
	if (localization && localization->Locale()) return SayNext();
	ILocalizationService::LocaleUpdated().Add(this, [this](const auto&)
	{
		ILocalizationService::LocaleUpdated().RemoveAllOf(this);
		SayNext();
	});
}

void TalkShow::SayNext()
{
	DialogueManager::Instance().Show(*m_Sequences[m_Next], {.OnHidden = {this, [this] { Tween::Delay(this, 0.7f, [this] { SayNext(); }); }}});
	m_Next = (m_Next + 1) % m_Sequences.size();
}

void TalkShow::OnDestroy() { if (!DialogueManager::IsInstanceNull()) DialogueManager::Instance().HideImmediate(); }

}
