#include "PanelMotion.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>

namespace Radaz::UI::Views
{

REGISTER(PanelMotion)

namespace
{

constexpr float ComingTime = 0.3f, LeavingTime = 0.2f, HostDelay = 0.15f; // seconds
constexpr float SmallAtFirst = 0.8f;

}

void PanelMotion::StartOpeningSequence()
{
	Audio::AudioManager::Instance().PlayUISFX("show/dialog_in");
	Owner().SetLocalScale(SmallAtFirst);
	Tween::Scale(&Owner(), 1, ComingTime).Ease(Ease::OutBack).RealTime();
	if (!m_Host) return;
	m_Host->SetLocalPosition(m_Host->LocalPosition() - glm::vec3(0, HostWay, 0));
	MoveHost(HostWay, true);
}

void PanelMotion::MoveHost(float by, bool isComing) const
{
	if (!m_Host) return;
	Tweens::Kill(m_Host, true);
	Tween::MoveLocal(m_Host, {0, by, 0}, isComing ? ComingTime : LeavingTime).Relative().Ease(isComing ? Ease::OutBack : Ease::InQuad).After(isComing ? HostDelay : 0).RealTime();
}

// Its scene goes with this frame, so it leaves that.
void PanelMotion::StartClosingSequence()
{
	Audio::AudioManager::Instance().PlayUISFX("show/dialog_out");
	Scenes::KeepAcrossLoads(Owner());
	Tween::Scale(&Owner(), 0, LeavingTime).Ease(Ease::InQuad).RealTime().OnComplete([panel = Ref(&Owner())] { Destroy(panel); });
}

}
