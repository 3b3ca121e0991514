#include "TalkShow.h"
#include <engine/animation/Tween.h>
#include <game/host/HostManager.h>
#include <game/meta/dialogue/DialogueManager.h>

namespace RadazTrovapark::Gallery
{

REGISTER(TalkShow)

using Dialogue::DialogueManager;

void TalkShow::OnStart()
{
	Host::HostManager::Init(); // the gallery may be opened before him
	SayNext();
}

void TalkShow::SayNext()
{
	DialogueManager::Instance().Show(*m_Sequences[m_Next], {.OnHidden = {this, [this] { Tween::Delay(this, 0.7f, [this] { SayNext(); }); }}});
	m_Next = (m_Next + 1) % m_Sequences.size();
}

void TalkShow::OnDestroy() { if (!DialogueManager::IsInstanceNull()) DialogueManager::Instance().HideImmediate(); }

}
