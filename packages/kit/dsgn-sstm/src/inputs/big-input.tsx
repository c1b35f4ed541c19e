import {Input, type InputProps} from './input';

export type BigInputProps = Omit<InputProps, 'size' | 'textStyle'>;

/** The field that a whole screen is about: a sum, a name. */
export const BigInput = (props: BigInputProps) => <Input {...props} size="l" textStyle="bold" />;
