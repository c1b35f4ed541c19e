import type {Env, MessageOf, Update} from '@lmco/core-runtime';
import {m, makeUpdate, multiModule, next, pair} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import type {EProductCustomInputTooltipPlace as Place} from './place';
import {getIsShownByPlaceId} from './place';

export type Flags = {readonly place: Place};
export type State = {readonly isTooltipVisible: boolean};

const msgs = m.messages(
  {
    TRY_TO_SHOW_TOOLTIP: m.payload('void'),
    STORAGE_ITEM_LOADED: m.payload<StoredText>(),
    DISMISS_TOOLTIP: m.payload('void'),
  },
  '@fmodule-product-custom-input-onboarding',
);
export type Msg = MessageOf<typeof msgs>;

export const tryToShowTooltip = msgs.TRY_TO_SHOW_TOOLTIP();
export const dismissTooltip = msgs.DISMISS_TOOLTIP();

const update = makeUpdate<State, Msg, Env<Flags>>({
  '@fmodule-product-custom-input-onboarding/TRY_TO_SHOW_TOOLTIP': (state, _, {flags: {place}}) =>
    pair(
      state,
      makeGetItemEffect({
        key: getIsShownByPlaceId(place),
        resultMsgType: msgs.STORAGE_ITEM_LOADED.type,
      }),
    ),

  // The tooltip counts as seen even if the customer leaves without closing it.
  '@fmodule-product-custom-input-onboarding/STORAGE_ITEM_LOADED': (state, {item}, {flags: {place}}) =>
    item === place
      ? next(state)
      : pair({isTooltipVisible: true}, makeSetItemEffect({key: getIsShownByPlaceId(place), item: place})),

  '@fmodule-product-custom-input-onboarding/DISMISS_TOOLTIP': () => next({isTooltipVisible: false}),
});

export const moduleDefinition = multiModule<Msg, State, Flags>(
  'fmodule-product-custom-input-onboarding',
).define({init: (): Update<State> => next({isTooltipVisible: false}), update});
