export type {
  BackdropProps,
  BottomSheetHeaderProps,
  BottomSheetProps,
  SheetBackdropProps,
} from '@lmco/dsgn-sstm/views';
export {BottomSheet, BottomSheetBackdrop, BottomSheetHeader} from '@lmco/dsgn-sstm/views';
export type {ModalContainerProps} from './src/views/modal-container';
export {ModalContainer} from './src/views/modal-container';
export {useBottomSheet} from './src/views/use-bottom-sheet';
