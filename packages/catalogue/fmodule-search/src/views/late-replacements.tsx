import {lateComponent} from '@lmco/core-runtime/views';

// Loaded on demand, because few searches are for replacements. A customer who does replace a product has
// already loaded this code.

/** The product that is being replaced. */
export const ReplacedProduct = lateComponent(
  async () => (await import('@lmco/smodule-prereplacements/views')).SnippetOriginalProductForPreReplacements,
);

/** Leads back to the order with the selected replacements. */
export const ReplacementBar = lateComponent(
  async () => (await import('@lmco/smodule-prereplacements/views')).ChoiceBar,
);
