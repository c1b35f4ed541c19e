/*
 * Lays out a shop's categories as round tiles in a grid of four columns and at most two rows for a
 * long list. Tiles for recommendations come first and take places from the categories, and the
 * last place goes to a tile that opens the full list when something is left out. The skeleton
 * shares the grid and the tile style with the real block, so a change to either reaches both.
 * Presses go out through callbacks, and no state is kept.
 */
import type {IconName} from '@lmco/dsgn-sstm';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Image, PressArea, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID, IS_IOS_AUTOTESTS} from '@lmco/utils-views';
import {memo, type ReactNode, useMemo} from 'react';
import {useWindowDimensions, View} from 'react-native';
import type {RecsBlockId} from '../constants';
import {recBlocksConfig} from '../constants';
import type {Department} from '../server';
import {t} from '../texts';

/**
 * Also sets the rounding: half of it, 28, turns the picture and its skeleton into circles.
 */
const IMAGE_SIZE = 56;
const ITEM_WIDTH = 72;
const TILE_HEIGHT = 92;
const SMALL_SCREEN_WIDTH = 360;
const COLUMNS = 4;
/** Two rows; the rest is one press away. */
const MOST_TILES = 2 * COLUMNS;

type TileProps = {
  readonly name: string;
  readonly testID?: string | undefined;
  readonly onPress?: (() => void) | undefined;
  readonly children: ReactNode;
};

/**
 * On iOS an accessible element hides its children from the accessibility tree, so the flag is
 * switched off under autotests there. The label repeats the full name, which the text below may
 * cut after two lines.
 */
const Tile = ({name, testID, onPress, children}: TileProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      testID={testID}
      accessible={!IS_IOS_AUTOTESTS}
      aria-label={name}
      onPress={onPress}
      style={({pressed}) => [styles.tile, pressed && styles.pressed]}
    >
      <View style={styles.picture}>{children}</View>
      <Typography.BodyS numberOfLines={2} ellipsizeMode="tail" style={styles.name}>
        {name}
      </Typography.BodyS>
    </PressArea>
  );
};

const IconTile = ({icon, ...props}: Omit<TileProps, 'children'> & {readonly icon: IconName}) => (
  <Tile {...props}>
    <Icon name={icon} />
  </Tile>
);

type RecsItemProps = {
  readonly blockId: RecsBlockId;
  readonly onPress?: (blockId: RecsBlockId) => void;
  readonly testID?: string;
};

/** A block of recommendations among the categories. */
export const CatalogBlockRecsItem = memo(({blockId, onPress, testID}: RecsItemProps) => (
  <IconTile
    {...recBlocksConfig[blockId]}
    testID={combineTestID(testID, 'CatalogItem')}
    onPress={() => onPress?.(blockId)}
  />
));

/** Gives every column the same share, so that names of two words have room. */
const Grid = ({children, testID}: {readonly children: ReactNode; readonly testID?: string | undefined}) => {
  // A window of exactly 360 counts as small. The grid then reaches further out to the sides, by x6
  // instead of x4, which gives the columns a little more width.
  const {styles} = useStyles(stylesheet, {isSmall: useWindowDimensions().width <= SMALL_SCREEN_WIDTH});
  return (
    <View style={styles.grid} testID={testID}>
      {children}
    </View>
  );
};

const TaxonImage = memo(({uri}: {readonly uri: string}) => {
  const {styles} = useStyles(stylesheet);
  // Keeps the same source object while the address is unchanged, so the image doesn't get a new
  // prop on each render.
  const source = useMemo(() => ({uri}), [uri]);
  return <Image source={source} style={styles.image} />;
});

type BlockProps = {
  readonly taxons: readonly Department[];
  readonly recsBlockIds?: readonly RecsBlockId[];
  readonly onTaxonPress: (taxon: Department) => void;
  readonly onRecsPress?: (blockId: RecsBlockId) => void;
  readonly onAllPress: () => void;
  readonly testID?: string;
};

const NO_BLOCKS: readonly RecsBlockId[] = [];

/** The shop's categories as circles, four in a row. */
export const CatalogBlock = memo((props: BlockProps) => {
  const {taxons, recsBlockIds = NO_BLOCKS, onTaxonPress, onRecsPress, onAllPress, testID} = props;
  // Counts the places left for categories. With two blocks of recommendations that is 8 - 2 = 6:
  // six categories are all shown, while of seven only five are, because the sixth place goes to
  // the tile for all categories. The total stays at eight.
  const room = MOST_TILES - recsBlockIds.length;
  const hasMore = taxons.length > room;
  return (
    <Grid testID={testID}>
      {recsBlockIds.map(blockId => (
        <CatalogBlockRecsItem key={blockId} blockId={blockId} onPress={onRecsPress} testID={testID} />
      ))}
      {(hasMore ? taxons.slice(0, room - 1) : taxons).map(taxon => (
        <Tile
          key={taxon.id}
          name={taxon.name}
          testID={combineTestID(testID, String(taxon.id))}
          onPress={() => onTaxonPress(taxon)}
        >
          {taxon.iconUrl ? <TaxonImage uri={taxon.iconUrl} /> : null}
        </Tile>
      ))}
      {hasMore ? (
        <IconTile icon={IconNames.catalogShowcase24} name={t('allCategories')} onPress={onAllPress} />
      ) : null}
    </Grid>
  );
});

/**
 * Built once, as 0 to 7; the numbers serve only as keys for the skeleton's tiles.
 */
const PLACES = Array.from({length: MOST_TILES}, (_, place) => place);

export const CatalogBlockSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <Skeleton padding={0}>
      <Grid>
        {PLACES.map(place => (
          <View key={place} style={styles.tile}>
            <Rectangle width={IMAGE_SIZE} height={IMAGE_SIZE} borderRadius={IMAGE_SIZE / 2} />
            <View style={styles.bars}>
              <Rectangle width={40} height={12} borderRadius={4} />
              <Rectangle width={52} height={12} borderRadius={4} />
            </View>
          </View>
        ))}
      </Grid>
    </Skeleton>
  );
});

/**
 * A tile takes 100 / 4 = 25% of the grid but never less than 72, so four fit in a row from a width
 * of 288 up. In a narrower grid the minimum wins and the fourth wraps to the next row.
 */
const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: paddings.x6,
    marginHorizontal: -paddings.x4,
    variants: {isSmall: {true: {marginHorizontal: -paddings.x6}}},
  },
  tile: {
    alignItems: 'center',
    paddingHorizontal: paddings.x1,
    width: `${100 / COLUMNS}%`,
    minWidth: ITEM_WIDTH,
    minHeight: TILE_HEIGHT,
  },
  pressed: {opacity: 0.7},
  picture: {
    ...components.hidden,
    alignItems: 'center',
    justifyContent: 'center',
    width: IMAGE_SIZE,
    height: IMAGE_SIZE,
    borderRadius: IMAGE_SIZE / 2,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  image: {width: IMAGE_SIZE, height: IMAGE_SIZE},
  name: {maxWidth: 82, marginTop: paddings.x2, textAlign: 'center'},
  bars: {alignItems: 'center', gap: paddings.x2, marginTop: paddings.x2},
}));
