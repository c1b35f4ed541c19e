/** An instalment, as it is displayed. */
export type ScheduleItem = {
  /** "Сегодня", "6 января". Unique, because no two instalments are due on the same day. */
  readonly date: string;
  /** Roubles. */
  readonly amount: number | string;
};

export type Schedules = Readonly<Record<string, readonly ScheduleItem[]>>;

export type InstallmentModel = {
  /** Whether the programme is the owner group's own, not that of another bank. */
  readonly isOlvaBNPL: boolean;
  /** No company pays for the order. Banks only lend to people. */
  readonly isForPerson: boolean;
  /** In roubles, both inclusive. */
  readonly minPrice: number;
  readonly maxPrice: number;
  /** By the numbers of the shipments that are being ordered. */
  readonly schedules: Schedules;
};
