export {
  useBarUnderCartButton,
  useCartSheetHeight,
  useCartSheetHeightReaction,
  useToTopButtonStyle,
} from './src/views/height';
export {CartPortal} from './src/views/late-portal';
