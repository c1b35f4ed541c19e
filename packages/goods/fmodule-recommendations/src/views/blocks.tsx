import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import type {RecsLineItemsInfo} from '@lmco/smodule-recommendations';
import {useReloadOnReturn} from '@lmco/utils-views/views';
import {Fragment, memo} from 'react';
import type {RecsBlocksFlags} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {RecommendationBlock, State} from '../state';
import {EBlocksState, getBlocks} from '../state';
import type {RecsAppearance} from './recommendation-carousel';
import {RecommendationCarousel, RecommendationSkeletonCarousel} from './recommendation-carousel';

type ShownBlocks = {
  readonly isLoading: boolean;
  readonly countSkeletonValue: number;
  readonly blocks: readonly RecommendationBlock[];
  readonly lineItemsInfo: RecsLineItemsInfo;
};

type Props = RecsAppearance & {
  readonly state: ShownBlocks;
  readonly dispatch: (message: Msg) => void;
  readonly testID?: string;
};

/**
 * One row of cards for each block. Renders nothing if there are no blocks or the request failed, because
 * recommendations must never disturb.
 */
export const RecommendationCarouselWrapper = memo((props: Props) => {
  const {state, dispatch, testID = 'RecsBlock', ...look} = props;
  const {isLoading, countSkeletonValue, blocks, lineItemsInfo} = state;
  useReloadOnReturn(() => dispatch(msgs.renew()));
  return (
    <Fragment>
      {isLoading
        ? Array.from({length: countSkeletonValue}, (_, place) => (
            <RecommendationSkeletonCarousel key={place} />
          ))
        : blocks.map(block => (
            <RecommendationCarousel
              {...look}
              key={block.blockId}
              block={block}
              lineItemsInfo={lineItemsInfo}
              dispatch={dispatch}
              testID={`${testID}.${block.blockId}`}
            />
          ))}
    </Fragment>
  );
});

const select =
  (choose: (blocks: readonly RecommendationBlock[]) => readonly RecommendationBlock[]) =>
  (state: State): ShownBlocks => ({
    isLoading: state.type === EBlocksState.Loading && getBlocks(state).length === 0,
    countSkeletonValue: state.data.countSkeletonValue,
    blocks: choose(getBlocks(state)),
    lineItemsInfo: state.lineItemsInfo,
  });

/**
 * If the server puts a block before all others, it is shown right after the product and not below the
 * description.
 */
const isBeforeDescription = ({position}: RecommendationBlock): boolean => position === 0;

const getBlocksBeforeDescription = (blocks: readonly RecommendationBlock[]) =>
  blocks.filter(isBeforeDescription);
const getBlocksAfterDescription = (blocks: readonly RecommendationBlock[]) =>
  blocks.filter(block => !isBeforeDescription(block));

/** The blocks on the screen of a product. Another module has started their instance. */
export const BlockRecsBeforeDescription = connect(
  moduleDefinition,
  RecommendationCarouselWrapper,
  // Most products have no block here, so no skeleton is shown for it.
  (state: State) => ({...select(getBlocksBeforeDescription)(state), countSkeletonValue: 0}),
);
export const BlockRecsAfterDescription = connect(
  moduleDefinition,
  RecommendationCarouselWrapper,
  select(getBlocksAfterDescription),
);

const ConnectedBlocks = connect(
  moduleDefinition,
  RecommendationCarouselWrapper,
  select(blocks => blocks),
);

type ProducerProps = RecsAppearance & {
  readonly testID?: string;
} & ({readonly flags: RecsBlocksFlags} | {readonly instanceID: string});

/** All blocks of a place. Either starts its own instance or uses one that is already running. */
export const BlockRecsProducer = (props: ProducerProps) => (
  <ConnectedBlocks {...props} {...useDisposeOnUnmountHandler()} />
);
