type Restricted = {
  readonly hasPrescriptionDrug?: boolean | null | undefined;
  readonly hasAlcohol?: boolean | null | undefined;
};

/** Whether the order must by law be paid on the spot. */
export const isOnlyCash = ({hasPrescriptionDrug, hasAlcohol}: Restricted): boolean =>
  Boolean(hasPrescriptionDrug || hasAlcohol);

const compareBy =
  <Item>(comesFirst: (item: Item) => boolean) =>
  (a: Item, b: Item): number =>
    Number(comesFirst(b)) - Number(comesFirst(a));

export const sortShipments: (a: Restricted, b: Restricted) => number = compareBy(isOnlyCash);

type Risky = {readonly preReplacement?: {readonly lowQuantity?: boolean | undefined} | null | undefined};

/** Sorts the products first that the store may run out of. */
export const sortByLowQuantity: (a: Risky, b: Risky) => number = compareBy(({preReplacement}: Risky) =>
  Boolean(preReplacement?.lowQuantity),
);
