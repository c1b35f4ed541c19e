import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {afterEach, beforeEach, expect, it, vi} from 'vitest';
import {closingSoonLabel, nextDeliveryLabel, openingDateLabel} from './labels';
import {useClosingSoonLabel} from './use-closing-soon-label';

/** Replaces the non-breaking spaces in texts with normal ones. */
const replaceSpaces = <T,>(value: T): T => JSON.parse(JSON.stringify(value).replaceAll('\u00a0', ' '));

beforeEach(() => void vi.useFakeTimers({now: new Date('2026-12-23T12:00:30+03:00')}));
afterEach(() => void vi.useRealTimers());

it('names the day on which a restaurant opens', () => {
  expect(replaceSpaces(openingDateLabel('2026-12-23T09:05:00+03:00')).splitted).toEqual({
    label: 'Откроется сегодня в',
    time: '9:05',
  });
  expect(replaceSpaces(openingDateLabel('2026-12-24T18:30:00+03:00')).shortened).toBe(
    'Откроется завтра в 18:30',
  );
  expect(replaceSpaces(openingDateLabel('2027-03-03T10:00:00+03:00')).explicit).toContain('3 марта в 10:00');
  expect([openingDateLabel(undefined), openingDateLabel('soon')]).toEqual([{}, {}]);
});

it('describes when a restaurant delivers next, unless it delivers at once', () => {
  const openingAt = '2026-12-24T10:00:00+03:00';
  expect(replaceSpaces(nextDeliveryLabel({openingAt}))).toMatchObject({
    willOpened: 'Доставка завтра с 10:00',
    shortened: 'Завтра с 10:00',
    explicit: 'ближайшая доставка завтра с 10:00',
  });
  expect(Object.keys(nextDeliveryLabel({deliveryForecastText: '15–30 мин'}))).toEqual([
    'explicitDelivery',
    'explicitDeliveryWithMethod',
  ]);
  expect([nextDeliveryLabel({openingAt, onDemand: true}), nextDeliveryLabel({})]).toEqual([{}, {}]);
});

it('compares timestamps, whatever the time zone of the phone', () => {
  const closing = {closingAt: '2026-12-23T23:00:00+05:00', minutesTillClosingSoon: 60};
  const at = (currentTime: string) => replaceSpaces(closingSoonLabel({...closing, currentTime}));
  expect(at('2026-12-23T17:35:00Z')).toEqual({
    closingSoonLabel: 'Закроется через 25 мин',
    closingSoonLabelFull: 'Скоро закроется, успейте заказать до 23:00',
  });
  expect([at('2026-12-23T16:59:00Z'), at('2026-12-23T18:00:00Z')]).toEqual([{}, {}]);
});

const Countdown = () =>
  replaceSpaces(
    useClosingSoonLabel({closingAt: '2026-12-23T12:03:00+03:00', minutesTillClosingSoon: 30})
      .closingSoonLabel ?? 'открыто',
  );

it('counts down the last minutes, and stops when the component unmounts', () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  const host = document.createElement('div');
  const root = createRoot(host);
  const timers = vi.getTimerCount();
  act(() => root.render(<Countdown />));
  const texts = [host.textContent];
  for (const seconds of [90, 60]) {
    act(() => void vi.advanceTimersByTime(seconds * 1000));
    texts.push(host.textContent);
  }
  expect(texts).toEqual(['Закроется через 3 мин', 'Закроется через 1 мин', 'открыто']);
  act(() => root.unmount());
  expect(vi.getTimerCount()).toBe(timers);
});
