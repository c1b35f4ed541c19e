import type {Env} from '@lmco/core-runtime';
import {next} from '@lmco/core-runtime';
import {expect, it} from 'vitest';
import {effectMsgs, msgs} from './messages';
import {init, update} from './update';

const env = {} as Env;

it('shows a loader while the failed part is restarted', () => {
  const [idle] = init();
  const [loading, effect] = update(msgs.startReload({coordinatorType: 'CART_AUTH'}), idle, env);
  expect(loading).toEqual({isLoading: true});
  expect(effect).toEqual(effectMsgs.startCoordinator({coordinatorType: 'CART_AUTH'}));

  expect(update(msgs.reloadEnded(), loading, env)).toEqual(next(idle));
});
