import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, ScalingArea, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import type {RestaurantsSelectionTile} from '@lmco/utils-restaurants';
import {memo, useCallback} from 'react';
import {View} from 'react-native';
import {getNameWidth} from '../item-size';
import {ADS_MARKER_HEIGHT, RestaurantsSelectionsAdsMarker} from './ads-marker';

type Props = {
  readonly item: RestaurantsSelectionTile;
  readonly itemSize: number;
  readonly onItemPress: (item: RestaurantsSelectionTile) => void;
  readonly onImageError?: ((id: string) => void) | undefined;
  readonly onAdsPress: (link: string) => void;
};

/** A selection with its picture. An ad is marked only if all details for the mark are known. */
export const RestaurantsSelectionsItem = memo((props: Props) => {
  const {item, itemSize, onItemPress, onImageError, onAdsPress} = props;
  const {id, name, previewImage, advertiserName, erid, advertisingLink: link} = item;
  const isMarked = Boolean(advertiserName && erid && link);
  const {styles} = useStyles(stylesheet, {isMarked});
  const source = usePicture(previewImage);
  const press = useCallback(() => onItemPress(item), [item, onItemPress]);
  return (
    <View>
      <ScalingArea
        onPress={press}
        accessibilityLabel={name}
        style={[styles.tile, {width: itemSize + getNameWidth()}]}
        testID={`Selection.${id}`}
      >
        <View style={[styles.picture, {width: itemSize, height: itemSize}]}>
          <ImageWithFallback
            source={source}
            resizeMode="cover"
            onError={() => onImageError?.(id)}
            style={styles.image}
          />
        </View>
        <Typography.BodySBold numberOfLines={2} style={styles.name}>
          {name}
        </Typography.BodySBold>
      </ScalingArea>
      {advertiserName && erid && link ? (
        <View style={[styles.ads, {left: itemSize}]} pointerEvents="box-none">
          <RestaurantsSelectionsAdsMarker
            link={link}
            erid={erid}
            advertiserName={advertiserName}
            onPress={onAdsPress}
          />
        </View>
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  tile: {...components.rowAI, gap: paddings.x4},
  picture: {
    ...components.hidden,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  image: {position: 'absolute', inset: 0},
  name: {flex: 1, variants: {isMarked: {true: {paddingBottom: ADS_MARKER_HEIGHT}}}},
  /** Placed below the name, because the picture is too small for it. */
  ads: {position: 'absolute', bottom: 0, paddingLeft: paddings.x4},
}));
