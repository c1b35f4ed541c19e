/** A part of a sum, as it is shown. */
export type ScheduleItem = {
  /** "Сегодня", "6 января": no two parts of a schedule are due on the same day. */
  readonly date: string;
  /** Roubles. */
  readonly amount: number | string;
};

export type Schedules = Readonly<Record<string, readonly ScheduleItem[]>>;

export type InstallmentModel = {
  /** Whose programme is offered: the owner group's own, or that of another bank. */
  readonly isOlvaBNPL: boolean;
  /** No company is to pay: banks lend to people. */
  readonly isForPerson: boolean;
  /** Roubles, both included. */
  readonly minPrice: number;
  readonly maxPrice: number;
  /** By the numbers of the shipments that are being ordered. */
  readonly schedules: Schedules;
};
