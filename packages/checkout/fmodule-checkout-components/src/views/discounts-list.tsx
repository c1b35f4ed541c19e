import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {CostRow} from './cost-row';

export type Discount = {
  readonly title: string;
  /** Roubles. */
  readonly amount: number;
  readonly type: string;
};

type Props = {
  readonly discounts?: readonly Discount[] | undefined;
  readonly discountTypesToHide?: readonly string[] | undefined;
  readonly isUpdating?: boolean;
  readonly testID?: string;
};

/** The discounts of an order, each with its reason. */
export const DiscountsList = memo(
  ({discounts = [], discountTypesToHide = [], isUpdating = false, testID}: Props) =>
    discounts
      .filter(({amount, type}) => amount !== 0 && !discountTypesToHide.includes(type))
      .map(({title, amount, type}) => (
        <CostRow
          key={type}
          title={title}
          value={amount}
          isDiscount
          isUpdating={isUpdating}
          titleTestId={combineTestID(testID, `${type}_title`)}
          valueTestId={combineTestID(testID, `${type}_value`)}
        />
      )),
);
