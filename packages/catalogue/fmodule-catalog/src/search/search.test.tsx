import {Animated, makeMutable, type SharedValue} from '@lmco/core-animation/views';
import {act, type ReactNode, useState} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {useCollapseStyle} from './extra-bar-header';
import {SearchInput} from './search-input';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const renderView = async (view: ReactNode) => {
  const page = document.createElement('div');
  await act(async () => createRoot(page).render(view));
  return page;
};

type BarProps = {readonly scroll: SharedValue<number>; readonly isMoving: boolean};
const Bar = ({scroll, isMoving}: BarProps) => (
  <Animated.View style={useCollapseStyle(scroll, 56, isMoving)} />
);

const Field = () => {
  const [text, setText] = useState('м');
  return <SearchInput value={text} onChangeText={setText} placeholder="Поиск" />;
};

it('hides the bar when scrolling down, and shows it as soon as the direction changes', async () => {
  const scroll = makeMutable(0);
  const shift = (page: HTMLElement) => (page.firstElementChild as HTMLElement).style.transform;
  const collapsingBar = await renderView(<Bar scroll={scroll} isMoving />);
  const shifts = [30, 400, 380, -20].map(y => {
    scroll.value = y;
    return shift(collapsingBar);
  });
  expect(shifts.map(text => Number.parseFloat(text.replace('translateY(', '')))).toEqual([-30, -56, -36, 0]);
  const fixedBar = await renderView(<Bar scroll={scroll} isMoving={false} />);
  scroll.value = 100;
  expect(shift(fixedBar)).toContain('(0px)');
});

it('clears the text, and hides the clear button of an empty field', async () => {
  const page = await renderView(<Field />);
  const button = () => page.querySelector<HTMLElement>('[aria-label="Очистить поиск"]');
  await act(async () => button()!.click());
  expect(page.querySelector('input')!.value).toBe('');
  expect(button()).toBeNull();
});
