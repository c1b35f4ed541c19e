import type {Env} from '@lmco/core-runtime';
import {answerType, asModuleId, makeDispatchEffect, makeErrRes, makeSucRes} from '@lmco/core-runtime';
import {makeFinishCustomTransactionEffect} from '@lmco/smodule-monitoring';
import {regEventHandler, STARTUP_EVENT_TYPE} from '@lmco/smodule-root';
import type {SyncResult} from '@lmco/smodule-startup';
import {expect, it} from 'vitest';
import {moduleDefinition, msgs} from './app-coordinator';

const known: SyncResult = {orderAddress: null, haveStories: true};

it.each([
  ['has loaded', makeSucRes(known), known],
  ['has failed', makeErrRes(new Error('lost')), {orderAddress: null, haveStories: null}],
])('answers the module that started the coordination when the data %s', (_, result, expected) => {
  const {init, update} = moduleDefinition;
  const env = {state: {get: () => undefined}} as unknown as Env;
  const invoker = {moduleId: 'cart', resultMsg: answerType<SyncResult>('coordinated')};
  const [syncing] = update(msgs.Coordinate({invoker}), init(env).first, env);
  const [, effects] = update(msgs.DataSyncEnd(result), syncing, env);
  expect([effects].flat(2)).toEqual([
    makeFinishCustomTransactionEffect({transactionName: 'app-coordination'}),
    makeDispatchEffect({type: 'coordinated', data: expected}, asModuleId('cart')),
  ]);
});

it('opens the saved addresses after a sign-in only on the map that the app opened with', () => {
  const openAgain = {type: 'open-again'};
  regEventHandler({wakeUp: () => openAgain}, [STARTUP_EVENT_TYPE]);
  const {init, update} = moduleDefinition;
  const signInAt = (below: string, haveSavedAddresses: boolean) => {
    const env = {
      state: {get: () => undefined},
      currentRoute: {name: 'MapScreen'},
      navigationRootState: {routes: [{name: below}, {name: 'MapScreen'}]},
    } as unknown as Env;
    const [syncing] = update(msgs.Coordinate({}), init(env).first, env);
    const known = makeSucRes({orderAddress: null, haveStories: null, haveSavedAddresses});
    const [, effects] = update(msgs.DataSyncEnd(known), syncing, env);
    return [effects].flat(9).includes(openAgain as never);
  };
  expect([signInAt('MapScreen', true), signInAt('MapScreen', false), signInAt('StoreScreen', true)]).toEqual([
    true,
    false,
    false,
  ]);
});
