import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {EShopSelectionPageShelfClickedClickSource} from '@lmco/smodule-stores';
import {combineTestID} from '@lmco/utils-views';
import {memo, type ReactElement, type ReactNode, useCallback, useMemo} from 'react';
import {FlatList, View} from 'react-native';
import type {Msg} from '../messages';
import type {ListItem, State} from '../state';
import {
  DEFAULT_SHELF_ITEMS_AMOUNT,
  getRetailerCardHeight,
  keyExtractor,
  SKELETON_CARD_HEIGHT,
  SKELETON_CARD_WIDTH,
  SKELETON_ITEMS_AMOUNT,
  SKELETON_TITLE_HEIGHT,
  SKELETON_TITLE_WIDTH,
} from './constants';
import {PickupShelfMapButton} from './pickup-shelf-map-button';
import {RetailerCard} from './retailer-card';
import {ShowAllButton} from './show-all-button';

type Dispatch = (message: Msg) => void;
type RenderItem = (row: {readonly item: ListItem; readonly index: number}) => ReactElement | null;

export const PickupRetailersCarouselSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.skeleton, {height: getRetailerCardHeight()}]}>
      <Skeleton padding={0}>
        <View style={styles.skeletonRow}>
          {Array.from({length: SKELETON_ITEMS_AMOUNT}, (_, i) => (
            <View key={i} style={styles.skeletonItem}>
              <Rectangle width={SKELETON_CARD_WIDTH} height={SKELETON_CARD_HEIGHT} radius={16} />
              <Rectangle width={SKELETON_TITLE_WIDTH} height={SKELETON_TITLE_HEIGHT} radius={4} />
            </View>
          ))}
        </View>
      </Skeleton>
    </View>
  );
};

/** Leaves out ads, which a carousel doesn't show. */
export const useRenderItem = (
  dispatch: Dispatch,
  showOverlay: boolean | undefined,
  prefixTestID: string | undefined,
): RenderItem =>
  useCallback(
    ({item, index}) =>
      item.type === 'RetailerGroup' ? (
        <RetailerCard
          isFirst={index === 0}
          retailerGroup={item}
          showOverlay={showOverlay}
          prefixTestID={prefixTestID}
          dispatch={dispatch}
        />
      ) : null,
    [dispatch, showOverlay, prefixTestID],
  );

type ListProps = {
  readonly retailers: readonly ListItem[];
  readonly renderItem: RenderItem;
  readonly keyExtractor: (item: ListItem) => string;
  readonly onShowAllPress?: (() => void) | undefined;
  readonly prefixTestID?: string | undefined;
};

export const RetailersList = memo(
  ({retailers, renderItem, keyExtractor: getKey, onShowAllPress, prefixTestID}: ListProps) => {
    const {styles} = useStyles(stylesheet);
    const shown = useMemo(() => retailers.slice(0, DEFAULT_SHELF_ITEMS_AMOUNT), [retailers]);
    return (
      <FlatList
        horizontal
        showsHorizontalScrollIndicator={false}
        data={shown}
        renderItem={renderItem}
        keyExtractor={getKey}
        contentContainerStyle={styles.list}
        ListFooterComponent={
          <ShowAllButton
            listLength={shown.length}
            onShowAllPress={onShowAllPress}
            prefixTestID={prefixTestID}
          />
        }
        testID={combineTestID(prefixTestID, 'List')}
      />
    );
  },
);

type BodyProps = {
  readonly retailers: readonly ListItem[];
  readonly onShowAllPress?: (() => void) | undefined;
  readonly showOverlay?: boolean | undefined;
  readonly prefixTestID?: string | undefined;
  readonly dispatch: Dispatch;
};

export const PickupRetailersCarouselBody = memo(
  ({retailers, onShowAllPress, showOverlay, prefixTestID, dispatch}: BodyProps) => {
    const renderItem = useRenderItem(dispatch, showOverlay, prefixTestID);
    return (
      <View testID={prefixTestID}>
        <RetailersList
          retailers={retailers}
          renderItem={renderItem}
          keyExtractor={keyExtractor}
          onShowAllPress={onShowAllPress}
          prefixTestID={prefixTestID}
        />
      </View>
    );
  },
);

export type PickupRetailersCarouselProps = Omit<BodyProps, 'retailers'> & {
  readonly state: State;
  readonly header?: ReactNode;
  readonly emptyComponent?: ReactNode;
  readonly minimumItemsCount?: number;
  readonly pickupShelfClickedHandler?: ((source: string) => void) | undefined;
};

/** A shelf of retailers with pickup. */
export const PickupRetailersCarousel = ({
  state,
  dispatch,
  header,
  emptyComponent = null,
  minimumItemsCount = 1,
  onShowAllPress,
  prefixTestID,
  showOverlay,
  pickupShelfClickedHandler,
}: PickupRetailersCarouselProps) => {
  const {styles} = useStyles(stylesheet);
  // Cards send only messages for a press.
  const press = useCallback(
    (message: Msg) => {
      pickupShelfClickedHandler?.(EShopSelectionPageShelfClickedClickSource.PICKUP_RETAILER_CARD);
      dispatch(message);
    },
    [dispatch, pickupShelfClickedHandler],
  );
  const {flags, retailerGroups} = state.data;
  if (flags.isPickupMapInsteadShelfEnabled)
    return (
      <PickupShelfMapButton
        header={header}
        dispatch={dispatch}
        testId={prefixTestID}
        pickupShelfClickedHandler={pickupShelfClickedHandler}
      />
    );
  if (retailerGroups.length < minimumItemsCount) return emptyComponent;
  return (
    <View style={styles.block} testID={combineTestID(prefixTestID, 'Wrapper')}>
      {header}
      {state.type === 'Initial' ? (
        <PickupRetailersCarouselSkeleton />
      ) : (
        <PickupRetailersCarouselBody
          retailers={retailerGroups}
          onShowAllPress={onShowAllPress}
          showOverlay={showOverlay}
          prefixTestID={combineTestID(prefixTestID, 'Scroll')}
          dispatch={press}
        />
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  block: {
    width: '100%',
    paddingBottom: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  list: {gap: paddings.x4},
  skeleton: {...components.hidden, paddingLeft: paddings.x8},
  skeletonRow: {flexDirection: 'row', gap: paddings.x4},
  skeletonItem: {gap: paddings.x4},
}));
