import {withResolvers} from '@lmco/core-utils';
import type {ComponentType} from 'react';
import {flushSync} from 'react-dom';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {lateComponent} from './late-view';

type Props = {readonly name: string};

const begin = () => {
  const code = withResolvers<ComponentType<Props>>();
  const load = vi.fn(() => code.promise);
  const Guest = lateComponent(load, ({name}) => `${name} is awaited. `);
  const come = () => code.resolve(({name}) => `${name} is here. `);
  const page = document.createElement('div');
  const root = createRoot(page);
  return {Guest, load, come, page, draw: root.render.bind(root)};
};

it('shows the placeholder until its code loads, even if it re-renders at that moment, and later instances at once', async () => {
  const {Guest, load, come, page, draw} = begin();
  flushSync(() => draw(<Guest name="Anna" />));
  expect(page.textContent).toBe('Anna is awaited. ');
  come();
  draw(<Guest name="Olga" />);
  await vi.waitFor(() => expect(page.textContent).toBe('Olga is here. '));
  flushSync(() => draw([<Guest key="1" name="Olga" />, <Guest key="2" name="Vera" />]));
  expect(page.textContent).toBe('Olga is here. Vera is here. ');
  expect(load).toHaveBeenCalledOnce();
});

it('renders the component if its code arrives between render and effects', async () => {
  const {Guest, come, page, draw} = begin();
  draw(
    <p ref={come}>
      <Guest name="Anna" />
    </p>,
  );
  await vi.waitFor(() => expect(page.textContent).toBe('Anna is here. '));
});
