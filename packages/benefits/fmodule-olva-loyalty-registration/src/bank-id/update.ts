import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, pair} from '@lmco/core-runtime';
import {ELoyaltyIds} from '@lmco/core-utils';
import {publicOlvaAttachApi} from '@lmco/fmodule-olva-id';
import {publicLoyaltiesApi, readLoyalties, selectLoyaltyStateByIdFromEnv} from '@lmco/smodule-loyalties';
import {makeCloseScreenEffect} from '@lmco/smodule-navigation';
import type {BankIdMsg, Flags} from '../ids';
import {bankIdMsgs, hub, hubMsgs, OLVA_LOYALTY_OLVA_ID_AUTH} from '../ids';
import type {BankIdState} from '../state';

type BankIdEnv = Env<Flags>;

/** Whether the bank id is still missing, as far as the app knows. */
const isBankIdMissing = (env: BankIdEnv): boolean => {
  if (!env.isAuthorized) return false;
  const status = selectLoyaltyStateByIdFromEnv(ELoyaltyIds.olvaLoyalty, env)?.status;
  return status === undefined ? readLoyalties(env)?.type !== 'LOADED' : status === 'no_olva_id';
};

/**
 * Continues once the bank id is attached. A browser reloads the page on return from the bank, so the sheet
 * checks this itself.
 */
const continueIfAttached = (state: BankIdState, env: BankIdEnv): Update<BankIdState> =>
  !state.isFocused || isBankIdMissing(env)
    ? next(state)
    : pair(
        {...state, type: 'AUTHORIZED'},
        hub.send(hubMsgs.openNextStep({intent: env.flags.intent, from: OLVA_LOYALTY_OLVA_ID_AUTH})),
      );

export const init = ({id}: BankIdEnv): Update<BankIdState> =>
  pair({type: 'READY', isFocused: false}, [
    hub.start(),
    publicOlvaAttachApi.spawn({}),
    makeWhileAliveEffect(
      publicLoyaltiesApi.subscribeToEvent(id, 'onOlvaLoyaltyStatusChange', bankIdMsgs.loyaltiesChanged.type),
      publicLoyaltiesApi.unsubscribeFromEvent(id, 'onOlvaLoyaltyStatusChange'),
    ),
  ]);

export const update = makeUpdate<BankIdState, BankIdMsg, BankIdEnv>({
  focused: (state, _, env) => continueIfAttached({...state, isFocused: true}, env),
  blurred: state => next({...state, isFocused: false}),
  loyaltiesChanged: (state, _, env) => continueIfAttached(state, env),
  tapAttach: (state, _, {flags: {intent}}) =>
    pair(state, publicOlvaAttachApi.startAttach({source: intent.sheetOpenedSource})),
  close: state => pair(state, makeCloseScreenEffect(OLVA_LOYALTY_OLVA_ID_AUTH)),
});
