import type {
  LadderStep,
  LoadedStoreConditions,
  PricingDetails,
  StoreConditions,
  TermsNextDelivery,
} from '@lmco/smodule-delivery-terms';

type Ready = LoadedStoreConditions;

export type TermsParts = Partial<Omit<Ready, 'type' | 'store' | 'conditions' | 'betterConditions'>> & {
  readonly store?: Partial<Ready['store']>;
  readonly conditions?: Partial<StoreConditions>;
  readonly betterConditions?: Partial<StoreConditions>;
};

const makeConditions = (parts: Partial<StoreConditions>): StoreConditions => ({
  dataSource: 'dcs',
  nextDelivery: onDemand(30, 45),
  minCartAmount: 500,
  deliveryPrice: 99,
  minDeliveryPrice: 0,
  maxDeliveryPrice: 199,
  minDeliveryPriceCartAmount: 1500,
  assemblyPrice: 0,
  currentPriceComponents: [{type: 'delivery', price: 99}],
  surgeOn: false,
  isSurge: parts.surgeOn ?? false,
  overweight: {price: 0, isOverload: false},
  serviceCharge: null,
  pricingDetails: {strategy: 'unknown'},
  ...parts,
});

const HOUR_MS = 3_600_000;

/** Returns a time in another time zone than the phone's. */
const formatTime = (day: Date, hour: number): string =>
  new Date(Date.UTC(day.getFullYear(), day.getMonth(), day.getDate(), hour))
    .toISOString()
    .replace('Z', '+09:00');

/** Delivery by a courier who starts at once. */
export const onDemand = (min: number, max: number): TermsNextDelivery => ({
  ...windowAt(new Date().getHours()),
  kind: 'on_demand',
  estimateMinutesMin: min,
  estimateMinutesMax: max,
});

/** A time slot of two hours, `days` days from today. */
export const windowAt = (hour: number, days = 0, kind = 'courier'): TermsNextDelivery => {
  const day = new Date(Date.now() + days * 24 * HOUR_MS);
  const [startsAt, endsAt] = [formatTime(day, hour), formatTime(day, hour + 2)];
  return {kind, startsAt, endsAt, estimateMinutesMin: 0, estimateMinutesMax: 0};
};

export const ladder = (...steps: readonly Partial<LadderStep>[]): PricingDetails => ({
  strategy: 'ladder',
  steps: steps.map(step => ({
    moneyFrom: 0,
    moneyTo: 0,
    deliveryOnlyPrice: 0,
    deliveryPrice: 0,
    assemblyPrice: 0,
    lackPrice: 0,
    step: 'later',
    ...step,
  })),
  segments: [],
  progress: 0,
});

/** Loaded terms of a grocery store that delivers in 30 to 45 minutes, with a minimum order of 500 roubles. */
export const makeTerms = ({
  store,
  conditions = {},
  betterConditions,
  ...stateFields
}: TermsParts = {}): Ready => ({
  type: 'loaded',
  storeId: 301,
  shippingMethod: 'by_courier',
  refreshId: 'refresh',
  cartTotal: 800,
  isRenderedAnalyticsSentMap: {},
  isDeliveryForVaraZizirEnabled: false,
  features: {isLinearLadderEnabled: true},
  store: {
    storeId: 301,
    retailerId: 3,
    vertical: 'grocery',
    defaultShippingMethod: 'by_courier',
    onDemand: true,
    availableForPickup: true,
    pickupStartsAt: '09:00',
    pickupEndsAt: '21:00',
    isDisabledBySurge: false,
    addressInfo: 'улица Баумана, 24',
    storeDeliveryType: 'service',
    ...store,
  },
  conditions: makeConditions(conditions),
  betterConditions: betterConditions && makeConditions(betterConditions),
  ...stateFields,
});
