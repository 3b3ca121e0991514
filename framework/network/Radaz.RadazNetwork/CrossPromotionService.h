#pragma once
#include <Radaz.Downloads/Requests/ContentProvider.h>

namespace Radaz::RadazNetwork
{

// Holds the pictures and films of the sibling apps:
//
//     if (auto* service = CoreServices::Get<ICrossPromotionService>()) service->MediaProvider()->Download(uri, ...);
class ICrossPromotionService
{
public:
	virtual ~ICrossPromotionService() = default;
	virtual Downloads::Requests::ContentProvider* MediaProvider() = 0; // none before Initialize
	virtual void Initialize() = 0;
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
