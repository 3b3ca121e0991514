#include "MoreRadazView.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.RadazNetwork/CrossPromotionService.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>
#include <engine/animation/Tween.h>

namespace Radaz::RadazNetwork::Hub
{

void MoreRadazView::CallWhenUnpacked(Callback<> call) { Tween::Delay(this, 0.3f, std::move(call)).RealTime(); }

Downloads::Requests::ContentProvider* MoreRadazView::Provider()
{
	auto* service = Core::CoreServices::Get<ICrossPromotionService>();
	return service ? service->MediaProvider() : nullptr;
}

UIIcon::IconMetadata MoreRadazView::MetadataOf(const Configurations::RadazNetworkCreativesConfiguration::AppMetadata& app, int position) const
{
	const std::string icon = app.SetWeightSelectedURI(app.IconURIInfo);
	Texture* texture = icon.empty() || !Provider() ? nullptr : Provider()->GetTextureForUri(RadazNetwork::Utilities::UriExtensions::BuildAssetUri(icon));
	m_CachedAd->Textures.emplace_back(texture);
	return {app.StoreKey, app.AppNameLine1, app.AppNameLine2, app.Name, icon, texture, position};
}

}
