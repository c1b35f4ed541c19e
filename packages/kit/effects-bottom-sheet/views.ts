export {BottomSheet, BottomSheetHeader} from '@lmco/dsgn-sstm/views';
export {ModalContainer} from './src/views/modal-container';
export {useBottomSheet} from './src/views/use-bottom-sheet';
