import type {SavedSlot} from '@lmco/fmodule-change-shipping-rate';
import type {ComponentProps} from 'react';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {withTimeSlot} from '../data';
import {OrderInfoTotalBlock} from './total-block';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

type Shipment = ComponentProps<typeof OrderInfoTotalBlock>['shipment'];

const draw = async (shipment: Shipment): Promise<string> => {
  const page = document.createElement('div');
  await act(() =>
    createRoot(page).render(
      <OrderInfoTotalBlock
        shipment={shipment}
        isPickup={false}
        debt={0}
        promoCode={undefined}
        tool={{id: '1', name: 'Наличные', kind: 'cash', type: null}}
        areTotalsUpdating={false}
        onReceiptsPress={() => {}}
      />,
    ),
  );
  return page.textContent.replaceAll('\u00a0', ' ');
};

it.each<[string, Shipment, RegExp]>([
  ['all prices', {itemTotal: 500, deliveryCost: 0, total: 500}, /Бесплатно/],
  ['no price of the delivery', {itemTotal: 500, total: 599}, /^(?!.*Бесплатно).*500.*599/],
  ['no total', {itemTotal: 500, deliveryCost: 99}, /500.*99.*Наличные.*Чеки/],
  ['no prices', {}, /^Наличные.*Чеки/],
])('shows only what the server says: %s', async (_, shipment, expected) => {
  const text = await draw(shipment);
  expect(text).toMatch(expected);
  expect(text).not.toMatch(/(^|\D)0 ?₽/);
});

it.each([
  [149, 950],
  [undefined, 1000],
])('changes the total with the time slot only if the previous price is known: %s', (deliveryCost, total) =>
  expect(withTimeSlot({deliveryCost, total: 1000}, {price: 99} as SavedSlot)).toMatchObject({total}),
);
