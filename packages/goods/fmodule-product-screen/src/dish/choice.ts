import type {Product, SelectedOption} from '@lmco/smodule-products';

type Options = Product['options'];

const countSelected = ({items}: Options[number]): number => items.filter(({selected}) => selected).length;

/**
 * Applies a press on an item. In a single choice the previous item is deselected, and a required choice can't
 * be undone.
 */
export const toggleOption = (options: Options, {optionGroupId, productSku}: SelectedOption): Options =>
  options.map(group => {
    if (group.id !== optionGroupId) return group;
    const {minItems, maxItems, items} = group;
    const isFull = Boolean(maxItems) && countSelected(group) >= Number(maxItems);
    const press = (item: (typeof items)[number]): boolean => {
      const {sku, selected = false} = item;
      if (maxItems === 1) return sku === productSku && (!selected || Boolean(minItems));
      return sku === productSku ? !selected && !isFull : selected;
    };
    return {...group, items: items.map(item => ({...item, selected: press(item)}))};
  });

/** The groups in which a required choice is still missing. */
export const getIncompleteGroups = (options: Options): Options =>
  options.filter(group => countSelected(group) < (group.minItems ?? 0));
