import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, ShelfRow, Skeleton} from '@lmco/dsgn-sstm/views';
import {preloadScreens} from '@lmco/smodule-navigation';
import type {RestaurantsSelectionTile} from '@lmco/utils-restaurants';
import {memo, useCallback, useEffect} from 'react';
import {View} from 'react-native';
import {RESTAURANTS_SELECTION_SCREEN} from '../ids';
import {getNameWidth, getRestaurantsSelectionItemSize} from '../item-size';
import {RestaurantsSelectionsItem} from './selections-item';

type Props = {
  readonly selections: readonly RestaurantsSelectionTile[];
  /** Whether the selections are loading. Skeletons reserve their place. */
  readonly isLoading: boolean;
  readonly onItemPress: (selection: RestaurantsSelectionTile) => void;
  /** Called with the address of the advertiser's information. */
  readonly onAdsPress: (link: string) => void;
  /** Called with all selections that have been visible so far. */
  readonly onSeen?: ((seen: readonly RestaurantsSelectionTile[]) => void) | undefined;
};

const SKELETON_TILES = [0, 1, 2, 3];

const getKey = ({id}: RestaurantsSelectionTile) => id;

/** Curated selections above the list of restaurants. */
export const RestaurantsSelectionsShelve = memo((props: Props) => {
  const {selections, isLoading, onItemPress, onAdsPress, onSeen} = props;
  const {styles, theme} = useStyles(stylesheet);
  const size = getRestaurantsSelectionItemSize();
  const reportSeenSelections = useCallback(
    (count: number) => onSeen?.(selections.slice(0, count)),
    [selections, onSeen],
  );
  const hasSelections = selections.length > 0;
  useEffect(() => {
    if (hasSelections) preloadScreens([RESTAURANTS_SELECTION_SCREEN]);
  }, [hasSelections]);
  if (!hasSelections)
    return isLoading ? (
      <View style={[styles.block, styles.places]}>
        <Skeleton padding={0}>
          {SKELETON_TILES.map(place => (
            <View key={place} style={[styles.place, {width: size + getNameWidth()}]}>
              <Rectangle width={size} height={size} radius={theme.roundings.x8} />
              <Rectangle width={72} height={14} radius={theme.roundings.x2} />
            </View>
          ))}
        </Skeleton>
      </View>
    ) : null;
  return (
    <View style={styles.block} testID="RestaurantsSelections">
      <ShelfRow
        data={selections}
        initialCount={SKELETON_TILES.length}
        inset={0}
        keyExtractor={getKey}
        renderItem={item => (
          <RestaurantsSelectionsItem
            item={item}
            itemSize={size}
            onItemPress={onItemPress}
            onAdsPress={onAdsPress}
          />
        )}
        onSeen={reportSeenSelections}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  block: {
    marginBottom: paddings.x4,
    paddingVertical: paddings.x6,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  places: {...components.hidden, flexDirection: 'row', gap: paddings.x4, paddingLeft: paddings.x8},
  place: {...components.rowAI, gap: paddings.x4},
}));
