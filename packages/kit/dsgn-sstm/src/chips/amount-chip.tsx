import {memo} from 'react';
import {Chip} from './chip';

export interface AmountChipProps {
  amount: number;
  isActive?: boolean;
  onPress?: (amount: number) => void;
}

/** A sum to choose; spaces around it keep short and long ones alike. */
export const AmountChip = memo<AmountChipProps>(({amount, isActive, onPress}) => (
  <Chip
    size="l"
    isActive={isActive}
    label={{text: `  ${amount}  `, style: 'semibold'}}
    accessibilityLabel={String(amount)}
    onPress={() => onPress?.(amount)}
  />
));
