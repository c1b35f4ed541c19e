import {lateComponent} from '@lmco/core-runtime/views';

/** The bottom sheet library is loaded when the first sheet opens. */
export const Shell = lateComponent(async () => (await import('./library-sheet.native')).LibrarySheet);
