export {BOTTOM_SHEET_HEADER_HEIGHT, BOTTOM_SHEET_HEADER_HEIGHT as HEADER_HEIGHT} from '@lmco/dsgn-sstm';
export {makeDismissBottomSheetEffect, makePresentBottomSheetEffect} from './src/api';
export type {SheetHandle} from './src/service';
export {BottomSheetService} from './src/service';
