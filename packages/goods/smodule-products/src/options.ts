import {toNumberOrZero} from '@lmco/core-utils';
import type {ProductOption} from './server';

type Options = readonly ProductOption[];
type MaybeOptions = Options | null | undefined;

/** A selected option, as a cart line stores it. */
export type SelectedOption = {readonly optionGroupId: string; readonly productSku: string};

export type SelectedOptionAnalytic = {
  readonly optionId: number;
  readonly optionName: string;
  readonly items: readonly {readonly itemName: string; readonly itemSku: string}[];
  readonly selectedItems: readonly string[];
};

/** If too many items are selected, it is unknown which ones were meant, so all of them are deselected. */
export const sanitizeProductOptions = <T extends MaybeOptions>(options: T): T | Options =>
  options?.map(group =>
    group.maxItems && group.items.filter(({selected}) => selected).length > group.maxItems
      ? {...group, items: group.items.map(item => ({...item, selected: false}))}
      : group,
  ) ?? options;

/** Only the selected items. An item without `selected` counts as selected. */
export const mapProductOptionsToSelectedOptions = <T extends MaybeOptions>(options: T): T | Options =>
  options
    ?.map(group => ({...group, items: group.items.filter(({selected = true}) => selected)}))
    .filter(({items}) => items.length > 0) ?? options;

/** Expects groups that contain only selected items. */
export const convertToSelectedOptions = (options: Options): readonly SelectedOption[] =>
  options.flatMap(({id, items}) => items.map(({sku}) => ({optionGroupId: id, productSku: sku})));

export const convertOptionsToSelectedOptionsAnalytic = (
  options: MaybeOptions,
): readonly SelectedOptionAnalytic[] | undefined => {
  const chosen = options?.flatMap(({id, title, items}) => {
    const selectedItems = items.filter(({selected}) => selected).map(({sku}) => sku);
    if (selectedItems.length === 0) return [];
    return {
      optionId: toNumberOrZero(id),
      optionName: title,
      items: items.map(({name, sku}) => ({itemName: name, itemSku: sku})),
      selectedItems,
    };
  });
  return chosen?.length ? chosen : undefined;
};
