import {act, type ReactNode} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import type {MenuTaxon} from '../menu/state';
import {RestaurantEta} from './header/eta';
import {BurgerMenu} from './menu/products-taxons';
import {RestaurantSingleCategorySelect} from './modals/category-select';
import {RestaurantLegalInfo} from './modals/legal-info';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const draw = async (view: ReactNode) => {
  const page = document.createElement('div');
  document.body.append(page);
  await act(() => createRoot(page).render(view));
  return page;
};

const taxons: readonly MenuTaxon[] = ['Лапша', 'Супы', 'Рис'].map((name, index) => ({
  id: index + 10,
  name,
  itemLayout: {index, length: 80, offset: index * 80},
}));

it('offers the list of all sections only if there are more than two', async () => {
  const countButtons = async (count: number) =>
    (await draw(<BurgerMenu taxons={taxons.slice(0, count)} onMenuPress={vi.fn()} />)).querySelectorAll(
      '[role=button], button',
    ).length;
  expect([await countButtons(2), await countButtons(3)]).toEqual([0, 1]);
});

it('scrolls to a chosen section, but not if it was already selected', async () => {
  const choose = vi.fn();
  const page = await draw(
    <RestaurantSingleCategorySelect categories={taxons} selectedId={11} onSelect={choose} />,
  );
  const options = [...page.querySelectorAll<HTMLElement>('[role=radio]')];
  expect(options.map(option => option.getAttribute('aria-checked'))).toEqual(['false', 'true', 'false']);
  await act(() => options[1]?.click());
  expect(choose).not.toHaveBeenCalled();
  await act(() => options[2]?.click());
  expect(choose).toHaveBeenCalledWith(2);
});

it('summarises the opening hours in a few lines, and hides them if they aren’t known', async () => {
  const read = async (view: ReactNode) => (await draw(view)).textContent;
  const legalInfo = {name: 'ООО «Лапша»'};
  const weekdays = {
    mondaySchedule: '10:00–22:00',
    tuesdaySchedule: '10:00–22:00',
    wednesdaySchedule: '10:00–22:00',
    thursdaySchedule: '10:00–22:00',
    fridaySchedule: '10:00–22:00',
  };
  expect(await read(<RestaurantLegalInfo {...weekdays} legalInfo={legalInfo} />)).toMatch(
    /Пн–пт10:00–22:00Сб–всзакрыто.*ООО «Лапша»/,
  );
  expect(await read(<RestaurantLegalInfo legalInfo={legalInfo} />)).toBe('ПродавецООО «Лапша»');
});

it('says when a closed restaurant opens, even before its delivery terms are known', async () => {
  const read = async (view: ReactNode) => (await draw(view)).textContent;
  expect(await read(<RestaurantEta instanceID={null} openingText="Откроется в 11:00" />)).toBe(
    'Откроется в 11:00',
  );
  expect(await read(<RestaurantEta instanceID={null} isFailed />)).toBe('Не узнали время доставки');
  expect(await read(<RestaurantEta instanceID={null} />)).toBe('');
});
