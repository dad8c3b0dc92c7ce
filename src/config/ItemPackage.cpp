#include "config/ItemPackage.h"

#include "engine/core/Random.h"

int ItemPackage::GetAmount()
{
    if (isRandomAmount && !isDice) {
        amount = Random::Range(amount1, amount2);
        isDice = true;
    }
    const double factor = isEffectByK ? PurchaseFactor : 1.0;
    return static_cast<int>(factor * amount * kAmount);
}
