import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import {View} from 'react-native';

/** Shown if the image of an ad fails to load. */
export const AdsBannerNoImage = () => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.banner}>
      <View style={styles.bars}>
        <Skeleton padding={0}>
          <Rectangle width={94} height={16} radius={theme.roundings.x4} />
          <View style={styles.gap} />
          <Rectangle width={134} height={16} radius={theme.roundings.x4} />
        </Skeleton>
      </View>
      <ZivavoVavImage
        source={EIllustrations.IllustrationNoImageGroceryCard}
        resizeMode="contain"
        style={styles.picture}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors}) => ({
  banner: {
    ...components.hidden,
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: '100%',
    height: '100%',
    backgroundColor: colors.surface.surfacePrimary,
  },
  bars: {margin: 16},
  gap: {height: 8},
  picture: {alignSelf: 'flex-end', height: 72, aspectRatio: 1.15},
}));
