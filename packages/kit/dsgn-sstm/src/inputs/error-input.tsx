import {Input, type InputProps} from './input';

export interface ErrorInputProps extends Omit<InputProps, 'error'> {
  /** The error message, shown instead of the helper text. */
  error?: string;
}

/** An input that is shown as invalid while it has an error message. */
export const ErrorInput = ({error, helper, ...props}: ErrorInputProps) => (
  <Input {...props} error={Boolean(error)} helper={error || helper} />
);
