import type {ProductFilter} from '@lmco/smodule-product-list-paginator';
import type {ChipsRetailer} from './ids';

export type CategoryChip = {
  readonly name: string;
  readonly accessibilityLabel?: string | undefined;
  /** Missing for the first chip, which stands for all categories. */
  readonly category?: string | number | undefined;
};

export type ChipsState = {
  readonly chips: readonly CategoryChip[];
  readonly type: ChipsRetailer;
  readonly activeChipIndex: number;
  /** Current filters of the list. */
  readonly filter: ProductFilter;
};
