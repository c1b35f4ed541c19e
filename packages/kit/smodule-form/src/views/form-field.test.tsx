import {getSupervisor, regModuleDefinition} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {TextInput} from 'react-native';
import {expect, it, vi} from 'vitest';
import {moduleDefinition} from '../module';
import type {FieldTriple} from './form-field';
import {createFormField} from './form-field';

regModuleDefinition(moduleDefinition);
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const input = ([value, {changeValue, handleBlur, ref, onSubmitEditing}, {isValid}]: FieldTriple<string>) => (
  <TextInput
    ref={element => {
      ref.current = element;
    }}
    value={value ?? ''}
    onChangeText={changeValue}
    onBlur={handleBlur}
    onSubmitEditing={onSubmitEditing}
    submitBehavior="submit"
    aria-label={isValid ? 'ok' : 'wrong'}
  />
);

it("binds inputs to the form's fields and moves the focus from one to the next", async () => {
  const flags = {
    formSchema: z.object({code: z.string().check(z.minLength(3)), comment: z.string()}),
    initialValues: {code: '', comment: 'Позвоните'},
  };
  const [formId, form] = getSupervisor().spawn(moduleDefinition, flags);
  const Field = createFormField(formId);
  expect(createFormField(formId)).toBe(Field);

  const page = document.createElement('div');
  document.body.append(page);
  const root = createRoot(page);
  await act(() =>
    root.render(
      <>
        <Field fieldName="code">{input}</Field>
        <Field fieldName="comment">{input}</Field>
      </>,
    ),
  );
  const [code, comment] = page.querySelectorAll('input');
  const type = (text: string) =>
    act(() => {
      Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!.call(code, text);
      code!.dispatchEvent(new Event('input', {bubbles: true}));
    });

  await act(() => code!.focus());
  await type('ab');
  expect(form.state.get().data.fields.code?.value).toBe('ab');
  expect([code!.value, code!.getAttribute('aria-label'), comment!.value]).toEqual(['ab', 'ok', 'Позвоните']);

  await act(() => code!.dispatchEvent(new KeyboardEvent('keydown', {key: 'Enter', bubbles: true})));
  expect(document.activeElement).toBe(comment);
  expect(code!.getAttribute('aria-label')).toBe('wrong');

  await act(() => root.unmount());
});
