import {act, useState} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {Input} from '../inputs/input';
import {PhoneInput} from '../inputs/phone-input';
import {Switch} from '../selection/switch';
import {LockWhileSaving} from './lock-while-saving';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const Form = ({isSaving, report}: {isSaving: boolean; report: (change: unknown) => void}) => {
  const [phone, setPhone] = useState('9161234567');
  return (
    <LockWhileSaving isSaving={isSaving}>
      <Input defaultValue="15" onChangeText={report} />
      <PhoneInput
        value={phone}
        onChangeText={digits => {
          setPhone(digits);
          report(digits);
        }}
      />
      <Switch isChecked={false} onValueChange={report} />
    </LockWhileSaving>
  );
};

it('ignores changes while a form is being saved, and keeps the focus', async () => {
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const report = vi.fn();
  const draw = (isSaving: boolean) => act(() => root.render(<Form isSaving={isSaving} report={report} />));
  const [flat, phone] = [0, 1].map(place => () => page.querySelectorAll('input')[place]!);
  const type = (find: () => HTMLInputElement, text: string) =>
    act(() => {
      Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(find(), text);
      find().dispatchEvent(new Event('input', {bubbles: true}));
    });
  const changeAll = async () => {
    await type(flat!, '16');
    await type(phone!, '+7 916 123-45-68');
    await act(() => page.querySelector<HTMLElement>('[role=switch]')!.click());
    return [flat!().value, phone!().value];
  };
  await draw(false);
  await act(() => flat!().focus());
  await draw(true);
  expect(await changeAll()).toEqual(['15', '+7 916 123-45-67']);
  expect(report).not.toHaveBeenCalled();
  expect(document.activeElement).toBe(flat!());
  expect(flat!().getAttribute('aria-busy')).toBe('true');
  await draw(false);
  expect(await changeAll()).toEqual(['16', '+7 916 123-45-68']);
  expect(report.mock.calls.flat()).toEqual(['16', '9161234568', true]);
  await act(() => root.unmount());
});
