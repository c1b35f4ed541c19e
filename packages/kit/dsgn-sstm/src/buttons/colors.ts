import {DISABLED_OPACITY, lightColors, modifyLight, setTransparency} from '@lmco/core-theme';

/** A button that is both loading and disabled looks loading, not faded. */
export const computeBackgroundColor = (
  base: string,
  pressed: string,
  isPressed: boolean,
  isDisabled: boolean,
  isLoading: boolean,
) => {
  if (isLoading) return pressed;
  if (isDisabled) return setTransparency(base, DISABLED_OPACITY);
  return isPressed ? pressed : base;
};

export const computeBorderColor = (border: string | undefined, isDisabled: boolean) =>
  border && isDisabled ? setTransparency(border, DISABLED_OPACITY) : border;

export interface ButtonColors {
  base: string;
  pressed: string;
  border?: string;
  content: string;
}

interface ButtonState {
  isPressed: boolean;
  isDisabled: boolean;
  isLoading: boolean;
}

/** Returns the background and border of a button in this state. */
export const getBoxColors = (
  {base, pressed, border}: Omit<ButtonColors, 'content'>,
  {isPressed, isDisabled, isLoading}: ButtonState,
) => ({
  backgroundColor: computeBackgroundColor(base, pressed, isPressed, isDisabled, isLoading),
  ...(border && {borderWidth: 1, borderColor: computeBorderColor(border, isDisabled && !isLoading)}),
});

const {surface, text} = lightColors;

const makeColors = (base: string, content = text.textPrimary, border?: string): ButtonColors => ({
  base,
  pressed: modifyLight(base, -8),
  content,
  border,
});

export const buttonColors = {
  primary: makeColors(surface.surfaceAccent),
  secondary: makeColors(surface.surfaceSolidSecondary),
  white: makeColors(surface.surfacePrimary, text.textPrimary, surface.surfaceSolidTertiary),
  black: {
    ...makeColors(surface.surfaceAccentBlack, text.onDarkTextPrimary),
    // A darker shade would hardly be visible on this dark colour.
    pressed: modifyLight(surface.surfaceAccentBlack, 10),
  },
  /** For the final confirmation of an action that can't be undone. */
  negative: makeColors(surface.surfaceNegative, text.onDarkTextPrimary),
};
