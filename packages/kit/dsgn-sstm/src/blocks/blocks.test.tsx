import {notifyReconnected} from '@lmco/core-utils';
import {act, type ReactNode} from 'react';
import {createRoot} from 'react-dom/client';
import {Text} from 'react-native';
import {afterEach, expect, it, vi} from 'vitest';
import {ZeroScreen} from '../empty-states/zero-screen';
import {BlockHeader} from './block-header';
import {BlockNotice} from './block-notice';
import {GoodsPrice} from './goods-price';
import {PictureCard} from './picture-card';
import {ShelfRow} from './shelf-row';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
afterEach(() => void vi.useRealTimers());

const render = async (view: ReactNode) => {
  const page = document.body.appendChild(document.createElement('div'));
  await act(() => createRoot(page).render(view));
  return page;
};

it.each([
  [189.9, '189,90 ₽'],
  [1649, '1 649 ₽'],
  [0.5, '0,50 ₽'],
])('formats the price %d as %s', async (value, shown) => {
  const page = await render(<GoodsPrice value={value} />);
  expect(page.textContent?.replace(/\s/g, ' ')).toBe(shown);
});

it('renders the rest of a shelf when the customer starts to scroll it', async () => {
  const data = Array.from({length: 20}, (_, index) => String(index));
  const page = await render(
    <ShelfRow
      data={data}
      keyExtractor={id => id}
      renderItem={id => <Text>{id}</Text>}
      footer={<Text>все</Text>}
    />,
  );
  const row = page.firstElementChild!;
  expect(row.textContent).toBe('012345');
  const touch = (type: string) => act(() => row.dispatchEvent(new Event(type, {bubbles: true})));
  await touch('touchstart');
  // This may still be a press on an item.
  expect(row.textContent).toBe('012345');
  await touch('touchmove');
  expect(row.textContent).toBe(`${data.join('')}все`);
});

it.each([
  ['an arrow', (open: () => void) => ({onMorePress: open})],
  ['a link', (open: () => void) => ({link: {title: 'Все', onPress: open}})],
])('opens the list with a press on the title or on %s, which alone gets the focus', async (_, makeProps) => {
  const open = vi.fn();
  const page = await render(<BlockHeader title="Состав заказа" {...makeProps(open)} />);
  const press = (selector: string) =>
    act(() =>
      page.querySelector<HTMLElement>(selector)?.dispatchEvent(new MouseEvent('click', {bubbles: true})),
    );
  await press('[role=heading]');
  expect(open).toHaveBeenCalledTimes(1);
  await press('button');
  expect(open).toHaveBeenCalledTimes(2);
  expect(page.querySelectorAll('[tabindex="0"]')).toHaveLength(1);
});

it('retries when the connection is back, also if it has just come back, but never presses other buttons', async () => {
  vi.useFakeTimers();
  const press = vi.fn();
  const page = await render(
    <>
      <BlockNotice onPress={() => press('block')} />
      <BlockNotice onPress={() => press('loading block')} isLoading />
      <BlockNotice buttonText="Открыть" onPress={() => press('link')} />
      <ZeroScreen title="" primaryButton={{title: {text: 'Обновить'}, onPress: () => press('screen')}} />
    </>,
  );
  notifyReconnected();
  expect(press.mock.calls.splice(0).flat()).toEqual(['block', 'screen']);
  await render(<BlockNotice onPress={() => press('late block')} />);
  vi.advanceTimersByTime(2000);
  expect(press.mock.calls.flat()).toEqual(['late block']);
  page.remove();
});

it('limits a large font size so that words joined by a no-break space still fit a narrow card', async () => {
  const ofBrowser = vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(140);
  window.dispatchEvent(new Event('resize'));
  const getLetters = async (title: string) => {
    const page = await render(<PictureCard title={title} width={104} />);
    return Number.parseFloat(getComputedStyle(page.querySelector('[dir]')!).fontSize);
  };
  const ofNine = await getLetters('Где избранные');
  expect(await getLetters('Ужин за\u00a0бонусы')).toBe(ofNine);
  expect(await getLetters('Ужин за бонусы')).toBeGreaterThan(ofNine);
  ofBrowser.mockRestore();
  window.dispatchEvent(new Event('resize'));
});
