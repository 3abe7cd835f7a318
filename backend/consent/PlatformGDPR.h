#pragma once

// The platform's own dialog that asks for consent.
class BaseGDPR
{
public:
    virtual ~BaseGDPR() = default;
    virtual void Initialize() = 0;
    virtual void ShowGDPR() = 0; // the answer comes to GDPRController::OnGDPRShowResponse
};

class AndroidGDPR : public BaseGDPR
{
public:
    void Initialize() override {}
    void ShowGDPR() override;
};
