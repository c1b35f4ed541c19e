import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {Snackbar} from './snackbar';
import {Snackbars} from './snackbars';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const screen = vi.hoisted(() => ({isSheetOpen: false}));
vi.mock('@lmco/smodule-navigation/views', () => ({
  useAreTabsOnTop: () => false,
  useIsSheetOnTop: () => screen.isSheetOpen,
}));

const snackbar = {
  text: 'Список удалён',
  buttons: [{text: 'Вернуть', msg: {type: 'restore'}, moduleId: 'lists'}],
};

it('stays while its button has the keyboard focus, and closes after its full time later', async () => {
  vi.useFakeTimers();
  const close = vi.fn();
  const box = document.createElement('div');
  document.body.append(box);
  const root = createRoot(box);
  await act(async () =>
    root.render(<Snackbar snackbar={snackbar} onClose={close} onPressButton={() => {}} />),
  );
  const button = box.querySelector('button')!;
  const pass = (time: number) => act(() => vi.advanceTimersByTimeAsync(time));

  await pass(4000);
  act(() => button.focus());
  await pass(60_000);
  expect(close).not.toHaveBeenCalled();
  act(() => button.blur());
  await pass(4999);
  expect(close).not.toHaveBeenCalled();
  await pass(1);
  expect(close).toHaveBeenCalledWith(snackbar, 'TIMEOUT');
  await act(() => root.unmount());
  vi.useRealTimers();
});

it.each([
  ['stays there when the sheet closes', {text: 'Список удалён'}, true],
  ['returns if its button would cover the header', snackbar, false],
])('moves to the top while a sheet is open, and %s', async (_, shown, isStill) => {
  const box = document.createElement('div');
  document.body.append(box);
  const root = createRoot(box);
  const render = async (isSheetOpen: boolean) => {
    screen.isSheetOpen = isSheetOpen;
    const state = {snackbars: [shown], waiting: [], areViewsLoaded: true};
    await act(async () => root.render(<Snackbars state={state} dispatch={() => {}} />));
    return getComputedStyle(box.firstElementChild!).bottom;
  };
  const atBottom = await render(false);
  const atTop = await render(true);
  expect(atTop).not.toBe(atBottom);
  expect(await render(false)).toBe(isStill ? atTop : atBottom);
  await act(async () => root.unmount());
});
