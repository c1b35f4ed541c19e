import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, inertProps, motion, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID, SLIDE_IN_MS, useIsPainted} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {HEADER_HEIGHT} from '../measures';
import {t} from '../texts';

type Props = {
  readonly onBackPress: () => void;
  readonly onSearchPress?: (() => void) | undefined;
  /** Without it there is no share button. */
  readonly onSharePress?: (() => void) | undefined;
  readonly testID?: string | undefined;
};

type ButtonsProps = Props & {readonly style: 'white' | 'secondary'; readonly title?: string};

const Buttons = ({style, title, onBackPress, onSearchPress, onSharePress, testID}: ButtonsProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <ButtonRound
        icon={IconNames.arrowsArrowLeft24}
        style={style}
        onPress={onBackPress}
        accessibilityLabel={t('accessibility.back')}
        prefixTestID={combineTestID(testID, 'Back')}
      />
      <View style={styles.title}>{title ? <SolidHeaderTitle title={title} /> : null}</View>
      {onSharePress ? (
        <ButtonRound
          icon={IconNames.generalShare24}
          style={style}
          onPress={onSharePress}
          accessibilityLabel={t('accessibility.share')}
          prefixTestID={combineTestID(testID, 'Share')}
        />
      ) : null}
      {onSearchPress ? (
        <ButtonRound
          icon={IconNames.catalogSearch24}
          style={style}
          onPress={onSearchPress}
          accessibilityLabel={t('accessibility.search')}
          prefixTestID={combineTestID(testID, 'Search')}
        />
      ) : null}
    </View>
  );
};

export const SolidHeaderTitle = memo(({title}: {readonly title: string}) => (
  <Typography.H5Bold numberOfLines={1} accessibilityRole="header" aria-level={1} accessibilityLabel={title}>
    {title}
  </Typography.H5Bold>
));

/** The buttons on the cover. */
export const RestaurantHeaderControls = memo((props: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.layer, styles.onCover]}>
      <Buttons {...props} style="white" />
    </View>
  );
});

const FadingView = motion.withStyleTransition(View, ['opacity'], 160);

type SolidProps = Props & {
  readonly title: string;
  /** Whether it is visible above the scrolled content. */
  readonly isShown: boolean;
};

/** The buttons with the restaurant's name, which appear when the name in the content has scrolled away. */
export const RestaurantSolidHeaderControls = memo(({isShown, ...props}: SolidProps) => {
  const {styles} = useStyles(stylesheet, {isShown});
  // Rendered a little later, because nobody scrolls before the screen is visible.
  const isScreenPainted = useIsPainted(true, SLIDE_IN_MS);
  if (!isShown && !isScreenPainted) return null;
  return (
    <FadingView {...(isShown ? undefined : inertProps)} style={[styles.layer, styles.solid]}>
      <Buttons {...props} style="secondary" />
    </FadingView>
  );
});

const stylesheet = createStyleSheet(({components, paddings, colors}, {insets}) => ({
  // Placed above the content, but before it in the tree, so that screen readers and keyboards reach the back
  // button first.
  layer: {position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0},
  onCover: {paddingTop: insets.top, pointerEvents: 'box-none'},
  solid: {
    zIndex: 2,
    paddingTop: insets.top,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {isShown: {true: {opacity: 1}, false: {opacity: 0}}},
  },
  row: {
    ...components.rowAI,
    gap: paddings.x4,
    height: HEADER_HEIGHT,
    paddingHorizontal: paddings.x8,
    pointerEvents: 'box-none',
  },
  title: {flex: 1, pointerEvents: 'none'},
}));
