import {BonusSum} from '@lmco/dsgn-sstm/views';
import {NumberFormatter} from '@lmco/utils-formatters';
import {OlvaLoyaltyLabel} from '../../labels/olva-loyalty-label';
import type {Operation} from '../server';

type Props = Pick<Operation, 'kind' | 'amount' | 'isExpected'>;

/** Expected bonuses are highlighted, because the balance doesn't include them yet. */
export const OperationSum = ({kind, amount, isExpected}: Props) => {
  if (isExpected) return <OlvaLoyaltyLabel text={`+${NumberFormatter.format(amount)}`} />;
  return kind === 'accrual' ? (
    <BonusSum value={amount} hasPlusSign color="textAccentVekto" />
  ) : (
    <BonusSum value={-amount} />
  );
};
