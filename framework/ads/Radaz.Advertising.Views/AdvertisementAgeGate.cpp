/*
 * Asks for the birth year, or steps aside when no notice about ads is due. That is decided once,
 * on waking: either the question is hidden and the first frame with an idle flow goes on, or the
 * closing view hands its result to the warning view's Settle.
 */
#include "AdvertisementAgeGate.h"
#include "AdvertisementWarningView.h"
#include <Radaz.Advertising/Helpers/AdvertisementHelper.h>
#include <Radaz.Flow/FlowManager.h>

namespace Radaz::Advertising::Views
{

REGISTER(AdvertisementAgeGate)

void AdvertisementAgeGate::OnWake()
{
	BirthYearAgeGateView::OnWake();
	m_SkipAdCheck = !Helpers::AdvertisementHelper::ShouldShowAdvertisementWarning();
	m_AgeGateObject->SetActive(!m_SkipAdCheck);
}

void AdvertisementAgeGate::OnViewLoaded(const SharedParameters& parameters)
{
	// Set before the base class gets the parameters.
	parameters->Set(FlowParameterKeys::SaveBirthYear, true); // every year will do: it decides which ads there are
	parameters->Set(FlowParameterKeys::MaxAttempts, 1);
	parameters->Set(FlowParameterKeys::ShowNote, false);     // nobody leaves the app
	BirthYearAgeGateView::OnViewLoaded(parameters);
}

void AdvertisementAgeGate::OnFrame()
{
	if (!m_SkipAdCheck || m_HasGoneOn || Flow::FlowManager::Instance().IsBusy()) return;
	m_HasGoneOn = true;
	Flow::FlowManager::Instance().TriggerAction(NextViewKey());
}

void AdvertisementAgeGate::CloseView(const SharedParameters& parameters)
{
	BirthYearAgeGateView::CloseView(parameters);
	if (!m_SkipAdCheck) AdvertisementWarningView::Settle(Result());
}

}
