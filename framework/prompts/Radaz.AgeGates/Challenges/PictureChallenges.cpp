/*
 * Poses questions that are answered by tapping a picture, either a coloured shape or a shirt.
 * Reset first picks the key that will be right, then deals a picture to each key in turn; the name
 * dealt to the picked key becomes m_Answer and goes into the question. An attempt compares the
 * input with that name. Without a UI there are no keys, so Reset poses nothing, m_Answer stays
 * empty and attempts are ignored.
 */
#include "PictureChallenges.h"
#include "../AgeGateBuilder.h"
#include "../AgeGateConfiguration.h"
#include "../AgeGateViewUi.h"
#include "../Telemetry/AgeGateTelemetry.h"
#include <engine/core/GlobalRandom.h>
#include <engine/core/Log.h>
#include <engine/files/Unicode.h>
#include <fmt/format.h>

namespace Radaz::AgeGates::Challenges
{

using Radaz::UI::VUIButton;
using Form = AgeGateViewUi::Form;

namespace
{

// The list must not be empty, as there would be no element to pick; the callers test for that or
// draw from a fixed list.
template <class T> T Draw(const std::vector<T>& from) { return from[size_t(GlobalRandom::Range(0, int(from.size())))]; }

void Show(VUIButton& key, const std::string& name, const char* path, const std::optional<Color>& tint)
{
	if (key.Text()) key.Text()->SetValue(name);
	// A key may have another kind of target; then just its label is set.
	auto* picture = dynamic_cast<Image*>(key.Target());
	if (!picture) return;
	picture->SetSprite(Resources::Load<Sprite>(path));
	// Without a tint the picture goes back to white, which also undoes the fading that an answered
	// shirt question leaves behind.
	picture->SetColor(tint.value_or(Color::White));
}

}

PictureChallenge::PictureChallenge(AgeGateViewUi* ui, const char* gateType, const Parameters& parameters) : AgeGateChallenge(ui, gateType)
{
	if (parameters.Has(ChallengeKeys::Image)) _image = parameters.Get(ChallengeKeys::Image);
	if (parameters.Has(ChallengeKeys::Mask)) _mask = parameters.Get(ChallengeKeys::Mask);
	MessageDisplayDelayDuration = parameters.Get(ChallengeKeys::MessageDelay, -1);
}

std::vector<VUIButton*> PictureChallenge::Keys() const { return UI ? UI->PictureKeys() : std::vector<VUIButton*>(); }

void PictureChallenge::Attempt(const std::string& input, const OnResponse& onResponse)
{
	// Before a question is posed, or on empty input, nothing is counted and onResponse isn't
	// called.
	if (!m_Answer.empty() && !input.empty()) AgeGateChallenge::Attempt(input, onResponse);
}

// ---- shapes ----

void ShapeChallenge::EnableUI() { if (UI) UI->Show(Form::Shapes); }

void ShapeChallenge::Reset()
{
	const auto keys = Keys();
	if (keys.empty()) return;
	const std::vector allColours{Colours::White, Colours::Grey, Colours::Black};
	std::vector colours = allColours;
	std::vector shapes{Shapes::Triangle, Shapes::Square, Shapes::Circle, Shapes::Heart};
	const auto answerKey = Draw(keys);
	Colours colour = Draw(colours);
	Shapes shape = Draw(shapes);
	for (VUIButton* key : keys)
	{
		// A grey circle gets the name GreyCircle, a tone of 0.6 and the text key
		// AGEGATE_SHAPE_GreyCircle.
		const std::string name = std::string(EnumName(colour)).append(EnumName(shape));
		if (key == answerKey) SetLocalizedShapeQuestion(m_Answer = name);
		const float tone = colour == Colours::White ? 1 : colour == Colours::Grey ? 0.6f : 0;
		Show(*key, name, fmt::format("gates/{}", EnumName(shape)).c_str(), Color(tone, tone, tone));
		// Used shapes and colours are taken out, so the first three keys differ in both. By the
		// fourth the three colours are used up and one of them is drawn again, but its shape is
		// still new, so the name stays unique.
		std::erase(shapes, shape);
		std::erase(colours, colour);
		if (shapes.empty()) continue; // further keys show the same again
		colour = Draw(colours.empty() ? allColours : colours);
		shape = Draw(shapes);
	}
}

void ShapeChallenge::SetLocalizedShapeQuestion(const std::string& colorShape) { Title = AgeGateUtilities::GetLocalizedText("AGEGATE_SHAPE_" + colorShape); }

void ShapeImageChallenge::EnableUI()
{
	ShapeChallenge::EnableUI();
	TopTitle = AgeGateUtilities::GetLocalizedText("AGEGATE_SHAPE_TITLE");
	MiddleTitle = AgeGateUtilities::GetLocalizedText("AGEGATE_SHAPE_TITLE_2");
	// Both references are null if the parameters held no picture.
	if (UI) UI->ShowAppImage(_image, _mask);
}

void ShapeImageChallenge::SetLocalizedShapeQuestion(const std::string& colorShape) { Title = AgeGateUtilities::GetLocalizedText("AGEGATE_SHAPE_" + colorShape + "_2"); }

// ---- shirts ----

ExitGateChallenge::ExitGateChallenge(AgeGateViewUi* ui, const std::vector<std::string>& images, const Parameters& parameters, const char* gateType)
	: PictureChallenge(ui, gateType, parameters)
{
	const auto add = [this](const std::vector<std::string>& names)
	{
		for (const std::string& name : names)
		{
			// Case doesn't matter: "aPPLE" becomes "Apple" before the lookup. An empty name is
			// passed on as it is, because substr(1) throws on an empty string.
			const auto graphic = EnumValue<ChallengeGraphic>(name.empty() ? name : ToUpper(name.substr(0, 1)) + ToLower(name.substr(1)));
			// A value without a name is refused too, since the name is needed for the sprite's
			// path and the question. Duplicates are dropped, so that each configured picture is
			// equally likely to be drawn.
			if (!graphic || EnumName(*graphic).empty()) Log::Warning(fmt::format("No shirt has the picture \"{}\".", name));
			else if (std::find(ConfiguredExitGateImages.begin(), ConfiguredExitGateImages.end(), *graphic) == ConfiguredExitGateImages.end()) ConfiguredExitGateImages.push_back(*graphic);
		}
	};
	add(images);
	// This also catches a list whose names were all refused above.
	if (ConfiguredExitGateImages.empty()) add(AgeGateConfiguration::DefaultImages()); // a gate that asks nothing would never open
}

void ExitGateChallenge::EnableUI() { if (UI) UI->Show(Form::Shirts); }

void ExitGateChallenge::Reset()
{
	const auto keys = Keys();
	if (keys.empty()) return;
	std::vector graphics = ConfiguredExitGateImages;
	const auto answerKey = Draw(keys);
	ChallengeGraphic graphic = Draw(graphics);
	std::string shown;
	for (VUIButton* key : keys)
	{
		const std::string name(EnumName(graphic));
		if (key == answerKey) SetLocalizedChallengeGraphicQuestion(m_Answer = name);
		Show(*key, name, fmt::format("gates/picture-{}", name).c_str(), {});
		shown += (shown.empty() ? "" : ",") + name;
		std::erase(graphics, graphic);
		// With more keys than pictures the last one drawn is repeated: given two pictures and
		// three keys, the third key shows the same as the second.
		if (!graphics.empty()) graphic = Draw(graphics);
	}
	TellTelemetry(shown);
}

void ExitGateChallenge::TellTelemetry(const std::string& shown) const
{
	using Bag = AgeGateTelemetry;
	// AttemptsCount is 0 when the first question is posed and 1 when the second is; questions
	// after that aren't reported.
	if (AttemptsCount > 1) return;
	const bool isFirst = AttemptsCount == 0;
	Bag::AddProperty(isFirst ? Bag::FirstAttemptCorrectAnswer : Bag::SecondAttemptCorrectAnswer, m_Answer);
	Bag::AddProperty(isFirst ? Bag::FirstAttemptImagesShown : Bag::SecondAttemptImagesShown, shown);
	// The second pair starts as NoAttempt, which is what remains if the gate closes after one
	// attempt.
	if (isFirst) for (const char* later : {Bag::SecondAttemptCorrectAnswer, Bag::SecondAttemptImagesShown}) Bag::AddProperty(later, "NoAttempt");
}

// Judging has visible effects: the base Attempt calls this before onResponse, so the feedback
// starts before the caller hears the verdict. The keys fade after right and wrong answers alike,
// until the next Reset shows new pictures.
bool ExitGateChallenge::IsValidResponse(const std::string& input)
{
	constexpr float Faded = 0.3f;
	const bool isRight = PictureChallenge::IsValidResponse(input);
	if (UI && !isRight) UI->DoFailFeedback();
	for (VUIButton* key : Keys()) if (key->Target()) key->Target()->SetColor(Color::White.WithAlpha(Faded));
	return isRight;
}

void ExitGateChallenge::SetLocalizedChallengeGraphicQuestion(const std::string& graphic) { Title = AgeGateUtilities::GetLocalizedText("AGEGATE_TSHIRT_" + graphic); }

ExitGateImageChallenge::ExitGateImageChallenge(AgeGateViewUi* ui, const std::vector<std::string>& images, const Parameters& parameters)
	: ExitGateChallenge(ui, images, parameters, "ExitShapeImage")
{
	if (parameters.Has(ChallengeKeys::AppName)) _appName = parameters.Get(ChallengeKeys::AppName);
}

void ExitGateImageChallenge::EnableUI()
{
	ExitGateChallenge::EnableUI();
	if (!UI) return;
	UI->ShowAppImage(_image, _mask);
	UI->SetShowLeavingAppDisclaimer(false);
}

void ExitGateImageChallenge::SetLocalizedChallengeGraphicQuestion(const std::string& graphic)
{
	const auto text = [](const std::string& key) { return AgeGateUtilities::GetLocalizedText(key); };
	// Title isn't set here: the sentence goes straight to the view's own title, in four parts. For
	// a leaf the last part joins the texts of EXIT_GATE_WITH and EXIT_GATE_Leaf.
	if (UI && UI->ExitGateTitle())
		UI->ExitGateTitle()->SetText(text("EXIT_GATE_TO_DOWNLOAD"), _appName, text("EXIT_GATE_TAP_THE_BLURB"), text("EXIT_GATE_WITH") + text("EXIT_GATE_" + graphic));
}

}
