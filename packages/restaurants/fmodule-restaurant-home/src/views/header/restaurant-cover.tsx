import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {CoverImage} from '@lmco/smodule-stores/views';
import type {Restaurant} from '@lmco/utils-restaurants';
import {LinearGradient} from 'expo-linear-gradient';
import {memo} from 'react';
import {View} from 'react-native';
import {COVER_HEIGHT, COVER_OVERLAP} from '../measures';

const STATUS_BAR_GRADIENT = ['rgba(0, 0, 0, 0.4)', 'rgba(0, 0, 0, 0)'] as const;

type Props = {
  readonly restaurant: Restaurant | undefined;
  /** Why the restaurant accepts no orders now. */
  readonly pauseReason?: string | undefined;
};

/** The cover picture, the same as in the list that the customer comes from. */
export const RestaurantHeaderBackground = memo(({restaurant, pauseReason}: Props) => {
  const {styles} = useStyles(stylesheet);
  const appearance = restaurant?.retailer.appearance;
  return (
    <View style={[styles.cover, {backgroundColor: appearance?.backgroundColor}]}>
      <CoverImage
        coverPhoto={appearance?.coverImage}
        defaultCoverPhoto={appearance?.logoImage}
        cardType="normal"
      />
      {/* The status bar has light text here, and the cover can be light too. */}
      <LinearGradient colors={STATUS_BAR_GRADIENT} style={styles.clock} />
      {pauseReason ? (
        <View style={styles.shade}>
          <Typography.H5Bold style={styles.onDark}>{pauseReason}</Typography.H5Bold>
        </View>
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, colors}, {insets}) => ({
  cover: {
    ...components.hidden,
    height: COVER_HEIGHT,
    marginBottom: -COVER_OVERLAP,
    backgroundColor: colors.surface.surfaceSolidTertiary,
  },
  clock: {position: 'absolute', top: 0, left: 0, right: 0, height: insets.top * 1.5},
  shade: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: paddings.x24,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  onDark: {textAlign: 'center', color: colors.text.onDarkTextPrimary},
}));
