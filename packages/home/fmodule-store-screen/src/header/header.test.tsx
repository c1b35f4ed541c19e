import {makeMutable} from '@lmco/core-animation/views';
import {defineModule, getSupervisor, next} from '@lmco/core-runtime';
import {act, type ReactNode} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import type {State} from '../state';
import {calculatePositionY} from './measures';
import {StickyMultiRetailerSearch} from './sticky-search';
import {StoreScreenHeader} from './store-screen-header';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const plain = {
  isHeroBannerAvailable: false,
  isAuth: false,
  featureWidgetsState: 'old_widgets',
  isShowFoodAtTheStadiumBanner: false,
  heroBannerHeight: 0,
  debtBannerHeight: 0,
  top: 47,
} as const;

it.each([
  ['a guest', {}, 99],
  ['a customer with shortcuts', {isAuth: true}, 153],
  ['shortcuts below the search', {isAuth: true, featureWidgetsState: 'new_widget_bottom'}, 99],
  ['a banner in place of the address', {isHeroBannerAvailable: true, heroBannerHeight: 300}, 300],
  ['a debt', {debtBannerHeight: 60}, 159],
] as const)('places the search below the content above it: %s', (_, fields, y) => {
  expect(calculatePositionY({...plain, ...fields})).toBe(y);
});

const pressed: string[] = [];

const openPage = (data: Partial<State['data']>): string => {
  const flags = {featureWidgetsState: 'old_widgets', isSearchBarRedesignEnabled: false};
  const state = {data: {shippingAddress: {street: 'Мира', building: '1'}, flags, ...data}} as State;
  const update = ({type}: {type: string}) => {
    pressed.push(type);
    return next(state);
  };
  return getSupervisor().spawn(defineModule({id: 'page', init: () => next(state), update}))[0];
};

const draw = async (view: ReactNode) => {
  const page = document.body.appendChild(document.createElement('div'));
  await act(() => createRoot(page).render(view));
  return page;
};

const press = (page: HTMLElement, button: string) =>
  act(() => page.querySelector<HTMLElement>(button)!.click());

it('opens the address, the profile and the search', async () => {
  const page = await draw(<StoreScreenHeader instanceId={openPage({isAuthorized: false})} />);
  expect(page.textContent).toBe('ДоставкаМира,\u00a01Найти в\u00a0магазинах');
  pressed.length = 0;
  for (const button of ['[aria-label^="Изменить адрес"]', '[aria-label="Профиль"]', '[data-testid="Search"]'])
    await press(page, button);
  expect(pressed).toEqual(['addressPressed', 'profilePressed', 'searchInputPress']);
});

it('has a back button if there is a way back', async () => {
  const back = vi.fn();
  const page = await draw(
    <StoreScreenHeader instanceId={openPage({isAuthorized: false})} onBackPress={back} />,
  );
  await press(page, 'button, [role="button"]');
  expect(back).toHaveBeenCalledOnce();
});

it('fades in the sticky search just before the other one has scrolled away, and makes it accessible only then', async () => {
  const scrollY = makeMutable(0);
  const page = await draw(
    <StickyMultiRetailerSearch
      instanceID={openPage({isAuthorized: false})}
      scrollY={scrollY}
      multiRetailerSearchPositionY={100}
    />,
  );
  const bar = page.firstElementChild as HTMLElement;
  const getOpacityAt = async (offset: number) => {
    await act(() => {
      scrollY.value = offset;
    });
    return [Number(bar.style.opacity), bar.hasAttribute('inert')];
  };
  expect(await getOpacityAt(80)).toEqual([0, true]);
  expect(await getOpacityAt(89.5)).toEqual([0.5, true]);
  expect(await getOpacityAt(99)).toEqual([1, false]);
  expect(await getOpacityAt(50)).toEqual([0, true]);
});
