import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {CheckoutBalanceWidget} from './late-widgets';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const payer = vi.hoisted(() => ({isCompany: true}));
vi.mock('@lmco/smodule-b2b-core/views', () => ({useHasCompany: () => payer.isCompany}));
// The lazily loaded code never arrives in this test.
vi.mock('./balance-widgets', () => new Promise(() => {}));

it.each([
  [true, '52px'],
  [false, undefined],
])(
  'reserves space for the balance above the payment methods while its code loads (company: %s)',
  async (isCompany, height) => {
    payer.isCompany = isCompany;
    const page = document.body.appendChild(document.createElement('div'));
    const root = createRoot(page);
    await act(() => root.render(<CheckoutBalanceWidget />));
    const room = page.firstElementChild;
    expect(room ? getComputedStyle(room).height : undefined).toBe(height);
    await act(() => root.unmount());
  },
);
