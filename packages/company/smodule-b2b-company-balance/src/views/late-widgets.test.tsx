import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {CheckoutBalanceWidget} from './late-widgets';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const payer = vi.hoisted(() => ({isCompany: true}));
vi.mock('@lmco/smodule-b2b-core/views', () => ({useHasCompany: () => payer.isCompany}));
// Its code is on the way.
vi.mock('./balance-widgets', () => new Promise(() => {}));

it.each([
  [true, '52px'],
  [false, undefined],
])(
  'keeps the place of a company’s balance above the ways to pay (company: %s)',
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
