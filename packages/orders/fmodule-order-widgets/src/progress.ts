/** The progress of an order in each state. */
const STEPS: Readonly<Record<string, number>> = {
  pending: 0,
  ready: 0,
  collecting: 1,
  ready_to_ship: 2,
  shipping: 3,
};

/** Returns `undefined` for an order that makes no more progress. */
export const getProgressStep = (shipmentState: string): number | undefined => STEPS[shipmentState];

/** How many of the four segments are filled at each step. The last segment stands for the delivery itself. */
export const FILLED_SEGMENTS = [1, 2, 2.5, 3] as const;
export const SEGMENT_COUNT = 4;
