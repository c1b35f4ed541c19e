import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {LocationAccess, PositionResult} from '@lmco/smodule-geolocation';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {PickupStoreSelection} from '@lmco/smodule-pickup-store-select';
import type {MapCamera} from '@lmco/utils-map';
import type {MapLabelsAnswer, StoresForMapAnswer} from './server';

type StoreId = {readonly id: number};

export const msgs = m.messages({
  REQUEST_LOCATION_PERMISSION: m.payload('void'),
  RECEIVE_LOCATION_PERMISSION: m.payload<LocationAccess>(),
  RECEIVE_CURRENT_LOCATION: m.payload<PositionResult>(),
  OPEN_LOCATION_SETTINGS: m.payload('void'),
  /** `extra` is the number of the request. Only the response to the latest one is used. */
  FINISH_LOADING: m.payload<HttpAnswer<StoresForMapAnswer, number>>(),
  /** The stores of a larger area, requested if there are none near the address. */
  storesAroundFound: m.payload<HttpAnswer<StoresForMapAnswer, number>>(),
  FINISH_LOADING_LABELS: m.payload<HttpAnswer<MapLabelsAnswer>>(),
  RECEIVE_INTERNET_STATUS: m.payload<InternetStatus>(),
  MAP_POSITION_CHANGED: m.payload<Pick<MapCamera, 'geoRect' | 'finished' | 'isUser'>>(),
  LABEL_FILTER_SELECTED: m.payload<{readonly code: string}>(),
  SET_MARKER_SELECTED: m.payload<StoreId>(),
  RESET_MARKER_SELECTED: m.payload('void'),
  SELECT_STORE: m.payload<StoreId>(),
  STORE_SELECTED: m.payload<PickupStoreSelection>(),
  GO_BACK: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
