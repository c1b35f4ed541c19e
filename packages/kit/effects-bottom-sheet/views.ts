export type {
  BackdropProps,
  BottomSheetHeaderProps,
  BottomSheetProps,
  SheetBackdropProps,
} from '@lmco/dsgn-sstm/views';
export {BottomSheet, BottomSheetBackdrop, BottomSheetHeader} from '@lmco/dsgn-sstm/views';
export {Backgrop} from './src/views/grab-bar';
export type {ModalContainerProps} from './src/views/modal-container';
export {ModalContainer} from './src/views/modal-container';
export type {BottomSheetModalScreenWrapperProps} from './src/views/modal-screen-wrapper';
export {BottomSheetModalScreenWrapper} from './src/views/modal-screen-wrapper';
export {useBottomSheet} from './src/views/use-bottom-sheet';
