/** What a phone shows on its lock screen of a shipment that is under way. */
export type LiveActivityState = {
  readonly vertical: string;
  readonly shipmentNumber: string;
  readonly orderNumber: string;
  readonly orderUUID: string;
  /** The shipment's state. */
  readonly status: string;
  /** Seconds since 1970. */
  readonly deliveryTimeFrom: number;
  readonly deliveryTimeTo: number;
  /** The same by the clocks of the town that it goes to: "18:00–18:30". */
  readonly hours: string;
};

export type Activities = {
  /** Gives the id under which the phone knows it; nothing where the customer doesn't want any. */
  readonly start: (state: LiveActivityState) => string | undefined;
  readonly update: (id: string, state: LiveActivityState) => void;
  readonly end: (id: string) => void;
};
