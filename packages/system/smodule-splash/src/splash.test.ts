import type {Env} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import {ETimeCheckSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {expect, it, vi} from 'vitest';
import {makeHideSplashScreen} from './effects';
import {init, update} from './module';
import {appTimes} from './times';

it('covers the startup on Android, and reports how long the customer saw it', () => {
  expect(['android', 'ios'].map(platform => init({platform} as Env).first.visible)).toEqual([true, false]);

  vi.useFakeTimers({now: appTimes.perfomanceStartTime});
  const show = (visibility: 'visible' | 'hidden') => {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(visibility);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  vi.advanceTimersByTime(300);
  show('hidden');
  vi.advanceTimersByTime(5000);
  show('visible');
  vi.advanceTimersByTime(400);

  expect(update('hide', {visible: true}, {currentTime: Date.now()} as Env)).toEqual(
    pair({visible: false}, [
      makeHideSplashScreen(),
      publicAnalyticsApi.trackEvent({
        eventName: 'Time Check',
        eventData: {source: ETimeCheckSource.HideSplash, time: 700},
      }),
    ]),
  );
  expect(update('show', {visible: false}, {} as Env)).toEqual(next({visible: true}));
  vi.useRealTimers();
});
