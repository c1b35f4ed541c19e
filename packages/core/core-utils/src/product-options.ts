export type OptionGroup = {
  readonly id: number | string;
  readonly minItems: number;
  readonly maxItems: number;
  readonly items: readonly {readonly sku: number | string; readonly selected: boolean}[];
};

/** Whether pressing an option changes the selection, so that a request is needed. */
export const isOptionRequestNeeded = (
  groups: readonly OptionGroup[],
  {sku, optionId}: {readonly sku: number | string; readonly optionId: number | string},
): boolean => {
  const group = groups.find(({id}) => id === optionId);
  if (!group) return true;
  const isSelected = group.items.some(item => item.sku === sku && item.selected);
  if (group.minItems === 1 && group.maxItems === 1) return !isSelected;
  return isSelected || group.items.filter(item => item.selected).length !== group.maxItems;
};
