import type {MessageOf, Update} from '@lmco/core-runtime';
import {m, makeUpdate, multiModule, next, pair} from '@lmco/core-runtime';
import {makeGoBackEffect, makeNavigateEffect} from '@lmco/smodule-navigation';

export const msgs = m.messages({ClosePressedMsg: m.payload('void')});
export type Msg = MessageOf<typeof msgs>;

export const closePressedMsg = msgs.ClosePressedMsg();

const wait = multiModule<Msg, null>('fmodule-bnpl-wait-for-push');
export const definitionId = wait.moduleId;

const init = (): Update<null> => next(null);

export const update = makeUpdate<null, Msg>({
  ClosePressedMsg: state =>
    pair(state, [
      makeGoBackEffect(),
      makeNavigateEffect({name: 'ProfileStack', params: {screen: 'ProfileScreen', params: {}}}),
    ]),
});

export const moduleDefinition = wait.define({init, update});
