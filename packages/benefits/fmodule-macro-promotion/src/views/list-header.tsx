import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {useWindowDimensions, View} from 'react-native';
import type {VideoConfig} from '../server';
import {t} from '../texts';
import {getImageHeight} from './sizes';
import {VideoBackground} from './video-background';

const ImageBackground = ({url}: {readonly url: string}) => {
  const {styles} = useStyles(stylesheet);
  const {width} = useWindowDimensions();
  const source = usePicture(url, width);
  return (
    <View
      role="img"
      aria-label={t('accessibility.imageBackground')}
      style={[styles.picture, {height: getImageHeight(width)}]}
    >
      <ImageWithFallback source={source} resizeMode="cover" style={styles.fill} />
    </View>
  );
};

type Props = {
  readonly title: string;
  readonly backgroundImage?: string | undefined;
  readonly videoConfig?: VideoConfig | undefined;
};

/** The top of the page: a video, a picture, or the title. */
export const ListHeader = memo(({title, backgroundImage, videoConfig}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {width} = useWindowDimensions();
  if (!videoConfig && !backgroundImage)
    return (
      <Typography.H3Bold role="heading" aria-level={1} numberOfLines={2} style={styles.title}>
        {title}
      </Typography.H3Bold>
    );
  return (
    <View>
      {videoConfig ? (
        <View style={[styles.picture, {height: getImageHeight(width)}]}>
          <VideoBackground videoConfig={videoConfig} />
        </View>
      ) : (
        <ImageBackground url={backgroundImage!} />
      )}
      <View style={styles.edge} />
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  title: {marginHorizontal: paddings.x8, marginBottom: paddings.x8},
  picture: {backgroundColor: colors.surface.surfaceSolidSecondary},
  fill: {position: 'absolute', inset: 0},
  // The shelves start on a sheet with rounded corners, which covers the lower edge of the picture.
  edge: {
    height: paddings.x16,
    marginTop: -paddings.x8,
    marginBottom: -paddings.x8,
    borderTopLeftRadius: roundings.x8,
    borderTopRightRadius: roundings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
