import {memo} from 'react';
import {IconNames} from '../icons/names';
import {Field, type FieldProps} from './field';

export interface CopyableFieldProps extends Pick<FieldProps, 'title' | 'numberOfLines' | 'isScrollable'> {
  value?: string;
  /** Shown if there is no value. It can't be copied. */
  optionalText?: string;
  onCopy?: (field: {title: string; value: string}) => void;
}

/** A value that can be pressed to copy it. The parent must do the copying in `onCopy`. */
export const CopyableField = memo<CopyableFieldProps>(({value, optionalText, onCopy, ...field}) => {
  if (value) {
    return (
      <Field
        {...field}
        value={value}
        icon={IconNames.generalCopy12}
        onPress={() => onCopy?.({title: field.title, value})}
      />
    );
  }
  return optionalText ? <Field {...field} value={optionalText} /> : null;
});
