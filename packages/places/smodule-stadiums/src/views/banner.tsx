import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PictureCard, Typography} from '@lmco/dsgn-sstm/views';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';
import stadium from '../../assets/stadium.webp';
import {FOOD_AT_THE_STADIUM_HEIGHT} from '../measures';
import type {BannerPlace} from '../messages';
import {t} from '../texts';

type Props = {
  readonly place: BannerPlace;
  readonly onPress: () => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string | undefined;
};

/** Offers food delivery to the seats, or explains how it works. */
export const FoodAtTheStadiumBanner = ({place, onPress, style, testID}: Props) => {
  const {styles, theme} = useStyles(stylesheet, {place});
  const {surface} = theme.colors;
  return (
    <View style={[styles.place, style]}>
      <PictureCard
        title={t(`stadiumBanner.${place}.text`)}
        picture={stadium}
        pictureSize={PICTURE_SIZE}
        // On the main screen, the banner is already on a card.
        color={place === 'restaurants' ? surface.surfacePrimary : surface.surfaceSolidSecondary}
        width="100%"
        height={FOOD_AT_THE_STADIUM_HEIGHT}
        onPress={onPress}
        testID={testID}
      >
        <View style={styles.button}>
          <Typography.BodySBold>{t(`stadiumBanner.${place}.buttonText`)}</Typography.BodySBold>
        </View>
      </PictureCard>
    </View>
  );
};

const PICTURE_SIZE = 104;

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  place: {paddingHorizontal: paddings.x8},
  // Not a real button: the whole banner is pressable.
  button: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    height: 32,
    marginTop: 'auto',
    paddingHorizontal: paddings.x6,
    borderRadius: roundings.Rounded,
    variants: {
      place: {
        main: {backgroundColor: colors.surface.surfacePrimary},
        restaurants: {backgroundColor: colors.surface.surfaceSolidSecondary},
      },
    },
  },
}));
