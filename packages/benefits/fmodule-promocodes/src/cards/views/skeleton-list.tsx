import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton, SkeletonSnippetPromoCodeNew} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {CARD_GAP, CARD_OFFSET, CARD_WIDTH} from './sizes';

const CARD_KEYS = [1, 2];

/** A skeleton with the same height as the row. */
export const SkeletonList = () => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.block}>
      <View style={styles.title}>
        <Skeleton padding={0}>
          <Rectangle width={216} height={24} radius={theme.roundings.x4} />
        </Skeleton>
      </View>
      <View style={styles.row}>
        {CARD_KEYS.map(card => (
          <View key={card} style={styles.card}>
            <SkeletonSnippetPromoCodeNew style="secondary" />
          </View>
        ))}
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  block: {
    ...components.hidden,
    paddingVertical: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  title: {
    justifyContent: 'center',
    width: 216,
    height: 32,
    marginLeft: paddings.x8,
    marginBottom: paddings.x6,
  },
  row: {flexDirection: 'row', gap: CARD_GAP, paddingHorizontal: CARD_OFFSET},
  card: {width: CARD_WIDTH},
}));
