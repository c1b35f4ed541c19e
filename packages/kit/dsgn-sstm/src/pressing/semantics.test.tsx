import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {View} from 'react-native';
import {expect, it, vi} from 'vitest';
import {PressArea} from './press-area';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it('moves the focus to the selected option of a group, and with the arrow keys to its neighbours', async () => {
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  await act(() =>
    root.render(
      <>
        <PressArea aria-label="Все" />
        <View role="radiogroup">
          {['Карта', 'Наличные', 'QR'].map((name, index) => (
            <PressArea key={name} role="radio" aria-checked={index === 1} aria-label={name} />
          ))}
        </View>
      </>,
    ),
  );
  const focus = (name: string) =>
    act(() => page.querySelector<HTMLElement>(`[aria-label="${name}"]`)?.focus());
  const focused = () => document.activeElement?.getAttribute('aria-label');
  const press = (key: string) =>
    act(() => document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', {key, bubbles: true})));

  await focus('Все');
  await focus('Карта');
  expect(focused()).toBe('Наличные');
  await press('ArrowLeft');
  expect(focused()).toBe('Карта');
  act(() => root.unmount());
});
