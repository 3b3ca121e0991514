/*
 * Gives the popup's parts a short wait and a record of an app with its names, store key and icon.
 */
#include "MoreRadazView.h"
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>
#include <engine/animation/Tween.h>

namespace Radaz::RadazNetwork::Hub
{

// Real time, so the wait also ends while the game's time stands still.
void MoreRadazView::CallWhenUnpacked(Callback<> call) { Tween::Delay(this, 0.3f, std::move(call)).RealTime(); }

UIIcon::IconMetadata MoreRadazView::MetadataOf(const Configurations::RadazNetworkCreativesConfiguration::AppMetadata& app, int position) const
{
	// Asked for once, so that texture and record belong to the same address.
	const std::string icon = app.SetWeightSelectedURI(app.IconURIInfo);
	Texture* texture = RadazNetwork::Utilities::UriExtensions::PictureAt(icon);
	m_CachedAd->Textures.emplace_back(texture);
	return {app.StoreKey, app.AppNameLine1, app.AppNameLine2, app.Name, icon, texture, position};
}

}
