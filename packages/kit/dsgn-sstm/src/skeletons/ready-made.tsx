import {createStyleSheet, EPaddings, ERoundings, useStyles} from '@lmco/core-theme';
import {memo, type PropsWithChildren} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {Circle, Rectangle, Square} from './shapes';
import {Skeleton} from './skeleton';

/** For a block with a title and one wide control. */
export const BlockSkeleton = memo(() => (
  <Skeleton padding={0}>
    <Rectangle width={200} height={22} radius={ERoundings.x4} />
    <Rectangle width="100%" height={40} radius={ERoundings.x10} marginTop={EPaddings.x4} />
  </Skeleton>
));

/** For an input or a button. */
export const FieldSkeleton = ({marginTop}: {marginTop?: number}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.field, {marginTop}]}>
      <Skeleton padding={EPaddings.x0}>
        <Rectangle width="100%" height={48} radius={ERoundings.x4} />
      </Skeleton>
    </View>
  );
};

/** For a message with an icon, two lines of text and another icon. */
export const NoticeSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {paddings, roundings} = theme;
  return (
    <View style={styles.notice}>
      <Skeleton>
        <Rectangle width={24} height={24} radius={roundings.x4} />
        <View style={styles.noticeTexts}>
          <Rectangle width="92%" height={12} radius={roundings.Rounded} marginBottom={paddings.x2} />
          <Rectangle width="68%" height={12} radius={roundings.Rounded} />
        </View>
        <View style={styles.noticeInfo}>
          <Rectangle width={16} height={16} radius={roundings.x2} />
        </View>
      </Skeleton>
    </View>
  );
};

export interface SkeletonRectangleProps {
  width?: number;
  marginRight?: number;
}

/** For a search field or a chip. */
export const SkeletonRectangle = ({width, marginRight}: SkeletonRectangleProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.rectangle, {width, marginRight}]}>
      <Skeleton padding={0} />
    </View>
  );
};

/** For a short list of rows with icons. */
export const ContentSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {colors, paddings, roundings} = theme;
  return (
    <Skeleton highlightColor={colors.surface.surfacePrimary}>
      {Array.from({length: 5}, (_, index) => (
        <View key={index} style={styles.contentRow}>
          <Square width={24} marginLeft={paddings.x8} marginRight={paddings.x4} />
          <Rectangle flex={1} width="100%" height={24} marginRight={paddings.x8} radius={roundings.x2} />
        </View>
      ))}
    </Skeleton>
  );
};

/** For a banner of the usual height. */
export const BannerSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.banner}>
      <Skeleton padding={theme.paddings.x0}>
        <View style={styles.bannerRow}>
          <Rectangle width="100%" height={72} radius={theme.roundings.x8} />
        </View>
      </Skeleton>
    </View>
  );
};

export interface StyledBannerSkeletonProps {
  style?: StyleProp<ViewStyle>;
  highlightColor?: string;
}

/** For a banner of any size. The style sets its position, corners and colour. */
export const StyledBannerSkeleton = ({style, highlightColor}: StyledBannerSkeletonProps) => (
  <View style={style}>
    <Skeleton padding={0} highlightColor={highlightColor} />
  </View>
);

/** For a card with a picture, a title and one line below it. */
export const CardSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.card}>
      <Skeleton padding={0}>
        <Square width={92} radius={ERoundings.x12} />
        <View style={styles.cardTexts}>
          <Rectangle width={180} height={22} radius={ERoundings.x4} />
          <Rectangle width={100} height={22} radius={ERoundings.x4} marginTop={EPaddings.x2} />
        </View>
      </Skeleton>
    </View>
  );
});

/** For a header with a round button and a title. */
export const HeaderSkeleton = memo(() => (
  <Skeleton padding={0}>
    <Circle radius={ERoundings.x10} />
    <Rectangle width={180} height={24} radius={ERoundings.x4} marginHorizontal={EPaddings.x6} />
  </Skeleton>
));

export interface SkeletonContainerProps extends PropsWithChildren {
  /** The height of a small product card by default. */
  height?: number;
}

/** Clips the shimmer to the edges of a card. */
export const SkeletonContainer = ({height = 224, children}: SkeletonContainerProps) => (
  <View style={[useStyles(stylesheet).styles.container, {height}]}>{children}</View>
);

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  field: {overflow: 'hidden', borderRadius: roundings.x4},
  notice: {
    ...components.rowAI,
    gap: paddings.x5,
    borderRadius: roundings.x8,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x10,
    backgroundColor: colors.surface.onLightSurfacePrimary,
  },
  noticeTexts: {flexGrow: 1, justifyContent: 'center', alignItems: 'flex-start', gap: paddings.x2},
  noticeInfo: {paddingRight: paddings.x2, paddingLeft: paddings.x4},
  rectangle: {
    height: 40,
    overflow: 'hidden',
    padding: paddings.x6,
    borderRadius: roundings.x10,
    backgroundColor: colors.background.backgroundPrimary,
  },
  contentRow: {...components.rowAI, height: 55},
  banner: {height: 104},
  bannerRow: {...components.row, padding: paddings.x8},
  card: {...components.row, paddingTop: paddings.x10, paddingLeft: paddings.x8},
  cardTexts: {paddingLeft: paddings.x6},
  container: {
    ...components.hidden,
    padding: paddings.x4,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
