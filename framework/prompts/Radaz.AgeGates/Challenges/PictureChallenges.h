#pragma once
#include "AgeGateChallenge.h"
#include <Radaz.UI/VUIButton.h>
#include <engine/drawing/Texture.h>

namespace Radaz::AgeGates::Challenges
{

// Asks for one of several pictures. A tap on any of them is an answer: its key's hidden label says which.
class PictureChallenge : public AgeGateChallenge
{
public:
	std::string Answer() const override { return m_Answer; }
	void Attempt(const std::string& input, const OnResponse& onResponse) override;

protected:
	PictureChallenge(AgeGateViewUi* ui, const char* gateType, const Parameters& parameters);
	bool IsValidResponse(const std::string& input) override { return input == m_Answer; }
	std::vector<Radaz::UI::VUIButton*> Keys() const;

	std::string m_Answer;
	Ref<Texture> _image, _mask; // of the app that the gate leads to, and the shape that it is seen in
};

// "Tap the grey circle."
class ShapeChallenge : public PictureChallenge
{
public:
	enum class Shapes { Triangle, Square, Circle, Heart };
	enum class Colours { Black, Grey, White };

	ShapeChallenge(AgeGateViewUi* ui, const Parameters& parameters) : PictureChallenge(ui, "Shape", parameters) {}
	void EnableUI() override;
	void Reset() override;

protected:
	virtual void SetLocalizedShapeQuestion(const std::string& colorShape);
};

class ShapeImageChallenge : public ShapeChallenge
{
public:
	using ShapeChallenge::ShapeChallenge;
	void EnableUI() override;

protected:
	void SetLocalizedShapeQuestion(const std::string& colorShape) override;
};

// "Tap the T-shirt with the apple."
class ExitGateChallenge : public PictureChallenge
{
public:
	enum class ChallengeGraphic { Apple, Cloud, Flower, Heart, House, Leaf, Airplane, Star, Sun };

	ExitGateChallenge(AgeGateViewUi* ui, const std::vector<std::string>& images, const Parameters& parameters, const char* gateType = nullptr);
	int MaxRetryCount() const override { return 2; } // whatever the caller says
	void EnableUI() override;
	void Reset() override;

protected:
	bool IsValidResponse(const std::string& input) override;
	virtual void SetLocalizedChallengeGraphicQuestion(const std::string& graphic);

private:
	void TellTelemetry(const std::string& shown) const;

	std::vector<ChallengeGraphic> ConfiguredExitGateImages;
};

// "To download Croissant Moon tap the T-shirt with the leaf"
class ExitGateImageChallenge : public ExitGateChallenge
{
public:
	ExitGateImageChallenge(AgeGateViewUi* ui, const std::vector<std::string>& images, const Parameters& parameters);
	void EnableUI() override;

protected:
	void SetLocalizedChallengeGraphicQuestion(const std::string& graphic) override;

private:
	std::string _appName;
};

}
