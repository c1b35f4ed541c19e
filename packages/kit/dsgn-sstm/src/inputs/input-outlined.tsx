import {memo} from 'react';
import {Loader} from '../loading/loader';
import type {IconRecord} from '../text/lookups';
import {Input, type InputProps} from './input';
import type {InputSize} from './sizes';

type OverriddenProps =
  'type' | 'size' | 'helper' | 'error' | 'editable' | 'readonly' | 'icon' | 'onIconPress' | 'actions';

export interface InputOutlinedProps extends Omit<InputProps, OverriddenProps> {
  size?: InputSize;
  helperText?: string;
  isError?: boolean;
  isDisabled?: boolean;
  isReadOnly?: boolean;
  isLoading?: boolean;
  actionIcon?: IconRecord;
  onIconPress?: () => void;
  labelPaddingLeft?: number;
}

/** An `Input` in a box, with the property names of newer screens. */
export const InputOutlined = memo<InputOutlinedProps>(
  ({
    size = 'm',
    helperText,
    isError,
    isDisabled = false,
    isReadOnly,
    isLoading = false,
    actionIcon,
    onIconPress,
    labelPaddingLeft,
    labelStyle,
    ...props
  }) => {
    return (
      <Input
        textStyle="regular"
        {...props}
        type="outline"
        size={size}
        helper={helperText}
        error={isError}
        editable={!isDisabled}
        readonly={isReadOnly}
        icon={isLoading ? undefined : actionIcon}
        onIconPress={onIconPress && (() => onIconPress())}
        actions={isLoading && <Loader size="xs" />}
        labelStyle={[{marginLeft: labelPaddingLeft}, labelStyle]}
      />
    );
  },
);
