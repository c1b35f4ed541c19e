// What can go wrong with a request about an order, by its class. The names stand as fields, since builds shorten those
// of classes.

export class LineItemNotFoundError extends Error {
  override readonly name = 'LineItemNotFoundError';
}

export class ShipmentNotFoundError extends Error {
  override readonly name = 'ShipmentNotFoundError';
}

/** Why an order could not be completed: the code is for the app, the message for the customer. */
export class PlaceOrderError extends Error {
  override readonly name = 'PlaceOrderError';

  constructor(
    readonly errors: Readonly<Record<string, unknown>> & {readonly errorCode: string | number | undefined},
    readonly humanMessage: string | undefined,
  ) {
    super(humanMessage);
  }
}
