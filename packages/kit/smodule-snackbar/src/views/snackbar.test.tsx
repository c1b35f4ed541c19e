import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {Snackbar} from './snackbar';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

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
