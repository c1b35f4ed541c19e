import {Input, type InputProps} from './input';

export interface ErrorInputProps extends Omit<InputProps, 'error'> {
  /** What is wrong with the text; it stands in place of the helper. */
  error?: string;
}

/** A field whose look follows its message. */
export const ErrorInput = ({error, helper, ...props}: ErrorInputProps) => (
  <Input {...props} error={Boolean(error)} helper={error || helper} />
);
