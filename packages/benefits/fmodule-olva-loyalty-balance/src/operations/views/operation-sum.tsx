import {BonusSum} from '@lmco/dsgn-sstm/views';
import {NumberFormatter} from '@lmco/utils-formatters';
import type {ViewProps} from 'react-native';
import {OlvaLoyaltyLabel} from '../../labels/olva-loyalty-label';
import type {Operation} from '../server';

type Props = Pick<Operation, 'kind' | 'amount' | 'isExpected'> & Pick<ViewProps, 'accessible'>;

/** Expected bonuses are highlighted, because the balance doesn't include them yet. */
export const OperationSum = ({kind, amount, isExpected, accessible}: Props) => {
  if (isExpected) return <OlvaLoyaltyLabel text={`+${NumberFormatter.format(amount)}`} />;
  return kind === 'accrual' ? (
    <BonusSum value={amount} hasPlusSign color="textAccentVekto" accessible={accessible} />
  ) : (
    <BonusSum value={-amount} accessible={accessible} />
  );
};
