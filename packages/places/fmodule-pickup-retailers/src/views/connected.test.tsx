/*
 * Renders the carousel beside a component that suspends, so that React throws away the first
 * attempt, and counts how often the module starts. The real module is replaced by a stub whose
 * state stays Initial, which keeps the carousel in its loading phase.
 */
import {setTimeout as sleep} from 'node:timers/promises';
// biome-ignore lint/style/noRestrictedImports: here React is to give up a drawing
import {act, lazy, Suspense} from 'react';
import {createRoot} from 'react-dom/client';
import {Text} from 'react-native';
import {expect, it, vi} from 'vitest';
import {PickupRetailersCarouselConnected} from './connected';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

/**
 * vi.mock is moved above the imports, so the counter that its factory uses must be hoisted as
 * well.
 */
const begin = vi.hoisted(() => vi.fn<() => void>());
vi.mock('../module', async () => {
  const {defineModule, next} = await import('@lmco/core-runtime');
  const {initialUpdater} = await import('../state');
  const init = () => {
    begin();
    return next(initialUpdater({flags: {}} as Parameters<typeof initialUpdater>[0]));
  };
  return {moduleDefinition: defineModule({id: 'retailers', init, update: (_, state) => next(state)})};
});

it('starts one instance although its first render was discarded, and keeps its header while loading', async () => {
  const Late = lazy(async () => {
    await sleep(10);
    return {default: () => null};
  });
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  await act(() =>
    root.render(
      <Suspense>
        <PickupRetailersCarouselConnected header={<Text>Самовывоз</Text>} />
        <Late />
      </Suspense>,
    ),
  );
  // Waits well beyond the 10 ms of the lazy component, so that the suspended tree can finish.
  await act(() => sleep(50));
  expect(page.textContent).toBe('Самовывоз');
  expect(begin).toHaveBeenCalledOnce();
});
