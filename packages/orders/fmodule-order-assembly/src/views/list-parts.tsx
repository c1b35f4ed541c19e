import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {OlderFooterLoader, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {memo} from 'react';
import {View} from 'react-native';

export const PHOTO_SIZE = 56;

type WrapperProps = {
  readonly isFirst: boolean;
  readonly isLast: boolean;
  readonly children?: ReactNode;
};

/** A row of a white card. The first and the last row have its rounded corners. */
export const AssemblyItemWrapper = ({isFirst, isLast, children}: WrapperProps) => {
  const {styles} = useStyles(stylesheet, {isFirst, isLast});
  return <View style={styles.wrapper}>{children}</View>;
};

export const AssemblyListFooter = ({isFetchingMore}: {readonly isFetchingMore: boolean}) => (
  <OlderFooterLoader loading={isFetchingMore} />
);

export const NewAssemblyListSeparator = memo(() => {
  const {styles} = useStyles(stylesheet);
  return <View style={styles.separator} />;
});

/** Widths of the product names in the skeleton. */
const NAME_WIDTHS = [0.9, 0.6, 0.75, 0.5, 0.8, 0.65];

export const NewAssemblyListSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <AssemblyItemWrapper isFirst isLast>
      {NAME_WIDTHS.map(width => (
        <View key={width} style={styles.row}>
          <Skeleton padding={0}>
            <Rectangle width={PHOTO_SIZE} height={PHOTO_SIZE} borderRadius={12} />
            <View style={styles.texts}>
              <Rectangle width={`${width * 100}%`} height={16} borderRadius={6} />
              <Rectangle width={48} height={12} borderRadius={6} />
            </View>
          </Skeleton>
        </View>
      ))}
    </AssemblyItemWrapper>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  wrapper: {
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isFirst: {
        true: {
          paddingTop: paddings.x4,
          borderTopLeftRadius: roundings.x10,
          borderTopRightRadius: roundings.x10,
        },
      },
      isLast: {
        true: {
          paddingBottom: paddings.x4,
          marginBottom: paddings.x4,
          borderBottomLeftRadius: roundings.x10,
          borderBottomRightRadius: roundings.x10,
        },
      },
    },
  },
  separator: {height: paddings.x4},
  row: {...components.rowAI, gap: paddings.x6, paddingHorizontal: paddings.x8, paddingVertical: paddings.x4},
  texts: {flex: 1, gap: paddings.x4},
}));
