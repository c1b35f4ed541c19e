import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {Text} from 'react-native';
import {expect, it, vi} from 'vitest';
import {CyclicCarousel} from './cyclic-carousel';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it('waits a whole interval after a touch before it scrolls by itself', async () => {
  vi.useFakeTimers();
  const scroll = vi.fn();
  Element.prototype.scroll = scroll;
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  await act(() =>
    root.render(
      <CyclicCarousel
        data={['honey', 'bread']}
        itemWidth={300}
        keyExtractor={name => name}
        renderItem={name => <Text>{name}</Text>}
        autoScrollInterval={5000}
      />,
    ),
  );
  const countTurns = () => scroll.mock.calls.filter(([to]) => to.behavior === 'smooth').length;
  const card = page.querySelector('[dir]')!;
  const finger = {identifier: 0, target: card, pageX: 0, pageY: 0};
  const touch = (type: string, touches: readonly object[] = []) =>
    act(() =>
      card.dispatchEvent(
        Object.assign(new Event(type, {bubbles: true}), {touches, changedTouches: [finger]}),
      ),
    );

  vi.advanceTimersByTime(4900);
  await touch('touchstart', [finger]);
  vi.advanceTimersByTime(7000);
  await touch('touchend');
  vi.advanceTimersByTime(4900);
  expect(countTurns()).toBe(0);
  vi.advanceTimersByTime(200);
  expect(countTurns()).toBe(1);
  vi.advanceTimersByTime(5000);
  expect(countTurns()).toBe(2);
  act(() => root.unmount());
  vi.useRealTimers();
});
