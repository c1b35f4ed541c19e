import {Animated, type useAnimatedScrollHandler} from '@lmco/core-animation/views';
import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import type {ShipAddress} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, FakeSearchInput, PageBlock} from '@lmco/dsgn-sstm/views';
import {
  useCategoryShowedEvent,
  WaterfallCatalogSkeletonList,
  WaterfallGrid,
} from '@lmco/fmodule-catalog/views';
import type {MultiretailerCatalogMsg, MultiretailerCatalogState} from '@lmco/fmodule-multiretailer-catalog';
import {catalogSelector, multiretailerCatalogMsgs as msgs} from '@lmco/fmodule-multiretailer-catalog';
import {moduleDefinition} from '@lmco/fmodule-multiretailer-catalog/views';
import type {ListedTaxon} from '@lmco/smodule-taxons';
import {ETaxonsState} from '@lmco/smodule-taxons';
import {combineTestID} from '@lmco/utils-views';
import {useCallback, useEffect, useMemo} from 'react';
import {View} from 'react-native';
import {getSearchLabel, t} from '../texts';
import {WaterfallCatalogErrorScreen} from './error-screen';

type PlacementProps = {
  readonly screenTestID?: string | undefined;
  /** Height of the content that covers the start of the list. */
  readonly contentOffset: number;
  readonly onScroll: ReturnType<typeof useAnimatedScrollHandler>;
  readonly sidForSuggestion?: string | undefined;
  /** Receives whether an error is shown instead of the categories. */
  readonly onFailedChange?: ((isFailed: boolean) => void) | undefined;
  /** Called when the customer presses the error's button, to reload other content too. */
  readonly onReload?: (() => void) | undefined;
};

type ViewProps = PlacementProps & BoundProps<MultiretailerCatalogState, MultiretailerCatalogMsg>;

const SKELETON_COLUMNS = 3;

export const ProductCentricWaterfallCatalogView = (props: ViewProps) => {
  const {state, dispatch, screenTestID, contentOffset, onScroll, sidForSuggestion} = props;
  const {onFailedChange, onReload} = props;
  const {storeType, taxonsStateType, mainTaxons} = state;
  const {styles} = useStyles(stylesheet);
  const press = useCallback(
    (taxon: ListedTaxon) => dispatch(msgs.navigateToTaxonsOrProductList(taxon)),
    [dispatch],
  );
  useCategoryShowedEvent(
    useCallback(() => dispatch(msgs.categoryShowed()), [dispatch]),
    taxonsStateType === ETaxonsState.Loaded,
    0,
  );
  const isFailed = taxonsStateType === ETaxonsState.Failed;
  useEffect(() => onFailedChange?.(isFailed), [onFailedChange, isFailed]);
  if (isFailed) {
    const reload = () => {
      dispatch(msgs.reload());
      onReload?.();
    };
    return (
      <View style={[styles.failed, {paddingTop: contentOffset}]}>
        <WaterfallCatalogErrorScreen onPress={reload} />
      </View>
    );
  }
  const content = () => {
    if (taxonsStateType === ETaxonsState.Loaded)
      return <WaterfallGrid taxons={mainTaxons} storeId={undefined} onPress={press} />;
    return taxonsStateType === ETaxonsState.Empty ? (
      <PageBlock>
        <BlockNotice text={t('empty')} />
      </PageBlock>
    ) : (
      <WaterfallCatalogSkeletonList columnsCount={SKELETON_COLUMNS} testID="CatalogSkeleton" />
    );
  };
  return (
    <Animated.ScrollView
      onScroll={onScroll}
      scrollEventThrottle={16}
      contentContainerStyle={[styles.list, {paddingTop: contentOffset}]}
      testID={combineTestID(screenTestID, 'Catalog')}
    >
      <View style={styles.search}>
        <FakeSearchInput
          label={getSearchLabel(storeType)}
          onSearchPress={() => dispatch(msgs.searchPress({sidForSuggestion}))}
          testID={combineTestID(screenTestID, 'Search')}
        />
      </View>
      {content()}
    </Animated.ScrollView>
  );
};

const Connected = connect(moduleDefinition, ProductCentricWaterfallCatalogView, catalogSelector);

type Props = PlacementProps & {readonly storeType: string; readonly shippingAddress: ShipAddress};

/** Categories of all stores of a kind that deliver to an address, with a search in their products. */
export const ProductCentricWaterfallCatalog = (props: Props) => {
  const {storeType, shippingAddress, ...placed} = props;
  const {sidForSuggestion} = placed;
  const {addOnDisposeCallback} = useDisposeOnUnmountHandler();
  const flags = useMemo(
    () => ({storeType, shippingAddress, sidForSuggestion}),
    [storeType, shippingAddress, sidForSuggestion],
  );
  return <Connected {...placed} flags={flags} addOnDisposeCallback={addOnDisposeCallback} />;
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  failed: {flex: 1},
  list: {gap: paddings.x4, paddingBottom: 72 + insets.bottom},
  search: {
    marginTop: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
