import type {ReactNode} from 'react';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {PartnerInfo} from './partner-info';
import {TipsAmountChips} from './tips-amount-chips';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const draw = async (view: ReactNode): Promise<string> => {
  const page = document.createElement('div');
  await act(() => createRoot(page).render(view));
  return page.textContent;
};

const courier = {
  role: 'driver',
  name: 'Руслан',
  description: '',
  workPeriod: '2 года',
  performedOrdersCount: 11,
} as const;

it('shows what is known about a partner', async () => {
  expect(await draw(<PartnerInfo partner={courier} />)).toMatch(/^Руслан.*2 годаВ сервисе11Заказов всего$/);
  const unknown = {...courier, name: '', workPeriod: '', performedOrdersCount: 0};
  expect(await draw(<PartnerInfo partner={unknown} />)).toMatch(/^Исполнитель.*ваш заказ$/);
  const texts = [1, 3, 25].map(performedOrdersCount =>
    draw(<PartnerInfo partner={{...unknown, performedOrdersCount}} />),
  );
  expect((await Promise.all(texts)).map(text => text.slice(-12))).toEqual([
    '1Заказ всего',
    'Заказа всего',
    'аказов всего',
  ]);
});

it('shows percentages only if the amounts are percentages', async () => {
  const chips = (amountOptionsMode: 'ABSOLUTE' | 'PERCENTAGE') =>
    draw(
      <TipsAmountChips
        amount={100}
        amountOptions={[{amount: 100, percent: 5}, {amount: 200}]}
        amountOptionsMode={amountOptionsMode}
        isCustomAmountSelected={false}
        onCustomAmountPressed={() => {}}
        onSelectAmountOption={() => {}}
      />,
    );
  expect([await chips('PERCENTAGE'), await chips('ABSOLUTE')]).toEqual([
    '100\u00a0₽5%200\u00a0₽Своя сумма',
    '100\u00a0₽200\u00a0₽Своя сумма',
  ]);
});
