import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {RestaurantFlags} from '../ids';
import {RestaurantHeaderControls} from './header/header-controls';
import {RestaurantHeaderBackground} from './header/restaurant-cover';

type Props = RestaurantFlags & {readonly onBackPress: () => void};

/** First frame of the screen, with the cover and the name from the pressed card. */
export const RestaurantPreview = ({restaurant, isFlatCatalogue, onBackPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return restaurant && !isFlatCatalogue ? (
    <View style={styles.screen}>
      <RestaurantHeaderControls onBackPress={onBackPress} />
      <RestaurantHeaderBackground restaurant={restaurant} />
      <View style={styles.island}>
        <Typography.H3Bold numberOfLines={2}>{restaurant.retailer.name}</Typography.H3Bold>
      </View>
    </View>
  ) : null;
};

const stylesheet = createStyleSheet(({paddings, roundings, colors}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  island: {
    minHeight: 128,
    padding: paddings.x8,
    // Leaves room for the info button beside the name.
    paddingRight: 40 + paddings.x8 + paddings.x6,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
