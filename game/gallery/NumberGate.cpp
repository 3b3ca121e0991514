/*
 * Asks for a four-digit code and checks what is typed. Ask draws the digits and shows them in
 * words, the field's Changed event brings what is written to OnWritten, and the fourth character
 * leads to Answer, which calls Ask again after a pause, right or wrong. An empty m_Digits means
 * that no question is open, and both OnWritten and ShowQuestion then do nothing.
 */
#include "NumberGate.h"
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.UI/VUIButton.h>
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::Gallery
{

REGISTER(NumberGate)

namespace
{

constexpr int GateDigits = 4;
const Color InputRing = Color::FromHex(0x00DFFC), RightRing = Color::FromHex(0x00FFAE), WrongRing = Color::FromHex(0xFD6741);

}

void NumberGate::OnStart()
{
	// The last character of a key's object name is what it types, so each name has to end in its
	// digit.
	for (auto* key : m_Keypad->GetAllBelow<Radaz::UI::VUIButton>())
		key->Clicked.Add(this, [this, digit = key->Name().substr(key->Name().size() - 1)] { m_Field->Type(digit); });
	m_Field->Changed.Add(this, &NumberGate::OnWritten);
	Radaz::Localization::Services::ILocalizationService::LocaleUpdated().Add(this, &NumberGate::OnLocaleUpdated);
	Ask();
}

void NumberGate::Ask()
{
	m_Digits.clear();
	// Kept as text, so that 0072 stays four characters and its zeros have to be typed too.
	for (int i = 0; i < GateDigits; ++i) m_Digits += char('0' + GlobalRandom::Range(0, 10));
	ShowQuestion();
	m_Title->SetLocalizationKey("AGEGATE_NUMBERS");
	m_Ring->SetColor(InputRing);
	m_Field->SetText("", false);
	m_Host->SetTrigger("HostWaves");
}

void NumberGate::ShowQuestion()
{
	if (m_Digits.empty()) return;
	std::string words;
	for (const char digit : m_Digits) words += (words.empty() ? "" : ", ") + Radaz::UI::VUIText::GetLocalizedText(std::string("AGEGATE_") + digit, "");
	m_Question->SetValue(words);
}

void NumberGate::OnWritten(const std::string& text)
{
	if (m_Digits.empty()) return;
	if (text.size() == 1) m_Host->SetTrigger("HostHides");
	if (int(text.size()) == GateDigits) Answer(text == m_Digits);
}

void NumberGate::Answer(bool isRight)
{
	constexpr float Pause = 1.2f;
	m_Digits.clear(); // what is written now is no answer
	m_Ring->SetColor(isRight ? RightRing : WrongRing);
	m_Title->SetLocalizationKey(isRight ? "AGEGATE_VALID" : "AGEGATE_TRY");
	if (!isRight) Tween::PunchMove(&m_Field->Owner(), {10, 0, 0}, 0.4f);
	Tween::Delay(this, Pause, {this, &NumberGate::Ask});
}

}
