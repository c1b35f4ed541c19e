export {
  useCategoryViewedProducts,
  useProductRendered,
  useRenderedEventFactory,
  useViewedCalculationWorklet,
} from './src/views/viewability';
