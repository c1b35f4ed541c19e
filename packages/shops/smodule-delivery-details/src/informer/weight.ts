/**
 * Analytics values for an order that is too heavy, depending on whether there are time slots for heavy
 * orders.
 */
export const EWeightModalType = {
  WITH_NO_HEAVY_CARGO_SLOTS: 'with_no_heavy_cargo_slots',
  WITH_HEAVY_CARGO_SLOTS: 'with_heavy_cargo_slots',
  OVER_HEAVE_CARGO_SLOTS: 'over_heavy_cargo_slots',
} as const;

export const ENotificationType = {
  NO_NOTIFICATION: 'no_notification',
  OVERWEIGHT_WITH_NO_HEAVY_CARGO_SLOTS: 'overweight_with_no_heavy_cargo_slots',
  OVERWEIGHT_WITH_HEAVY_CARGO_SLOTS: 'overweight_with_heavy_cargo_slots',
  OVERWEIGHT_OVER_HEAVY_CARGO_SLOTS: 'overweight_over_heavy_cargo_slots',
} as const;

export const overloadEventsCreator = <Data, Result>(
  track: (eventName: string, eventData: Data) => Result,
) => ({
  overloadModalView: (data: Data): Result => track('Weight Modal Shown', data),
});
