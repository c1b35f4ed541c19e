// Awaits its feature: smodule-additional-order itself, the orders that are on their way. Until then none are shown.
export const AdditionalOrders = (): null => null;
