import {Input, type InputProps} from './input';

export type BigInputProps = Omit<InputProps, 'size' | 'textStyle'>;

/** For screens with a single input, for example for an amount or a name. */
export const BigInput = (props: BigInputProps) => <Input {...props} size="l" textStyle="bold" />;
