import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {StepPage} from './step-page';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it('ignores the second half of the double press that has opened it', async () => {
  vi.useFakeTimers();
  const send = vi.fn();
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const button = {title: 'Отправить', onPress: send};
  await act(async () =>
    root.render(
      <StepPage testID="Step" onClose={() => {}} button={button}>
        {null}
      </StepPage>,
    ),
  );
  const pressAfter = async (milliseconds: number) => {
    await act(async () => void vi.advanceTimersByTime(milliseconds));
    const found = [...page.querySelectorAll('button')].find(({textContent}) => textContent === 'Отправить');
    await act(async () => found!.click());
    return send.mock.calls.length;
  };
  expect([await pressAfter(250), await pressAfter(250)]).toEqual([0, 1]);
  await act(async () => root.unmount());
  vi.useRealTimers();
});
