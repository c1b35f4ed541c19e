export type Flags = {
  readonly shipmentNumber: string;
  readonly orderNumber?: string | undefined;
  /** The star that the customer has pressed already, from 0. */
  readonly assemblyRate: number | null;
  /** Where the rating began, as events name it. */
  readonly source: string;
  /** Who hears that the review is saved, and by which message. */
  readonly creatorModuleId?: string | undefined;
  readonly creatorModuleRateSuccessMsg?: string | undefined;
};
