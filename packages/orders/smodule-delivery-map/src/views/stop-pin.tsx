import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {MarkerView} from '@lmco/utils-map/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Stop} from '../markers';

/** The address of another customer, where the courier stops first. */
export const StopPin = memo(({lat, lon, name, isPassed, isNext}: Stop) => {
  const {styles} = useStyles(stylesheet, {isPassed, isNext});
  const Label = isNext ? Typography.BodyMBold : Typography.BodySBold;
  return (
    <MarkerView lat={lat} lon={lon} anchorY={0.5}>
      <View style={styles.pin} testID="DeliveryMapStop">
        {name ? (
          <Label style={styles.name} numberOfLines={1} maxFontSizeMultiplier={1}>
            {name}
          </Label>
        ) : (
          <View style={styles.dot} />
        )}
      </View>
    </MarkerView>
  );
});

const NEXT = 28;
const OTHER = 24;
const DOT_SIZE = 10;

const stylesheet = createStyleSheet(({colors: {surface, text}}) => ({
  pin: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    variants: {
      isNext: {
        true: {width: NEXT, height: NEXT, borderRadius: NEXT / 2, borderColor: surface.surfaceAccent},
        false: {width: OTHER, height: OTHER, borderRadius: OTHER / 2, borderColor: text.onDarkTextPrimary},
      },
      isPassed: {
        true: {backgroundColor: surface.surfaceAdditional},
        false: {backgroundColor: surface.surfaceAccentBlack},
      },
    },
  },
  name: {color: text.onDarkTextPrimary},
  dot: {
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderRadius: DOT_SIZE / 2,
    backgroundColor: text.onDarkTextPrimary,
  },
}));
