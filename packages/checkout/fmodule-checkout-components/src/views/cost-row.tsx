import type {RedesignCostRowProps} from '@lmco/dsgn-sstm/views';
import {RedesignCostRow} from '@lmco/dsgn-sstm/views';
import {formatAccessibilityPrice} from '@lmco/fmodule-accessibility-utils';
import {formatRoublesWithKopecks} from '@lmco/utils-formatters';
import {memo} from 'react';

export type CostRowProps = Omit<RedesignCostRowProps, 'value' | 'crossedOutValue' | 'isFree'> & {
  /** Roubles. */
  readonly value: number;
  /** The price before the discount. */
  readonly prevValue?: number | undefined;
};

/** One of the costs of an order. */
export const CostRow = memo(({value, prevValue, ...row}: CostRowProps) => {
  const isFree = value === 0 && prevValue === undefined;
  const sum = isFree ? '' : formatRoublesWithKopecks(Math.abs(value));
  return (
    <RedesignCostRow
      {...row}
      isFree={isFree}
      value={row.isDiscount ? `−${sum}` : sum}
      crossedOutValue={prevValue === undefined ? undefined : formatRoublesWithKopecks(prevValue)}
      accessibilityRole="text"
      accessibilityLabel={isFree ? undefined : `${row.title} ${formatAccessibilityPrice(sum)}`}
    />
  );
});
