import {late} from '@lmco/core-runtime/views';

/** The library of sheets is loaded when the first one opens. */
export const Shell = late(async () => (await import('./library-sheet.native')).LibrarySheet);
