import type {Product} from '@lmco/smodule-products';
import {convertDtoToProduct} from '@lmco/smodule-products';
import type {PreAssembledCartAnswer} from './server';

export type ListItem = Product & {
  /** 0 if the product isn't selected. */
  readonly selectedPacks: number;
  /** The packs that are restored when the product is selected again. */
  readonly prevSelectedPacks: number | null;
};

export type Operation = 'plusOne' | 'minusOne' | 'null' | 'restore';

export const toListItems = ({data}: PreAssembledCartAnswer): readonly ListItem[] =>
  data.products
    .map(({packs = 1, ...dto}) => ({
      ...convertDtoToProduct(dto),
      selectedPacks: packs,
      prevSelectedPacks: null,
    }))
    .filter(({active}) => active);

const countPacks = ({selectedPacks, prevSelectedPacks}: ListItem, operation: Operation): number => {
  if (operation === 'null') return 0;
  if (operation === 'restore') return prevSelectedPacks || 1;
  return operation === 'plusOne' ? selectedPacks + 1 : Math.max(selectedPacks - 1, 0);
};

/** Returns `undefined` if the store doesn't sell so many packs at once. */
export const applyOperation = (item: ListItem, operation: Operation): ListItem | undefined => {
  const selectedPacks = countPacks(item, operation);
  if (operation === 'plusOne' && item.maxPerOrder && selectedPacks > item.maxPerOrder) return undefined;
  const hasNoPacks = operation === 'minusOne' && selectedPacks === 0;
  return {...item, selectedPacks, prevSelectedPacks: hasNoPacks ? null : item.selectedPacks};
};
