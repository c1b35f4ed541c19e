export type {CartActions} from './src/views/hooks';
export {
  useCartActions,
  useCartPacks,
  useChosenTotal,
  useIsForPlacedOrder,
  useLinePacks,
} from './src/views/hooks';
export {useOpenProduct} from './src/views/use-open-product';
