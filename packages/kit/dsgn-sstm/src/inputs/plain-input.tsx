import {Input, type InputProps} from './input';

export type PlainInputProps = Omit<InputProps, 'type'>;

/** A field without a box: a line under the text is all it has. */
export const PlainInput = (props: PlainInputProps) => <Input {...props} type="underline" />;
