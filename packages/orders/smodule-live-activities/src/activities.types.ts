/** What the lock screen shows about an active shipment. */
export type LiveActivityState = {
  readonly vertical: string;
  readonly shipmentNumber: string;
  readonly orderNumber: string;
  readonly orderUUID: string;
  /** The shipment's state. */
  readonly status: string;
  /** Unix time in seconds. */
  readonly deliveryTimeFrom: number;
  readonly deliveryTimeTo: number;
  /** The time slot as text, in the time zone of the delivery address: "18:00–18:30". */
  readonly hours: string;
};

export type Activities = {
  /** Returns the ID of the activity on the device, or `undefined` if the device can't show one now. */
  readonly start: (state: LiveActivityState) => string | undefined;
  readonly update: (id: string, state: LiveActivityState) => void;
  readonly end: (id: string) => void;
};
