import {
  createStyleSheet,
  ERoundings,
  getMaxElementsThatFit,
  LIST_CARD_SIZE,
  LIST_SPACING,
  useStyles,
} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton, Square} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

/** Of a product across the list: its photo, its name and its price. */
export const HorizontalProductCartSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.line}>
      <Skeleton padding={0}>
        <Square width={80} radius={8} />
        <View style={styles.texts}>
          <Rectangle width="100%" height={34} radius={8} />
          <Rectangle width={80} height={34} radius={8} />
        </View>
      </Skeleton>
    </View>
  );
});

const MAX_LINES = 8;
export const LIST_CARD_ROUNDING = ERoundings.x4;

type Props = {
  /** Products across the list, or small photos side by side. */
  readonly variant?: 'lines' | 'squares';
  /** Of lines. */
  readonly count?: number;
};

/** A list of products on its way, where they don't stand in two columns. */
export const ProductListSkeleton = memo(({variant = 'lines', count = MAX_LINES}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (variant === 'lines')
    return Array.from({length: Math.min(count, MAX_LINES)}, (_, place) => (
      <HorizontalProductCartSkeleton key={place} />
    ));
  return (
    <View style={styles.squares}>
      <Skeleton padding={0}>
        {Array.from({length: getMaxElementsThatFit({})}, (_, place) => (
          <Square key={place} width={LIST_CARD_SIZE} radius={LIST_CARD_ROUNDING} />
        ))}
      </Skeleton>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  line: {...components.row, paddingHorizontal: paddings.x6, paddingBottom: paddings.x8},
  texts: {flex: 1, gap: paddings.x6, paddingLeft: paddings.x6},
  squares: {...components.row, ...components.hidden, gap: LIST_SPACING},
}));
