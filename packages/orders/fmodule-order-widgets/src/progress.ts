/** The step of the way that an order is at. */
const STEPS: Readonly<Record<string, number>> = {
  pending: 0,
  ready: 0,
  collecting: 1,
  ready_to_ship: 2,
  shipping: 3,
};

/** Nothing for an order that goes nowhere any more. */
export const getProgressStep = (shipmentState: string): number | undefined => STEPS[shipmentState];

/** How much of the four pieces is full at each step: the last one is the door itself. */
export const FILLED = [1, 2, 2.5, 3] as const;
export const PIECES = 4;
