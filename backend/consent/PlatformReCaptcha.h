#pragma once

// The platform's own check. Its answers come to ReCaptchaController.
class BaseReCaptcha
{
public:
    virtual ~BaseReCaptcha() = default;
    virtual void Initialize() = 0;
    virtual void InitReCaptcha() = 0;
    virtual void ExecuteReCaptcha() = 0;
};

class AndroidReCaptcha : public BaseReCaptcha
{
public:
    void Initialize() override {}
    void InitReCaptcha() override;
    void ExecuteReCaptcha() override;
};
