import {createStyleSheet, IconNames, modifyLight, useStyles} from '@lmco/dsgn-sstm';
import {Icon, motion, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {Fragment, memo, useMemo} from 'react';
import {BUTTON_HEIGHT} from '../measures';
import {t} from '../texts';

type Colors = ReturnType<typeof useStyles>['theme']['colors'];

export const useColors = (isBlack: boolean, {surface, text}: Colors) =>
  // biome-ignore lint/correctness/useExhaustiveDependencies: the app has one palette
  useMemo(
    () =>
      isBlack
        ? {
            pressedColor: surface.surfaceAccentBlack,
            unpressedColor: modifyLight(surface.surfaceAccentBlack, 3),
            textColor: text.onDarkTextPrimary,
          }
        : {
            pressedColor: modifyLight(surface.surfaceAccent, -8),
            unpressedColor: surface.surfaceAccent,
            textColor: text.textPrimary,
          },
    [isBlack],
  );

export type CartButtonProps = {
  readonly label: string;
  readonly isBlack: boolean;
  /**
   * Whether the first product was added while this screen was open. The button then appears with an
   * animation. On screens that open later, it is there from the start.
   */
  readonly isNew: boolean;
  readonly onPress: () => void;
};

/** The button that opens the cart, with its total. */
export const CartButton = memo(({label, isBlack, isNew, onPress}: CartButtonProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const {pressedColor, unpressedColor, textColor} = useColors(isBlack, theme.colors);
  const Frame = isNew ? Appearing : Fragment;
  return (
    <Frame>
      <PressArea
        aria-label={`${t('accessibility.label')}: ${label}`}
        testID="CartButton"
        onPress={onPress}
        style={({pressed}) => [styles.button, {backgroundColor: pressed ? pressedColor : unpressedColor}]}
      >
        <Icon name={IconNames.deliverySoftBag24} color={textColor} />
        <Typography.BodyLBold numberOfLines={1} style={{color: textColor}}>
          {label}
        </Typography.BodyLBold>
      </PressArea>
    </Frame>
  );
});

const Appearing = motion.makeAppearingView({opacity: 0, transform: [{translateY: 16}]}, 200);

const stylesheet = createStyleSheet(({components, paddings, shadows}) => ({
  button: {
    ...components.rowAI,
    ...shadows.Hard.M,
    gap: paddings.x4,
    height: BUTTON_HEIGHT,
    paddingLeft: paddings.x8,
    paddingRight: paddings.x10,
    borderRadius: BUTTON_HEIGHT / 2,
  },
}));
