import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Typography} from '@lmco/dsgn-sstm/views';
import {GoodsCarouselSkeleton} from '@lmco/smodule-product-card/views';
import type {RecsLineItemsInfo} from '@lmco/smodule-recommendations';
import {memo, useEffect} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import type {RecommendationBlock, State} from '../state';
import {EBlocksState} from '../state';
import {t} from '../texts';
import {RecBlockCarousel} from './recommendation-carousel';

/** Selects a single block, for the view below. */
export const selectOneBlock = (state: State) => ({
  isLoading: state.type === EBlocksState.Loading,
  isLoaded: state.type === EBlocksState.Loaded,
  isEmptyRecs: state.type === EBlocksState.Loaded && state.data.blocks.length === 0,
  hasError: state.type === EBlocksState.Fail,
  recBlock: state.type === EBlocksState.Loaded ? (state.data.blocks[0] ?? null) : null,
  lineItemsInfo: state.lineItemsInfo,
});

type HeaderProps = {readonly title: string; readonly onRecsClosed: () => void};

export const RecsHeader = ({title, onRecsClosed}: HeaderProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.header}>
      <Typography.H4Bold accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </Typography.H4Bold>
      <ButtonRound
        icon={IconNames.lineCross16}
        style="secondary"
        size="s"
        onPress={onRecsClosed}
        accessibilityLabel={t('close')}
        prefixTestID="RecsClose"
      />
    </View>
  );
};

export const ComplementaryRecsSkeleton = GoodsCarouselSkeleton;

type Props = {
  readonly state: {
    readonly isLoading: boolean;
    readonly isLoaded: boolean;
    readonly isEmptyRecs: boolean;
    readonly hasError: boolean;
    readonly recBlock: RecommendationBlock | null;
    readonly lineItemsInfo: RecsLineItemsInfo;
  };
  readonly dispatch: (message: Msg) => void;
  readonly onRecsClosed: () => void;
  /** Called if there is nothing to show and nothing will come. Always pass the same function. */
  readonly onErrorReceived?: (() => void) | undefined;
  readonly testID?: string;
};

/** Products that go with another product, as a row of a list. */
export const ComplementaryRecs = memo((props: Props) => {
  const {state, dispatch, onRecsClosed, onErrorReceived, testID} = props;
  const {isLoading, recBlock} = state;
  const {styles} = useStyles(stylesheet);
  const isVain = state.hasError || state.isEmptyRecs;
  useEffect(() => {
    if (isVain) onErrorReceived?.();
  }, [isVain, onErrorReceived]);
  if (isLoading) return <ComplementaryRecsSkeleton testID={testID} />;
  if (!recBlock) return null;
  return (
    <View style={styles.block}>
      <RecsHeader title={recBlock.name} onRecsClosed={onRecsClosed} />
      <RecBlockCarousel
        block={recBlock}
        lineItemsInfo={state.lineItemsInfo}
        dispatch={dispatch}
        testID={testID}
      />
    </View>
  );
});

/** The same for an instance that another module has started. */
export const ConnectedComplementaryRecs = connect(moduleDefinition, ComplementaryRecs, selectOneBlock);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  block: {gap: paddings.x6},
  header: {...components.rowAISB, gap: paddings.x6},
  title: {flex: 1},
}));
