import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ListEmpty, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {Image, View} from 'react-native';
import {t} from '../texts';

/** Says that there are more orders than couriers. */
export const HighDemandSurge = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.surge} testID="HighDemandSurgeView">
      <Image source={EIllustrations.Illustration3DAttention36} resizeMode="contain" style={styles.sign} />
      <View style={styles.words}>
        <Typography.BodyMBold>{t('highDemandNotification.title')}</Typography.BodyMBold>
        <Typography.BodyM>{t('highDemandNotification.description')}</Typography.BodyM>
      </View>
    </View>
  );
});

type ErrorProps = {
  readonly onPress: () => void;
  readonly imageSize?: number;
  readonly testID?: string | undefined;
};

/** Shown instead of restaurants that couldn't be loaded. */
export const RestaurantError = memo(({onPress, imageSize = 240, testID}: ErrorProps) => (
  <ListEmpty
    emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
    imageSize={imageSize}
    title={t('restaurantError.title')}
    description={t('restaurantError.description')}
    buttonText={t('restaurantError.buttonTitle')}
    onPress={onPress}
    prefixTestID={testID}
  />
));

/** The same with a smaller picture, for a list with a lot of content above it. */
export const RestaurantsLoadingErrorComponent = ({onButtonPress}: {readonly onButtonPress: () => void}) => (
  <RestaurantError imageSize={120} onPress={onButtonPress} testID="RestaurantsLoadingError" />
);

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  surge: {
    ...components.rowAI,
    gap: paddings.x6,
    marginBottom: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  sign: {width: 36, height: 36},
  words: {flex: 1, gap: paddings.x1},
}));
