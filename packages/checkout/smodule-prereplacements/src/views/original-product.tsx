import {connect} from '@lmco/core-runtime/views';
import type {HorizontalProductCardProps} from '../card';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {HorizontalProductCardWithPreReplacements} from './horizontal-product-card';

type Props = {
  readonly state: {readonly card: HorizontalProductCardProps | undefined};
  readonly dispatch: unknown;
};

const Snippet = ({state: {card}}: Props) =>
  card ? <HorizontalProductCardWithPreReplacements {...card} isPreview /> : null;

/** The product to replace, shown above the list of substitutes. */
export const SnippetOriginalProductForPreReplacements = connect(
  moduleDefinition,
  Snippet,
  ({prereplacementsFlow}: State) => ({card: prereplacementsFlow.originalHorizontalProduct}),
);
