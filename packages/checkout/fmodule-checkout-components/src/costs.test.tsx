import {act, type ReactNode} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {CostBlock} from './views/cost-block';
import {CostRow} from './views/cost-row';
import {DiscountsList} from './views/discounts-list';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const renderRows = (rows: ReactNode) => {
  const box = document.createElement('div');
  act(() => createRoot(box).render(rows));
  return {
    text: box.textContent?.replaceAll('\u00a0', ' '),
    spoken: box.querySelector('[aria-label]')?.getAttribute('aria-label') ?? undefined,
  };
};

it.each([
  [{value: 1180}, 'Доставка1 180 ₽', 'Доставка 1180 рублей'],
  [{value: 867.4}, 'Доставка867,40 ₽', 'Доставка 867 рублей 40 копеек'],
  [{value: 0}, 'ДоставкаБесплатно', undefined],
  // Only free for this order, so the customer sees what they save.
  [{value: 0, prevValue: 149}, 'Доставка149 ₽0 ₽', 'Доставка 0 рублей'],
  [{value: 130, isDiscount: true}, 'Доставка−130 ₽', 'Доставка 130 рублей'],
])('formats a sum for the screen and for screen readers: %o', (row, text, spoken) => {
  expect(renderRows(<CostRow title="Доставка" {...row} />)).toEqual({text, spoken});
});

it('lists all discounts above zero, except those that are shown elsewhere', () => {
  const discounts = [
    {title: 'Скидка', type: 'items', amount: 130},
    {title: 'Бонусы', type: 'bonuses', amount: 50},
    {title: 'Промокод', type: 'promo', amount: 0},
    {title: 'Подписка', type: 'subscription', amount: 20.5},
  ];
  const {text} = renderRows(<DiscountsList discounts={discounts} discountTypesToHide={['bonuses']} />);
  expect(text).toBe('Скидка−130 ₽Подписка−20,50 ₽');
});

it('shows a free service as free, whatever its price is', () => {
  expect(renderRows(<CostBlock title="Сборка" value={39} free />).text).toBe('СборкаБесплатно');
  expect(renderRows(<CostBlock title="Сборка" />).text).toBe('Сборка0 ₽');
});
