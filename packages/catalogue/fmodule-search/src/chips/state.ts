import type {ProductFilter} from '@lmco/smodule-product-list-paginator';
import type {ChipsRetailer} from './ids';

export type CategoryChip = {
  readonly name: string;
  readonly accessibilityLabel?: string | undefined;
  /** The root chip stands for all categories and has none. */
  readonly category?: string | number | undefined;
};

export type ChipsState = {
  readonly chips: readonly CategoryChip[];
  readonly type: ChipsRetailer;
  readonly activeChipIndex: number;
  /** By what the list is narrowed now. */
  readonly filter: ProductFilter;
};
