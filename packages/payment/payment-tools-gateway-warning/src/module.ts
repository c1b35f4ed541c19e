import {makeUpdate, next} from '@lmco/core-runtime';
import type {Msg, State} from './ids';
import {gatewayWarning} from './ids';

/** Keeps running between checkouts: a warning that was closed in one stays closed in the next. */
export const moduleDefinition = gatewayWarning.define({
  init: () => next({needToShowGatewayWarning: true}),
  update: makeUpdate<State, Msg, unknown>({
    CHANGE_SHOWN_WARNING: (_, needToShowGatewayWarning) => next({needToShowGatewayWarning}),
  }),
});
