import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import {Image, View} from 'react-native';

const WEB_ADDRESS = /^https?:/;

const NoImage = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.frame} testID="SelectionNoImage">
      <Image
        source={EIllustrations.IllustrationNoImageRTECard}
        resizeMode="contain"
        style={styles.illustration}
      />
    </View>
  );
};

type Props = {readonly image?: string | undefined};

/** The cover of a selection, or a default picture if it has none. */
export const RestaurantsSelectionHeaderWithImage = memo(({image}: Props) => {
  const {styles} = useStyles(stylesheet);
  const source = useMemo(() => (image && WEB_ADDRESS.test(image) ? {uri: image} : undefined), [image]);
  return source ? (
    <View style={styles.cover} testID="SelectionCover">
      <ImageWithFallback source={source} resizeMode="cover" errorComponent={NoImage} style={styles.image} />
    </View>
  ) : (
    <NoImage />
  );
});

export const COVER_HEIGHT = 235;

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  cover: {height: COVER_HEIGHT, backgroundColor: colors.surface.surfaceSolidSecondary},
  image: {position: 'absolute', inset: 0},
  frame: {
    alignItems: 'center',
    justifyContent: 'flex-end',
    height: COVER_HEIGHT,
    paddingBottom: paddings.x14,
    backgroundColor: colors.background.backgroundPrimary,
  },
  illustration: {width: 120, height: 120},
}));
