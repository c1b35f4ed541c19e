import type {CourierLocation} from './server';

export const EDGisDeliveryMapState = {
  Initial: 'Initial',
  Loading: 'Loading',
  Loaded: 'Loaded',
  Error: 'Error',
} as const;
export type MapStateType = (typeof EDGisDeliveryMapState)[keyof typeof EDGisDeliveryMapState];

/** In seconds. */
export const DEFAULT_TTL = 30;

export type DeliveryMapState = {
  readonly type: MapStateType;
  readonly data: CourierLocation;
  /** Tells whether the current request follows a failure, because the position is still uncertain then. */
  readonly prevType?: MapStateType;
};

export const initState = (): DeliveryMapState => ({
  type: EDGisDeliveryMapState.Initial,
  data: {shipment: undefined, ttl: DEFAULT_TTL},
});
export const loadingState = ({type, data}: DeliveryMapState): DeliveryMapState => ({
  type: EDGisDeliveryMapState.Loading,
  data,
  prevType: type,
});
export const loadedState = (data: CourierLocation): DeliveryMapState => ({
  type: EDGisDeliveryMapState.Loaded,
  data,
});
export const errorState = ({data}: DeliveryMapState): DeliveryMapState => ({
  type: EDGisDeliveryMapState.Error,
  data,
});
