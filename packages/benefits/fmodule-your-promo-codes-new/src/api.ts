import {CartService} from '@lmco/cart-service';
import type {AnswerType, Effects, Env, SpawnAnswer} from '@lmco/core-runtime';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import type {Flags} from './ids';
import {yourPromoCodes} from './ids';
import {msgs} from './messages';

export const publicYourPromoCodesApi = {
  spawn: (flags: Flags, resultMsg: AnswerType<SpawnAnswer>): Effects =>
    yourPromoCodes.start({flags, resultMsg}),
  refreshPromotions: (instanceId: string): Effects =>
    yourPromoCodes.send(msgs.refreshPromotions(), instanceId),
};

type PlaceParams = {readonly cityId?: string | null; readonly lat?: number; readonly lon?: number};

/**
 * Returns the place to request codes for. Without a place, the server sends the codes that work everywhere.
 */
export const getQueryParams = (env: Pick<Env, 'state'>): PlaceParams => {
  const address = CartService.isEnabled
    ? CartService.getCurrentAddress()
    : getCurrentOrderFromEnv(env)?.address;
  return address ? {cityId: address.cityId ?? null, lat: address.lat, lon: address.lon} : {};
};
