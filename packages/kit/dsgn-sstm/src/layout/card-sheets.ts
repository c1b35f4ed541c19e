import {createStyleSheet} from '@lmco/core-theme';

/** Styles for a picture, a label and a value in a card. */
export const imageValueLineSheet = createStyleSheet(
  ({components, colors, paddings, roundings, shadows, deprecatedTypography}) => ({
    wrapper: {...components.hidden, borderRadius: roundings.x4, backgroundColor: '#f7f8faff'},
    buttonContainer: {
      ...components.rowAI,
      paddingVertical: paddings.x4,
      paddingLeft: paddings.x4,
      paddingRight: paddings.x8,
    },
    textContainer: {...components.flex, marginLeft: paddings.x8, marginRight: paddings.x2},
    imageContainer: {
      ...components.aic,
      justifyContent: 'center',
      width: 40,
      height: 40,
      variants: {
        withoutBackground: {
          false: {
            ...shadows.Soft.S,
            borderRadius: roundings.x4,
            backgroundColor: colors.surface.surfacePrimary,
          },
        },
      },
    },
    title: {
      ...deprecatedTypography.BodyS,
      marginBottom: paddings.x1,
      color: colors.text.textSecondary,
    },
    valueText: {
      variants: {
        withoutBackground: {true: deprecatedTypography.BodyM, false: deprecatedTypography.BodyMBold},
        isError: {true: {color: colors.text.textNegative}, false: {color: colors.text.textPrimary}},
      },
    },
  }),
);

/** Styles for a card that opens a section. */
export const entryCardSheet = createStyleSheet(({colors, paddings, roundings, typography}) => ({
  container: (marginTop: number, marginBottom: number) =>
    ({
      marginTop,
      marginBottom,
      flexDirection: 'row',
      alignItems: 'center',
      overflow: 'hidden',
      height: 72,
      padding: paddings.x8,
      borderRadius: roundings.x8,
      backgroundColor: colors.surface.surfacePrimary,
    }) as const,
  gradient: {width: 40, height: 40, justifyContent: 'center', borderRadius: roundings.x6},
  title: {
    ...typography.BodyMBold,
    flex: 1,
    marginHorizontal: paddings.x4,
    color: colors.text.textPrimary,
  },
}));
