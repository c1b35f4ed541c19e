export {
  useBarUnderCartButton,
  useCartSheetHeight,
  useCartSheetHeightReaction,
  useToTopButtonStyle,
} from './src/views/height';
export type {CartPortalProps} from './src/views/late-portal';
export {CartPortal} from './src/views/late-portal';
