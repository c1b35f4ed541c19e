import {createStyleSheet} from '@lmco/core-theme';

/** The diameter of a thumb, the height of the track, and the radius of the thumb's corners, in points. */
export const SLIDER_POINT_BY_SIZE = {s: 20, m: 24, l: 28};
export const SLIDER_TRACK_HEIGHT_BY_SIZE = {s: 4, m: 4, l: 6};
export const POINT_BORDER_RADIUS = {s: 10, m: 12, l: 14};

/**
 * How far from the track a touch still moves a thumb, in points. At the ends, half of the thumb is outside
 * the track.
 */
export const TOUCH_MARGIN = 14;

export type SliderSize = keyof typeof SLIDER_POINT_BY_SIZE;

type Field = 'width' | 'height' | 'borderRadius' | 'left';

/** Creates one style variant per size, with one field from each table. */
const generateVariants = (
  fields: readonly (readonly [field: Field, table: Record<SliderSize, number>, sign?: 'negative'])[],
) => {
  const optionOf = (size: SliderSize) => {
    const option: {[Name in Field]?: number} = {};
    for (const [field, table, sign] of fields) option[field] = sign ? -table[size] : table[size];
    return option;
  };
  return {s: optionOf('s'), m: optionOf('m'), l: optionOf('l')};
};

export const sliderSheet = createStyleSheet(
  ({components, paddings, roundings, shadows, typography, colors}) => ({
    reach: {margin: -TOUCH_MARGIN, padding: TOUCH_MARGIN},
    sliderWrapper: {
      ...components.rowAI,
      width: '100%',
      variants: {size: generateVariants([['height', SLIDER_POINT_BY_SIZE]])},
    },
    sliderMainBackground: {
      position: 'absolute',
      width: '100%',
      borderRadius: roundings.Rounded,
      variants: {size: generateVariants([['height', SLIDER_TRACK_HEIGHT_BY_SIZE]])},
    },
    backgroundColor: (backgroundColor: string) => ({backgroundColor}),
    sliderFill: {
      position: 'absolute',
      left: 0,
      borderRadius: roundings.Rounded,
      variants: {size: generateVariants([['height', SLIDER_TRACK_HEIGHT_BY_SIZE]])},
    },
    sliderPoint: {
      ...shadows.Hard.S,
      position: 'absolute',
      top: 0,
      borderWidth: 6,
      borderColor: colors.surface.surfaceAccentBlack,
      backgroundColor: colors.surface.surfacePrimary,
      variants: {
        size: generateVariants([
          ['width', SLIDER_POINT_BY_SIZE],
          ['height', SLIDER_POINT_BY_SIZE],
          ['borderRadius', POINT_BORDER_RADIUS],
          ['left', POINT_BORDER_RADIUS, 'negative'],
        ]),
      },
    },
    /** Shown above the thumb during a movement, because the finger covers the labels below. */
    bubble: {
      position: 'absolute',
      bottom: '100%',
      left: 0,
      marginBottom: paddings.x4,
      paddingVertical: paddings.x2,
      paddingHorizontal: paddings.x4,
      borderRadius: roundings.x4,
      backgroundColor: colors.surface.onDarkSurfacePrimary,
    },
    bubbleText: {...typography.BodySBold, color: colors.text.onDarkTextPrimary, textAlign: 'center'},
    valuesWrapper: {
      ...components.rowAISB,
      marginTop: paddings.x2,
      variants: {makeBoundaryBordersSameWithPoints: {true: {marginHorizontal: -paddings.x4}}},
    },
  }),
);
