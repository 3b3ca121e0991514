/*
 * Plays a downloaded film in the popup. Take turns the file into a looping video on the ad, and
 * CreateLayout later hands that video to the player, so Take has to come first. While something
 * covers the popup the film is paused.
 */
#include "MoreRadazVideoPopupView.h"

namespace Radaz::RadazNetwork::Hub
{

REGISTER(MoreRadazVideoPopupView)
REGISTER(CanvasVideoTarget)

using Videos::Assets::VideoResource;

bool MoreRadazVideoPopupView::Take(const std::filesystem::path& file)
{
	m_CachedAd->Video = DataAsset::New<VideoResource>("film");
	m_CachedAd->Video->SetUrl(file.string());
	m_CachedAd->Video->SetIsLooping(true);
	// Tells the caller whether there is a clip to play.
	return m_CachedAd->Video->Clip();
}

void MoreRadazVideoPopupView::CreateLayout()
{
	MoreRadazCreativeView::CreateLayout();
	m_Player->Play(m_CachedAd->Video);
}

void MoreRadazVideoPopupView::OnCovered(bool isCovered)
{
	if (isCovered) m_Player->Pause();
	else m_Player->Resume();
}

void CanvasVideoTarget::SetScaledSize(Texture& film, glm::vec2 size)
{
	Need<RawImage>().Rect().SetSize(size);
	Need<RawImage>().SetTexture(&film);
	Need<RawImage>().SetEnabled(true);
}

}
