import {FontScaleContext} from '@lmco/core-theme';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {Typography} from './typography';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it('creates texts again when the customer changes the display size', async () => {
  const page = document.createElement('div');
  const root = createRoot(page);
  const showWithScale = async (scale: string) => {
    await act(() =>
      root.render(
        <FontScaleContext value={scale}>
          <Typography.BodyM>{String(199)}</Typography.BodyM>
        </FontScaleContext>,
      ),
    );
    return page.firstElementChild;
  };
  const text = await showWithScale('1/2.75');
  expect(await showWithScale('1/2.75')).toBe(text);
  expect(await showWithScale('1/3')).not.toBe(text);
  await act(() => root.unmount());
});
