// What the scenes of builds for particular app stores carry: the start of the store's own service,
// and things that only some channels show.
#pragma once

#include "platform/NativeSide.h"

// Starts the service when its object is created.
class ChannelStarter : public Component {
  public:
    void OnCreate() override;

  protected:
    ChannelStarter(const char* className, const char* greeting)
        : className(className), greeting(greeting) {}
    virtual void Start() { mJavaClass.Call("init", "activity"); }
    NativeClass mJavaClass;

  private:
    const char *className, *greeting;
};

class SanLiuLing : public ChannelStarter {
  public:
    SanLiuLing();
    void SetLandScape() { mJavaClass.Call("isLandScapeLogin", true); }
};

class AnZhi : public ChannelStarter {
  public:
    AnZhi();
    void Login() { mJavaClass.Call("login"); }
};

class BaiduInit : public ChannelStarter {
  public:
    BaiduInit();
    void Pause() { mJavaClass.Call("gamePause"); }

  protected:
    void Start() override { mJavaClass.Call("init", "activity", true); }
};

// In scenes whose store needs no start of its own.
class SDKInit : public Component {};

class ShowByJudgeChannels : public Component {
  public:
    bool beChannelYYS = false;  // shown in the stores of phone carriers
    bool beChannelQD = true;    // and in all others
    List<Ref<Object>> showObjList;

    void OnShow() override;
};
