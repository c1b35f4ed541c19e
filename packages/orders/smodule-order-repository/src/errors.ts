// Errors of requests about an order, as classes. Their names are fields, because builds shorten class names.

export class LineItemNotFoundError extends Error {
  override readonly name = 'LineItemNotFoundError';
}

export class ShipmentNotFoundError extends Error {
  override readonly name = 'ShipmentNotFoundError';
}

/** Why an order couldn't be completed. The code is for the app, and the message is for the customer. */
export class PlaceOrderError extends Error {
  override readonly name = 'PlaceOrderError';

  constructor(
    readonly errors: Readonly<Record<string, unknown>> & {readonly errorCode: string | number | undefined},
    readonly humanMessage: string | undefined,
  ) {
    super(humanMessage);
  }
}
