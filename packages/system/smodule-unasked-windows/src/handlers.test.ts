import {defineModule, getSupervisor, next, pair} from '@lmco/core-runtime';
import {screenTouches} from '@lmco/dsgn-sstm';
import {EScreens, service} from '@lmco/smodule-navigation';
import {expect, it, vi} from 'vitest';
import {effects} from './effects';
import './handlers';
import type {Msg} from './messages';
import {msgs} from './messages';

it('counts a touch from before its start only for the screen that was touched', () => {
  let [time, key] = [0, 'main'];
  vi.spyOn(performance, 'now').mockImplementation(() => ++time);
  vi.spyOn(service.ref, 'getCurrentRoute').mockImplementation(() => ({name: EScreens.HOME_SCREEN, key}));
  const received: Msg[] = [];
  const watch = defineModule({
    id: 'watch',
    init: () => pair(undefined, effects.watchScreenAndTouches()),
    update: (message: Msg) => {
      received.push(message);
      return next(undefined);
    },
  });
  const start = () => getSupervisor().spawn(watch)[1].dispose();

  service.ref.emit('ready');
  screenTouches.notify();
  key = 'store';
  service.ref.emit('state');
  start();
  expect(received).toEqual([]);
  screenTouches.notify();
  // Features that load late change the state, but the screen stays.
  service.ref.emit('state');
  start();
  expect(received).toEqual([msgs.pageTouched('store')]);
});
