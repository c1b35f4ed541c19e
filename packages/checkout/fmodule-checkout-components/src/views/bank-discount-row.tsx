import {IS_IOS} from '@lmco/core-device';
import {useTheme} from '@lmco/dsgn-sstm';
import {memo} from 'react';
import {t} from '../texts';
import {CostRow} from './cost-row';

const title = IS_IOS ? 'cost.itemsDiscountBankIos' : 'cost.itemsDiscountBank';

/** The discount for the partner bank's card. On iOS a logo replaces the name of the bank. */
export const BankDiscountRow = memo(({bankDiscount}: {readonly bankDiscount: number}) => {
  const color = useTheme().textColors.textPrimary;
  return (
    <CostRow
      title={t(title)}
      value={bankDiscount}
      isDiscount
      icons={IS_IOS ? [{name: 'lXLogo16', color}] : undefined}
    />
  );
});
