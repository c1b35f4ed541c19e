import {late} from '@lmco/core-runtime/views';

// Few searches are for something that replaces another thing, and whoever comes for that has the code already.

/** What is being replaced. */
export const ReplacedProduct = late(
  async () => (await import('@lmco/smodule-prereplacements/views')).SnippetOriginalProductForPreReplacements,
);

/** The way back to the order, with what has been chosen. */
export const ReplacementBar = late(
  async () => (await import('@lmco/smodule-prereplacements/views')).ChoiceBar,
);
