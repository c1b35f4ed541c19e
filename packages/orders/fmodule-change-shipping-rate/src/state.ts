import type {Invoker, Signal} from '@lmco/core-runtime';
import type {AvailableDay, OfferedRate} from '@lmco/fmodule-shipping-rate-select';
import {DATE_WITHOUT_TIMEZONE_LENGTH} from '@lmco/fmodule-shipping-rate-select';
import type {DeliveryWindowDTO} from '@lmco/smodule-current-order';
import {ENextDeliveryKind} from '@lmco/smodule-stores';

/** The fields of a placed order's shipment that are needed to change its time slot. */
export type ChangedShipment = {
  readonly number: string;
  readonly deliveryWindow: Pick<DeliveryWindowDTO, 'id' | 'kind' | 'startsAt' | 'endsAt'>;
  /** Roubles. */
  readonly deliveryCost?: number | null | undefined;
};

type Window = ChangedShipment['deliveryWindow'];

/** A time slot that was saved, and the price in roubles that the customer has agreed to. */
export type SavedSlot = {readonly window: Window; readonly price: number};

export type ChangeRequest = {
  readonly shipment: ChangedShipment;
  /** The new time slot may change the discount of a promo code, so the customer sees the prices first. */
  readonly hasPromoCode: boolean;
  /** The current time slot as text: "завтра, 18:00–20:00". */
  readonly date: string;
  /** Receives the new time slot once it is saved. */
  readonly invoker?: Invoker<SavedSlot | undefined> | undefined;
};

/** A placeholder until the order of a link is loaded. */
export const FAKE_DELIVERY_WINDOW: Window = (() => {
  const now = new Date().toISOString();
  return {id: -1, startsAt: now, endsAt: now, kind: ENextDeliveryKind.COURIER};
})();

export type DayState = {
  readonly type: 'Loading' | 'Ready' | 'Error';
  readonly data: {
    readonly day: string;
    readonly shipmentNumber: string;
    readonly currentTotalValue: number;
    readonly shippingRates: readonly OfferedRate[];
  };
};
export type ShipmentDayMap = ReadonlyMap<string, DayState>;

export type Data = {
  readonly currentShippingRateInfo: {
    readonly shipmentNumber: string;
    readonly shippingRateId: number;
    readonly shipmentCost: number;
    /** Without this, `shipmentCost` is 0, which would be shown as a free delivery. */
    readonly isCostKnown: boolean;
    readonly hasPromoCode: boolean;
    readonly deliveryWindow: Window;
    readonly date: string;
  };
  readonly selectedShippingRateId: number;
  readonly selectedShippingRateHumanValue: string;
  readonly selectedShippingMethod: Window['kind'];
  readonly selectedShippingRateTotalValue: number;
  readonly selectedShippingRateIsBoost: boolean;
  /** The day that is shown. */
  readonly selectedTabName: string;
  readonly showSaveButton: boolean;
  readonly availableDays: readonly AvailableDay[];
  readonly shipmentDayMap: Signal<ShipmentDayMap>;
};

export type State = {readonly type: 'Loading' | 'Ready' | 'Applying'; readonly data: Data};

export const prepareState = ({
  shipment: {number, deliveryWindow, deliveryCost},
  hasPromoCode,
  date,
  shipmentDayMap,
}: ChangeRequest & Pick<Data, 'shipmentDayMap'>): Data => ({
  currentShippingRateInfo: {
    shipmentNumber: number,
    shippingRateId: deliveryWindow.id,
    shipmentCost: deliveryCost ?? 0,
    isCostKnown: typeof deliveryCost === 'number',
    hasPromoCode,
    deliveryWindow,
    date,
  },
  selectedShippingRateId: deliveryWindow.id,
  selectedShippingRateHumanValue: date,
  selectedShippingMethod: deliveryWindow.kind,
  selectedShippingRateTotalValue: deliveryCost ?? 0,
  selectedShippingRateIsBoost: false,
  // The date in the time zone of the store. In UTC it may be another day.
  selectedTabName: deliveryWindow.startsAt.slice(0, DATE_WITHOUT_TIMEZONE_LENGTH),
  showSaveButton: false,
  availableDays: [],
  shipmentDayMap,
});
