import type {PricingDetails} from '../types';

type Linear = Extract<PricingDetails, {readonly strategy: 'linear'}>;
type LinearType = Linear['types'][number];

/** Returns one part of the price. It decreases with every `cartStep` that is added to the cart. */
const getPriceAt =
  (cartAmount: number) =>
  ({startMinCart, startPrice, stepPrice, cartStep, newcomerDiff}: LinearType): number => {
    const steps = cartStep > 0 ? Math.max(0, Math.floor((cartAmount - startMinCart) / cartStep)) : 0;
    return Math.max(0, startPrice - newcomerDiff - steps * stepPrice);
  };

/** Returns the cart amounts at which that part of the price decreases, until it is 0. */
const getPriceChangeAmounts = ({
  startMinCart,
  startPrice,
  stepPrice,
  cartStep,
  newcomerDiff,
}: LinearType): number[] => {
  if (stepPrice <= 0 || cartStep <= 0) return [];
  const count = Math.max(0, Math.ceil((startPrice - newcomerDiff) / stepPrice));
  return Array.from({length: count}, (_, index) => startMinCart + (index + 1) * cartStep);
};

export const linearStrategy = {
  /**
   * Converts the price to steps. Each step is the cart amount from which the delivery costs less, down to the
   * lowest price.
   */
  getVirtualSteps: (
    splitLinearToSteps: boolean,
    minDeliveryPrice: number,
    types: readonly LinearType[],
  ): Linear['steps'] => {
    if (!splitLinearToSteps) return [];
    const changeAmounts = [...new Set(types.flatMap(getPriceChangeAmounts))].sort(
      (one, other) => one - other,
    );
    const steps = changeAmounts.map(cartAmount => {
      const price = types.map(getPriceAt(cartAmount)).reduce((sum, part) => sum + part, 0);
      return {cartAmount, price: Math.max(price, minDeliveryPrice)};
    });
    const lowestPriceIndex = steps.findIndex(({price}) => price === minDeliveryPrice);
    return lowestPriceIndex < 0 ? steps : steps.slice(0, lowestPriceIndex + 1);
  },
};
