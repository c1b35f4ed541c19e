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
  /** Something has been put into an empty cart. On the pages opened after that the button just stands there. */
  readonly isNew: boolean;
  readonly onPress: () => void;
};

/** The way to the cart, with what lies in it. */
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

const Appearing = motion.makeAppearing({opacity: 0, transform: [{translateY: 16}]}, 200);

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
