import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Rectangle, Skeleton, Square} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {BENEFIT_IMAGE_SIZE, LARGE_TILES_COUNT, TILE_HEIGHT} from './sizes';

const ROW_KEYS = [0, 1, 2];
const TILE_KEYS = [0, 1, 2, 3, 4];

/** The skeleton of the sale. */
export const NativeSaleScreenSkeleton = ({
  isTitleOutside = false,
}: {
  readonly isTitleOutside?: boolean | undefined;
}) => {
  const {styles, theme} = useStyles(stylesheet, {isTitleOutside});
  const {x4, x8, x10} = theme.roundings;
  return (
    <View style={styles.page} testID="OlvaPrimeSaleSkeleton">
      <Skeleton padding={0}>
        {isTitleOutside ? null : (
          <Rectangle
            width="100%"
            height={152}
            radius={x10}
            backgroundColor={theme.colors.surface.surfacePrimary}
          />
        )}
        <PageBlock>
          <View style={styles.rows}>
            {ROW_KEYS.map(row => (
              <View key={row} style={styles.row}>
                <Square width={BENEFIT_IMAGE_SIZE} radius={x8} />
                <View style={styles.texts}>
                  <Rectangle width="70%" height={18} radius={x4} />
                  <Rectangle width="50%" height={14} radius={x4} />
                </View>
              </View>
            ))}
          </View>
        </PageBlock>
        <PageBlock>
          <Rectangle width="45%" height={20} radius={x4} />
          <View style={styles.tiles}>
            {TILE_KEYS.map(tile => (
              <Rectangle
                key={tile}
                flexGrow={1}
                flexBasis={tile < LARGE_TILES_COUNT ? '40%' : '30%'}
                height={TILE_HEIGHT}
                radius={x8}
              />
            ))}
          </View>
        </PageBlock>
      </Skeleton>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  page: {
    ...components.hidden,
    flex: 1,
    gap: paddings.x4,
    variants: {isTitleOutside: {false: {marginTop: paddings.x4}}},
  },
  rows: {gap: paddings.x6},
  row: {...components.rowAI, gap: paddings.x6},
  texts: {flex: 1, gap: paddings.x3},
  tiles: {flexDirection: 'row', flexWrap: 'wrap', gap: paddings.x4, marginTop: paddings.x6},
}));
