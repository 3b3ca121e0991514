/*
 * A popup view whose creative is a film, and the canvas target that puts the film on a RawImage.
 * The view tells its base class which addresses and which kind of asset to use, and moves the
 * progress picture with the player's time. The target stays invisible until SetScaledSize gives it
 * a texture.
 */
#pragma once
#include "MoreRadazCreativeView.h"
#include <Radaz.Videos/RadazVideoPlayer.h>
#include <engine/canvas/RawImage.h>

namespace Radaz::RadazNetwork::Hub
{

class MoreRadazVideoPopupView : public MoreRadazCreativeView
{
public:
	void CreateLayout() override;
	int CloseButtonTimer() const override { return m_CachedAd->AdEntry.CloseButtonTimer; }
	void OnCovered(bool isCovered) override;

protected:
	const std::shared_ptr<ConfigURIs>& CreativesOf(const AppMetadata& app) const override { return app.VideoURIInfo; }
	bool Take(const std::filesystem::path& file) override;
	TappableHubAsset::eType Kind() const override { return TappableHubAsset::eType::Vid; }
	void OnFrame() override { m_Progress->SetAmount(m_Player->NormalizedTime()); }

private:
	Ref<Videos::RadazVideoPlayer> m_Player;
	Ref<Image> m_Progress;

	FIELDS(m_Player, m_Progress)
};

// Shows the film of the player beside it as a part of the canvas, in the middle of the element around it.
class CanvasVideoTarget : public Videos::Output::VideoTarget
{
public:
	void Hide() override { Need<RawImage>().SetEnabled(false); }

protected:
	void AddNeeded() override { if (!Get<RawImage>()) Add<RawImage>(); }
	void OnWake() override { Hide(); }
	// The parent is measured because SetScaledSize changes this element's own size.
	glm::vec2 GetTargetSize() const override { return Need<RawImage>().Rect().Parent()->Size(); }
	void SetScaledSize(Texture& film, glm::vec2 size) override;

	FIELDS()
};

}
