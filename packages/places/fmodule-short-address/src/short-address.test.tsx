import {getSupervisor} from '@lmco/core-runtime';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {isReadyShortAddressStateZerp2, spawnShortAddressModule} from '../index';
import {ShortAddressConnected} from '../views';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it('shows street and house number, and lives until its owner ends it', async () => {
  const shippingAddress = {street: 'улица Мира', building: '1'};
  const {store, moduleId, dispose} = spawnShortAddressModule({shippingAddress});
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  await act(() => root.render(<ShortAddressConnected instId={moduleId} />));
  expect(isReadyShortAddressStateZerp2(store.state.get())).toBe(true);
  expect(page.textContent).toBe('улица Мира, 1');
  await act(() => root.unmount());
  expect(getSupervisor().getModule(moduleId)).toBeDefined();
  dispose();
  expect(getSupervisor().getModule(moduleId)).toBeUndefined();
});
