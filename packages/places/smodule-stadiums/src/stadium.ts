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

/** In metres: so near is somebody who sits in the stadium. */
export const DEFAULT_STADIUM_MODAL_RADIUS_DISTANCE = 500;
/** So near are those who are on their way to it. */
export const DEFAULT_STADIUM_BANNER_RADIUS_DISTANCE = 1500;
/** A match a day is enough to be asked about. */
export const DEFAULT_STADIUM_CHECK_DELAY_TIME = 30 * 60 * 60 * 1000;

const getSettings = () => getFullConfig()?.mobileExtend.stadium;

export const getStadiumAddress = (): ShipAddress => getSettings()?.address ?? DEFAULT_STADIUM_ADDRESS;

/** As people call it. */
export const getStadiumName = (): string | undefined => getSettings()?.name;

/** Which story tells how food is ordered there, if any does. */
export const getStadiumStoryId = (): string | undefined => getSettings()?.storyId;

/** The flag has variants, and only this one is the food at the stadium. */
const ON = '1';
export const isFoodBrought = ({featureState}: {readonly featureState: string}): boolean =>
  featureState === ON;

/** Whether food comes to seats there. */
export const isStadium = (address: Point | null | undefined): boolean =>
  !!address &&
  isPointsEqual(address, getStadiumAddress()) &&
  isFoodBrought(publicFeatureFlagsApi.getFeatureState(BARS_ARENA).first);

export const isInStadium = (position: Point): boolean =>
  getLocationDistance(position, getStadiumAddress()) <= DEFAULT_STADIUM_MODAL_RADIUS_DISTANCE;

export const isNearStadium = (position: Point): boolean =>
  getLocationDistance(position, getStadiumAddress()) <= DEFAULT_STADIUM_BANNER_RADIUS_DISTANCE;

export const getStadiumsState = (from: StateSource): PublicState | undefined => stadiums.read(from);

/** Whether pages offer the food at the stadium. The service begins after the first of them: until then the address tells. */
export const isStadiumBannerWanted = (from: StateSource): boolean =>
  getStadiumsState(from)?.isShowBanner ?? isStadium(readShipAddress());
