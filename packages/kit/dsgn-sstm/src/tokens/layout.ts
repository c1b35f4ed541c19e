import {createStyleSheet, StyleRuntime, type Theme} from '@lmco/core-theme';

/** How fast a horizontal scroll view stops. */
export enum EDecelerationRate {
  FAST = 'fast',
  NORMAL = 'normal',
}

/** Returns the horizontal padding of a screen's content. */
export const getContentHorizontalOffset = (theme: Theme) => theme.paddings.x8;

const gaps = {
  small: {lessThanLimit: 'x16', equalLimit: 'x7', moreThanLimit: 'x7'},
  medium: {lessThanLimit: 'x24', equalLimit: 'x16', moreThanLimit: 'x10'},
  big: {lessThanLimit: 'x32', equalLimit: 'x16', moreThanLimit: 'x14'},
} as const;

const getWidthClass = (width: number) => {
  if (width < 393) return 'small';
  return width <= 430 ? 'medium' : 'big';
};

/** Returns the gap between a retailer's widget tiles. The fewer tiles, the larger the gap. */
export const getGapValues = (isLessThanLimit: boolean, isEqualLimit: boolean) => {
  const row = gaps[getWidthClass(StyleRuntime.screen.width)];
  if (isLessThanLimit) return row.lessThanLimit;
  return isEqualLimit ? row.equalLimit : row.moreThanLimit;
};

export const widgetRowSheet = createStyleSheet(({paddings, roundings, colors}) => ({
  container: {
    backgroundColor: colors.surface.surfacePrimary,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    paddingVertical: paddings.x6,
    variants: {
      isVisibleOnboarding: {true: {borderTopLeftRadius: roundings.x10, borderTopRightRadius: roundings.x10}},
      isUpPlace: {
        true: {marginBottom: paddings.x4},
        false: {
          borderTopLeftRadius: roundings.x10,
          borderTopRightRadius: roundings.x10,
          marginTop: paddings.x4,
        },
      },
      isButtonsEqualLimit: {true: {paddingHorizontal: paddings.x6}},
    },
  },
  tile: {width: 64},
  content: {
    alignItems: 'center',
    variants: {
      isButtonsInLimit: {
        true: {paddingLeft: 0, paddingRight: 0, marginRight: 0, width: '100%', justifyContent: 'center'},
        false: {
          paddingLeft: paddings.x6,
          paddingRight: paddings.x8,
          marginRight: paddings.x8,
          justifyContent: 'flex-start',
        },
      },
      isButtonsEqualLimit: {true: {justifyContent: 'space-between'}},
      gapVariant: {
        x4: {gap: paddings.x4},
        x6: {gap: paddings.x6},
        // Not a value of the theme's scale, but seven tiles fit on a small screen with it.
        x7: {gap: 15},
        x8: {gap: paddings.x8},
        x10: {gap: paddings.x10},
        x12: {gap: paddings.x12},
        x14: {gap: paddings.x14},
        x16: {gap: paddings.x16},
        x24: {gap: paddings.x24},
        x32: {gap: paddings.x32},
      },
    },
  },
}));
