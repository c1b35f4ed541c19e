import {createStyleSheet} from './style-sheet';

/** Layout of the icon, text and counter inside a button. */
export const buttonContentSheet = createStyleSheet(({paddings}) => ({
  iconWrapper: {
    alignItems: 'center',
    justifyContent: 'center',
    variants: {
      iconPositionLeftWithMargin: {true: {marginRight: paddings.x3}, false: {marginRight: paddings.x0}},
      iconPositionRightWithMargin: {true: {marginLeft: paddings.x3}, false: {marginLeft: paddings.x0}},
    },
  },
  counterWrapper: {
    variants: {
      usePadding: {
        true: {paddingLeft: paddings.x3},
        false: {paddingLeft: paddings.x0},
        default: {paddingLeft: paddings.x0},
      },
    },
  },
  textWrapper: {
    variants: {
      isNeedCenter: {
        true: {alignItems: 'center'},
        false: {alignItems: 'flex-start'},
        default: {alignItems: 'flex-start'},
      },
    },
  },
}));

/** The square mark of checkboxes and selected rows. */
export const selectionMarkSheet = createStyleSheet(({colors: {surface, text}, ...theme}) => ({
  container: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.roundings.x2,
    borderWidth: 1,
    variants: {
      size: {s: {width: 16, height: 16}, m: {width: 24, height: 24}},
      containerColor: {
        surfaceAdditional: {backgroundColor: surface.surfaceAdditional},
        surfacePrimary: {backgroundColor: surface.surfacePrimary},
        surfaceAccentBlack: {backgroundColor: surface.surfaceAccentBlack},
      },
      borderColor: {
        surfaceAdditional: {borderColor: surface.surfaceAdditional},
        surfaceAccentBlack: {borderColor: surface.surfaceAccentBlack},
        surfacePrimary: {borderColor: surface.surfacePrimary},
        surfaceNegative: {borderColor: surface.surfaceNegative},
        surfaceSolidTertiary: {borderColor: surface.surfaceSolidTertiary},
      },
    },
  },
  icon: {
    variants: {componentStyle: {disabled: {color: text.textTertiary}, def: {color: text.onDarkTextPrimary}}},
  },
  title: {...theme.deprecatedTypography.BodyM, color: text.textPrimary},
}));
