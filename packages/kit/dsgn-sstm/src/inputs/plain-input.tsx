import {Input, type InputProps} from './input';

export type PlainInputProps = Omit<InputProps, 'type'>;

/** An input without a box, with only a line below the text. */
export const PlainInput = (props: PlainInputProps) => <Input {...props} type="underline" />;
