import type {ShipAddress} from '@lmco/core-utils';
import type {MapFilter} from '@lmco/smodule-stores-map';
import type {MapCamera, MapMarker} from '@lmco/utils-map';
import type {Flags} from './ids';
import type {StoresForMapAnswer} from './server';

export type SelectedMarkerInfo = {
  readonly id: number;
  readonly retailerId: number;
  readonly retailerName: string;
  readonly address: string;
  readonly workHours: string;
  readonly distance?: string | undefined;
};

export type State = {
  /** Also the id of the map in effects. */
  readonly moduleId: string;
  readonly isFirstLoad: boolean;
  /** Whether no stores have been shown yet and the customer hasn't moved the map. */
  readonly isInitialView: boolean;
  /** Whether the customer's position is known. */
  readonly isGeoDataSended: boolean;
  readonly markers: readonly MapMarker[];
  readonly labels: readonly MapFilter[];
  readonly stores: StoresForMapAnswer['stores'];
  readonly retailers: StoresForMapAnswer['retailers'];
  readonly shipAddress: ShipAddress;
  readonly activeLabelCode?: string | undefined;
  readonly selectedMarkerInfo?: SelectedMarkerInfo | undefined;
  readonly lastQueryParams?: {
    readonly geoRect: MapCamera['geoRect'];
    readonly retailerId?: number | string | undefined;
  };
  /** Number of the latest request for stores. */
  readonly request: number;
  /** Whether the last request has failed because there was no connection. */
  readonly isConnectionLost: boolean;
  readonly isSelecting: boolean;
  readonly isFindingPosition: boolean;
};

export const makeInitialState = (moduleId: string, {shipAddress, activeLabelCode}: Flags): State => ({
  moduleId,
  isFirstLoad: true,
  isInitialView: true,
  isGeoDataSended: false,
  markers: [],
  labels: [],
  stores: [],
  retailers: [],
  shipAddress,
  activeLabelCode,
  request: 0,
  isConnectionLost: false,
  isSelecting: false,
  isFindingPosition: false,
});
