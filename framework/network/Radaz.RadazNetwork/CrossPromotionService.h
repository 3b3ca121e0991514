#pragma once
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Downloads/Requests/ContentProvider.h>

namespace Radaz::RadazNetwork
{

// Holds the pictures and films of the sibling apps:
//
//     if (auto* provider = ICrossPromotionService::Provider()) provider->Download(uri, ...);
class ICrossPromotionService
{
public:
	virtual ~ICrossPromotionService() = default;
	virtual Downloads::Requests::ContentProvider* MediaProvider() = 0; // none before Initialize
	virtual void Initialize() = 0;

	static Downloads::Requests::ContentProvider* Provider() // none while the app has no network of siblings
	{
		auto* service = Core::CoreServices::Get<ICrossPromotionService>();
		return service ? service->MediaProvider() : nullptr;
	}
};

class CrossPromotionService : public ICrossPromotionService
{
public:
	Downloads::Requests::ContentProvider* MediaProvider() override { return m_MediaProvider.get(); }
	void Initialize() override { if (!m_MediaProvider) m_MediaProvider = std::make_unique<Downloads::Requests::ContentProvider>(); }

private:
	std::unique_ptr<Downloads::Requests::ContentProvider> m_MediaProvider;
};

}
