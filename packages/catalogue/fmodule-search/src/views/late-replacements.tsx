import {keepTrying} from '@lmco/core-utils';
import {lazy, Suspense} from 'react';

// Few searches are for something that replaces another thing, and whoever comes for that has the code already.
const load = () => keepTrying(() => import('@lmco/smodule-prereplacements/views'));

const Snippet = lazy(async () => ({default: (await load()).SnippetOriginalProductForPreReplacements}));
const Bar = lazy(async () => ({default: (await load()).ChoiceBar}));

/** What is being replaced. */
export const ReplacedProduct = () => (
  <Suspense>
    <Snippet />
  </Suspense>
);

/** The way back to the order, with what has been chosen. */
export const ReplacementBar = () => (
  <Suspense>
    <Bar />
  </Suspense>
);
