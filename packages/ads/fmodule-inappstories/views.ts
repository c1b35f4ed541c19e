import type {SharedValue} from '@lmco/core-animation/views';

type Props = {
  /** Stories with one of these marks. */
  readonly tags: readonly string[];
  /** How far the page is scrolled. */
  readonly scrollY: SharedValue<number>;
};

// Awaits its feature: fmodule-inappstories itself. Until then there are no stories to show.
export const StoriesShelf = (_props: Props): null => null;
