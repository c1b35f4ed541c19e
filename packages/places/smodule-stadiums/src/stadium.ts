import type {StateSource} from '@lmco/core-runtime';
import type {Point, ShipAddress} from '@lmco/core-utils';
import {isPointsEqual} from '@lmco/core-utils';
import {getFullConfig} from '@lmco/smodule-app-config';
import {readShipAddress} from '@lmco/smodule-current-order';
import {BARS_ARENA, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {getLocationDistance} from '@lmco/smodule-geolocation';
import {stadiums} from './ids';
import type {PublicState} from './state';

export const DEFAULT_STADIUM_ADDRESS: ShipAddress = {
  city: 'Казань',
  street: 'проспект Ямашева',
  building: '115а',
  lat: 55.821031,
  lon: 49.159544,
};

/** Within this distance, the customer is in the stadium. In metres. */
export const DEFAULT_STADIUM_MODAL_RADIUS_DISTANCE = 500;
/** Within this distance, the customer is on the way to the stadium. In metres. */
export const DEFAULT_STADIUM_BANNER_RADIUS_DISTANCE = 1500;
/** Minimum time between two dialogs: there is at most one match a day. */
export const DEFAULT_STADIUM_CHECK_DELAY_TIME = 30 * 60 * 60 * 1000;

const getSettings = () => getFullConfig()?.mobileExtend.stadium;

export const getStadiumAddress = (): ShipAddress => getSettings()?.address ?? DEFAULT_STADIUM_ADDRESS;

/** The common name of the stadium. */
export const getStadiumName = (): string | undefined => getSettings()?.name;

/** Id of the story that explains how to order there, if there is one. */
export const getStadiumStoryId = (): string | undefined => getSettings()?.storyId;

/** The flag has several variants. Only this one enables food delivery to the stadium. */
const ENABLED_VARIANT = '1';
export const isFoodDelivered = ({featureState}: {readonly featureState: string}): boolean =>
  featureState === ENABLED_VARIANT;

/** Whether food is delivered to the seats at this address. */
export const isStadium = (address: Point | null | undefined): boolean =>
  !!address &&
  isPointsEqual(address, getStadiumAddress()) &&
  isFoodDelivered(publicFeatureFlagsApi.getFeatureState(BARS_ARENA).first);

export const isInStadium = (position: Point): boolean =>
  getLocationDistance(position, getStadiumAddress()) <= DEFAULT_STADIUM_MODAL_RADIUS_DISTANCE;

export const isNearStadium = (position: Point): boolean =>
  getLocationDistance(position, getStadiumAddress()) <= DEFAULT_STADIUM_BANNER_RADIUS_DISTANCE;

export const getStadiumsState = (from: StateSource): PublicState | undefined => stadiums.read(from);

/**
 * Whether to show the banner. The module starts after the first screen, so until then the address decides.
 */
export const shouldShowStadiumBanner = (from: StateSource): boolean =>
  getStadiumsState(from)?.isShowBanner ?? isStadium(readShipAddress());
