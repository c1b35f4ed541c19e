import {memo} from 'react';
import {Chip} from './chip';

export interface AmountChipProps {
  amount: number;
  isActive?: boolean;
  onPress?: (amount: number) => void;
}

/** An amount to choose. The spaces make chips with short and long amounts similar in width. */
export const AmountChip = memo<AmountChipProps>(({amount, isActive, onPress}) => (
  <Chip
    size="l"
    isActive={isActive}
    label={{text: `  ${amount}  `, style: 'semibold'}}
    accessibilityLabel={String(amount)}
    onPress={() => onPress?.(amount)}
  />
));
