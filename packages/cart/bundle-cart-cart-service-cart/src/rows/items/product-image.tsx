import {runWhenReconnected} from '@lmco/core-utils';
import {createStyleSheet, setTransparency, useStyles} from '@lmco/dsgn-sstm';
import {Photo, usePicture} from '@lmco/dsgn-sstm/views';
import {memo, useEffect, useState} from 'react';
import {View} from 'react-native';
import {GreyPicture} from './grey-picture';

const PHOTO_SIZE = 56;

export type ProductImageProps = {
  readonly address: string | undefined;
  /** Whether the product is sold out. Its image is then grey. */
  readonly isProductOver?: boolean;
  /** Makes a light photo stand out from a light background. */
  readonly hasOverlay?: boolean;
};

export const ProductImage = memo(
  ({address, isProductOver = false, hasOverlay = false}: ProductImageProps) => {
    const {styles} = useStyles(stylesheet, {hasOverlay});
    const source = usePicture(address, PHOTO_SIZE);
    const [lost, setLost] = useState<string>();
    useEffect(() => (lost ? runWhenReconnected(() => setLost(undefined)) : undefined), [lost]);
    return (
      <View style={styles.box} aria-hidden>
        {isProductOver && source && source.uri !== lost ? (
          <View style={styles.faded}>
            <GreyPicture uri={source.uri} size={PHOTO_SIZE} onError={setLost} />
          </View>
        ) : (
          <Photo source={source} width={PHOTO_SIZE} radius={0} isFaded={isProductOver} />
        )}
        {hasOverlay ? <View style={styles.veil} /> : null}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, roundings, colors: {surface}}) => ({
  box: {
    ...components.hidden,
    alignItems: 'center',
    justifyContent: 'center',
    width: PHOTO_SIZE,
    height: PHOTO_SIZE,
    borderRadius: roundings.x6,
    variants: {hasOverlay: {false: {backgroundColor: surface.onLightSurfacePrimary}}},
  },
  faded: {opacity: 0.6},
  veil: {
    position: 'absolute',
    inset: 0,
    pointerEvents: 'none',
    backgroundColor: setTransparency(surface.surfaceAccentBlack, 0.04),
  },
}));
