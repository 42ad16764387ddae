// The shirt numbers of the user's club while he hands them out. Nothing reaches the career before Submit.
#pragma once

#include "core/Dictionary.h"
#include "core/Numbers.h"

#include <vector>

class ShirtNumbers {
  public:
    static constexpr int Highest = 99;

    // Only these players wait for a number; without any, everybody who has none.
    explicit ShirtNumbers(std::vector<int> lineup = {});

    const std::vector<int>& Waiting() const { return waiting; }
    int HolderOf(int number) const { return taken.get(static_cast<byte>(number)); } // 0 for a free number
    bool IsChanged() const { return changed; }
    bool CanSubmit() const { return submittable; }

    void Give(int playerID, int number); // whoever had it waits for another one
    void TakeBack(int number);
    void AutoPick(); // the best players choose first
    void Clear();    // nothing to submit yet: somebody has to get a number first
    void UndoChanges();
    void Submit();

  private:
    std::vector<int> lineup;
    std::vector<int> waiting;
    Dictionary<byte, int> taken;
    std::vector<byte> free;
    bool changed = false;
    bool submittable = false;

    void release(int number);
};
