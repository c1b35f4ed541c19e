import {NavigationContext} from '@react-navigation/native';
import type {ContextType} from 'react';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {msgs} from '../messages';
import {PhoneForm} from './phone-form';
import type {FormData} from './view-data';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it('keeps the number for which a code is requested, even if the customer types behind the loader', async () => {
  const navigation = {
    isFocused: () => true,
    addListener: () => () => {},
  } as unknown as ContextType<typeof NavigationContext>;
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const dispatch = vi.fn();
  const typeWhile = async (isLoading: boolean) => {
    const state = {phone: '9161234568', isPhoneValid: true, isLoading} as FormData;
    await act(() =>
      root.render(
        <NavigationContext value={navigation}>
          <PhoneForm state={state} dispatch={dispatch} />
        </NavigationContext>,
      ),
    );
    const input = page.querySelector('input')!;
    await act(() => {
      Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!.call(
        input,
        '+7 916 123-45-67',
      );
      input.dispatchEvent(new Event('input', {bubbles: true}));
    });
    return input.value;
  };
  expect(await typeWhile(true)).toBe('+7 916 123-45-68');
  expect(dispatch).not.toHaveBeenCalled();
  await typeWhile(false);
  expect(dispatch).toHaveBeenCalledWith(msgs.changePhone('9161234567'));
  await act(() => root.unmount());
});
