type WithRequirements = {readonly requirements?: readonly unknown[] | null};

export type PickupShipment = WithRequirements & {
  readonly number?: string | number;
  readonly state?: string | null;
  readonly deliveryWindow?: {readonly kind?: string} | null;
  readonly userArrivedAvailable?: boolean | null;
  readonly store?: {
    readonly id: number | string;
    readonly driveIn?: boolean | null;
    readonly arrivedEventAllowed?: boolean | null;
  } | null;
};

const isEmpty = (record: WithRequirements | undefined): boolean => !record?.requirements?.length;

/**
 * Whether the order can be brought to the car. Products with conditions, such as a minimum age, are only
 * handed out inside.
 */
export const checkDriveIn = (shipment: PickupShipment | undefined, second?: WithRequirements): boolean =>
  shipment !== undefined && isEmpty(shipment) && isEmpty(second) && shipment.store?.driveIn === true;

export const getHereIComeParams = (shipment: PickupShipment | undefined) => {
  const {store, deliveryWindow, state, userArrivedAvailable} = shipment ?? {};
  const shouldShowWhenShipmentReady =
    store?.arrivedEventAllowed === true && deliveryWindow?.kind === 'pickup' && state === 'ready_to_ship';
  return {
    shouldShowWhenShipmentReady,
    shouldShowHereICome: userArrivedAvailable === true && shouldShowWhenShipmentReady,
    allIsLoaded: !!shipment && !!store,
    storeId: store?.id,
    shipmentNumber: shipment?.number === undefined ? undefined : String(shipment.number),
    userArrivedAvailable: !!userArrivedAvailable,
    shipmentState: state,
  };
};
