import type {RedesignCostRowProps} from '@lmco/dsgn-sstm/views';
import {RedesignCostRow} from '@lmco/dsgn-sstm/views';
import {formatAccessibilityPrice} from '@lmco/fmodule-accessibility-utils';
import {memo} from 'react';
import {writeSum} from './checkout-button';

export type CostRowProps = Omit<RedesignCostRowProps, 'value' | 'crossedOutValue' | 'isFree'> & {
  /** Roubles. */
  readonly value: number;
  /** What it cost before. */
  readonly prevValue?: number | undefined;
};

/** One of the sums that an order is made of. */
export const CostRow = memo(({value, prevValue, ...row}: CostRowProps) => {
  const isFree = value === 0 && prevValue === undefined;
  const sum = isFree ? '' : writeSum(Math.abs(value));
  return (
    <RedesignCostRow
      {...row}
      isFree={isFree}
      value={row.isDiscount ? `−${sum}` : sum}
      crossedOutValue={prevValue === undefined ? undefined : writeSum(prevValue)}
      accessibilityRole="text"
      accessibilityLabel={isFree ? undefined : `${row.title} ${formatAccessibilityPrice(sum)}`}
    />
  );
});
