import type {Env, MessageOf} from '@lmco/core-runtime';
import {m, makeAnswerEffect, makeUpdate, next, pair} from '@lmco/core-runtime';
import {makeCloseScreenEffect} from '@lmco/smodule-navigation';
import type {Flags} from './ids';
import {ALCO_OR_DRUG_MODAL_NAME, alcoOrDrugModal} from './ids';

export const msgs = m.messages({tapDelivery: m.payload('void'), tapCancel: m.payload('void')});
export type Msg = MessageOf<typeof msgs>;

export type State = {
  readonly type: 'Ready' | 'Loading';
  readonly data: Pick<Flags, 'modalType'>;
};

export const update = makeUpdate<State, Msg, Env<Flags>>({
  tapDelivery: (state, _, {flags}) =>
    // A second press doesn't change the order again.
    state.type === 'Loading'
      ? next(state)
      : pair({...state, type: 'Loading'}, makeAnswerEffect(undefined, flags.invoker)),
  tapCancel: state => pair(state, makeCloseScreenEffect(ALCO_OR_DRUG_MODAL_NAME)),
});

export const moduleDefinition = alcoOrDrugModal.define<Env<Flags>>({
  init: ({flags: {modalType}}) => next({type: 'Ready', data: {modalType}}),
  update,
});
