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

/** What is being replaced, over what could come in its place. */
export const SnippetOriginalProductForPreReplacements = connect(
  moduleDefinition,
  Snippet,
  ({prereplacementsFlow}: State) => ({card: prereplacementsFlow.originalHorizontalProduct}),
);
