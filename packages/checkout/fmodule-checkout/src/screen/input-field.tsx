import {Input} from '@lmco/dsgn-sstm/views';
import type {FieldTriple, MaterialInputOptions} from '@lmco/smodule-form/views';
import {createFormField, materialInput} from '@lmco/smodule-form/views';
import type {ReactNode} from 'react';
import {useMemo} from 'react';
import type {CheckoutField} from '../checkout/form';
import {t} from '../checkout/texts';

type Options = Omit<MaterialInputOptions, 'onEndEditing'> & {
  /** Receives the final text. It is called on blur, because browsers have no such event. */
  readonly onEndEditing?: (text: string) => void;
};

export type InputFieldMaker = (fieldName: CheckoutField, options?: Options) => ReactNode;

const makers = new Map<string, InputFieldMaker>();

/**
 * Returns a function that renders the inputs of the form. It is cached, so memoised blocks don't re-render.
 */
export const makeInputField = (formInstanceId: string): InputFieldMaker => {
  const known = makers.get(formInstanceId);
  if (known) return known;
  const Field = createFormField(formInstanceId);
  const make: InputFieldMaker = (fieldName, {onEndEditing, onBlur, ...options} = {}) => (
    <Field<string> fieldName={fieldName}>
      {triple =>
        materialInput({
          label: t(`fields.${fieldName}.label`),
          ...options,
          onBlur: event => {
            onBlur?.(event);
            onEndEditing?.(triple[0] ?? '');
          },
        })(triple)
      }
    </Field>
  );
  // Only one checkout is visible at a time.
  makers.clear();
  makers.set(formInstanceId, make);
  return make;
};

/**
 * Returns the same component even if the form was just disposed, because the screen still renders while it
 * closes.
 */
export const useFormField = (formInstanceId: string) =>
  useMemo(() => createFormField(formInstanceId), [formInstanceId]);

type DoorFieldProps = {
  readonly formInstanceId: string;
  readonly fieldName: CheckoutField;
  /** There is no next field to focus. */
  readonly isLast: boolean;
  readonly testID: string | undefined;
};

const MAX_LENGTH = 50;

/** A short field in a row, which only has an underline. */
export const DoorField = ({formInstanceId, fieldName, isLast, testID}: DoorFieldProps) => {
  const Field = useFormField(formInstanceId);
  const render = ([value, handlers, {isValid}]: FieldTriple<string>) => (
    <Input
      type="underline"
      size="m"
      label={t(`fields.${fieldName}.label`)}
      value={value ?? ''}
      error={!isValid}
      maxLength={MAX_LENGTH}
      ref={element => {
        handlers.ref.current = element;
      }}
      onChangeText={handlers.changeValue}
      onBlur={handlers.handleBlur}
      onSubmitEditing={isLast ? undefined : handlers.onSubmitEditing}
      submitBehavior={isLast ? undefined : 'submit'}
      returnKeyType={isLast ? 'default' : 'next'}
      prefixTestID={testID}
    />
  );
  return <Field<string> fieldName={fieldName}>{render}</Field>;
};
