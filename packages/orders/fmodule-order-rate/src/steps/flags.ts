export type Flags = {
  readonly shipmentNumber: string;
  readonly orderNumber?: string | undefined;
  /** The star that the customer has already pressed, counted from 0. */
  readonly assemblyRate: number | null;
  /** Where the rating started, for analytics. */
  readonly source: string;
  /** The module that is notified when the review is saved, and the message that it receives. */
  readonly creatorModuleId?: string | undefined;
  readonly creatorModuleRateSuccessMsg?: string | undefined;
};
