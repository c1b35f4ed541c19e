/*
 * Adds the search screen of prereplacements to navigation's ScreenTable, with SearchParams as its
 * parameters.
 */
import type {SearchParams} from '@lmco/fmodule-search';
import type {PREREPLACEMENTS_SEARCH_SCREEN} from '@lmco/smodule-prereplacements';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PREREPLACEMENTS_SEARCH_SCREEN]: SearchParams;
  }
}
