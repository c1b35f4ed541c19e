import {createStyleSheet, type SurfaceColorToken, useStyles, useTheme} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {motion} from '../motion/motion';

export interface CarouselPaginatorProps {
  carouselItems: number;
  /** Starts at 1. */
  position: number;
  selectedColor: SurfaceColorToken;
  unSelectedColor: SurfaceColorToken;
  prefixTestID?: string;
}

const DOT_SIZE = 6;
const DOT_DISTANCE = DOT_SIZE + 6;

const CurrentDot = motion.withStyleTransition(View, ['transform', 'backgroundColor'], 400);

/** Dots below a carousel. The marker of the current page slides across the dots when the page changes. */
export const CarouselPaginator = memo<CarouselPaginatorProps>(
  ({carouselItems, position, selectedColor, unSelectedColor, prefixTestID}) => {
    const {styles} = useStyles(stylesheet);
    const {surfaceColors} = useTheme();
    const dotColor = {backgroundColor: surfaceColors[unSelectedColor]};
    return (
      <View style={styles.box} testID={combineTestID(prefixTestID, 'CarouselPaginator')}>
        <View style={styles.row}>
          {Array.from({length: carouselItems}, (_, index) => (
            <View key={index} style={[styles.dot, dotColor]} />
          ))}
          {carouselItems > 0 && (
            <CurrentDot
              style={[
                styles.dot,
                styles.mark,
                {
                  backgroundColor: surfaceColors[selectedColor],
                  transform: [{translateX: (position - 1) * DOT_DISTANCE}],
                },
              ]}
            />
          )}
        </View>
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, roundings}) => ({
  box: {alignItems: 'center', justifyContent: 'center'},
  row: {...components.row, gap: DOT_DISTANCE - DOT_SIZE},
  dot: {width: DOT_SIZE, height: DOT_SIZE, borderRadius: roundings.Rounded},
  mark: {position: 'absolute', left: 0, top: 0},
}));
