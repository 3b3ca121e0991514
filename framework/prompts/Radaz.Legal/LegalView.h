#pragma once
#include <Radaz.AgeGates/AgeGateTypes.h>
#include <Radaz.Flow/View.h>
#include <Radaz.Flow/ViewNode.h>

namespace Radaz::Legal::Views
{

// A step of the launch: it shows the legal notice when one is due, and goes on by the action that the flow document names as its
// "NEXT_ACTION".
class LegalView : public Flow::View
{
public:
	LegalView();
	~LegalView() override;

	void OnViewOpened() override;

private:
	void AskForGrownUp();
	void ShowPrompt(const std::string& messageKey);
	void OnConfirmed();
	void GoOn();

	std::unique_ptr<AgeGates::IAgeGateChallengeObserver> m_GateObserver;
	std::shared_ptr<Flow::ViewNode> m_GateNode;
	double m_OpeningTime = 0;
	bool m_HasGoneOn = false;

	FIELDS()
};

}
