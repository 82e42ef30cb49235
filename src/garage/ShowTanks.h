// Shows one driver, or one vehicle, among the prizes of an endless run: its picture and its figure,
// which is made when it is first needed.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class PrizeRoles : public Component {
  public:
    void ShowRole(int roleI);  // makes its figure
    void hideTanks();

    void OnCreate() override;

    List<Ref<Object>> pictures, places;  // by role; who has no place of its own uses the first

  protected:
    void ShowAlone(int roleI);
    virtual const List<Ref<Object>>& Models() const = 0;
    virtual int Chosen() const = 0;

    std::map<int, Ref<Object>> figures;
};

class ShowTanks : public PrizeRoles {
  public:
    void showTanks(int roleI);

  protected:
    const List<Ref<Object>>& Models() const override;
    int Chosen() const override;
};

class ShowPlanes : public PrizeRoles {
  public:
    void showPlanes(int roleI) { ShowAlone(roleI); }

  protected:
    const List<Ref<Object>>& Models() const override;
    int Chosen() const override;
};
