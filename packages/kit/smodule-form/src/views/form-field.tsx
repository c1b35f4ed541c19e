import type {ReactNode, RefObject} from 'react';
import {useEffect, useMemo, useRef} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';
import {makeFieldKey} from '../form-holder';
import type {FieldRecord} from '../state';
import {useFormHolderContext} from './holder';
import {useRegisterField} from './scroll-to-field';
import {useField} from './use-field';

export type Focusable = {focus: () => void};

export type FieldHandlers<Value = unknown> = {
  readonly changeValue: (value: Value) => void;
  readonly handleBlur: () => void;
  /** A ref for the input, so that the form can focus it. */
  readonly ref: RefObject<Focusable | null>;
  /** Moves the focus to the next field of the form. */
  readonly onSubmitEditing: () => void;
};

/** What a field component passes to the input inside it. */
export type FieldTriple<Value = unknown> = readonly [
  value: Value | null,
  handlers: FieldHandlers<Value>,
  field: Omit<FieldRecord<Value>, 'value'>,
];

export type FormFieldProps<Value> = {
  readonly fieldName: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly children: (triple: FieldTriple<Value>) => ReactNode;
};

const FormField = <Value,>({
  formInstanceId,
  fieldName,
  style,
  children,
}: FormFieldProps<Value> & {readonly formInstanceId: string}) => {
  const {field, changeValue, handleBlur} = useField<Value>(formInstanceId, fieldName);
  const holder = useFormHolderContext();
  const input = useRef<Focusable>(null);
  const container = useRef<View>(null);
  const fieldKey = makeFieldKey(formInstanceId, fieldName);

  useRegisterField({path: `${formInstanceId}_${fieldName}`, ref: container});
  useEffect(
    () =>
      holder.register({
        fieldKey,
        performFocus: () => input.current?.focus(),
        getContainer: () => container.current,
      }),
    [holder, fieldKey],
  );

  const handlers = useMemo(
    () => ({changeValue, handleBlur, ref: input, onSubmitEditing: () => holder.focusNext(fieldKey)}),
    [changeValue, handleBlur, holder, fieldKey],
  );
  const {value, ...rest} = field;
  return (
    <View ref={container} collapsable={false} style={style}>
      {children([value, handlers, rest])}
    </View>
  );
};

type FieldView = <Value = unknown>(props: FormFieldProps<Value>) => ReactNode;

const fieldViews = new Map<string, FieldView>();

/**
 * Returns the field component of a form. Each call returns the same component, so a screen can call this
 * while it renders. It is kept after the form is gone, because a closing screen may still be rendered.
 */
export const createFormField = (formInstanceId: string): FieldView => {
  const known = fieldViews.get(formInstanceId);
  if (known) return known;
  const made: FieldView = props => <FormField {...props} formInstanceId={formInstanceId} />;
  fieldViews.set(formInstanceId, made);
  return made;
};
