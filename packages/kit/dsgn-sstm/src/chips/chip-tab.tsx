import {memo} from 'react';
import type {LayoutChangeEvent} from 'react-native';
import type {ReaderProps} from '../pressing/reader-props';
import {Chip} from './chip';

export interface ChipTabProps extends Pick<ReaderProps, 'accessibilityLabel' | 'accessibilityRole'> {
  title: string;
  index: number;
  isActive?: boolean;
  onPress?: (index: number) => void;
  onLayout?: (event: LayoutChangeEvent) => void;
  maxWidth?: number;
  testID?: string;
}

/** One chip of a row whose scrolling the screen controls itself. */
export const ChipTab = memo<ChipTabProps>(({title, index, onPress, testID, ...props}) => (
  <Chip
    {...props}
    label={{text: title, style: 'semibold'}}
    onPress={() => onPress?.(index)}
    prefixTestID={testID}
  />
));
