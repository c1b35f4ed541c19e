import type {AnswerType, Effects, SpawnAnswer, StateProvider} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {MODAL_PROMOCODES_NEW_SCREEN_NAME, promocodes} from './ids';
import {msgs} from './modal/messages';
import type {State} from './modal/state';

type InstanceId = string | undefined;

/** The promo codes of one checkout. */
export const promocodesPublicApi = {
  /** Whoever starts it ends it. */
  spawn: (resultMsg: AnswerType<SpawnAnswer>): Effects => promocodes.start({resultMsg}),
};

export const makeOpenPromocodesModal = (instanceID: string): Effects => [
  makeNavigateEffect({name: MODAL_PROMOCODES_NEW_SCREEN_NAME, params: {instanceID}}),
  promocodes.send(msgs.trackCouponSelectionStarted(), instanceID),
];

const read = (provider: StateProvider, instanceId: InstanceId): State | undefined =>
  instanceId === undefined ? undefined : promocodes.read(provider, instanceId);

export const selectPromocodesCount = (provider: StateProvider, instanceId: InstanceId): number =>
  read(provider, instanceId)?.promotions.length ?? 0;

export const selectIsAppliedPromotionHasLegal = (provider: StateProvider, instanceId: InstanceId): boolean =>
  read(provider, instanceId)?.isAppliedPromotionHasLegal ?? false;

export const selectIsPromotionsLoaded = (provider: StateProvider, instanceId: InstanceId): boolean =>
  read(provider, instanceId)?.isPromotionsLoaded ?? false;

/** A code is being applied or cancelled: the order's sums are about to change. */
export const selectIsPromocodeChanging = (provider: StateProvider, instanceId: InstanceId): boolean => {
  const state = read(provider, instanceId);
  return state !== undefined && (state.isApplying || state.isApplyingFromCard || state.isCancelling);
};

/** The code that was brought along and that this order can't have. */
export const selectRefusedPromocode = (
  provider: StateProvider,
  instanceId: InstanceId,
): string | undefined => {
  const {errorMessage, triedCode} = read(provider, instanceId) ?? {};
  return errorMessage ? triedCode : undefined;
};
