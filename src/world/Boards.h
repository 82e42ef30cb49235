// What a jump pad's arc leads to. A board stands on the arc's object, above the pad.
#pragma once

#include "engine/Component.h"

class Player;
class Spring;

class IBoard : public Component {
  public:
    virtual void BeforeBoard() {}  // may choose who flies
    virtual void AfterBoard() {}   // may replace the hero

  protected:
    // The hero's driver leaves his seat and flies, or the hero himself when he is on foot.
    Ref<Object> SendDriver() const;
};

// A vehicle that waits for the hero's driver, who leaves the old one behind.
class UpBoard : public IBoard {
  public:
    void BeforeBoard() override;
    void AfterBoard() override;
    void OnFirstFrame() override;

    Ref<Player> playerTank;

  private:
    bool IsOnlyForOthers() const;
    void TakeOver(Player& last);

    Ref<Object> moveObj;  // the driver in flight
};

// A place in which every vehicle gets stuck. Its driver leaps off and goes on by foot.
class OffBoard : public IBoard {
  public:
    void BeforeBoard() override;
    void AfterBoard() override;

    Ref<Object> mire;  // shown below the vehicle, and takes it along

  private:
    Ref<Object> moveObj;  // the driver in flight
};

// The seat of a beaten robot, which takes off with the hero's driver.
class ChangeCarBoard : public IBoard {
  public:
    void BeforeBoard() override;
    void AfterBoard() override;
};

// Brings the hero down from a ride, and the squad back to it.
class DownBoardScene : public IBoard {
  public:
    void BeforeBoard() override;
    void AfterBoard() override;
};

// A pad that is gone as soon as anything touches it.
class DownBoard : public IBoard {
  public:
    void OnTriggerEnter(Object& /*other*/) override { object.Hide(); }
};
class LockDownBoard : public DownBoard {};
